/*
 * Drives whole runs of the planet simulation in small time steps and checks what a player would
 * notice: events, score, lives, balls and power-ups. The helpers bring a run to a known state: one
 * empties the event queue, one jumps to a later planet, one frees a ball with chosen values. A
 * test then changes the state directly, calls `update` and drains the events, which also empties
 * the queue for the next check. Random draws are fixed or seeded, so that every run repeats
 * exactly.
 */
import { describe, expect, test } from 'vitest';
import { at } from '../../../frame/lists';
import { seededRandom } from '../../../frame/random';
import { describeRules } from '../../../frame/testing';
import { playBreaker } from '../bot';
import { BRICK_TYPES, type BrickTypeId } from '../tables/bricks';
import { BREAKER_POWERUPS, BREAKER_WEAPONS, type PowerupId, type WeaponId } from '../tables/powerups';
import type { BreakerBall, BreakerEvent } from './field';
import { activate } from './powerups';
import { PlanetBreakerSim } from './sim';

const SIZE = { w: 800, h: 600 };
const FRAME = 1 / 60;

/** Draws of 0.5: balls start straight up, and no brick drops anything by chance. */
function start(random = () => 0.5): PlanetBreakerSim {
  // The constructor already queues a `stage_start`; draining it here lets a test compare the queue
  // with its own events alone.
  const sim = new PlanetBreakerSim({ size: SIZE, mobile: false, random });
  sim.drainEvents();
  return sim;
}

/**
 * Takes the ordinary way to a planet: it poses as the one before with its core gone, and the
 * update then clears that and builds the wanted one. The bonus for this clearing stays in the
 * score, so tests must count it in or read the score afterwards.
 */
function onPlanet(stage: number, random?: () => number): PlanetBreakerSim {
  const sim = start(random);
  sim.stage = stage - 1;
  sim.pendingClear = true;
  sim.update(FRAME);
  sim.drainEvents();
  return sim;
}

function powerup(id: PowerupId) {
  const def = BREAKER_POWERUPS.find((entry) => entry.id === id);
  if (!def) throw new Error(id);
  return def;
}

/** Puts a free ball somewhere, as the only one. */
function throwBall(sim: PlanetBreakerSim, change: Partial<BreakerBall>): BreakerBall {
  // A riding ball has to be launched before its place and speed are overwritten.
  sim.launch();
  const [ball] = sim.balls;
  if (!ball) throw new Error('There is no ball.');
  return Object.assign(ball, change);
}

const kinds = (events: readonly BreakerEvent[]) => events.map(({ kind }) => kind);

describeRules('a run with the paddle in a corner', {
  start,
  step(sim) {
    sim.launch();
    // Zero lies outside the paddle's range; the update moves it to half the paddle's width, 45 at
    // first.
    sim.setPaddleX(0);
    sim.update(FRAME);
    return sim.drainEvents();
  },
  isGameOver: ({ kind }) => kind === 'game_over',
  endless: ['life'],
});

test('a player who follows the ball on a phone shatters the eight authored planets', () => {
  const sim = new PlanetBreakerSim({ size: { w: 390, h: 640 }, mobile: true, random: seededRandom(7) });
  const events: BreakerEvent[] = [];
  // Planet 9 begins when the eighth falls. The limit of 1200 seconds of play ends a run that gets
  // stuck, and the stage check then fails.
  while (sim.stage < 9 && sim.t < 1200 && !sim.dead) {
    playBreaker(sim);
    sim.update(FRAME);
    events.push(...sim.drainEvents());
  }
  expect(sim.stage).toBe(9);
  expect(sim.lives).toBe(3);
  expect(Number.isInteger(sim.score)).toBe(true);
  expect(kinds(events)).toContain('capsule_catch');
});

test('without a hand on the paddle the run ends after three lives, once', () => {
  const sim = start(seededRandom(3));
  const events: BreakerEvent[] = [];
  // 120 seconds of play, well beyond the last ball. A dead run ignores further updates, so
  // `game_over` has to stay the last event.
  for (let i = 0; i < 60 * 120; i++) {
    sim.launch();
    sim.setPaddleX(0);
    sim.update(FRAME);
    events.push(...sim.drainEvents());
  }
  expect(events.filter(({ kind }) => kind === 'life_lost')).toEqual(
    [2, 1, 0].map((livesLeft) => ({ kind: 'life_lost', livesLeft })),
  );
  expect(events.at(-1)).toEqual({ kind: 'game_over', score: sim.score });
  expect(sim.balls).toEqual([]);
});

