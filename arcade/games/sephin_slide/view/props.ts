/*
 * Draws the level's props with immediate pen calls: the goal hole, gems, spikes, vents and hanging
 * bars. Each frame both exported functions read the run through the projection, skip what lies
 * outside the view, and turn world units into pixels with sxOf, syOf and the scale S. Nothing is
 * kept between frames, so motion comes from the run's clock t alone. Screen y grows downwards, so
 * taller things subtract from y.
 */
import { TAU } from '../../../frame/maths';
import { ARCADE_PALETTE, BLACK, mixColor, WHITE } from '../../../frame/palette';
import { type Bar, type Gem, type Spike, type Vent, ventPhase } from '../rules/terrain';
import { SPIKE, VENT } from '../tables/tuning';
import { GEM_COLORS, JET_CORE } from './colors';
import type { Projection } from './projection';
import { GEM_MARGIN, GEM_SIZE, type SlidePen } from './sprites';

/** Radii of the plunge hole, in world units. */
const HOLE = { rx: 0.115, ry: 0.04 } as const;
/**
 * Straight pieces per outline: each spans 11.25 degrees, short enough to read as a curve at the
 * sizes drawn here.
 */
const OVAL_PIECES = 32;
/** How far above the highest ground a bar's block begins. */
const BAR_TOP = 0.6;
const BAR_RIBS = 6;

/**
 * Takes the centre and radii in pixels and joins points on the oval with straight lines. The
 * stroke keeps one width all the way round, which a stretched ring sprite would not.
 */
function outlineOval(
  pen: SlidePen,
  [x, y, rx, ry]: readonly [number, number, number, number],
  width: number,
  color: number,
  alpha: number,
): void {
  for (let i = 0; i < OVAL_PIECES; i++) {
    const [from, to] = [(TAU * i) / OVAL_PIECES, (TAU * (i + 1)) / OVAL_PIECES];
    const [x0, y0] = [x + rx * Math.cos(from), y + ry * Math.sin(from)];
    pen.line(x0, y0, x + rx * Math.cos(to), y + ry * Math.sin(to), width, color, alpha);
  }
}

export function drawPlunge(pen: SlidePen, view: Projection): void {
  const { lvl, S, t, gateOpen: open } = view.run;
  // The margin of 4 px leaves room for the outline, whose stroke reaches past the hole's own
  // radius.
  if (!view.shows(lvl.goalX - HOLE.rx, lvl.goalX + HOLE.rx, 4)) return;
  const [x, y, rx, ry] = [view.sxOf(lvl.goalX), view.syOf(lvl.goalY), HOLE.rx * S, HOLE.ry * S];
  const color = open ? ARCADE_PALETTE.gold : ARCADE_PALETTE.textDim;
  pen.stamp('pool', x, y, 2 * rx, 2 * ry, open ? BLACK : lvl.sea.groundDark, open ? 0.6 : 0.85);
  for (let k = 0; k < 3; k++) {
    // Three rings run a third of a cycle apart and shrink towards the centre. At t = 0 they stand
    // at 0, 1/3 and 2/3. A ring wraps from the centre back to the rim, and its alpha starts from
    // zero there, reaching full strength at about 0.45 of the way, so the jump does not show.
    const sunk = (t * (open ? 1.5 : 0.4) + k / 3) % 1;
    const alpha = (open ? 0.75 : 0.28) * Math.min(1, 2.2 * sunk);
    outlineOval(pen, [x, y, rx * (1 - sunk), ry * (1 - sunk)], 2, color, alpha);
  }
  outlineOval(pen, [x, y, rx, ry], 3, color, open ? 0.9 : 0.4);
  if (!open) return;
  // Each further shaft is taller and narrower: heights 0.26, 0.40 and 0.54 world units at 0.8, 0.6
  // and 0.4 of the hole's width. Their overlap makes the light strongest low in the middle.
  for (let k = 0; k < 3; k++) {
    const height = (0.26 + 0.14 * k) * S;
    const alpha = 2 * (0.07 + 0.02 * Math.sin(3 * t + k));
    pen.stamp('shaft', x, y - height / 2, 2 * rx * (0.8 - 0.2 * k), height, color, alpha);
  }
}

export function drawGemsAndHazards(pen: SlidePen, view: Projection): void {
  const { gems, spikes, vents, bars } = view.run.lvl;
  const near = ({ x }: { x: number }) => view.shows(x - 0.1, x + 0.1, 0);
  for (const gem of gems) if (!gem.got && near(gem)) drawGem(pen, view, gem);
  for (const spike of spikes) if (near(spike)) drawSpike(pen, view, spike);
  for (const vent of vents) if (near(vent)) drawVent(pen, view, vent);
  for (const bar of bars) if (view.shows(bar.x0, bar.x1, 20)) drawBar(pen, view, bar);
}

