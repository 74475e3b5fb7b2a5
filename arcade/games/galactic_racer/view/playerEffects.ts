/*
 * Draws the effects around the player's ship in two passes, one beneath the ship and one above it.
 * Both read the race state and change nothing; positions and most sizes are fractions of the
 * field, so they scale with it. Sparks and flames flicker because their random offsets are drawn
 * anew at each call, while the slipstream rings and the power warning take their phase from
 * `raceT`.
 */
import { TAU } from '../../../frame/maths';
import { ARCADE_PALETTE, mixColor, WHITE } from '../../../frame/palette';
import type { RacerState } from '../rules/state';
import { RACER_TUNING } from '../tables/tuning';
import { RACER_COLORS } from './colors';
import type { Shapes } from './shapes';

/** The player's ship on the screen, and the size of the field, by which its effects are measured. */
export interface ShipSpot {
  readonly x: number;
  readonly y: number;
  readonly w: number;
  readonly h: number;
}

const { drift: DRIFT, power: POWER } = RACER_TUNING;
const { boost: GOLD, driftCharged, driftCharging, ray } = RACER_COLORS;
const EMBER = 0xffa040;
const FIRE = 0xff6a3a;
const VISIBLE_SLIP = 0.12;

/**
 * An offset centred on 0: a span of 8 gives -4 to 4.
 */
const scatter = (span: number) => (Math.random() - 0.5) * span;

export function drawUnderShip(on: Shapes, { x, y, w, h }: ShipSpot, sim: RacerState): void {
  if (sim.onStrip) on.glow(x, y + 0.02 * h, 0.1 * w, 0.07 * h, ARCADE_PALETTE.green, 0.7);
}

function drawDrift(on: Shapes, { x, y, w, h }: ShipSpot, { drift }: RacerState): void {
  if (drift.on) {
    // Full charge gives 1, and with it 8 sparks instead of 4. The colour leaves `driftCharging`
    // only once `minCharge` is reached, which shows that threshold to the player.
    const charge = drift.charge / DRIFT.chargeMax;
    const color = drift.charge >= DRIFT.minCharge ? mixColor(EMBER, driftCharged, charge) : driftCharging;
    for (let spark = 4 + Math.round(4 * charge); spark > 0; spark--) {
      const side = Math.random() < 0.5 ? -1 : 1;
      on.disc(x + side * 0.028 * w + scatter(8), y + 0.03 * h + scatter(6), 1.4 + charge, color);
    }
  }
  // As `payT` falls from `payTime` to 0, the ring widens from 0.6 to 1.6 times its base size and
  // fades out.
  const left = drift.payT / DRIFT.payTime;
  if (left > 0) on.ring(x, y, 0.05 * w * (1.6 - left), 0.02 * h * (1.6 - left), 2, driftCharged, 0.8 * left);
}

function drawSlipstream(on: Shapes, { x, y, w, h }: ShipSpot, { slip, raceT }: RacerState): void {
  for (let ring = 0; ring < 3; ring++) {
    // The rings are a third of a cycle apart, and each climbs once in 1 / 1.6 = 0.625 of race
    // time. At `raceT` 1 the second is at (0.333 + 1.6) % 1 = 0.933, nearly gone.
    const rise = (ring / 3 + 1.6 * raceT) % 1;
    const size = 1 - 0.6 * rise;
    on.ring(
      x,
      y - h * (0.02 + 0.06 * rise),
      0.05 * w * size,
      0.008 * h * size,
      1,
      ray,
      slip * 0.35 * (1 - rise),
    );
  }
}

function drawExplosion(on: Shapes, { x, y, w }: ShipSpot): void {
  on.glow(x, y, 0.2 * w, 0.13 * w, FIRE, 0.8);
  for (let ball = 0; ball < 14; ball++) {
    const angle = TAU * Math.random();
    const reach = 0.09 * w * Math.random();
    const r = 3 + 7 * Math.random();
    const color = Math.random() < 0.5 ? GOLD : FIRE;
    on.ellipse(x + reach * Math.cos(angle), y + 0.6 * reach * Math.sin(angle), r, r, color, 1, 0.6);
  }
  // Drawn last, so that the white core lies over the fireballs.
  on.glow(x, y, 0.07 * w, 0.05 * w, WHITE, 0.9);
}

export function drawOverShip(on: Shapes, spot: ShipSpot, sim: RacerState): void {
  const { x, y, w, h } = spot;
  if (sim.boosting) on.glow(x, y + 0.055 * h, 0.05 * w * (1 + 0.4 * Math.random()), 0.04 * h, GOLD, 0.9);
  for (let spark = sim.railGrind ? 3 : 0; spark > 0; spark--) {
    // The sign of `lat` puts the sparks on the side of the rail that is touched.
    on.disc(x + Math.sign(sim.lat) * 0.05 * w + scatter(10), y + scatter(14), 1.6, GOLD);
  }
  drawDrift(on, spot, sim);
  if (sim.slip > VISIBLE_SLIP) drawSlipstream(on, spot, sim);
  // Lit for one in three steps of 1/14 of race time, and not at all once the power is 0.
  const warns = sim.power > 0 && sim.power <= POWER.lowWarn && Math.floor(14 * sim.raceT) % 3 === 0;
  if (warns) on.glow(x, y + 0.02 * h, 0.07 * w, 0.04 * h, ARCADE_PALETTE.red, 0.6);
  if (sim.explodeFx) drawExplosion(on, spot);
}
