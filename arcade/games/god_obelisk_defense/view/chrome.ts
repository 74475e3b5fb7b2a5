/*
 * Describes the buttons, panels and notes around the board to the renderer's immediate UI. `draw`
 * is the entry point: it reads the phase of the simulation and picks the setup panel, the band of
 * text above the main button, or the boon cards. Positions come from the renderer's metrics, state
 * comes from the controls, and a click goes back to the controls through a callback. No state of
 * its own is kept between calls, so a change in the controls shows at the next `draw`.
 */
import type { Box } from '../../../frame/field';
import type { UiButtonOptions, UiTextOptions } from '../../../frame/immediateUi';
import { clamp } from '../../../frame/maths';
import { ARCADE_PALETTE, mixColor } from '../../../frame/palette';
import type { GodDefenseControls } from '../controls';
import type { GodTower } from '../rules/types';
import { branchOf, CASTES } from '../tables/castes';
import { DIFFICULTY_IDS, GOD_DEFENSE_DIFFICULTIES } from '../tables/tuning';
import { countByType, waveBriefing } from '../tables/waves';
import { COLORS } from './colors';
import { centerX } from './layout';
import { drawRadial } from './radial';
import type { GodDefenseRenderer } from './renderer';

const { gold, goldDim, red, border2, panel, panel2, text, textDim, textBright } = ARCADE_PALETTE;
/** The palette's dim text is too faint at these sizes against the sky. */
const NOTE = mixColor(textDim, text, 0.5);
/**
 * `w` is the widest a card gets; `drawBoons` narrows it on a small board. `gap` is the space
 * between two cards, and `pactFill` marks a pact apart from an ordinary boon.
 */
const CARD = { w: 340, h: 56, gap: 12, pactFill: 0x1e1220 } as const;
const DIFFICULTY_GAP = 6;
/** From the middle of the wave strip to the top of the briefing. */
const STRIP_RISE = 28;

/** The buttons, menus and notes around the board, described afresh in every frame. */
export class Chrome {
  constructor(
    private readonly renderer: GodDefenseRenderer,
    private readonly controls: GodDefenseControls,
  ) {}

  /**
   * An arrow property, so it keeps its `this` when it is handed over as a bare callback. The early
   * returns decide what can be clicked: once the run is over only speed and pause remain, and
   * during a boon offer the main button and the radial menu are left out as well, so no wave can
   * be started from here before a card is taken.
   */
  readonly draw = (): void => {
    const { controls, renderer } = this;
    const { sim, speed } = controls;
    const { metrics } = renderer;
    this.button(metrics.speed, {
      label: `${speed}×`,
      accent: speed > 1 ? gold : border2,
      onClick: () => controls.cycleSpeed(),
    });
    this.button(metrics.pause, { label: 'II', accent: border2, onClick: controls.requestPause });
    if (sim.phase === 'over') return;
    if (sim.phase === 'boon') {
      this.drawBoons();
      return;
    }
    // Setup and band exclude each other: a selected tower or the next wave is only described once
    // `preRun` has ended.
    if (sim.preRun) this.drawSetup();
    else this.drawBand();
    this.button(metrics.main, { fill: panel2, ...this.mainButton() });
    drawRadial(renderer.ui, metrics, controls);
  };

  private button({ x, y, w, h }: Box, options: UiButtonOptions): void {
    this.renderer.ui.button(x, y, w, h, options);
  }

  /** A text centred in the width of a box. Returns its height. */
  private note(box: Box, y: number, content: string, options: UiTextOptions): number {
    // The options are spread last, so a caller can override the fill, the anchor or the width set
    // here.
    return this.renderer.ui.text(centerX(box), y, content, {
      fill: NOTE,
      anchorX: 0.5,
      maxWidth: box.w,
      ...options,
    }).textH;
  }

  /**
   * One button with two uses: in the build phase it starts the next wave, in the other phases that
   * reach it, it fires the pulse. Both wait for `isSettled`. `wave` counts from zero, so wave 0
   * with a bounty of 12 due reads "START WAVE 1   +12◆".
   */
  private mainButton(): UiButtonOptions {
    const { controls } = this;
    const { isSettled } = controls;
    const { phase, wave, bountyDue, pulseCd } = controls.sim;
    if (phase === 'build') {
      const label = `START WAVE ${wave + 1}${bountyDue > 0 ? `   +${bountyDue}◆` : ''}`;
      const accent = bountyDue > 0 ? COLORS.pulse : gold;
      return { label, enabled: isSettled, accent, onClick: () => controls.startWave() };
    }
    // Rounded up, so the label does not read "0s" while the pulse is still cooling down: 3.2
    // seconds left shows 4, and 0.1 shows 1.
    const ready = pulseCd <= 0;
    const label = ready ? 'OBELISK PULSE' : `PULSE  ${Math.ceil(pulseCd)}s`;
    return { label, enabled: ready && isSettled, accent: COLORS.pulse, onClick: () => controls.pulse() };
  }

