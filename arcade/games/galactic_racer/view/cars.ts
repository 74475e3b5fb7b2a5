import { clamp, easeToward, TAU } from '../../../frame/maths';
import { WHITE } from '../../../frame/palette';
import { Label } from '../../../frame/text/label';
import { wrapAngle } from '../rules/car';
import type { Racer, RivalState } from '../rules/racer';
import type { GhostSample, RacerState } from '../rules/state';
import { RACER_TUNING } from '../tables/tuning';
import { type ChaseCamera, vis } from './camera';
import { drawOverShip, drawUnderShip } from './playerEffects';
import type { Shapes } from './shapes';
import { drawShip, SHADOW_ALPHA, type ShipPlacement } from './ship';
import { SHIP_SHAPE } from './shipShape';
import { RIBBON, VIEW_LAYOUT } from './tuning';

const GHOST = { color: 0x9fd8ff, alpha: 0.34 };
/** A rival flashes below this much power. */
const WEAK_POWER = 0.35 * RACER_TUNING.rival.power;
/** Fractions of the field's height: the top of a jump, and the height at which the shadow is faintest. */
const JUMP = { height: 0.09, shadowFade: 0.11, faintest: 0.22 };
const SPIN_TURNS = 2;
const GRIND_JITTER_PX = 4;
const TAG_GAP_PX = 4;
const BOOST_THRUST = 1.3;

/** From 0 on the ground to 1 at the top of the player's jump. */
export function jumpArc({ airborne, airT, airT0 }: RacerState): number {
  return airborne ? Math.sin(Math.PI * (1 - airT / airT0)) : 0;
}

/** The ships on the road: the ghost, the rivals and the player. */
export class Cars {
  /** Marks the nemesis. */
  readonly tag = new Label({ size: 10, bold: true, outline: true, anchorX: 0.5, anchorY: 1 });
  private readonly leans = new Map<Racer, { heading: number; bank: number }>();

  constructor(
    private readonly on: Shapes,
    private readonly camera: ChaseCamera,
  ) {}

  /** On a new grid every heading jumps, and that is no turn. */
  reset(): void {
    this.leans.clear();
  }

  /** Each ship banks into its turn. */
  animate(sim: RacerState, dt: number): void {
    this.lean(sim, dt);
    for (const rival of sim.rivals) this.lean(rival, dt);
  }

  draw(sim: RacerState): void {
    if (sim.timeTrial) this.drawGhost(sim);
    this.drawRivals(sim);
    this.drawPlayer(sim);
  }

  private lean(racer: Racer, dt: number): void {
    const { heading } = racer.car;
    const lean = this.leans.get(racer) ?? { heading, bank: 0 };
    const turn = dt > 1e-6 ? wrapAngle(heading - lean.heading) / dt / RACER_TUNING.yawRateMax : 0;
    lean.bank = easeToward(lean.bank, clamp(turn, -1, 1), VIEW_LAYOUT.bankSmooth, dt);
    lean.heading = heading;
    this.leans.set(racer, lean);
  }

  /** Null for a car that is out of sight, or so near that it would fill the screen. */
  private place(car: Omit<GhostSample, 's'>): ShipPlacement | null {
    const { camera } = this;
    const { x, y, depth, visible } = camera.projectPoint(car.x, car.y);
    if (!visible || depth < RIBBON.zNear / 2) return null;
    const { kx, kz } = camera.groundScale(depth);
    const { heading } = car;
    return { x, y, kx, kz, ky: camera.heightScale(depth), rel: wrapAngle(heading - camera.heading), heading };
  }

  private drawGhost({ ghost, ghostAt, machine }: RacerState): void {
    const sample = ghost[ghostAt];
    const place = sample && this.place(sample);
    if (place) drawShip(this.on, machine, place, GHOST);
  }

  private drawRivals(sim: RacerState): void {
    const depthOf = ({ car }: RivalState) => this.camera.depthOf(car.x, car.y);
    const flashes = Math.floor(12 * sim.raceT) % 2 === 0;
    let tagged = false;
    for (const rival of sim.rivals.toSorted((a, b) => depthOf(b) - depthOf(a))) {
      const place = rival.out ? null : this.place(rival.car);
      if (!place) continue;
      drawShip(this.on, rival.machine, place, {
        color: flashes && rival.power < WEAK_POWER ? WHITE : rival.def.color,
        alpha: vis(depthOf(rival)),
        thrust: Math.min(1, rival.speedF),
        bank: this.leans.get(rival)?.bank,
      });
      if (rival !== sim.nemesis || sim.phase !== 'race') continue;
      tagged = true;
      this.placeTag(rival, place);
    }
    this.tag.visible = tagged;
  }

  private placeTag({ def, machine }: RivalState, { x, y, ky, kz }: ShipPlacement): void {
    this.tag.set(`▼ ${def.name}`).tint = def.color;
    this.tag.position.set(x, y - machine.noseLen * kz - SHIP_SHAPE.height * ky - TAG_GAP_PX);
  }

  private drawPlayer(sim: RacerState): void {
    const { w, h } = this.camera;
    const ground = this.place(sim.car);
    if (!ground) return;
    // In a jump the camera rises with the ship: the shadow drops away and the ship stays in view.
    const rise = jumpArc(sim) * JUMP.height * h * (0.5 + 0.5 * sim.speedF);
    const spot = { x: ground.x, y: VIEW_LAYOUT.shipY * h - rise, w, h };
    // Nor does the higher camera stretch it.
    const kz =
      (ground.kz * (VIEW_LAYOUT.shipY * h - this.camera.horizonY)) / (ground.y - this.camera.horizonY);
    const jitter = sim.railGrind ? (Math.random() - 0.5) * GRIND_JITTER_PX : 0;
    drawUnderShip(this.on, spot, sim);
    drawShip(
      this.on,
      sim.machine,
      { ...ground, x: ground.x + jitter, kz },
      {
        color: sim.machine.def.color,
        isPlayer: true,
        bank: this.leans.get(sim)?.bank,
        thrust: sim.boosting ? BOOST_THRUST : sim.speedF,
        spin: sim.spinT > 0 ? sim.spinDir * (1 - sim.spinT / RACER_TUNING.spin.time) * SPIN_TURNS * TAU : 0,
        lift: ground.y - spot.y,
        shadow: SHADOW_ALPHA * clamp(1 - rise / (JUMP.shadowFade * h), JUMP.faintest, 1),
      },
    );
    drawOverShip(this.on, spot, sim);
  }
}
