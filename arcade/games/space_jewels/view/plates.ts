import { clamp, type Point } from '../../../frame/maths';
import { ALL_CELLS, cellIndex, getCell } from '../rules/cells';
import type { PlateHit, PlateKind, Terrain } from '../rules/types';
import { JEWEL_TIMINGS } from '../tables/looks';
import { cellCentre } from './layout';
import { CRUST_STAGES, type JewelsPen } from './sprites';
import { easeOutQuad, TweenRunner } from './tweens';

interface PlateSprite extends Point {
  readonly kind: PlateKind;
  readonly fullHp: number;
  /** At least 1: a broken plate fades as it looked before its last hit. */
  hp: number;
  scale: number;
  alpha: number;
}

/** Plates of a new vault arrive in groups of six, each of a group a little later. */
const ARRIVAL = { scale: 1.8, group: 6, gapMs: 30 } as const;
const BURST = { scale: 1.5, alpha: 0 } as const;

/** The first stage is only for a whole plate, and the last only for one that the next hit breaks. */
function crustStage({ hp, fullHp }: PlateSprite): number {
  if (hp === fullHp) return 0;
  if (hp === 1) return CRUST_STAGES;
  return clamp(Math.round((CRUST_STAGES * (fullHp - hp)) / (fullHp - 1)), 1, CRUST_STAGES - 1);
}

/** The plates of the vault as they arrive, crack and burst. The turn does not wait for them. */
export class Plates {
  private readonly tweens = new TweenRunner();
  /** By `cellIndex`. */
  private readonly plates = new Map<number, PlateSprite>();

  buildPlates(terrain: Terrain, { animated }: { readonly animated: boolean }): void {
    this.tweens.clear();
    this.plates.clear();
    for (const pos of ALL_CELLS) {
      const plate = getCell(terrain, pos);
      if (!plate || plate.hp === 0) continue;
      const sprite = { ...plate, ...cellCentre(pos), fullHp: plate.hp, scale: 1, alpha: 1 };
      const delay = (this.plates.size % ARRIVAL.group) * ARRIVAL.gapMs;
      this.plates.set(cellIndex(pos), sprite);
      if (!animated) continue;
      Object.assign(sprite, { scale: ARRIVAL.scale, alpha: 0 });
      this.tweens.run(sprite, { alpha: 1 }, JEWEL_TIMINGS.vault / 2 + delay);
      this.tweens.run(sprite, { scale: 1 }, JEWEL_TIMINGS.vault + delay);
    }
  }

  applyPlateHits(hits: readonly PlateHit[]): void {
    for (const { pos, to } of hits) {
      const index = cellIndex(pos);
      const sprite = this.plates.get(index);
      if (!sprite) continue;
      if (to > 0) {
        sprite.hp = to;
        continue;
      }
      this.tweens.cancel(sprite);
      this.tweens.run(sprite, BURST, JEWEL_TIMINGS.plateBreak, easeOutQuad, () => this.plates.delete(index));
    }
  }

  update(dt: number): void {
    this.tweens.update(dt);
  }

  draw(pen: JewelsPen): void {
    for (const plate of this.plates.values()) {
      const { kind, x, y, scale, alpha } = plate;
      pen.sprite(kind === 'slag' ? 'slag' : `crust ${crustStage(plate)}`, x, y, { scaleX: scale, alpha });
    }
  }
}