  private drawSetup(): void {
    const { controls } = this;
    const { ui, metrics } = this.renderer;
    const { setupPanel: box, mapText, difficulties: row } = metrics;
    const { map, difficulty } = controls.sim;
    ui.panel(box.x, box.y, box.w, box.h, { corner: 8, alpha: 0.94, accent: goldDim });
    this.button(metrics.previousMap, {
      label: '◀',
      accent: border2,
      fill: panel2,
      onClick: () => controls.pickMap(-1),
    });
    this.button(metrics.nextMap, {
      label: '▶',
      accent: border2,
      fill: panel2,
      onClick: () => controls.pickMap(1),
    });
    // The height of the name decides where the blurb goes: it is centred in what is left of the
    // box. With a box 40 high and a name 16 high, its middle is at (16 + 40) / 2 = 28, halfway
    // between 16 and 40.
    const nameH = this.note(mapText, mapText.y + 2, map.name, { size: 13, fill: textBright });
    this.note(mapText, mapText.y + (nameH + mapText.h) / 2, map.blurb, {
      size: 10,
      anchorY: 0.5,
    });

    // The row has one gap fewer than it has buttons, so one gap is added before dividing. With
    // three buttons in a width of 294, the pitch is 300 / 3 = 100 and a button is 94 wide; the
    // last one ends at 200 + 94 = 294, flush with the row.
    const pitch = (row.w + DIFFICULTY_GAP) / DIFFICULTY_IDS.length;
    for (const [i, id] of DIFFICULTY_IDS.entries()) {
      const { name, scoreMul } = GOD_DEFENSE_DIFFICULTIES[id];
      // The chosen difficulty differs only in its colours. Its button stays clickable and picks
      // the same id again.
      const look = id === difficulty ? { accent: gold, fill: panel2 } : { accent: border2, fill: panel };
      const place = { ...row, x: row.x + i * pitch, w: pitch - DIFFICULTY_GAP };
      this.button(place, {
        ...look,
        label: `${name} ×${scoreMul}`,
        onClick: () => controls.pickDifficulty(id),
      });
    }
    this.note(row, row.y + row.h + 4, GOD_DEFENSE_DIFFICULTIES[difficulty].blurb, { size: 10 });
  }

  /** Above the main button: the selected tower, or else the next wave. */
  private drawBand(): void {
    const { sim, selectedTower } = this.controls;
    const { band, stripY } = this.renderer.metrics;
    // The text hangs from its bottom edge, so more lines push it upwards and not into the main
    // button. The result is the y of its top, where the next thing can stand: with the band at 500
    // and a text 26 high, that is 474.
    const write = (content: string) => band.y - this.note(band, band.y, content, { size: 11, anchorY: 1 });
    if (selectedTower) {
      const top = write(describeTower(selectedTower));
      if (selectedTower.ley) {
        this.note(band, top, 'On ley ground: faster and further.', {
          size: 10,
          fill: COLORS.ley,
          anchorY: 1,
        });
      }
    } else if (sim.phase === 'build' && sim.mods.briefing) {
      // No-break spaces keep each count on the line of its foe.
      const top = write(waveBriefing(sim.wave + 1, sim.nextWave).replace(/(\d) /g, '$1\u00a0'));
      // A layout that reserves a place for the strip gives `stripY`; otherwise the strip floats
      // above the briefing, however many lines that takes.
      this.renderer.drawWaveStrip(centerX(band), stripY ?? top - STRIP_RISE, countByType(sim.nextWave));
    } else if (sim.phase === 'build') {
      // Without the `briefing` modifier the make-up of the wave is withheld. Outside the build
      // phase, with no tower selected, the band stays empty.
      write('You walk in the dark. Something is coming.');
    }
  }

  private drawBoons(): void {
    const { controls } = this;
    const enabled = controls.isSettled;
    const { act, offers } = controls.sim;
    const { board, top, h } = this.renderer.metrics;
    // A board of 320 gives cards of 312. Below 298 the lower limit wins, so that the texts keep
    // their room; the cards are centred on the board either way.
    const w = clamp(board.w - 8, 290, CARD.w);
    const pitch = CARD.h + CARD.gap;
    // The box of the top card, from which the others are copied. The stack is centred in the
    // height: three offers take 3 × 68 − 12 = 192, so in a height of 600 it starts at 204. The
    // lower limit of `top + 58` leaves room for the two headings, which sit 48 and 26 above the
    // first card.
    const first = {
      x: centerX(board) - w / 2,
      y: Math.max(top + 58, (h - offers.length * pitch + CARD.gap) / 2),
      w,
      h: CARD.h,
    };
    this.note(first, first.y - 48, `ACT ${act} — THE OBELISK HOLDS`, { size: 15, fill: gold });
    this.note(first, first.y - 26, 'Choose one. It lasts the rest of the run.', { size: 11 });
    for (const [i, { name, desc, pact }] of offers.entries()) {
      const card = { ...first, y: first.y + i * pitch };
      const look = pact ? { accent: red, fill: CARD.pactFill } : { accent: gold, fill: panel2 };
      // The button has no label of its own; name and description are laid over it as notes.
      // `takeBoon` gets the index in `offers`, so the cards have to be built in the order of that
      // list.
      this.button(card, { ...look, enabled, onClick: () => controls.takeBoon(i) });
      this.note(card, card.y + 10, name, { size: 13, fill: textBright });
      this.note(card, card.y + 32, desc, { size: 11, fill: text });
    }
  }
}

/**
 * A tower with a branch keeps the name of its caste, but the description of the branch replaces
 * that of the caste.
 */
function describeTower(tower: GodTower): string {
  const { name, desc } = CASTES[tower.type];
  const branch = branchOf(tower);
  return branch ? `${name} · ${branch.name} — ${branch.desc}` : `${name} — ${desc}`;
}
