/*
 * Checks the duel rules without a view: whole runs between the scripted player and the rival, then
 * single battles, summons, reshuffles, decks and plans. `duelWith` sets up small fixed positions,
 * while `Run` plays complete duels one action at a time. Randomness comes from seeds, so a failure
 * can be repeated. Many expected numbers follow from the card tables and shift when a card's stats
 * or abilities change.
 */
import { describe, expect, test } from 'vitest';
import type { SharkAttribute } from '../../../../Engine/types';
import { type RandomSource, seededRandom } from '../../../frame/random';
import { describeRules } from '../../../frame/testing';
import { nextMove } from '../bot';
import { cardOf, SHARK_CARDS } from '../tables';
import { attackWith } from './attack';
import { fightersOn, resolveBattle } from './battle';
import { isDeckValid, isSameDeck, rivalDeck } from './decks';
import { type RivalAction, rivalPlan, takeAction } from './rival';
import { copyDuel, type DuelState, newShark, type Position } from './state';
import { summonShark } from './summon';
import { newDuel, startTurn } from './turns';

const STARTERS = Object.keys(SHARK_CARDS).filter((id) => cardOf(id).starter);
/**
 * Two rounds of the starters cut to twenty, which takes at least ten different starters.
 */
const STARTER_DECK = [...STARTERS, ...STARTERS].slice(0, 20);

/** The player's turn with these fields; an id that ends in "!" is in defense position. */
function duelWith(own: readonly string[], opposing: readonly string[], hand: string[] = []): DuelState {
  // Empty decks leave nothing to deal, so the hand is exactly what the test passes in.
  const state = newDuel([], [], { rand: seededRandom(1), playerFirst: true });
  const shark = (id: string) =>
    newShark(state.nextUid++, id.replace('!', ''), id.endsWith('!') ? 'defense' : 'attack');
  // Replaces as many slots as there are ids, so the field keeps its length and the remaining slots
  // stay empty.
  state.player.field.splice(0, own.length, ...own.map(shark));
  state.enemy.field.splice(0, opposing.length, ...opposing.map(shark));
  state.player.hand = hand;
  // Drops the lines from the setup, so that a test sees just what its own actions log.
  state.log.length = 0;
  return state;
}

/** A series of duels between the scripted player and the rival, one action at a time. */
class Run {
  wave = 1;
  duel: DuelState;
  /**
   * What is left of the rival's plan for its current turn. A new deal empties it, since its slots
   * refer to the old duel.
   */
  private plan: RivalAction[] = [];

  constructor(private readonly rand: RandomSource) {
    this.duel = this.deal();
  }

  private deal(): DuelState {
    this.plan = [];
    return newDuel(STARTER_DECK, rivalDeck(this.wave, this.rand), { rand: this.rand });
  }

  step() {
    if (this.duel.over === 'won') {
      // Raised before the deal, because `deal` builds the rival's deck from the wave.
      this.wave++;
      this.duel = this.deal();
    }
    // Works on a copy and swaps it in afterwards, so a state that was read earlier does not
    // change.
    const duel = copyDuel(this.duel);
    // Planned once, when the rival's turn begins, and then played from the front one action per
    // step.
    if (duel.turn === 'enemy' && this.plan.length === 0)
      this.plan = rivalPlan(duel.enemy, duel.player, this.wave);
    // A plan closes with 'end', so it is used up when the turn passes and `nextMove` decides for
    // the player.
    takeAction(duel, duel.turn, this.plan.shift() ?? nextMove(duel));
    this.duel = duel;
    return duel.events;
  }
}

describeRules('a run of duels', {
  start: (random) => new Run(random),
  step: (run) => run.step(),
  // A won duel reports 'over' as well, but the run goes on to the next wave.
  isGameOver: (event) => event.kind === 'over' && !event.won,
  maxFrames: 5000,
});

