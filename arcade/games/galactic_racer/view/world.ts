/*
 * Draws a whole race frame in three layers that share one camera, the road ribbon. After `layout`
 * and `adopt`, a frame goes through `animate`, which advances what moves with time, and then
 * `draw`, which sets up the camera before anything is projected. The backdrop and the foreground
 * each collect their shapes and are flushed once. Events arrive through `react`, which feeds the
 * shake and the motes.
 */
import { Container } from 'pixi.js';
import type { ArcadeSize } from '../../../frame/contract';
import { ScreenShake } from '../../../frame/effects/shake';
import { easeToward, limitHeight } from '../../../frame/maths';
import { mixColor } from '../../../frame/palette';
import type { RacerEvent } from '../rules/events';
import type { RacerState } from '../rules/state';
import { Cars, jumpArc } from './cars';
import { Motes } from './motes';
import { RoadRibbon } from './ribbon';
import { Shapes } from './shapes';
import { Sky } from './sky';
import { drawSpeed, drawWind } from './streaks';
import { Terrain } from './terrain';
import { Trackside } from './trackside';
import { SHAKE_BY_EVENT, VIEW_LAYOUT } from './tuning';

const BACKDROP_QUADS = 2000;
const FOREGROUND_QUADS = 8000;
const FOG_TARGET = 0x9aa8c8;
/** Near top speed the screen never stops shaking. */
const RUMBLE = { fromSpeedF: 0.92, px: 1.2 };

/** The race as the chase camera sees it: backdrop, road and foreground, one draw call each. */
export class World extends Container {
  private readonly backdrop = new Shapes(BACKDROP_QUADS);
  private readonly ribbon = new RoadRibbon();
  private readonly foreground = new Shapes(FOREGROUND_QUADS);
  /**
   * The painters share the two `Shapes` and take the ribbon as their camera, so each sees a change
   * of the camera without being told.
   */
  private readonly sky = new Sky(this.backdrop, this.ribbon);
  private readonly terrain = new Terrain(this.backdrop, this.ribbon);
  private readonly trackside = new Trackside(this.foreground, this.ribbon);
  private readonly cars = new Cars(this.foreground, this.ribbon);
  private readonly motes = new Motes();
  private readonly shake = new ScreenShake();
  /** How far a jump has raised the camera. */
  private air = 0;

  constructor() {
    super();
    // The order of the children is the order of drawing: road over backdrop, foreground over road,
    // and the tag on top.
    this.addChild(this.backdrop.mesh, this.ribbon.mesh, this.foreground.mesh, this.cars.tag);
  }

  /** The y of the horizon on the screen. */
  get horizon(): number {
    // The ribbon measures from the top of the field, which lies `y` below the top of the screen.
    return this.y + this.ribbon.horizonY;
  }

  layout(size: ArcadeSize, halfWidth: number): void {
    const { horizon, shipY, roadWidth, maxAspect } = VIEW_LAYOUT;
    const { w, h } = limitHeight(size, maxAspect);
    this.ribbon.resize(w, h, horizon, shipY, roadWidth, halfWidth);
    // The field stands on the lower edge. On a screen of 400 by 800 its height is 420, so it
    // starts at 380.
    this.y = size.h - h;
    // In the field's own coordinates the top of the screen is negative, here -380, and the sky
    // fills up to there.
    this.sky.top = -this.y;
  }

  adopt({ venue, circuit }: RacerState): void {
    // The fog comes from the venue's own road and rail colours, moved 28% toward a common pale
    // tone.
    const fog = mixColor(mixColor(venue.roadB, venue.railA, 0.3), FOG_TARGET, 0.28);
    const { roadA, roadB, railA, railB, accent } = venue;
    this.ribbon.palette({ roadA, roadB, railA, railB, accent, fog });
    this.sky.adopt(venue);
    this.terrain.adopt(venue);
    this.trackside.adopt(circuit);
    this.cars.reset();
    // Dropped at once and not eased, so a jump on the last circuit does not lift the camera on the
    // new one.
    this.air = 0;
  }

  react(event: RacerEvent): void {
    // A kind of event without an entry adds no shake.
    this.shake.add(SHAKE_BY_EVENT[event.kind] ?? 0);
    this.motes.react(event);
  }

  animate(sim: RacerState, dt: number): void {
    this.shake.update(dt);
    // Added anew in each frame, because the shake dies down by itself.
    if (sim.phase === 'race' && sim.speedF > RUMBLE.fromSpeedF) this.shake.add(RUMBLE.px);
    this.air = easeToward(this.air, VIEW_LAYOUT.airLift * jumpArc(sim), VIEW_LAYOUT.airSmooth, dt);
    this.cars.animate(sim, dt);
    this.motes.step(dt);
  }

  draw(sim: RacerState): void {
    const { ribbon, backdrop, foreground, sky } = this;
    // The backdrop's mesh is moved first, and the ribbon then receives the same offset, so ground
    // and road shake together.
    this.shake.apply(backdrop.mesh, 0, 0);
    ribbon.shake(backdrop.mesh.x, backdrop.mesh.y);
    ribbon.lift(this.air);
    ribbon.gust(sim.gustEnvelope());
    // This moves the camera, so it comes before all that is projected.
    ribbon.update(sim.circuit, sim.car, sim.at.s, sim.raceT);

    sky.draw(sim);
    this.terrain.draw(sim, sky.scroll, sky.top);
    backdrop.flush();

    // Within the foreground the order of calls decides what covers what: props, ships, the
    // gantries overhead, then motes, wind and speed lines.
    this.trackside.drawFeatures(sim);
    this.cars.draw(sim);
    this.trackside.drawNearGantries(sim);
    this.motes.draw(foreground, ribbon);
    drawWind(foreground, ribbon, sim);
    drawSpeed(foreground, ribbon, sim);
    foreground.flush();
  }

  /** The stage destroys a mesh, but not its buffers. */
  destroyMeshes(): void {
    this.backdrop.destroy();
    this.ribbon.destroy();
    this.foreground.destroy();
  }
}
