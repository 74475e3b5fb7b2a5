import { pick } from '../../../../arcade/frame/random';
import { CREW_CHECK, EVENT_EFFECTS } from '../tables';
import { spawnCanister, spawnDebris } from './drifters';
import type { SpaceBattleSim } from './state';

interface Result {
  readonly text: string;
  apply?(sim: SpaceBattleSim): void;
}

interface CrewCheck {
  readonly crew: 'pilot' | 'navigator';
  readonly success: Result;
  readonly failure: Result;
}

const startTimer =
  (timer: 'rapidT' | 'scatterT' | 'coolantT' | 'dimT', seconds: number) => (sim: SpaceBattleSim) => {
    sim[timer] = seconds;
  };

function topUpShield(sim: SpaceBattleSim): void {
  sim.shield = Math.min(sim.maxShield, sim.shield + EVENT_EFFECTS.shieldGain * sim.maxShield);
}

const { weaponSeconds, dimSeconds } = EVENT_EFFECTS;

const CREW_CHECKS: readonly CrewCheck[] = [
  {
    crew: 'navigator',
    success: { text: 'DEBRIS DRIFT — plotted through' },
    failure: { text: 'DEBRIS DRIFT — brace!', apply: spawnDebris },
  },
  {
    crew: 'pilot',
    success: { text: 'TARGETING LOCK — guns hot', apply: startTimer('rapidT', weaponSeconds) },
    failure: { text: 'TARGETING GHOSTS — shots scattering', apply: startTimer('scatterT', weaponSeconds) },
  },
  {
    crew: 'pilot',
    success: { text: 'COOLANT FLARE — vented clean, shields tick up', apply: topUpShield },
    failure: { text: 'COOLANT FLARE — weapons running hot', apply: startTimer('coolantT', weaponSeconds) },
  },
  {
    crew: 'navigator',
    success: { text: 'SENSOR ECHO — salvage adrift, grab it', apply: spawnCanister },
    failure: { text: 'SENSOR ECHO — screens washing out', apply: startTimer('dimT', dimSeconds) },
  },
];

/** A mid-run event, decided by the level of the pilot or the navigator. */
export function rollEvent(sim: SpaceBattleSim): void {
  const { crew, success, failure } = pick(CREW_CHECKS, sim.random);
  const level = sim.battle.ship[`${crew}Level`];
  const chance = Math.min(CREW_CHECK.cap, CREW_CHECK.base + CREW_CHECK.perLevel * level);
  const { text, apply } = sim.random() < chance ? success : failure;
  apply?.(sim);
  sim.events.push({
    type: 'crewCheck',
    text,
    sub: level > 0 ? `${crew} lv ${level}` : `no skilled ${crew}!`,
  });
}