describe('the paddle', () => {
  // The angle is the offset's share of the half width, 45, times 60 degrees: -22.5 gives -30. At
  // the middle the least share of 0.085 gives 5.1, on the side to which the ball already moves, or
  // right if it falls straight. An offset of 49 is past the end but is held at 60.
  test.each([
    { from: 'the middle, straight down', off: 0, vx: 0, degrees: 5.1 },
    { from: 'the middle, from the right', off: 0, vx: -50, degrees: -5.1 },
    { from: 'half way to the left', off: -22.5, vx: 0, degrees: -30 },
    { from: 'past the right end', off: 49, vx: 0, degrees: 60 },
  ])('sends a ball from $from off at $degrees degrees', ({ off, vx, degrees }) => {
    const sim = start();
    const ball = throwBall(sim, { x: sim.paddleX + off, y: sim.rideY + 1, vx, vy: 300 });
    sim.update(0.001);
    expect(kinds(sim.drainEvents())).toEqual(['paddle_bounce']);
    // Measured from straight up, positive to the right; `vy` is negated because y grows downward.
    expect((Math.atan2(ball.vx, -ball.vy) * 180) / Math.PI).toBeCloseTo(degrees, 1);
    // The ball came in at 300 and leaves at the base speed of 340, so the bounce sets the pace
    // anew.
    expect(Math.hypot(ball.vx, ball.vy)).toBeCloseTo(340);
    expect(ball.y).toBe(sim.rideY);
  });

  test('lets a rising ball through', () => {
    const sim = start();
    // It starts on the paddle's own line, so its upward direction is what keeps it from bouncing.
    throwBall(sim, { y: sim.paddleY, vy: -100 });
    sim.update(0.001);
    expect(sim.drainEvents()).toEqual([]);
  });
});

test('a ball that only runs from wall to wall comes down within seconds', () => {
  const sim = start();
  throwBall(sim, { x: 700, y: 450, vx: 340, vy: 0 });
  // Six seconds. With `vy` at 0 the ball would stay at height 450 for good unless something bends
  // its path, and the queue would stay empty.
  for (let i = 0; i < 60 * 6; i++) sim.update(FRAME);
  expect(sim.drainEvents()).not.toEqual([]);
});

test.each([
  { place: 'below the new edge', y: 500 },
  { place: 'between the new paddle line and the edge', y: 390 },
])('a smaller screen sends a ball $place back up', ({ y }) => {
  const sim = start();
  const ball = throwBall(sim, { x: 100, y, vy: 200 });
  sim.resize({ w: 800, h: 400 }, false);
  // Were the ball left where it was, below the paddle's new line, this update would carry it
  // further down instead of up.
  sim.update(FRAME);
  expect(sim.balls).toEqual([ball]);
  expect(ball.vy).toBeLessThan(0);
});

describe('bricks', () => {
  // Hits are hp divided by damage times the material's multiplier, rounded up. A laser does 1 ×
  // 0.25 to armor with 4 hp, so 16; a missile does 2 × 2, so 1. Void takes nothing from a laser,
  // hence infinity.
  const hits: readonly (readonly [WeaponId | 'ball', Readonly<Record<BrickTypeId, number>>])[] = [
    ['ball', { rock: 1, crust: 2, mantle: 3, shield: 2, armor: 4, void: 12 }],
    ['laser', { rock: 1, crust: 2, mantle: 3, shield: 4, armor: 16, void: Number.POSITIVE_INFINITY }],
    ['beam', { rock: 1, crust: 2, mantle: 3, shield: 4, armor: 8, void: 3 }],
    ['missiles', { rock: 1, crust: 1, mantle: 2, shield: 1, armor: 1, void: 3 }],
  ];
  test.each(hits)('%s: hits that each material takes', (weapon, expected) => {
    const [source, damage] =
      weapon === 'ball'
        ? (['ball', 1] as const)
        : [BREAKER_WEAPONS[weapon].source, BREAKER_WEAPONS[weapon].damage];
    const taken = Object.values(BRICK_TYPES).map((type) => {
      const sim = start();
      const ring = at(sim.rings, 0);
      ring.bricks[0] = { type, hp: type.hp, flash: 0, flashImmune: false };
      // Twenty tries exceed the largest finite count, 16; a brick that still stands after them
      // counts as immune.
      for (let n = 1; n <= 20; n++) {
        sim.damageBrick(ring, 0, source, damage);
        if (!ring.bricks[0]) return n;
      }
      return Number.POSITIVE_INFINITY;
    });
    // Compares by position, so each row above must name the materials in the order of
    // `BRICK_TYPES`.
    expect(taken).toEqual(Object.values(expected));
  });

  test('the first one to break shows the new power-up; later ones drop what is known, by weight', () => {
    const draws = [0, 0.51];
    const sim = onPlanet(2, () => draws.shift() ?? 0.5);
    const [ring] = sim.rings;
    if (!ring) throw new Error('There is no ring.');
    // Throws away draws left from building and queues three. The first break drops the laser that
    // planet 2 introduces, without a draw. The second passes its chance with 0.16, and 0.51 of the
    // weights 4 + 4 is 4.08, just past the long paddle's share, so a laser again. The third fails
    // with 0.17.
    draws.splice(0, 9, 0.16, 0.51, 0.17);
    for (const slot of [0, 1, 2]) sim.damageBrick(ring, slot, 'ball', 1);
    expect(sim.capsules.map(({ def }) => def.id)).toEqual(['laser', 'laser']);
    // Leaving planet 1 paid 250 + 50, and half of 20 for each of its 14 rocks; the three rocks
    // broken here pay in full.
    expect(sim.score).toBe(300 + 14 * 10 + 3 * 20);
  });
});

