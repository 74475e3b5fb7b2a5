/*
 * Builds and draws the menu that opens on the selected plot: castes to build on an empty one, or
 * the actions for the tower that stands there. The options are made anew from the simulation on
 * each call of `drawRadial`, so costs, labels and enabled states follow the game without being
 * stored. Clicks act on the simulation or the controls directly, and clearing `controls.selected`
 * is what closes the menu.
 */
import type { ImmediateUi, UiDiscOptions, UiIcon } from '../../../frame/immediateUi';
import { clamp } from '../../../frame/maths';
import { ARCADE_PALETTE } from '../../../frame/palette';
import { textWidth } from '../../../frame/text/label';
import type { GodDefenseControls } from '../controls';
import type { GodTower } from '../rules/types';
import { CASTE_IDS, CASTES, TARGET_MODES } from '../tables/castes';
import type { Tile } from '../tables/maps';
import { GOD_DEFENSE_TUNING } from '../tables/tuning';
import { CASTE_COLORS, COLORS } from './colors';
import { cellCenterPx, type Layout } from './layout';

const { gold, red, blue, textBright } = ARCADE_PALETTE;
const LABEL_SIZE = 10;
/** Two lines of label under a disc. */
const LABEL_H = 30;
const DISC_GAP = 14;

/**
 * The stone base is drawn first so that the accented crystal shape lies over it. Since y grows
 * downwards, `foot` is the larger of the two heights.
 */
const buildIcon: UiIcon = (layer, x, y, s, color, alpha) => {
  const [foot, head] = [y + 0.75 * s, y - 0.75 * s];
  layer
    .poly([x - 0.7 * s, foot, x - 0.35 * s, head, x + 0.35 * s, head, x + 0.7 * s, foot])
    .fill({ color: COLORS.stone, alpha });
  layer
    .poly([x, y - 1.3 * s, x + 0.4 * s, y - 0.3 * s, x, y + 0.5 * s, x - 0.4 * s, y - 0.3 * s])
    .fill({ color, alpha });
};

const upgradeIcon: UiIcon = (layer, x, y, s, color, alpha) => {
  const shaft = 0.4 * s;
  layer
    .poly([x, y - s, x + s, y, x + shaft, y, x + shaft, y + s, x - shaft, y + s, x - shaft, y, x - s, y])
    .fill({ color, alpha });
};

/**
 * Ignores the accent, so the icon stays gold although its option passes red.
 */
const sellIcon: UiIcon = (layer, x, y, s, _accent, alpha) => {
  layer.poly([x, y - s, x + s, y, x, y + s, x - s, y]).fill({ color: gold, alpha });
};

const aimIcon: UiIcon = (layer, x, y, s, _accent, alpha) => {
  layer.circle(x, y, 0.7 * s).stroke({ width: 2, color: textBright, alpha });
  layer
    .moveTo(x - s, y)
    .lineTo(x + s, y)
    .moveTo(x, y - s)
    .lineTo(x, y + s)
    .stroke({ width: 1.5, color: textBright, alpha });
};

/**
 * `side` is -1 for a fork to the left and 1 for one to the right.
 */
function branchIcon(side: number): UiIcon {
  return (layer, x, y, s, color, alpha) => {
    layer
      .moveTo(x, y + s)
      .lineTo(x, y)
      .lineTo(x + side * s, y - s)
      .stroke({ width: 2.5, color, alpha });
    layer.circle(x + side * s, y - s, 0.3 * s).fill({ color, alpha });
  };
}

/**
 * Indexed by a branch's position in its caste, so a caste with a third branch would need a third
 * icon here.
 */
const BRANCH_ICONS = [branchIcon(-1), branchIcon(1)];

interface MenuOption extends UiDiscOptions {
  readonly label: string;
  /** Choosing any other option closes the menu. */
  readonly keepsOpen?: boolean;
}

function buildOptions({ sim }: GodDefenseControls, plot: Tile): MenuOption[] {
  return CASTE_IDS.map((caste) => ({
    icon: buildIcon,
    accent: CASTE_COLORS[caste],
    label: `${CASTES[caste].name}\n${sim.buildCost(caste)}◆`,
    enabled: sim.shards >= sim.buildCost(caste),
    onClick: () => sim.build(...plot, caste),
  }));
}