test('with the starter deck the scripted player holds its own in first duels, and loses a later one', () => {
  const runs = Array.from({ length: 40 }, (_, seed) => new Run(seededRandom(seed)));
  // The bound of 5000 steps lets a run that does not end fail the check below instead of hanging
  // the test.
  for (const run of runs) for (let i = 0; i < 5000 && run.duel.over !== 'lost'; i++) run.step();
  expect(runs.filter(({ duel }) => duel.over !== 'lost')).toEqual([]);
  // A wave above 1 means at least one duel won; 16 of the 40 seeds are enough.
  expect(runs.filter(({ wave }) => wave > 1).length).toBeGreaterThan(15);
});

describe('battles', () => {
  // Attack and defense are equal, so the position does not alter the lead, just what a defeat
  // costs.
  const stats = (name: string, attribute: SharkAttribute, value: number) => ({
    cardId: name,
    name,
    attribute,
    attack: value,
    defense: value,
  });

  // Columns: attribute and value of the attacker, the same for the defender, the defender's
  // position, who dies, and the log line. Where the attribute decides against the numbers, as in
  // the first and fourth rows, the loss is the flat 100 LP; otherwise it is the difference, as in
  // 350 − 100 = 250.
  test.each<[SharkAttribute, number, SharkAttribute, number, Position, string, string]>([
    ['order', 100, 'chaos', 900, 'attack', 'D', 'A defeats D (−100 LP)!'],
    ['chaos', 100, 'order', 900, 'defense', 'D', 'A defeats D!'],
    ['water', 130, 'fire', 100, 'attack', 'D', 'A defeats D (−30 LP)!'],
    ['fire', 900, 'water', 100, 'attack', 'A', 'D repels A (−100 LP)!'],
    ['fire', 100, 'water', 350, 'defense', '', 'D repels A (−250 LP)!'],
    ['fire', 100, 'order', 140, 'defense', '', 'D repels A (−40 LP)!'],
    ['fire', 100, 'fire', 100, 'attack', 'AD', 'A and D destroy each other!'],
    ['fire', 100, 'fire', 100, 'defense', '', "A can't get past D."],
  ])('%s %i against %s %i in %s position', (a, attack, d, value, position, destroyed, note) => {
    const outcome = resolveBattle(stats('A', a, attack), stats('D', d, value), position);
    const dead = `${outcome.attackerDies ? 'A' : ''}${outcome.defenderDies ? 'D' : ''}`;
    expect([dead, outcome.note]).toEqual([destroyed, note]);
  });

  // Columns: attacker, opposing field, target slot, the LP of both sides, and the last log line.
  // The first two rows show that pierce adds damage against defense but none against attack
  // position. In the third both sharks die and the burn still lands; in the fourth Rootjaw takes
  // 70 LP although it falls. The last two attacks are refused and log nothing.
  test.each<[string, string[], number | null, number[], string | undefined]>([
    ['sluice_hammerhead', ['emberpup!'], 0, [1000, 830], 'Sluice Hammerhead pierces through (−170 LP)!'],
    ['sluice_hammerhead', ['emberpup'], 0, [1000, 860], 'Sluice Hammerhead defeats Emberpup (−140 LP)!'],
    ['kiln_mako', ['kiln_mako'], 0, [1000, 940], 'Kiln Mako burns for 60 LP!'],
    ['emberpup', ['rootjaw!'], 0, [930, 1000], 'Emberpup defeats Rootjaw!'],
    ['emberpup', [], null, [1000, 880], 'Emberpup attacks directly (−120 LP)!'],
    ['emberpup', ['mosspup'], null, [1000, 1000], undefined],
    ['emberpup!', ['mosspup'], 0, [1000, 1000], undefined],
  ])('%s attacks %j at %s, and only once', (attacker, opposing, target, lp, lastLine) => {
    const state = duelWith([attacker], opposing);
    attackWith(state, 'player', 0, target);
    // The second attack must change nothing: the attacker has acted, has died, or was not allowed
    // to attack directly in the first place.
    attackWith(state, 'player', 0, null);
    expect([state.player.lp, state.enemy.lp, state.log.at(-1)]).toEqual([...lp, lastLine]);
  });

  test('when both sides fall together the player has lost', () => {
    const state = duelWith(['emberpup'], ['rootjaw']);
    state.player.lp = state.enemy.lp = 50;
    // Rootjaw's retaliation of 70 takes the player's last 50 LP and the battle takes the
    // opponent's. Both stop at 0, and the loss counts before the win.
    attackWith(state, 'player', 0, 0);
    expect([state.player.lp, state.enemy.lp, state.over]).toEqual([0, 0, 'lost']);
  });

  test('auras go by side, attribute and scope', () => {
    const { player, enemy } = duelWith(
      ['harbor_maw', 'tidenip', 'cindersnap', 'mother_of_tides'],
      ['rift_titan'],
    );
    const numbers = fightersOn(player.field, enemy.field).map(
      ({ stats }) => `${stats.attack}/${stats.defense}`,
    );
    // In slot order, as attack/defense. Tidenip hits for 160 when it stands alone and has 200
    // here, so the auras that reach it add up to 40.
    expect(numbers).toEqual(['420/310', '200/50', '180/30', '820/750']);
  });
});

