/*
 * Draws the screen on which a machine is chosen: a scrim, the title and menu texts, a card with a
 * turning preview and stat cells for each machine, and the help below. `drawSelect` repaints the
 * shapes on each call but lays out texts and cards only when the choice has changed or
 * `invalidate` was called. The layout stores a box in each card, and the drawing reads those
 * boxes, so it has to run first.
 */
import { Container } from 'pixi.js';
import { drawOutline } from '../../../frame/draw/outline';
import type { Box } from '../../../frame/field';
import { clamp } from '../../../frame/maths';
import { ARCADE_PALETTE } from '../../../frame/palette';
import { Banner } from '../../../frame/text/banner';
import { CHAR_WIDTH } from '../../../frame/text/glyphs';
import { Label } from '../../../frame/text/label';
import { deriveMachine, type RacerMachine } from '../rules/machine';
import type { RacerSim } from '../rules/sim';
import { RACER_MACHINES } from '../tables/machines';
import { RACER_COLORS } from './colors';
import type { Room } from './room';
import { Shapes } from './shapes';
import { drawShip } from './ship';
import { TextBlock } from './textBlock';
import { bannerText, helpLines, menuLines } from './texts';
import { VIEW_LAYOUT } from './tuning';

interface MachineCard {
  readonly machine: RacerMachine;
  readonly name: Label;
  box: Box;
}

const OVERLAY_QUADS = 1200;
const SELECTED_CARD = 0x1a1c30;
const STAT_CELLS = 5;
const PREVIEW = { heading: -0.62, swing: 0.5, foreshortening: 0.83, shadow: 0.5 };
/** The heights kept for the texts, so that the cards stay in place while the texts change. */
const ROOMY = { titleSize: 30, title: 56, menu: 44, help: 150, gap: VIEW_LAYOUT.card.gap };
const COMPACT = { titleSize: 20, title: 32, menu: 38, help: 116, gap: 8 };
const COMPACT_BELOW = 520;

/** The menu rows, a card for each machine, and the help under them. */
export class SelectScreen extends Container {
  private readonly overlay = new Shapes(OVERLAY_QUADS);
  private readonly title = new Banner({ bold: true });
  private readonly menuHead = new TextBlock(true);
  private readonly help = new TextBlock();
  /**
   * Same order as `RACER_MACHINES`, so `sim.selectIdx` picks a card by position. The boxes stay
   * empty until `layOut` fills them.
   */
  private readonly cards: readonly MachineCard[] = RACER_MACHINES.map(({ id }) => ({
    machine: deriveMachine(id),
    name: new Label({ bold: true, anchorX: 0.5 }),
    box: { x: 0, y: 0, w: 0, h: 0 },
  }));
  /**
   * Length from nose to tail: a `noseLen` of 4 with a `tailF` of -0.5 gives 6. It reads `cards`,
   * so it must be initialised after them.
   */
  private readonly longestMachine = Math.max(
    ...this.cards.map(({ machine }) => machine.noseLen * (1 - machine.tailF)),
  );
  private shown = '';

  constructor() {
    super();
    // The mesh goes in first because Pixi draws children in order, and the texts must lie on top
    // of the cards.
    this.addChild(
      this.overlay.mesh,
      this.title,
      this.menuHead,
      this.help,
      ...this.cards.map(({ name }) => name),
    );
  }

  /** The next `drawSelect` lays everything out again. */
  invalidate(): void {
    this.shown = '';
  }

  drawSelect(sim: RacerSim, room: Room): void {
    // The room is not part of this key, so after a change of size the old layout stays until
    // `invalidate` is called.
    const choice = `${sim.timeTrial} ${sim.selectRow} ${sim.selectVenue} ${sim.selectIdx}`;
    if (choice !== this.shown) this.layOut(sim, room);
    this.shown = choice;
    this.overlay.rect(0, 0, room.w, room.h, RACER_COLORS.scrim, 0.94);
    for (const [i, card] of this.cards.entries()) this.drawCard(card, i === sim.selectIdx, sim.raceT);
    this.overlay.flush();
  }

  destroyMeshes(): void {
    this.overlay.destroy();
  }

