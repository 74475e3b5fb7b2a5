import { retain } from '../../../frame/lists';
import { INVADER_POWERUPS, type PowerupId } from '../tables/kinds';
import { hurtBoss } from './boss';
import { buildBunkers } from './bunkers';
import type { InvadersField } from './field';
import { killDemon } from './fleet';

/** Field heights per second. */
const FALL_SPEED = 0.26;
/** Half the size of the box in which the cannon catches a drop, in cells. */
const CATCH = { x: 0.7, y: 0.5 } as const;
const GONE_BELOW_PX = 40;
const NOVA_SHAKE = 7;
/** The share of its full hit points that a boss loses to a nova. */
const NOVA_BOSS_DAMAGE = 0.12;

export function stepDrops(field: InvadersField, dt: number): void {
  const { cell, h, playerX, playerY } = field;
  retain(field.drops, (drop) => {
    drop.y += FALL_SPEED * h * dt;
    const caught = Math.abs(drop.x - playerX) < CATCH.x * cell && Math.abs(drop.y - playerY) < CATCH.y * cell;
    if (caught) takePowerup(field, drop.kind);
    return !caught && drop.y <= h + GONE_BELOW_PX;
  });
}

export function takePowerup(field: InvadersField, kind: PowerupId): void {
  const { label, color, secs } = INVADER_POWERUPS[kind];
  field.cue('grab', field.pan(field.playerX));
  field.fx.push({ t: 'popup', x: field.playerX, y: field.playerY - field.cell, text: label, color });
  switch (kind) {
    case 'twin':
      field.twinT = secs;
      break;
    case 'pierce':
      field.pierceT = secs;
      for (const shot of field.shots) shot.pierce = true;
      break;
    case 'shield':
      field.ward = true;
      break;
    case 'patch':
      buildBunkers(field);
      field.cue('patch');
      break;
    case 'nova':
      nova(field);
      break;
  }
}

function nova(field: InvadersField): void {
  const { boss, lowestRow } = field;
  field.bombs = [];
  field.fx.push({ t: 'shake', amount: NOVA_SHAKE });
  field.cue('nova');
  if (boss) hurtBoss(field, boss, Math.max(1, Math.round(NOVA_BOSS_DAMAGE * boss.maxHp)));
  for (const demon of field.aliveDemons) if (demon.row === lowestRow) killDemon(field, demon, 6);
}
