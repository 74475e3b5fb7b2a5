import { clamp, lerp } from '../../../frame/maths';
import { ARCADE_PALETTE, BLACK, mixColor, WHITE } from '../../../frame/palette';
import { attackPhase, bodyHeight, type Fighter, inParryWindow, reachOf, stunElapsed } from '../rules/fighter';
import type { BonusTarget, FightState } from '../rules/state';
import { BODY_RIGS } from '../tables/bodies';
import { FIGHT_TUNING } from '../tables/tuning';
import { type ArmStyle, BodyPainter, type PosedBody } from './body';
import { type FightLayout, screenX, screenY } from './layout';
import { FALLEN_LENGTH, fallPose, fallProgress, fightPose, type PoseContext } from './pose';
import type { FightPen } from './sprites';
import { PROP_FILL } from './sprites/props';

/** The fighters have walked in from the walls when this much of the intro is left. */
export const INTRO_SETTLED = 0.5;
const HIT_FLASH_TIME = 0.09;
const CRATE_SIDE = 0.1;
const MOST_AURA_RINGS = 3;
/** The lap on which a rival's aura has turned wholly red. */
const RED_AURA_LAP = 4;

/** Seconds that the view has counted: in all, and since each fighter was knocked out. */
export interface ArenaClocks {
  readonly t: number;
  readonly koP: number;
  readonly koE: number;
}

/** Draws what is between the walls: fighters with their shadows, auras and guards, and crates. */
export class ArenaPainter {
  private readonly bodies: BodyPainter;

  constructor(
    private readonly pen: FightPen,
    private readonly place: FightLayout,
  ) {
    this.bodies = new BodyPainter(pen);
  }

  draw(sim: FightState, { t, koP, koE }: ArenaClocks): void {
    if (sim.phase === 'bonus') {
      for (const crate of sim.bonusTargets) if (!crate.broken) this.crate(crate, t);
    } else {
      this.fighter(sim, sim.enemy, t, koE);
    }
    this.fighter(sim, sim.player, t, koP);
  }

  private fighter(sim: FightState, fighter: Fighter, clock: number, secondsDown: number): void {
    const rest = restOf(sim, fighter);
    const body = this.bodyOf(sim, fighter, { clock, rest }, secondsDown);
    this.shadow(body, fighter);
    if (fighter.state === 'ko') {
      this.bodies.draw(body);
      return;
    }
    if (!fighter.isPlayer) this.aura(body, sim.lap, clock);
    if (rest) {
      this.bodies.draw(body);
      return;
    }
    const frontArm = armStyle(fighter);
    if (frontArm && attackPhase(fighter) === 'active')
      this.trail(body, frontArm, fighter.attack === 'heavy' ? 4 : 3);
    this.bodies.draw({ ...body, frontArm, flash: sim.phase === 'fight' ? hitFlash(fighter) : undefined });
    if (fighter.blocking) this.guardArc(body, inParryWindow(fighter), clock);
  }

  private bodyOf(
    sim: FightState,
    fighter: Fighter,
    context: Omit<PoseContext, 'reach'>,
    secondsDown: number,
  ): PosedBody {
    const { place } = this;
    const { spec, face, attack } = fighter;
    const rig = BODY_RIGS[spec.feature];
    const height = place.unitY * bodyHeight(fighter);
    const reach = attack ? (place.unitX * reachOf(fighter, attack)) / height : 0;
    const x = screenX(place, introX(sim, fighter));
    const shared = { spec, face, height, y: screenY(place, fighter.y) };
    if (fighter.state !== 'ko') return { ...shared, x, pose: fightPose(fighter, rig, { ...context, reach }) };

    // At a wall the body slides down it, instead of falling off the screen or under a thumb.
    const room = FALLEN_LENGTH * height;
    const fallenX = clamp(x, screenX(place, 0) + room, screenX(place, 1) - room);
    return { ...shared, x: lerp(x, fallenX, fallProgress(secondsDown)), pose: fallPose(rig, secondsDown) };
  }

  private shadow({ x, height }: PosedBody, { y }: Fighter): void {
    const altitude = Math.min(1, -y / 0.3);
    const width = 0.64 * height * (1 - 0.4 * altitude);
    const alpha = 0.4 * (1 - 0.5 * altitude);
    this.pen.stamp('disc', x, this.place.floorY + 4, width, 0.14 * height, BLACK, alpha);
  }

