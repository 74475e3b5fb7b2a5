/*
 * Lets dropped power-ups fall, tests them against the cannon and applies their effects. stepDrops
 * moves the drops and hands a caught one to takePowerup, which can also be called on its own. The
 * timed effects are mere countdowns in the shared state: shotsMax reads twinT, and fireShot reads
 * pierceT.
 */
import { retain } from '../../../frame/lists';
import { INVADER_POWERUPS, type PowerupId } from '../tables/kinds';
import { hurtBoss } from './boss';
import { buildBunkers } from './bunkers';
import { killDemon } from './fleet';
import type { InvadersState } from './state';

/** Field heights per second. */
const FALL_SPEED = 0.26;
/** Half the size of the box in which the cannon catches a drop, in cells. */
const CATCH = { x: 0.7, y: 0.5 } as const;
const GONE_BELOW_PX = 40;
const NOVA_SHAKE = 7;
/** The share of its full hit points that a boss loses to a nova. */
const NOVA_BOSS_DAMAGE = 0.12;

export function stepDrops(state: InvadersState, dt: number): void {
  const { cell, h, playerX, playerY } = state;
  retain(state.drops, (drop) => {
    drop.y += FALL_SPEED * h * dt;
    const caught = Math.abs(drop.x - playerX) < CATCH.x * cell && Math.abs(drop.y - playerY) < CATCH.y * cell;
    if (caught) takePowerup(state, drop.kind);
    return !caught && drop.y <= h + GONE_BELOW_PX;
  });
}

export function takePowerup(state: InvadersState, kind: PowerupId): void {
  const { label, color, secs } = INVADER_POWERUPS[kind];
  state.cue('grab', state.pan(state.playerX));
  state.fx.push({ t: 'popup', x: state.playerX, y: state.playerY - state.cell, text: label, color });
  switch (kind) {
    case 'twin':
      state.twinT = secs;
      break;
    case 'pierce':
      state.pierceT = secs;
      // fireShot sets this flag at launch, so shots already in the air have to be upgraded here.
      for (const shot of state.shots) shot.pierce = true;
      break;
    case 'shield':
      state.ward = true;
      break;
    case 'patch':
      buildBunkers(state);
      state.cue('patch');
      break;
    case 'nova':
      nova(state);
      break;
  }
}

function nova(state: InvadersState): void {
  // The getter is read once, before the kills below can change its answer.
  const { boss, lowestRow } = state;
  state.bombs = [];
  state.fx.push({ t: 'shake', amount: NOVA_SHAKE });
  state.cue('nova');
  // A boss with a maximum of 92 loses round(11.04) = 11; a maximum of 4 would round to 0, hence
  // the floor of 1.
  if (boss) hurtBoss(state, boss, Math.max(1, Math.round(NOVA_BOSS_DAMAGE * boss.maxHp)));
  for (const demon of state.aliveDemons) if (demon.row === lowestRow) killDemon(state, demon, 6);
}
