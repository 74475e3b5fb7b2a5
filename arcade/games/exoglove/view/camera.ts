import { clamp, type Point } from '../../../frame/maths';
import { EXO_COLS, EXO_ROWS } from '../rules/floors/grid';

export const MIN_TILE = 22;
export const HUD_BAND = 30;
/** The view leads towards the aim, by `tiles` once the aim is `fullAt` tiles away. */
const LEAD = { tiles: 1.6, fullAt: 6 } as const;
const FOLLOW_RATE = 9;

/** Where a level of `length` pixels starts in a window of `room`: centred if it fits, else scrolled. */
function offset(length: number, room: number, look: number): number {
  if (length <= room) return Math.floor((room - length) / 2);
  return Math.round(clamp(room / 2 - look, room - length, 0));
}

/** Shows the whole level where it fits, and otherwise follows the crawler. */
export class ExogloveCamera {
  /** Pixels per tile. */
  tile = MIN_TILE;
  /** The screen position of the level's top left corner. */
  ox = 0;
  oy = HUD_BAND;
  /** The part of the screen that shows the HUD band and the level. */
  w = 0;
  h = 0;
  private lookX = EXO_COLS / 2;
  private lookY = EXO_ROWS / 2;
  private snapNext = true;

  layout(w: number, h: number): void {
    this.w = w;
    this.h = h;
    this.tile = Math.max(MIN_TILE, Math.min(w / EXO_COLS, (h - HUD_BAND) / EXO_ROWS));
    this.snap();
  }

  snap(): void {
    this.snapNext = true;
  }

  update(dt: number, x: number, y: number, aimX: number, aimY: number): void {
    const lead = LEAD.tiles / Math.max(LEAD.fullAt, Math.hypot(aimX - x, aimY - y));
    const follow = this.snapNext ? 1 : 1 - Math.exp(-FOLLOW_RATE * dt);
    this.snapNext = false;
    this.lookX += (x + (aimX - x) * lead - this.lookX) * follow;
    this.lookY += (y + (aimY - y) * lead - this.lookY) * follow;
    const { tile } = this;
    this.ox = offset(EXO_COLS * tile, this.w, this.lookX * tile);
    this.oy = HUD_BAND + offset(EXO_ROWS * tile, this.h - HUD_BAND, this.lookY * tile);
  }

  toTile(x: number, y: number): Point {
    return { x: (x - this.ox) / this.tile, y: (y - this.oy) / this.tile };
  }

  toScreen(x: number, y: number): Point {
    return { x: this.ox + x * this.tile, y: this.oy + y * this.tile };
  }
}
