import type { SpaceBattleBrief } from '../../../Engine/host/api';
import type { SpaceEnemyGroup } from './rules/types';

export const CHAINGUARD: SpaceEnemyGroup = {
  mobId: 'darkmoon_chainguard',
  name: 'Darkmoon Chainguard',
  level: 12,
  isBoss: false,
  hp: 184,
  dmg: 38,
  spd: 10,
  xpValue: 260,
  count: 6,
};

export const ASSEMBLER: SpaceEnemyGroup = {
  mobId: 'the_assembler',
  name: 'The Assembler',
  level: 30,
  isBoss: true,
  hp: 12825,
  dmg: 180,
  spd: 10,
  xpValue: 3500,
  count: 1,
};

/** The first ship, without a crew, against one wave. */
export function sampleBrief(
  more: Partial<SpaceBattleBrief> = {},
  ship: Partial<SpaceBattleBrief['ship']> = {},
): SpaceBattleBrief {
  return {
    ok: true,
    bfId: 'bf_assembler',
    bfName: "The Breaker's Orbit",
    fromKey: '2,2',
    targetKey: '2,1',
    enemies: [CHAINGUARD],
    fortBonus: 0,
    asteroid: null,
    ship: {
      instanceId: 'ship_1',
      name: 'Driftrunner',
      shipClass: 'frigate',
      line: 'sephir',
      stats: {
        hullHp: 640,
        shieldHp: 320,
        firepower: 352,
        fireRate: 4.05,
        speed: 60,
        cargo: 40,
        sensorRange: 4,
      },
      power: 0,
      currentHullHp: 640,
      currentShieldHp: 320,
      weapons: {
        primary: { firepower: 42, fireRate: 3 },
        secondary: { firepower: 90, fireRate: 0.8 },
        tertiary: { firepower: 220, fireRate: 0.25 },
      },
      pilotLevel: 0,
      navigatorLevel: 0,
      eventBonus: 0,
      ...ship,
    },
    ...more,
  };
}
