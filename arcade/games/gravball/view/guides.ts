/*
 * Draws hints about the shard's path, chosen by the court's state and the shard's direction.
 * Before a serve it is a dashed line that grows with the serve's progress. In play it is the
 * house's aim while the shard flies towards the house, and in the first set the foreseen path
 * while it comes back.
 */
import type { Court } from '../rules/court';
import { foresee } from '../rules/flight';
import { serveProgress } from '../rules/serve';
import { COLORS, SIDE_COLORS } from './colors';
import { type CourtPen, drawStroke } from './sprites';

const TELEGRAPH_DASHES = 5;
const GHOST_STEPS = 240;
const STEPS_PER_DOT = 7;

/** What tells the player where the shard will go. */
export function drawGuides(pen: CourtPen, court: Court): void {
  if (court.state === 'serve') drawTelegraph(pen, court);
  if (court.state !== 'play') return;
  if (court.shard.vx > 0) drawHouseAim(pen, court);
  else if (court.setsWon === 0) drawGhost(pen, court);
}

function drawTelegraph(pen: CourtPen, court: Court): void {
  const { x, y } = court.shard;
  const progress = serveProgress(court);
  const [dx, dy] = [Math.cos(court.serveAng) * court.serveDir, Math.sin(court.serveAng)];
  // Five dashes and the four gaps between them make nine equal lengths, so the line spans 0.17
  // widths at full progress.
  const dash = (0.17 * court.w * progress) / (2 * TELEGRAPH_DASHES - 1);
  for (let i = 0; i < TELEGRAPH_DASHES; i++) {
    const from = 1.7 * court.r + 2 * i * dash;
    const to = from + dash;
    drawStroke(
      pen,
      x + dx * from,
      y + dy * from,
      x + dx * to,
      y + dy * to,
      2,
      COLORS.hot,
      0.15 + 0.45 * progress,
    );
  }
}

function drawHouseAim(pen: CourtPen, { aiX, padW, padH, w, houseAim, foresight }: Court): void {
  const { light } = SIDE_COLORS.house;
  const x = aiX - 3 * padW;
  const tipX = x - 0.016 * w;
  // The mark brightens with the house's foresight, from 0.22 at 0 to 0.38 at 1.
  const alpha = 0.22 + 0.16 * foresight;
  for (const dir of [-1, 1])
    drawStroke(pen, x, houseAim + dir * 0.22 * padH, tipX, houseAim, 1.2, light, alpha);
  pen.disc(tipX, houseAim, 2, light, 1.4 * alpha);
}

/** In the first set the path of an incoming shard is shown, to teach how the well bends it. */
function drawGhost(pen: CourtPen, court: Court): void {
  const { light } = SIDE_COLORS.you;
  const { myContactX, h } = court;
  // Once the shard is past your contact line there is no meeting point left to show.
  if (court.shard.x < myContactX) return;
  // The callback draws a dot at every seventh step on the way and reports true when the path
  // reaches the contact line. The place returned sets the height of the upright mark.
  const end = foresee(court, GHOST_STEPS, ({ x, y }, steps) => {
    if (steps > 0 && steps % STEPS_PER_DOT === 0) pen.disc(x, y, 1.5, light, 0.3);
    return x <= myContactX;
  });
  drawStroke(pen, myContactX, end.y - 0.03 * h, myContactX, end.y + 0.03 * h, 1.2, light, 0.45);
}
