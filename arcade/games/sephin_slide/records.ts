import type { RecordCalls } from '../../frame/contract';

const GAME_ID = 'sephin_slide';

/** The best depth and the most perfect seas of any run. Play never waits for the host, and goes on when it fails. */
export class SlideRecords {
  bestDepth = 0;
  bestPerfect = 0;

  constructor(private readonly host: Pick<RecordCalls, 'getArcadeStats' | 'submitArcadeStat'>) {}

  async load(): Promise<void> {
    const stats = await this.host.getArcadeStats(GAME_ID).catch(() => null);
    this.bestDepth = Math.max(this.bestDepth, stats?.deepest_depth ?? 0);
    this.bestPerfect = Math.max(this.bestPerfect, stats?.perfect_seas ?? 0);
  }

  submitRecords({ lap, perfectSeas }: { readonly lap: number; readonly perfectSeas: number }): void {
    if (lap > this.bestDepth) {
      this.bestDepth = lap;
      this.submit('deepest_depth', lap);
    }
    if (perfectSeas > this.bestPerfect) {
      this.bestPerfect = perfectSeas;
      this.submit('perfect_seas', perfectSeas);
    }
  }

  private submit(stat: string, value: number): void {
    this.host.submitArcadeStat(GAME_ID, stat, value).catch(() => {});
  }
}
