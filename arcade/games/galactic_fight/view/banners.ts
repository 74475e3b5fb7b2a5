import type { FightState } from '../rules/state';
import { FIGHT_TUNING } from '../tables/tuning';
import { INTRO_SETTLED } from './arena';

type Headline = readonly [banner: string, subBanner?: string];

const BONUS_BANNER_TIME = 1.2;

export function headlineOf(sim: FightState): Headline {
  switch (sim.phase) {
    case 'intro':
      return sim.phaseT > INTRO_SETTLED
        ? [sim.opponentName, `Round ${sim.round} — ${sim.venue}`]
        : ['FIGHT!'];
    case 'roundEnd':
      return [verdictOf(sim), sim.roundPerfect ? `+${FIGHT_TUNING.perfectBonus}` : ''];
    case 'bonus':
      return FIGHT_TUNING.bonusTime - sim.bonusTimer < BONUS_BANNER_TIME
        ? ['BONUS ROUND', 'Smash the rack — braced crates need a heavy']
        : [''];
    default:
      return [''];
  }
}

function verdictOf({ roundResult, roundTimeout, roundPerfect }: FightState): string {
  if (roundResult === 'draw') return roundTimeout ? 'TIME! Draw.' : 'DOUBLE KO!';
  if (roundResult === 'enemy') return roundTimeout ? 'TIME! Round lost.' : 'DOWN!';
  if (roundTimeout) return 'TIME! Round yours.';
  return roundPerfect ? 'PERFECT!' : 'KO!';
}
