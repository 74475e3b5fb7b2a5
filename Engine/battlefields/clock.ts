import type { Save } from '../types';
import { runBuildQueue } from './buildQueue';
import { lookupField, withField } from './field';
import { restGarrison, runProduction } from './production';
import { routExpedition } from './rout';
import { runWaves } from './waves';

/** Lets every field catch up with the clock: work, rest, waves, then the building queue. */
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