describe('summoning', () => {
  // Fills all five slots, so a summon has room only if its tributes leave the field first.
  const FULL = ['tidenip', 'mosspup', 'emberpup', 'sparkfin', 'sproutfin'];

  // Too few, one slot named twice, and too many. The extra brackets are there because `test.each`
  // spreads the outer array of a row into arguments.
  test.each([[[1]], [[1, 1]], [[0, 1, 2]]])('two tributes are not %j', (tributes) => {
    const state = duelWith(FULL, [], ['auditor_titan']);
    summonShark(state, 'player', 0, 'attack', tributes);
    expect(state).toMatchObject({ events: [], player: { hand: ['auditor_titan'], discard: [] } });
  });

  test('an Evo-Shark enters a full field and uses its ability; a second summon is refused', () => {
    const state = duelWith(FULL, ['reed_tiger', 'drizzlefin', 'puddle_pup'], ['auditor_titan', 'tidenip']);
    // The repeated 3 counts once, which leaves slots 3 and 1 as the two tributes. They are
    // discarded in that order, and the newcomer takes slot 1, the first free one.
    summonShark(state, 'player', 0, 'defense', [3, 1, 3]);
    summonShark(state, 'player', 0, 'attack');
    expect(state.player).toMatchObject({ hand: ['tidenip'], discard: ['sparkfin', 'mosspup'] });
    expect(state.log).toEqual([
      'You play Auditor Titan (🛡) — 2 tributes.',
      'Auditor Titan destroys Drizzlefin.',
    ]);
    expect(state.events).toEqual([
      { kind: 'summon', who: 'player', slot: 1, evoCost: 2 },
      { kind: 'destroy', who: 'enemy', slot: 1 },
    ]);
  });

  test('a plain card ignores tributes, and a heal has no ceiling', () => {
    const state = duelWith(['tidenip'], [], ['tallyfin']);
    summonShark(state, 'player', 0, 'attack', [0]);
    // The empty discard pile shows that Tidenip was not given up. Tallyfin heals 30 LP on top of
    // the initial 1000.
    expect(state.player).toMatchObject({ lp: 1030, discard: [] });
  });
});

test('each reshuffle costs 100 LP more, and a full hand pays nothing', () => {
  const state = duelWith([], [], STARTERS.slice(0, 5));
  const lp = [1, 2, 3, 4].map(() => {
    // With the deck empty, this one card is what a reshuffle brings back for the turn's draw.
    state.player.discard = ['tidenip'];
    startTurn(state, 'player');
    return state.player.lp;
  });
  // The hand grows from 5 to 8 cards in three turns, which cost 100, 200 and 300 LP. The fourth
  // turn finds it full, so nothing is drawn and the LP stay at 400.
  expect(lp).toEqual([900, 700, 400, 400]);
  expect(state.log.at(-1)).toBe('You reshuffle — fatigue costs 300 LP!');
});

test('an operation on a copy leaves the original as it was', () => {
  const state = duelWith(['kiln_mako'], ['mosspup'], ['orchard_angel']);
  state.player.deck = ['tidenip'];
  // The string takes in the nested fields, hands and logs, so an array or a shark shared with the
  // copy would show up as a difference.
  const before = JSON.stringify(state);
  const copy = copyDuel(state);
  summonShark(copy, 'player', 0, 'attack');
  attackWith(copy, 'player', 0, 0);
  expect(JSON.stringify(state)).toBe(before);
});

