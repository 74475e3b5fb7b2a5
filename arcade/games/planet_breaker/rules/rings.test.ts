import { describe, expect, test } from 'vitest';
import { stageSpec } from '../tables/stages';
import { planetLayout } from './layout';
import { ballRingContact, brickAtPoint, buildRing } from './rings';

const MIDDLE = [400, 200] as const;

function rockRing(brickCount: number, holeCount = 0) {
  const ring = buildRing({ brickCount, brickTypeIds: ['rock'], rotSpeed: 0, holeCount }, () => 0);
  return Object.assign(ring, { rIn: 90, rOut: 110 });
}

test.each([
  { stage: 8, counts: [10, 12, 16, 22], spin: -0.65, coreHp: 10, speed: 1.35, drop: 0.26 },
  {
    stage: 9,
    counts: [10, 12, 16, 22],
    spin: -0.65,
    coreHp: 11,
    speed: 1.38,
    drop: 0.27,
    label: 'SHELL WALL',
  },
  { stage: 12, counts: [10, 16], spin: -0.12, coreHp: 22, speed: 1.47, drop: 0.3, label: 'BASTION' },
  {
    stage: 14,
    counts: [12, 14, 18, 24],
    spin: -0.728,
    coreHp: 16,
    speed: 1.53,
    drop: 0.32,
    label: 'SHELL WALL',
  },
  { stage: 36, counts: [12, 16, 20, 24, 26], spin: 1.6, coreHp: 39, speed: 1.8, drop: 0.32, label: 'SIEVE' },
])('planet $stage', ({ stage, counts, spin, coreHp, speed, drop, label }) => {
  const spec = stageSpec(stage);
  expect(spec.rings.map(({ brickCount }) => brickCount)).toEqual(counts);
  expect(spec.rings[0]?.rotSpeed).toBeCloseTo(spin);
  expect(spec).toMatchObject({ coreHp, ...(label && { label }) });
  expect(spec.ballSpeedMult).toBeCloseTo(speed);
  expect(spec.dropChance).toBeCloseTo(drop);
});

test('the planet keeps clear of the edges and of the paddle, also on a tiny screen', () => {
  const { bands, ...wide } = planetLayout({ w: 800, h: 600 }, false, 4);
  expect(wide.paddleY).toBe(570);
  expect([wide.cx, wide.cy, wide.maxR, wide.coreR, wide.thickness].map((v) => Number(v.toFixed(2)))).toEqual([
    400, 201.44, 161.44, 25.83, 17.27,
  ]);
  expect(bands[0]?.rIn).toBeCloseTo(49.96, 2);
  expect(bands[3]?.rOut).toBeCloseTo(161.44, 2);
  expect(wide.rayStep).toBe(6);
  for (const { rIn, rOut } of planetLayout({ w: 120, h: 90 }, true, 5).bands) {
    expect(rIn).toBeGreaterThan(0);
    expect(rOut).toBeGreaterThan(rIn);
  }
});

test.each([
  { count: 18, holes: 4, empty: [0, 5, 9, 14] },
  { count: 20, holes: 6, empty: [0, 3, 7, 10, 13, 17] },
  { count: 3, holes: 5, empty: [0, 2] },
])('$holes holes in a ring of $count are spread evenly, and one brick always stands', (row) => {
  const { bricks } = rockRing(row.count, row.holes);
  expect(bricks.flatMap((brick, slot) => (brick ? [] : [slot]))).toEqual(row.empty);
});

describe('a ring of eight bricks', () => {
  // Slot 0 begins at the right of the middle and reaches down by an eighth of a turn.
  const at = (angle: number, r: number) =>
    [MIDDLE[0] + Math.cos(angle) * r, MIDDLE[1] + Math.sin(angle) * r] as const;
  const middleOf = (slot: number) => ((slot + 0.5) * Math.PI) / 4;

  test('shots hit bricks and pass through gaps and holes', () => {
    const ring = rockRing(8, 1);
    expect(brickAtPoint([ring], ...MIDDLE, ...at(middleOf(2), 100))).toEqual({ ring, slot: 2 });
    expect(brickAtPoint([ring], ...MIDDLE, ...at(Math.PI / 2, 100))).toBeNull();
    expect(brickAtPoint([ring], ...MIDDLE, ...at(middleOf(0), 100))).toBeNull();
    expect(brickAtPoint([ring], ...MIDDLE, ...at(middleOf(2), 120))).toBeNull();
  });

  test('a ball bounces off the face that it meets and is set clear of it', () => {
    const ring = rockRing(8);
    const [x, y] = at(middleOf(2), 114);
    const ball = { x, y, vx: 0, vy: -100 };
    expect(ballRingContact(ball, 6, [ring], ...MIDDLE)).toEqual({ ring, slot: 2 });
    expect(Math.hypot(ball.x - MIDDLE[0], ball.y - MIDDLE[1])).toBeCloseTo(116.5);
    expect(Math.hypot(ball.vx, ball.vy)).toBeCloseTo(100);
    expect(ball.vx * Math.cos(middleOf(2)) + ball.vy * Math.sin(middleOf(2))).toBeGreaterThan(0);
  });

  test('of two bricks that touch the ball, the one before it in the ring is hit', () => {
    const ring = rockRing(8);
    const [x, y] = at(Math.PI / 4, 112);
    expect(ballRingContact({ x, y, vx: 0, vy: 0 }, 12, [ring], ...MIDDLE)?.slot).toBe(0);
  });
});