function drawGem(pen: SlidePen, view: Projection, gem: Gem): void {
  const { S, t } = view.run;
  const kind = gem.big ? 'big' : 'small';
  const { body } = GEM_COLORS[kind];
  // The gem's x shifts the phase, so neighbours do not bob and turn in step.
  const phase = 3 * t + 4 * gem.x;
  const [x, y, size] = [view.sxOf(gem.x), view.syOf(gem.y) + 0.012 * S * Math.sin(phase), GEM_SIZE[kind] * S];
  // The sprite holds the gem plus its outline margin, so it is stamped larger than the gem: a big
  // one is 2 * 1.2 * 0.042, about 0.1 world units high.
  const height = 2 * GEM_MARGIN * size;
  if (gem.big) pen.stamp('pool', x, y, 3.8 * size, 3.8 * size, body, 0.1 + 0.04 * Math.sin(0.7 * phase));
  pen.glow(x, y, 2.4 * size, body, 0.3);
  // The width swings between 0.6 and 1 of the height, which looks like turning. The absolute value
  // keeps it positive.
  pen.stamp(`${kind}Gem`, x, y, height * (0.6 + 0.4 * Math.abs(Math.sin(phase))), height);
  pen.glow(x, y - 1.6 * size, 0.9 * size, body, 0.24);
}

function drawSpike(pen: SlidePen, view: Projection, spike: Spike): void {
  const { S, lvl } = view.run;
  const { spikeCol, sheen } = lvl.sea;
  // Three teeth side by side share the spike's full width, so each gets a third of twice the
  // half-width.
  const [width, height] = [((2 * SPIKE.halfWidth) / 3) * S, SPIKE.height * S];
  const y = view.syOf(spike.y) - height / 2;
  for (let tooth = -1; tooth <= 1; tooth++) {
    const x = view.sxOf(spike.x) + tooth * width;
    // The rim keeps dark teeth visible against a dark sky.
    pen.stamp('tooth', x, y - 1.5, width + 2.5, height + 3, sheen, 0.8);
    pen.stamp('tooth', x, y, width, height, spikeCol);
    pen.stamp('toothFace', x, y, width, height, sheen, 0.5);
  }
}

function drawVent(pen: SlidePen, view: Projection, vent: Vent): void {
  const { S, t, lvl } = view.run;
  const { sheen, trail, groundDark } = lvl.sea;
  // Here warn drives the glow and rim before a jet, and up is the part of the full jet height
  // reached.
  const { warn, up } = ventPhase(vent, t);
  const [x, y, r] = [view.sxOf(vent.x), view.syOf(vent.y), VENT.halfWidth * S];
  const color = vent.lethal ? sheen : trail;
  pen.stamp('oval', x, y, 2.3 * r, 0.8 * r, groundDark, 0.95);
  outlineOval(pen, [x, y, 1.15 * r, 0.4 * r], 2, color, 0.35 + 0.5 * warn);
  pen.glow(x, y, 3 * r, color, 0.5 * warn);
  if (up > 0) {
    // The jet is stamped around its centre, so y moves up by half the height to keep its foot on
    // the vent while it grows.
    const height = VENT.jetHeight * up * S;
    pen.stamp('jet', x, y - height / 2, 2 * r, height, color, vent.lethal ? 0.85 : 0.6);
    pen.stamp('tooth', x, y - height / 2, 0.9 * r, height, vent.lethal ? JET_CORE : sheen, 0.55);
    pen.stamp('oval', x, y - height, 1.4 * r, 0.8 * r, WHITE, 0.25 * up);
  } else if (warn > 0) {
    pen.stamp('oval', x, y, 1.6 * r, 0.56 * r, color, 0.15 + warn * (0.5 + 0.12 * Math.sin(30 * t)));
  }
}

function drawBar(pen: SlidePen, view: Projection, bar: Bar): void {
  const { run } = view;
  const { groundDark, sheen } = run.lvl.sea;
  const [left, width] = [view.sxOf(bar.x0), (bar.x1 - bar.x0) * run.S];
  // The block starts above the level's highest ground, and its lower edge is asked from the run
  // instead of being worked out here.
  const [top, bottom] = [view.syOf(run.lvl.minGY - BAR_TOP), view.syOf(run.lowerEdgeOf(bar))];
  const rib = width / BAR_RIBS;
  // On a tall screen the block's top shows, so it hangs from two rods.
  if (top > 0)
    for (const x of [left + rib, left + width - rib]) pen.rect(x - 1.5, 0, 3, top, groundDark, 0.6);
  pen.rect(left, top, width, bottom - top, groundDark, 0.9);
  for (let i = 0; i < BAR_RIBS; i++) {
    const x = left + i * rib;
    pen.rect(x, top, 1.5, bottom - top, sheen, 0.18);
    pen.rect(x + 0.8 * rib, top, 0.2 * rib, bottom - top, BLACK, 0.14);
    // Half a turn makes the tooth point down. It covers the stretch from 0.4 to 0.7 of a rib above
    // the lower edge, clear of the bright strip drawn last.
    pen.stamp('tooth', x + rib / 2, bottom - 0.55 * rib, 0.4 * rib, 0.3 * rib, sheen, 0.5, Math.PI);
  }
  pen.rect(left, top, width, 3, mixColor(groundDark, sheen, 0.35));
  pen.rect(left, bottom - 4, width, 4, sheen, 0.7);
}
