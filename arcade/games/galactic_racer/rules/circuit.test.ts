import { describe, expect, test } from 'vitest';
import { at } from '../../../frame/lists';
import { type CircuitSpec, SURFACE_FLAGS } from '../tables/circuitSpec';
import { cupVenues } from '../tables/cup';
import { besideNode, RacerCircuit } from './circuit';

const SQUARE: CircuitSpec = {
  halfWidth: 20,
  path: [
    { x: 0, y: 0, r: 50 },
    { x: 600, y: 0, r: 50, w: 1.5 },
    { x: 600, y: 300, r: 50 },
    { x: 100, y: 300, r: 50 },
  ],
  bands: [{ flag: 'slick', from: 0.9, to: 0.1 }],
  widths: [{ from: 0.5, to: 0.6, mult: 0.5 }],
  pads: [],
  mines: [],
  props: [],
};

test.each([2316, 2514, 2472, 1920, 1444, 2195, 2248, 3653, 2426, 2830].map((length, i) => [i + 1, length]))(
  'circuit %i is one clockwise turn of %i units that starts on a straight',
  (race, length) => {
    const circuit = new RacerCircuit(at(cupVenues, race - 1).spec);
    const turn = circuit.nodes.reduce((sum, node) => sum + node.curvature * circuit.nodeStep, 0);
    expect(Math.round(circuit.length)).toBe(length);
    expect(turn).toBeCloseTo(2 * Math.PI);
    expect(circuit.nodeAtS(0).curvature).toBeCloseTo(0, 6);
    expect(circuit.tightest).toBeLessThan(1);
  },
);

describe('a circuit', () => {
  const circuit = new RacerCircuit(SQUARE);

  test('carries bands across the start line, blends widths and forces them', () => {
    expect([0.95, 0.05, 0.2].map((f) => circuit.flagsAtFraction(f))).toEqual([SURFACE_FLAGS.slick, 1, 0]);
    expect(Math.max(...circuit.nodes.map((node) => node.halfWidth))).toBeCloseTo(30, 2);
    expect(circuit.nodeAtS(0.55 * circuit.length).halfWidth).toBe(10);
  });

  test.each([-1, 395, 1300])('locates a point right of the centreline from hint %i', (hint) => {
    const node = circuit.nodeAtS(400);
    const { x, y } = besideNode(node, 0.5);
    const location = circuit.locate(x, y, hint);
    expect(location.s).toBeCloseTo(node.s);
    expect(location.lat).toBeCloseTo(0.5, 2);
  });

  test('locates a point just behind the start line at the end of the lap', () => {
    const { x, y } = circuit.nodeAtS(0);
    const location = circuit.locate(x - 0.2, y, 0);
    expect(location).toMatchObject({ i: 0, node: circuit.nodes.at(-1) });
    expect(location.s).toBeCloseTo(circuit.length - 0.2);
  });

  test('finds the next change of colour strictly ahead', () => {
    const seam = at(circuit.seams, 0);
    expect(circuit.nextChange(seam - 0.25)).toBeCloseTo(0.25);
    expect(circuit.nextChange(seam)).toBeGreaterThan(0);
  });
});

test.each([
  [SQUARE.path.slice(0, 2), 'a path circuit needs at least 3 corners'],
  [[...SQUARE.path, { x: 0, y: 0, r: 9 }], 'path corners 4 and 0 are on top of each other'],
])('a broken path is refused', (path, message) => {
  expect(() => new RacerCircuit({ ...SQUARE, path })).toThrow(message);
});