  private layOut(sim: RacerSim, room: Room): void {
    const { w, h, free, clearTo } = room;
    const { titleSize, title, menu, help, gap } = h < COMPACT_BELOW ? COMPACT : ROOMY;
    // On a low screen the machines take one row, above the touch controls.
    const rows = h < COMPACT_BELOW && w > 1.5 * h ? 1 : this.cards.length / VIEW_LAYOUT.card.cols;
    // With a height of 400 the compact sizes leave 400 - 116 - 8 - 32 - 38 = 206 pixels for the
    // grid, or less if `clearTo` is above 276.
    const gridRoom = Math.min(clearTo, h - help - gap) - title - menu;
    const cardH = clamp((gridRoom - gap * (rows - 1)) / rows, 56, VIEW_LAYOUT.card.h);
    const gridH = rows * (cardH + gap) - gap;
    // The minimum card height can make the grid taller than its room; the 0 then keeps the title
    // from sliding off the top.
    const top = Math.round(Math.max(0, gridRoom - gridH) / 2);
    const gridTop = top + title + menu;

    this.title.show(bannerText(sim), w - 4 * gap, titleSize).position.set(w / 2, top + title / 2 + 2);
    this.menuHead.fit(menuLines(sim), { w: w - gap, h: menu });
    // `textH` is read after `fit`, which sets the text. A text 20 high in a band of 44 starts 32
    // above the cards, with 12 free on both sides.
    this.menuHead.position.set(w / 2, Math.round(gridTop - (menu + this.menuHead.textH) / 2));
    // Dividing by `rows` gives back the column count: six cards in two rows make three columns,
    // and a single row takes them all.
    this.placeCards(w, gridTop, cardH, this.cards.length / rows, gap);
    const helpTop = Math.round(gridTop + gridH + gap);
    this.help.fit(helpLines(sim), { w: free.w, h: Math.min(help, h - helpTop) });
    this.help.position.set(free.x + free.w / 2, helpTop);
  }

  private placeCards(screenW: number, top: number, h: number, cols: number, gap: number): void {
    // Gaps also stand at both outer edges, hence `cols + 1`: 400 pixels, three columns and a gap
    // of 8 allow cards of 122.
    const w = Math.floor(Math.min(VIEW_LAYOUT.card.w, (screenW - gap * (cols + 1)) / cols));
    const left = Math.round((screenW - cols * (w + gap) + gap) / 2);
    const longestName = Math.max(...RACER_MACHINES.map(({ name }) => name.length));
    // The longest name sets one size for all cards, so the names match.
    const nameSize = clamp(Math.floor((w - 8) / longestName / CHAR_WIDTH), 10, 12);
    for (const [i, card] of this.cards.entries()) {
      card.box = { x: left + (i % cols) * (w + gap), y: top + Math.floor(i / cols) * (h + gap), w, h };
      card.name
        .set(card.machine.def.name, w, nameSize)
        .position.set(card.box.x + w / 2, card.box.y + 0.06 * h);
    }
  }

  private drawCard(card: MachineCard, selected: boolean, t: number): void {
    const { overlay } = this;
    const { x, y, w, h } = card.box;
    const { gold, border, panel, textBright, textDim } = ARCADE_PALETTE;
    card.name.tint = selected ? textBright : textDim;
    overlay.rect(x, y, w, h, selected ? SELECTED_CARD : panel, selected ? 0.95 : 0.7);
    drawOutline(overlay, x, y, w, h, selected ? 2 : 1, selected ? gold : border);
    this.drawPreview(card, selected, t);
    const { speed, accel, weight } = card.machine.def.stats;
    for (const [row, value] of [speed, accel, weight].entries()) {
      // A stat of 3 fills cells 0 to 2 and leaves the other two dim.
      for (let cell = 0; cell < STAT_CELLS; cell++) {
        const filled = selected ? gold : textDim;
        const [color, alpha] = cell < value ? [filled, selected ? 1 : 0.7] : [ARCADE_PALETTE.border2, 0.5];
        overlay.rect(
          x + w * (0.47 + 0.096 * cell),
          y + h * (0.36 + 0.18 * row),
          0.096 * w - 2,
          0.08 * h,
          color,
          alpha,
        );
      }
    }
  }

  private drawPreview({ machine, box }: MachineCard, selected: boolean, t: number): void {
    const { color } = machine.def;
    // One scale for all machines, so a shorter one also looks shorter on its card.
    const scale = Math.min(0.62 * box.h, 0.44 * box.w) / this.longestMachine;
    // The selected ship swings between -1.12 and -0.12 radians; the others hold still at -0.62.
    const rel = PREVIEW.heading + (selected ? PREVIEW.swing * Math.sin(0.7 * t) : 0);
    const [x, y] = [box.x + 0.25 * box.w, box.y + 0.65 * box.h];
    if (selected) this.overlay.glow(x, y - scale, 0.24 * box.w, 0.3 * box.h, color, 0.3);
    drawShip(
      this.overlay,
      machine,
      { x, y, kx: scale, ky: scale, kz: PREVIEW.foreshortening * scale, rel, heading: rel },
      { color, alpha: selected ? 1 : 0.55, thrust: selected ? 0.5 : 0, shadow: PREVIEW.shadow },
    );
  }
}
