import { SoundKit } from '../../../audio';
import { type HapticKind, triggerHaptic } from '../../../ui/kit/device';
import { REST_MS } from '../../../ui/kit/device/settling';
import type { ArcadeSize, RecordCalls } from '../../frame/contract';
import { GameScene } from '../../frame/gameScene';
import { FixedSteps } from '../../frame/run/fixedSteps';
import { type Finger, Fingers } from '../../frame/touch/fingers';
import { PlayerControls } from './controls';
import { DepthRecords } from './records';
import type { ExoEvent } from './rules/events';
import { msg } from './rules/feedback';
import { dailyLabel } from './rules/floors/random';
import { ExoSim } from './rules/sim';
import { EXO_SOUNDS, playSound, stopExoDrones, updateDrones } from './sounds';
import type { CrawlerId } from './tables/crawlers';
import { STEP_SECONDS } from './tables/tuning';
import { ExoRenderer } from './view/renderer';
import { screenLayout } from './view/screenLayout';
import { CrawlerSelect } from './view/select';

/** One run: the choice of a crawler, then its descent. */
export class ExogloveGame extends GameScene<ExoEvent> {
  /** Null while the select screen is shown. */
  play: { readonly sim: ExoSim; readonly renderer: ExoRenderer } | null = null;
  readonly controls: PlayerControls;
  readonly select: CrawlerSelect;
  protected override readonly fixedSteps = new FixedSteps(STEP_SECONDS);
  private readonly records: DepthRecords;
  private screen = screenLayout({ w: 0, h: 0 }, false);
  /** Milliseconds. Unlike the clock of the rules, it also runs on the select screen. */
  private drawClock = 0;

  constructor(
    record: RecordCalls,
    private readonly touch: boolean,
  ) {
    super();
    this.records = new DepthRecords(record);
    this.controls = new PlayerControls(touch);
    this.select = new CrawlerSelect({ touch, onChange: EXO_SOUNDS.uiTick });
  }

  protected setup(): void {
    const { select, records } = this;
    this.ctx.stage.addChild(select.view);
    select.setDailyLabel(dailyLabel());
    void records.load().then(() => {
      if (select.view.destroyed) return;
      select.setDeepest(records.deepest);
      select.setClassBests(records.classBests);
    });
    new Fingers(this.ctx.stage, {
      down: (finger) => this.pointerDown(finger),
      move: (finger) => this.pointerMove(finger),
      hover: (x, y) => this.hover(x, y),
      up: (finger) => this.pointerUp(finger),
      cancel: (finger) => this.pointerUp(finger),
    });
  }

  protected layout(size: ArcadeSize): void {
    this.screen = screenLayout(size, this.touch);
    if (this.play) this.play.renderer.layout(this.screen);
    else this.select.layout(size.w, size.h);
  }

  jackIn(classId: CrawlerId, random = Math.random): void {
    const sim = new ExoSim(classId, { random, daily: this.select.daily, today: () => new Date() });
    const actions = {
      punch: () => this.tapKey('shift', 'light'),
      overcharge: () => this.tapKey('e', 'medium'),
      mine: () => this.tapKey('q', 'light'),
      pause: () => this.ctx.requestPause(),
    };
    const renderer = new ExoRenderer(sim.run, this.controls, actions, this.screen);
    this.play = { sim, renderer };
    this.select.view.visible = false;
    this.ctx.stage.addChild(renderer.view);
    SoundKit.go();
  }

  protected advance(_dt: number, pressed: ReadonlySet<string>): void {
    if (!this.play) {
      // A second press on "Play Again" chooses nobody.
      const isAgain = this.drawClock < REST_MS && (pressed.has('enter') || pressed.has('space'));
      const chosen = isAgain ? undefined : this.select.step(pressed);
      if (chosen) this.jackIn(chosen);
      return;
    }
    const { sim } = this.play;
    const { floor } = sim.run;
    if (pressed.has('m')) msg(sim.run, SoundKit.muted ? 'SOUND OFF' : 'SOUND ON');
    sim.step(this.controls.read(this.input), pressed);
    if (sim.run.floor > floor) this.records.descendedTo(sim.run.floor, sim.run.cls.id);
  }

  protected takeEvents(): readonly ExoEvent[] {
    return this.play?.sim.run.events.drain() ?? [];
  }

  protected showEvents(events: readonly ExoEvent[]): void {
    for (const event of events) this.play?.renderer.show(event);
  }

  protected playEvents(events: readonly ExoEvent[]): void {
    if (!this.play) return;
    for (const event of events) playSound(event.kind, event, this.play.sim.run);
  }

  protected animate(dt: number): void {
    this.drawClock += 1000 * dt;
    if (!this.play) return;
    this.play.renderer.animate(dt);
    updateDrones(this.play.sim.run);
  }

  protected draw(): void {
    (this.play?.renderer ?? this.select).draw(this.drawClock);
  }

  protected finalScore(): number | null {
    return this.play?.sim.run.dead ? this.play.sim.run.score : null;
  }

  /** Any press may choose a crawler; later, the overcharge and the mine take a cell. */
  onlyWakes(press: string): boolean {
    return !this.play || press === 'e' || press === 'q';
  }

  protected override silence(): void {
    stopExoDrones();
  }

  private tapKey(key: string, haptic: HapticKind): void {
    this.input.tap(key);
    triggerHaptic(haptic);
  }

  private pointerDown(finger: Finger): void {
    const { x, y } = finger;
    if (!this.play) {
      const chosen = this.select.pointerDown(x, y);
      if (chosen) this.jackIn(chosen);
    } else if (!this.touch) {
      this.hover(x, y);
      this.controls.mouseDown = true;
    } else if (!this.play.renderer.chrome.dispatch(x, y)) {
      this.controls.touchDown(finger, this.screen.w);
    }
  }

  private pointerMove(finger: Finger): void {
    this.controls.touchMove(finger, this.screen.stickR);
    this.hover(finger.x, finger.y);
  }

  private hover(x: number, y: number): void {
    if (!this.play) this.select.pointerMove(x, y);
    else if (!this.touch) this.controls.aimAt(this.play.renderer.cam.toTile(x, y));
  }

  private pointerUp({ id }: Finger): void {
    this.controls.touchUp(id);
    this.controls.mouseDown = false;
  }
}
