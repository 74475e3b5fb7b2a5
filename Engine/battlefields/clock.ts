import type { Save } from '../types';
import { runBuildQueue } from './buildQueue';
import { lookupField, withField } from './field';
import { restGarrison, runProduction } from './production';
import { routExpedition } from './rout';
import { isAble, withDeathNotice } from './units';
import { runWaves } from './waves';

/** Catches every battlefield up with the clock: production, rest, waves, then the build queue. */
export function battlefieldTick(save: Save, ticks: number): Save {
  return Object.keys(save.battlefields ?? {}).reduce((now, bfId) => {
    const field = lookupField(now, bfId);
    if (!field) return now;
    const { def } = field;
    const { state, xpGains } = runProduction(now, field.state, def);
    restGarrison(state, ticks, xpGains);
    const living = Object.keys(state.units).filter(isAble);
    const after = runWaves(now, state, def);
    const next = after ? runBuildQueue(withField(now, bfId, after), bfId) : routExpedition(now, state, def);
    return withDeathNotice(next, def, living);
  }, save);
}