describe('power-ups', () => {
  const caught = (...ids: readonly PowerupId[]) => {
    const sim = start();
    for (const id of ids) activate(sim, powerup(id));
    return sim;
  };

  test('one weapon at a time, and the same one again only lasts longer', () => {
    const sim = caught('laser', 'long_paddle', 'dual_laser');
    expect(sim.active.map(({ def }) => def.id)).toEqual(['long_paddle', 'dual_laser']);
    // The paddle is eased before the weapons fire: 45 × 10 × 0.05 widens it from 90 to 112.5. The
    // barrels stand 0.45 of that, about 50.6, to either side of 400.
    sim.update(0.05);
    expect(sim.projectiles.map(({ x }) => Math.round(x))).toEqual([349, 451]);
    activate(sim, powerup('dual_laser'));
    // The time is back at 10, but the cooldown keeps its 0 - 0.05 + 0.5, so catching the same
    // weapon again gives no extra shot.
    expect(sim.active[1]).toMatchObject({ remaining: 10, fireCd: 0.45 });
  });

  test('extra balls leave the paddle in a fan, six balls at most, and last anew together', () => {
    const sim = caught('extra_balls');
    const leans = sim.balls.slice(1).map(({ vx, vy }) => Math.atan2(vx, -vy));
    expect(leans.map((lean) => lean.toFixed(2))).toEqual(['0.35', '-0.35']);
    sim.update(FRAME);
    // Three catches ask for six more balls, but beside the three in play there is room for three.
    // The update before has worn down the first two lives, so 12 everywhere shows that the old
    // ones were renewed as well.
    for (let i = 0; i < 3; i++) activate(sim, powerup('extra_balls'));
    expect(sim.balls.map(({ stuck, life }) => (stuck ? 'rides' : life))).toEqual([
      'rides',
      12,
      12,
      12,
      12,
      12,
    ]);
  });

  test('while an extra ball flies, a lost ball costs no life; the last one takes the power-ups too', () => {
    const sim = caught('extra_balls', 'laser');
    const [main, extra, other] = sim.balls;
    if (!main || !extra || !other) throw new Error('There are too few balls.');
    // 700 is below the screen's 600, so the next update counts the ball as lost.
    Object.assign(main, { stuck: false, y: 700 });
    sim.update(FRAME);
    expect(sim.balls).toEqual([extra, other]);
    // The first extra ball takes over as the main one and no longer runs out.
    expect(extra).toMatchObject({ temp: false, life: Number.POSITIVE_INFINITY });
    expect(sim.lives).toBe(3);
    Object.assign(extra, { y: 700 });
    Object.assign(other, { y: 700 });
    sim.update(FRAME);
    sim.update(FRAME);
    expect(sim).toMatchObject({ lives: 2, active: [], projectiles: [] });
    expect(sim.balls.map(({ stuck }) => stuck)).toEqual([true]);
  });

  test('a blast that has more than the core brings the planet down once', () => {
    const sim = start();
    sim.coreHp = 1;
    // Keeps the first five slots of each ring and empties the rest.
    for (const { bricks } of sim.rings) bricks.fill(null, 5);
    activate(sim, powerup('missiles'));
    // Stops as soon as the planet changes, or after three seconds. The missile's damage of 2
    // exceeds the single point that the core has left.
    for (let i = 0; i < 60 * 3 && sim.stage === 1; i++) sim.update(FRAME);
    const events = sim.drainEvents();
    expect(kinds(events).filter((kind) => kind === 'core_hit' || kind === 'core_shatter')).toEqual([
      'core_hit',
      'core_shatter',
    ]);
    expect(sim.stage).toBe(2);
  });
});

// The bonus is 250 + 50 per planet number + half the points of the bricks left: 300 + 50 for five
// rocks on planet 1, 250 + 400 on planet 8 with none.
test.each([
  { stage: 1, left: 5, bonus: 350, text: 'PLANET 1 SHATTERED  +350', sub: 'PLANET 2' },
  { stage: 8, left: 0, bonus: 650, text: 'PLANET 8 SHATTERED  +650', sub: 'PLANET 9 — SHELL WALL' },
])('planet $stage falls with $left bricks left: $text', ({ stage, left, bonus, text, sub }) => {
  const sim = stage === 1 ? start() : onPlanet(stage);
  const { score } = sim;
  for (const { bricks } of sim.rings) bricks.fill(null, left);
  activate(sim, powerup('long_paddle'));
  sim.damageCore(100);
  // Pays for the hp that the core had, not for the 100 of the blow.
  const core = 25 * sim.coreMax;
  // The blow only marks the planet as fallen; this update pays the bonus and builds the next one.
  sim.update(FRAME);
  expect(sim.score).toBe(score + core + bonus);
  expect(sim).toMatchObject({ flashText: text, flashSub: sub, speedRamp: 1, capsules: [] });
  expect(sim.active).toHaveLength(1);
  expect(kinds(sim.drainEvents())).toEqual(['core_hit', 'core_shatter', 'stage_start']);
});