function towerOptions(controls: GodDefenseControls, tower: GodTower): MenuOption[] {
  const { sim } = controls;
  const { cx, cy, type, level } = tower;
  const options: MenuOption[] = [];
  // A pending branch choice takes the place of the upgrade. At the highest level, with no choice
  // pending, neither is offered and the row starts with the sale.
  if (sim.needsBranch(tower)) {
    for (const [i, { id, name }] of CASTES[type].branches.entries()) {
      options.push({
        icon: BRANCH_ICONS[i],
        accent: CASTE_COLORS[type],
        label: name,
        onClick: () => sim.chooseBranch(cx, cy, id),
      });
    }
  } else if (level < GOD_DEFENSE_TUNING.maxLevel) {
    const cost = sim.upgradeCost(tower);
    options.push({
      icon: upgradeIcon,
      label: `Lv${level + 1}\n${cost}◆`,
      enabled: sim.shards >= cost,
      onClick: () => sim.upgrade(cx, cy),
    });
  }
  options.push({
    icon: sellIcon,
    accent: red,
    label: `Sell\n+${sim.sellValue(tower)}◆`,
    onClick: () => sim.sell(cx, cy),
  });
  if (CASTES[type].targets) {
    const label = `Aim\n${TARGET_MODES[tower.target].name}`;
    // Stays open so that the aim can be changed again at once; the next call shows the new mode in
    // the label.
    options.push({ icon: aimIcon, accent: blue, label, keepsOpen: true, onClick: () => controls.aim(tower) });
  }
  return options;
}

/** The menu of the selected plot: a row of discs above it, or below it where the top is too near. */
export function drawRadial(ui: ImmediateUi, layout: Layout, controls: GodDefenseControls): void {
  const { selected, selectedTower } = controls;
  if (!selected) return;
  const options = selectedTower ? towerOptions(controls, selectedTower) : buildOptions(controls, selected);
  const { board, tile, top, discR } = layout;
  const pitch = 2 * discR + DISC_GAP;
  // Measured between the centres of the first and last discs, so it is 0 for a single option.
  const span = (options.length - 1) * pitch;
  const plot = cellCenterPx(layout, ...selected);
  // Centres the row on the plot but keeps it over the board. With discs of radius 20 the pitch is
  // 54, and four options span 162. On a board from x = 100 to 700, a plot at x = 120 would start
  // the row at 39, which is raised to 127; the upper limit is 511.
  const firstX = clamp(plot.x - span / 2, board.x + pitch / 2, board.x + board.w - pitch / 2 - span);
  const above = plot.y - 0.7 * tile - LABEL_H - discR;
  // The label hangs below its disc, so the row above has to clear that too. With a tile of 40,
  // discs of 20, a plot at y = 100 and `top` at 30, `above` is 22 and the disc would start at 2,
  // so the row goes to 148 instead.
  const y = above - discR > top ? above : plot.y + 0.7 * tile + discR;

  for (const [i, { keepsOpen, onClick, ...option }] of options.entries()) {
    const x = firstX + i * pitch;
    drawLabelPlate(ui, x, y + discR, option.label);
    const choose = () => {
      // The action runs before the selection is cleared.
      onClick?.();
      if (!keepsOpen) controls.selected = null;
    };
    ui.disc(x, y, discR, { ...option, labelSize: LABEL_SIZE, onClick: choose });
  }
}

/** Keeps a label readable over towers and foes. */
function drawLabelPlate(ui: ImmediateUi, x: number, y: number, label: string): void {
  const lines = label.split('\n');
  const w = Math.max(...lines.map((line) => textWidth(line, LABEL_SIZE))) + 6;
  // Half of `LABEL_H` goes to each line: 15 pixels for one, 30 for two.
  ui.panel(x - w / 2, y, w, (lines.length * LABEL_H) / 2, { corner: 4, fill: COLORS.veil, alpha: 0.85 });
}
