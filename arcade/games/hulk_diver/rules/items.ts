/*
 * Picks up the items that the diver touches and applies their effect. `checkItems` finds them and
 * marks them as taken, and `collect` changes the run. A hatch or the core leads on to a descent or
 * a win instead of a 'collect' event.
 */
import { HULK_DECKS, type ItemType } from '../tables/decks';
import { DESCENT } from '../tables/tuning';
import { win } from './outcome';
import type { HulkRun } from './state';

const ITEM_SIZE = 0.8;
/**
 * Centres the box in its tile: (1 - 0.8) / 2 leaves 0.1 on either side.
 */
const ITEM_INSET = (1 - ITEM_SIZE) / 2;

export function checkItems(run: HulkRun): void {
  for (const item of run.items) {
    if (item.taken || !run.diver.overlap(item.c + ITEM_INSET, item.r + ITEM_INSET, ITEM_SIZE, ITEM_SIZE))
      continue;
    // A sealed core is not marked as taken, so it can still be picked up once the guardian is
    // dead.
    if (item.type === 'core' && run.guardianAlive) continue;
    item.taken = true;
    collect(run, item.type);
    if (!run.live) return;
  }
}

export function collect(run: HulkRun, type: ItemType): void {
  switch (type) {
    case 'hatch':
      descend(run);
      return;
    case 'core':
      win(run);
      return;
    case 'salvage':
      run.salvage += 1;
      break;
    case 'energy':
      run.refillEnergy();
      run.showBanner('+2 ENERGY', 1.1);
      break;
    case 'roll':
      run.hasRoll = true;
      run.showBanner('ROLL MODULE — ↓ / S to morph and unmorph', 3.4);
      break;
    case 'bomb':
      run.hasBomb = true;
      run.showBanner('BOMB MODULE — fire while morphed to drop a bomb', 3.8);
      break;
  }
  run.events.push({ kind: 'collect', item: type });
}

export function descend(run: HulkRun): void {
  const next = run.deckIndex + 1;
  // The hatch of the last deck has nowhere to lead, so it wins the run.
  if (next === HULK_DECKS.length) {
    win(run);
    return;
  }
  // The next deck is only noted here; the current one stays in place during the fade.
  run.pendingDeck = next;
  run.transition = DESCENT.fadeOut;
  run.showBanner('DESCENDING…', DESCENT.fadeOut);
  run.events.push({ kind: 'descend' });
}
