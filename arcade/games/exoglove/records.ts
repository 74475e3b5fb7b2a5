import type { RecordCalls } from '../../frame/contract';
import { CRAWLER_ORDER, type CrawlerId } from './tables/crawlers';

const GAME_ID = 'exoglove';
const DEEPEST = 'deepest_sublevel';

/** The deepest sublevels of earlier runs. Play never waits for the host, and goes on when it fails. */
export class DepthRecords {
  deepest = 0;
  readonly classBests = new Map<CrawlerId, number>();

  constructor(private readonly host: Pick<RecordCalls, 'getArcadeStats' | 'submitArcadeStat'>) {}

  async load(): Promise<void> {
    const stats = await this.host.getArcadeStats(GAME_ID).catch(() => null);
    if (!stats) return;
    this.deepest = Math.max(this.deepest, stats[DEEPEST] ?? 0);
    for (const id of CRAWLER_ORDER) this.classBests.set(id, stats[`deepest_${id}`] ?? 0);
  }

  /** The host keeps the larger value. */
  descendedTo(floor: number, classId: CrawlerId): void {
    if (floor > this.deepest) {
      this.deepest = floor;
      this.submit(DEEPEST, floor);
    }
    this.submit(`deepest_${classId}`, floor);
  }

  private submit(stat: string, floor: number): void {
    this.host.submitArcadeStat(GAME_ID, stat, floor).catch(() => {});
  }
}
