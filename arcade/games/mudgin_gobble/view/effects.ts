/*
 * Shows the events of a run as puffs and splats in the maze and as texts that rise above it. An
 * event is matched by its kind, and its tile goes to the particle effects as it is, while texts
 * are first converted to pixels and given a spot of their own. `update` must run each frame to
 * move both along and to let reserved spots expire.
 */
import { Container } from 'pixi.js';
import { PopupSpots } from '../../../frame/effects/popupSpots';
import { ScorePopups } from '../../../frame/effects/popups';
import type { Cell } from '../../../frame/grid';
import { at } from '../../../frame/lists';
import { ARCADE_PALETTE } from '../../../frame/palette';
import type { GobbleEvent } from '../rules/types';
import { MUDGIN_COLORS } from './colors';
import { MazeFx, type PuffOptions } from './mazeFx';
import type { MazeScene } from './scene';

const { gold, green, purple } = ARCADE_PALETTE;
const { mudBody, mudDark, queasy, queasyPale } = MUDGIN_COLORS;

const PUFFS = {
  spores: { count: 14, speed: 2.2, life: 0.7, r: 0.09, grow: 2.2, rise: 0.5 },
  fumes: { count: 10, speed: 1.3, life: 0.95, r: 0.07, grow: 2.6, rise: 0.9 },
  pie: { count: 12, speed: 2, life: 0.6, r: 0.08, grow: 1.8, rise: 0.6 },
  gobble: { count: 12, speed: 2.4, life: 0.55, r: 0.08, grow: 2, rise: 0.4 },
  sweep: { count: 22, speed: 3, life: 0.9, r: 0.09, grow: 2.4, rise: 0.3 },
  squash: { count: 18, speed: 2.6, life: 0.8, r: 0.1, grow: 1.6 },
} as const satisfies Record<string, PuffOptions>;

/** By the number of doublings. */
const GOBBLE_POPUPS = [
  { color: queasyPale, size: 13 },
  { color: gold, size: 15 },
  { color: 0xff9a3c, size: 18 },
  { color: 0xff6fd0, size: 22 },
] as const;

/** Pixels that popups keep between them: a gobble can bring a sweep, a life and a new best at once. */
const POPUP_ROOM = { w: 110, h: 19 } as const;
/** Pixels per second. */
const POPUP_RISE = 16;

/** Turns events into puffs, splats and rising texts. */
export class Effects {
  readonly popupLayer = new Container();
  /**
   * Has to stay below `popupLayer`: fields are initialised in order, and this one takes the layer
   * as an argument.
   */
  readonly popups = new ScorePopups(this.popupLayer, POPUP_RISE);
  readonly fx = new MazeFx();
  private readonly popupSpots = new PopupSpots();

  constructor(private readonly scene: MazeScene) {}

  /**
   * Kinds without a case, such as `grub` or `released`, deliberately fall through without a
   * visual.
   */
  show(event: GobbleEvent): void {
    switch (event.kind) {
      case 'ready':
        // Removes leftover puffs and splats before the next start; texts still on show run out by
        // themselves.
        this.fx.clear();
        break;
      case 'footstep':
        this.fx.splat(event.at.x, event.at.y + 0.3, mudDark, 0.15, 0.7);
        break;
      case 'sporecap':
        this.puff(event.at, purple, PUFFS.spores);
        this.puff(event.at, queasy, PUFFS.fumes);
        break;
      case 'pieEaten':
        this.popup(`+${event.points}`, gold, event.at);
        this.puff(event.at, gold, PUFFS.pie);
        break;
      case 'alert':
        this.popup('!', event.sash, above(event.at), 16);
        break;
      case 'gobble': {
        // The table needs one entry more than `gobbleChainCap`, as `doublings` runs from 0 to 3.
        const { color, size } = at(GOBBLE_POPUPS, event.doublings);
        this.popup(String(event.points), color, event.at, size);
        this.puff(event.at, queasyPale, PUFFS.gobble);
        break;
      }
      case 'sweep':
        // One tile higher than the points of the gobble that completed it, so the two texts start
        // apart.
        this.popup(`CLEAN SWEEP +${event.points}`, gold, above(event.at), 17);
        this.puff(event.at, gold, PUFFS.sweep);
        break;
      case 'squashed':
        this.puff(event.at, mudBody, PUFFS.squash);
        this.fx.splat(event.at.x, event.at.y + 0.2, mudDark, 0.42, 1.4);
        break;
      case 'extraLife':
        this.popup('EXTRA LIFE!', green, above(event.at));
        break;
      case 'newBest':
        this.popup('NEW BEST!', gold, above(event.at), 17);
        break;
    }
  }

  update(dt: number): void {
    // The spots must rise at the same speed as the texts, or the reserved room would drift away
    // from what is on screen.
    this.popupSpots.update(dt, POPUP_RISE);
    this.popups.update(dt);
    this.fx.update(dt);
  }

  private puff({ x, y }: Cell, color: number, options: PuffOptions): void {
    this.fx.puff(x, y, color, options);
  }

  /** A text with a size of its own is also shown longer. */
  private popup(text: string, color: number, tile: Cell, fontSize?: number): void {
    const { cx, cy } = this.scene.geometry;
    const ttl = fontSize ? 1.4 : 1;
    // A text never starts less than 38 pixels from the top, even for a tile in the first row.
    const spot = { x: cx(tile.x), y: Math.max(cy(tile.y), 2 * POPUP_ROOM.h), ...POPUP_ROOM, life: ttl };
    // Near the top of the screen there is room only below.
    const away = spot.y < 7 * POPUP_ROOM.h ? 1 : -1;
    // Comes before `add`, which reads the position from `spot` afterwards. The direction is
    // downwards for a `y` below 133 and upwards from there on.
    this.popupSpots.take(spot, away);
    this.popups.add(text, color, spot.x, spot.y, { fontSize, ttl });
  }
}

/**
 * Rows count downwards, so this can give row -1; `popup` copes with that through its minimum
 * height. The event's own cell stays unchanged.
 */
function above({ x, y }: Cell): Cell {
  return { x, y: y - 1 };
}
