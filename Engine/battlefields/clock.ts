import type { Save } from '../types';
import { runBuildQueue } from './buildQueue';
import { lookupField, withField } from './field';
import { restGarrison, runProduction } from './production';
import { routExpedition } from './rout';
import { runWaves } from './waves';

/** Catches every battlefield up with the clock: production, rest, waves, then the build queue. */
export function battlefieldTick(save: Save, ticks: number): Save {
  return Object.keys(save.battlefields ?? {}).reduce((now, bfId) => {
    const field = lookupField(now, bfId);
    if (!field) return now;
    const { def } = field;
    const { state, xpGains } = runProduction(now, field.state, def);
    restGarrison(state, ticks, xpGains);
    const after = runWaves(now, state, def);
    return after ? runBuildQueue(withField(now, bfId, after), bfId) : routExpedition(now, state, def);
  }, save);
}