  /** One ring for every lap that the rival has come back. */
  private aura({ spec, x, y, height }: PosedBody, lap: number, clock: number): void {
    const color = mixColor(spec.accent, ARCADE_PALETTE.red, Math.min(1, lap / RED_AURA_LAP));
    for (let ring = 0; ring < Math.min(MOST_AURA_RINGS, lap); ring++) {
      const radius = height * (0.52 + 0.03 * Math.sin(2.6 * clock) + 0.05 * ring);
      const side = (2 * radius) / PROP_FILL;
      this.pen.stamp('ring', x, y - 0.42 * height, side, side, color, 0.18 - 0.04 * ring);
    }
  }

  private trail(body: PosedBody, { width }: ArmStyle, ghosts: number): void {
    for (let ghost = ghosts; ghost >= 1; ghost--) {
      this.bodies.ghostArm(body, 1 - 0.16 * ghost, 0.8 * width, 0.1 + 0.06 * (ghosts - ghost));
    }
  }

  /** White and doubled while the guard would parry. */
  private guardArc({ spec, pose, x, y, face, height }: PosedBody, parrying: boolean, clock: number): void {
    const pulse = 0.5 + 0.5 * Math.sin(9 * clock);
    const centreX = x + face * pose.shoulder.x * height;
    const centreY = y + ((pose.shoulder.y + pose.hip.y) / 2) * height;
    const arc = (name: 'parryArc' | 'guardArc', radius: number, color: number, alpha: number) => {
      const side = (2 * radius * height) / PROP_FILL;
      this.pen.stamp(name, centreX, centreY, face * side, side, color, alpha);
    };
    if (parrying) {
      arc('parryArc', 0.34, WHITE, 0.55 + 0.3 * pulse);
      arc('guardArc', 0.28, WHITE, 0.6 * (0.55 + 0.3 * pulse));
    } else {
      arc('guardArc', 0.34, spec.accent, 0.16 + 0.08 * pulse);
    }
  }

  private crate({ x, y, armored }: BonusTarget, clock: number): void {
    const { place } = this;
    const bob = 0.004 * Math.sin(2 * clock + 20 * x);
    const side = (CRATE_SIDE * place.unitY) / PROP_FILL;
    const centreY = screenY(place, y - CRATE_SIDE / 2 + bob);
    this.pen.stamp(armored ? 'bracedCrate' : 'crate', screenX(place, x), centreY, side, side);
  }
}

/** During the intro each fighter slides in from its wall. */
export function introX({ phase, phaseT }: FightState, { x, isPlayer }: Fighter): number {
  const { introTime, wallL, wallR } = FIGHT_TUNING;
  if (phase !== 'intro') return x;
  return lerp(
    x,
    isPlayer ? wallL : wallR,
    clamp((phaseT - INTRO_SETTLED) / (introTime - INTRO_SETTLED), 0, 1),
  );
}

/** The rules leave a fighter in its last action when a round ends; it is shown until the slow motion is over. */
function restOf({ roundResult, phase, slowT }: FightState, { isPlayer }: Fighter): PoseContext['rest'] {
  if ((phase !== 'roundEnd' && phase !== 'over') || slowT > 0) return null;
  return isPlayer && roundResult === 'player' ? 'cheer' : 'idle';
}

function armStyle(fighter: Fighter): ArmStyle | undefined {
  const { accent, feature } = fighter.spec;
  const { armW } = BODY_RIGS[feature];
  if (fighter.blocking) return { width: 1.15 * armW, fist: 0.8 * armW, color: accent };
  if (fighter.state !== 'attack') return undefined;
  const fistColor = attackPhase(fighter) === 'active' ? accent : undefined;
  return fighter.attack === 'heavy'
    ? { width: armW + 0.035, fist: 0.11, fistColor }
    : { width: armW, fist: 0.075, fistColor };
}

function hitFlash(fighter: Fighter): PosedBody['flash'] {
  const left = 1 - stunElapsed(fighter) / HIT_FLASH_TIME;
  if (fighter.state !== 'hitstun' || left <= 0) return undefined;
  return { color: fighter.guardBroken ? ARCADE_PALETTE.gold : WHITE, amount: 0.85 * left };
}
