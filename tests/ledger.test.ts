import { expect, test } from 'vitest';
import { Rng } from '../Engine/rng';
import { Ledger } from './ledger';
import { Player } from './player';

/** The party comes back to where it has outgrown everything. */
const JOURNEY = ['colonial_sewers', 'east_rathian_grasslands', 'colonial_sewers'];
const ROUNDS = 30;

test.each(['an honest clerk', 'an honest porter'])('the log announces what is gained, for %s', (seed) => {
  Rng.setSeed(seed);
  const player = new Player();
  const differences: string[] = [];
  for (const zoneId of JOURNEY) {
    player.travel(zoneId);
    for (let round = 1; round <= ROUNDS; round++) {
      player.prepare();
      const ledger = new Ledger(player.save);
      const read = player.log.length;
      // Now and then it runs first, and fights only when it is caught.
      if (round % 4 === 0) {
        player.game.runEncounter();
        player.game.tryFlee();
      }
      player.meet();
      differences.push(...ledger.differences(player.save, player.log.slice(read)));
    }
  }
  expect(differences).toEqual([]);
});
