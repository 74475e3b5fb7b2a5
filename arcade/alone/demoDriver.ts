import { DEMO_FRAME, type Demo } from '../frame/demo';

declare global {
  /** For the tools and journeys that open one game alone. */
  var demoDriver: DemoDriver;
}

/** A game's `demo.ts` exports `demos`, by the id of each of its modules. */
const DEMO_FILES = import.meta.glob<{ demos?: Readonly<Record<string, Demo>> }>('../games/*/demo.ts');

const nextFrame = () => new Promise<number>(requestAnimationFrame);

/** Runs the demo of the game on the page. */
export class DemoDriver {
  constructor(private readonly gameId: string) {}

  private async load(): Promise<Demo> {
    // A variant such as `slagline_daily` shares the folder whose name its id begins with.
    const [, load] =
      Object.entries(DEMO_FILES).find(([path]) => this.gameId.startsWith(path.split('/')[2] ?? '')) ?? [];
    const demo = (await load?.())?.demos?.[this.gameId];
    if (!demo) throw new Error(`${this.gameId} has no demo.`);
    return demo;
  }

  async describe(): Promise<Pick<Demo, 'moments' | 'crop' | 'timedTap'>> {
    const { moments, crop, timedTap } = await this.load();
    return { moments, crop, timedTap };
  }

  /** Stops the game's own clock and shows a moment. */
  async show(moment: string): Promise<void> {
    const demo = await this.load();
    if (!demo.moments.includes(moment)) throw new Error(`${this.gameId} has no moment "${moment}".`);
    globalThis.__arcadeApp?.stop();
    await demo.show(moment);
    globalThis.__arcadeApp?.render();
  }

  /** The scripted player plays for some frames of the game's own clock. */
  async play(frames: number): Promise<void> {
    const demo = await this.load();
    for (let frame = 0; frame < frames; frame++) {
      await nextFrame();
      demo.play();
    }
  }

  /**
   * Goes on from a moment and returns the script time of each frame in ms, without the scripted player's.
   * Only every `drawEvery`-th frame is drawn and counted.
   */
  async measure(frames: number, drawEvery = 1): Promise<number[]> {
    const demo = await this.load();
    const times: number[] = [];
    for (let frame = 0; frame < frames; frame++) {
      const drawn = frame % drawEvery === 0;
      if (drawn) await nextFrame();
      demo.sustain(frame);
      demo.play();
      const start = performance.now();
      globalThis.__arcadeGame?.update(DEMO_FRAME);
      if (!drawn) continue;
      globalThis.__arcadeApp?.render();
      times.push(performance.now() - start);
    }
    return times;
  }
}
