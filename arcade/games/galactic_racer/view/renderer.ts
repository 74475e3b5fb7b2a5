import { Container } from 'pixi.js';
import type { ArcadeSize } from '../../../frame/contract';
import type { RacerCircuit } from '../rules/circuit';
import type { RacerEvent } from '../rules/events';
import type { RacerSim } from '../rules/sim';
import { Cards } from './cards';
import { Hud } from './hud';
import { type Room, roomOf } from './room';
import { SelectScreen } from './selectScreen';
import { World } from './world';

/** How far above the horizon the banner and the gust warning are, in pixels. */
const ABOVE_HORIZON = { banner: 24, gustWarning: 56 };

/** Draws the simulation, and never changes it. */
export class RacerView {
  readonly root = new Container();
  private readonly world = new World();
  private readonly hud = new Hud();
  private readonly cards = new Cards();
  private readonly select = new SelectScreen();
  private room: Room;
  private forCircuit: RacerCircuit | null = null;

  /** `touch` says whether the touch controls are shown. */
  constructor(private readonly touch: boolean) {
    this.root.addChild(this.world, this.hud, this.cards, this.select);
    this.room = roomOf({ w: 1, h: 1 }, touch);
  }

  layout(size: ArcadeSize, halfWidth: number): void {
    this.room = roomOf(size, this.touch);
    this.world.layout(size, halfWidth);
    this.hud.layout(size.w, this.world.horizon - ABOVE_HORIZON.gustWarning);
    this.cards.invalidate();
    this.select.invalidate();
  }

  consume(events: readonly RacerEvent[]): void {
    for (const event of events) this.world.react(event);
  }

  animate(sim: RacerSim, dt: number): void {
    this.world.animate(sim, dt);
    this.hud.animate(dt);
  }

  draw(sim: RacerSim): void {
    const { hud, cards, select } = this;
    if (sim.circuit !== this.forCircuit) this.adopt(sim);
    this.world.draw(sim);
    select.visible = sim.phase === 'select';
    cards.visible = !select.visible;
    if (select.visible) {
      select.drawSelect(sim, this.room);
    } else {
      hud.drawHud(sim);
      cards.drawCards(sim, this.room, this.world.horizon - ABOVE_HORIZON.banner, hud.bottom);
    }
    // On a small screen the results need the HUD's room too.
    hud.visible = cards.visible && cards.top >= hud.bottom;
  }

  destroy(): void {
    this.world.destroyMeshes();
    this.hud.destroyMeshes();
    this.select.destroyMeshes();
  }

  /** Every race has a circuit of its own. */
  private adopt(sim: RacerSim): void {
    this.forCircuit = sim.circuit;
    this.layout(this.room, sim.circuit.halfWidth);
    this.world.adopt(sim);
    this.hud.adopt(sim);
  }
}