describe('decks', () => {
  test('a deck is twenty known and owned cards, in any order', () => {
    // Nine copies owned are more than a deck may hold, so the rule on copies sets the limit and
    // not the collection.
    const owned = { ...Object.fromEntries(STARTERS.map((id) => [id, 9])), minnow: 3 };
    const withFirst = (...ids: string[]) => [...ids, ...STARTER_DECK.slice(ids.length)];
    // In order: nineteen cards, an owned id that is no card, a name that plain objects inherit, a
    // card that is not owned, and one Mosspup too many.
    const invalid = [
      STARTER_DECK.slice(1),
      withFirst('minnow'),
      withFirst('constructor'),
      withFirst('rootjaw'),
      withFirst('mosspup', 'mosspup'),
    ];
    expect(isDeckValid(withFirst('mosspup'), owned)).toBe(true);
    expect(invalid.filter((deck) => isDeckValid(deck, owned))).toEqual([]);
    expect(isSameDeck(STARTER_DECK, STARTER_DECK.toReversed())).toBe(true);
    expect(isSameDeck(STARTER_DECK, withFirst('mosspup'))).toBe(false);
  });

  // Columns: wave, Evo-Sharks, starters; plain cards make up the rest of the twenty. Wave 2 has a
  // plain share of 0.2, so 4 cards and 16 starters. From wave 4 on the share stays at 0.6, so 12
  // plain cards, and wave 4 adds 3 Evo-Sharks and 5 starters.
  test.each([
    [1, 0, 20],
    [2, 0, 16],
    [3, 0, 12],
    [4, 3, 5],
    [6, 4, 4],
    [9, 5, 3],
  ])('the rival of wave %i has %i Evo-Sharks and %i starters', (wave, evos, starters) => {
    const cards = rivalDeck(wave, seededRandom(wave)).map(cardOf);
    expect(cards).toHaveLength(20);
    expect(cards.filter(({ evoCost }) => evoCost > 0)).toHaveLength(evos);
    expect(cards.filter(({ starter }) => starter)).toHaveLength(starters);
  });
});

describe('the plan of a turn', () => {
  const END = { type: 'end' };
  const attack = (slot: number, targetSlot: number | null) => ({ type: 'attack', slot, targetSlot });

  test('tributes the weakest shark, takes the best prey first and then attacks directly', () => {
    const { player, enemy } = duelWith(
      ['reed_tiger', 'puddle_pup', 'tidenip'],
      ['tallyfin!', 'drizzlefin'],
      ['kiln_mako', 'harbor_maw'],
    );
    // Harbor Maw takes over slot 1 from its tribute Puddle Pup, and the attacks that follow count
    // on that new field. Once Drizzlefin and Tallyfin are gone, Tidenip finds the field empty.
    const summon = { type: 'summon', handIndex: 1, position: 'attack', tributeSlots: [1] };
    expect(rivalPlan(player, enemy, 1)).toEqual([summon, attack(1, 1), attack(0, 0), attack(2, null), END]);
  });

  test('an early rival attacks without hope, a smart one takes cover', () => {
    const { player, enemy } = duelWith(['mosspup', 'sproutfin!'], ['kiln_mako', 'emberpup']);
    // Waves 3 and 4 lie on either side of the step to the smarter rival. Sproutfin is in defense
    // already and gets no action in either plan.
    expect(rivalPlan(player, enemy, 3)).toEqual([attack(0, 1), END]);
    expect(rivalPlan(player, enemy, 4)).toEqual([{ type: 'switch', slot: 0 }, END]);
  });

  test.each([
    [[], 840],
    [['mosspup'], 1000],
  ])('an attack on an emptied slot with %j left leaves %i LP', (opposing, lp) => {
    const state = duelWith(['tidenip'], opposing);
    // Slot 3 is empty in both cases. With no shark left the attack goes through directly for
    // Tidenip's 160; with Mosspup still there it has no effect.
    takeAction(state, 'player', { type: 'attack', slot: 0, targetSlot: 3 });
    expect([state.enemy.lp, state.player.lp]).toEqual([lp, 1000]);
  });
});
