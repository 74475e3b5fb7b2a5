import { type SelfTestResult, selfTest } from '../selfTest';
import type { SkillMap, StatBlock } from '../types';
import { bestSpecialist, type Contender, eventAutoChance, partyAverages } from './odds';
import { qteSpecFor } from './quickTime';

const TENS: StatBlock = { str: 10, dex: 10, con: 10, int: 10, spi: 10, wis: 10, spd: 10, cha: 10 };

const member = (skills: SkillMap, stats: Partial<StatBlock> = {}): Contender => ({
  skills,
  stats: { raw: { ...TENS, ...stats } },
  deathState: 'alive',
});

export function runEventTests(): SelfTestResult {
  return selfTest((check) => {
    const miner = member({ mining: 5 });
    const novice = member({ computing: 1 });
    const hacker = member({ computing: 10 }, { int: 16 });
    const fallen: Contender = { ...member({ computing: 50, swimming: 50 }), deathState: 'downed' };
    const crew = [miner, novice, hacker, fallen];
    const chance = (...asked: Parameters<typeof eventAutoChance>) =>
      Number(eventAutoChance(...asked).chance.toFixed(6));

    const best = bestSpecialist(crew, 'terminal');
    check('the best living hacker takes the terminal', best?.inst === hacker && best.skill === 10);
    check(
      'of equals the first takes it',
      bestSpecialist([novice, { ...novice }], 'terminal')?.inst === novice,
    );
    const helpless = eventAutoChance('terminal', 1, [miner]);
    check('nobody hacks without training', helpless.chance === 0 && helpless.attempter === null);
    check('unless the terminal bars the way', chance('terminal', 1, [miner], true) === 0.35);
    check('anybody may try to disarm', bestSpecialist([miner], 'disarm')?.skill === 0);
    check('nobody is certain', chance('terminal', 1, crew) === 0.95);
    check('nobody is hopeless', chance('disarm', 5, [member({}, { dex: 2 })]) === 0.05);

    check('a party climbs by its average', chance('climb', 1, [member({ climbing: 5 }), miner]) === 0.5);
    check('climbs have no single attempter', eventAutoChance('climb', 1, crew).attempter === null);
    check('the fallen do not swim', chance('swim', 1, [member({ swimming: 4 }), fallen]) === 0.56);
    check(
      'nobody left, no odds',
      chance('swim', 1, [fallen]) === 0 && partyAverages([], 'swim').avgStat === 10,
    );
    check('harder is less likely', chance('climb', 4, [miner]) < chance('climb', 1, [miner]));

    const [easy, hard] = [qteSpecFor(1, 3), qteSpecFor(5, 3)];
    check('the easiest ring', easy.shrinkMs === 1400 && easy.tolerance === 0.22 && easy.requiredHits === 2);
    check('the hardest ring', hard.shrinkMs === 800 && hard.tolerance < easy.tolerance);
    const hits = [1, 2, 3, 4, 5, 6].map((rounds) => qteSpecFor(1, rounds).requiredHits);
    check('two rings in three must be hit', hits.join() === '1,2,2,3,4,4');
    check(
      'without a count there are three rings',
      qteSpecFor(1, 0).rounds === 3 && qteSpecFor().rounds === 3,
    );
  });
}
