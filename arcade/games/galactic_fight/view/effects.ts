import { ARCADE_PALETTE as C, WHITE } from '../../../frame/palette';
import type { FightEvent } from '../rules/events';
import type { FightRenderer } from './renderer';

const HIT_SHAKE = { light: 2.5, medium: 5, heavy: 9 } as const;

/** Turns an event into sparks, shake and popups. */
export function showFightEvent(view: FightRenderer, event: FightEvent): void {
  switch (event.kind) {
    case 'hit': {
      const { x, y, attack, onPlayer } = event;
      const heavy = attack === 'heavy';
      view.spark(x, y, onPlayer ? C.red : C.gold, heavy);
      view.shake.add(HIT_SHAKE[attack]);
      view.blowPopup(`-${Math.round(event.dmg)}`, x, y, onPlayer ? C.red : C.textBright, heavy ? 18 : 13);
      break;
    }
    case 'block':
      view.spark(event.x, event.y, C.blue, false);
      view.shake.add(1.5);
      break;
    case 'parry':
      view.spark(event.x, event.y, WHITE, true);
      view.shake.add(7);
      view.blowPopup('PARRY!', event.x, event.y - 0.05, WHITE, 17);
      break;
    case 'guard_break':
      view.shatter(event.x, event.y, C.gold);
      view.shake.add(14);
      view.blowPopup('GUARD BREAK', event.x, event.y - 0.06, C.gold, 16);
      break;
    case 'wall_slam':
      view.wallSlam(event.x, event.y, event.side);
      view.shake.add(8);
      break;
    case 'dash':
      view.dust(event.x, C.textDim);
      break;
    case 'combo_end':
      if (!event.onPlayer) view.announce(`${event.hits} HITS  +${event.bonus}`, C.gold, 17);
      break;
    case 'round_end':
      if (event.ko) view.shake.add(12);
      break;
    case 'match_won':
      view.announce(`+${event.bonus}`, C.gold, 20, 1);
      break;
    case 'unlock':
      view.announce(`${event.name} UNLOCKED`, C.green, 18);
      break;
    case 'bonus_hit':
      view.spark(event.x, event.y, event.armored ? C.blue : C.gold, event.armored);
      view.shake.add(event.armored ? 6 : 3);
      view.popup(`+${event.points}`, event.x, event.y, C.textBright);
      break;
    case 'bonus_end':
      if (event.bonus > 0) view.announce(`ALL CLEAR  +${event.bonus}`, C.gold, 20);
      break;
  }
}
