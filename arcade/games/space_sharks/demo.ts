/*
 * Drives the game from outside, for staged scenes and for automatic play. It presses the same
 * buttons as a player, found by accessible name, and reaches the running duel through the global
 * `__sharksDuel`. Staging a duel therefore means beginning it, rewriting its state and then
 * pressing on from there, while `play` makes one scripted move per call.
 */
import { flushSync } from 'react-dom';
import type { Demo } from '../../frame/demo';
import { buttonsFor, nextMove } from './bot';
import { type DuelSide, type DuelState, isTurnOf, newShark } from './rules/state';
import { cardOf } from './tables';

/** Presses the button whose accessible name starts like this, if there is one. */
function press(name: string): void {
  const buttons = [...document.querySelectorAll<HTMLButtonElement>('.sharks button')];
  // The first match in document order wins, so "Hand card 1" finds card 1 even if a card 10
  // follows it.
  const button = buttons.find((one) => (one.ariaLabel ?? one.textContent).startsWith(name));
  // Renders before it returns, so that the next press finds the buttons which this one brings up.
  flushSync(() => button?.click());
}

interface StagedSide {
  readonly lp: number;
  /** Card ids, separated by spaces. Each shark takes the position of its higher number. */
  readonly field: string;
  readonly hand: string;
}

const idsIn = (list: string) => list.split(' ');

/**
 * Overwrites one side in place and leaves its deck and discard pile alone. Sharks fill the slots
 * from 0 up and take fresh uids from the duel's own counter.
 */
function arrange(state: DuelState, side: DuelSide, { lp, field, hand }: StagedSide): void {
  side.lp = lp;
  side.hand = idsIn(hand);
  side.summoned = false;
  side.field.fill(null);
  for (const [slot, id] of idsIn(field).entries()) {
    const { attack, defense } = cardOf(id);
    side.field[slot] = newShark(state.nextUid++, id, attack >= defense ? 'attack' : 'defense');
  }
}

/** Begins a duel and arranges it for the player's turn; no play would lead to the same cards twice. */
function stage(player: StagedSide, enemy: StagedSide, log: readonly string[]): void {
  press('Begin Duel');
  flushSync(() =>
    globalThis.__sharksDuel?.apply((state) => {
      state.turn = 'player';
      arrange(state, state.player, player);
      arrange(state, state.enemy, enemy);
      state.log.splice(0, state.log.length, ...log);
    }),
  );
}

function stageEarlyDuel(): void {
  stage(
    { lp: 1000, field: 'drizzlefin', hand: 'bramblebite cindersnap tallyfin puddle_pup warp_pup' },
    { lp: 870, field: 'mosspup', hand: 'tidenip tidenip sparkfin emberpup sproutfin' },
    ['You play Drizzlefin (⚔).', 'Drizzlefin attacks directly (−130 LP)!', 'Opponent plays Mosspup (🛡).'],
  );
}

function stageFullDuel(): void {
  const hand =
    'breakwater_titan sluice_hammerhead bramblebite mother_of_tides lantern_dogfish canopy_maw warp_pup reed_tiger';
  stage(
    { lp: 640, field: 'harbor_maw kiln_mako mother_of_tides tidenip rootjaw', hand },
    { lp: 980, field: 'undertow_nurse the_long_night bramblebite rift_titan toll_shark', hand },
    [
      'Rootjaw retaliates (−70 LP)!',
      'Rootjaw repels Sluice Hammerhead (−100 LP)!',
      'You play Kiln Mako (⚔).',
      'Opponent plays The Long Night (⚔) — 3 tributes.',
      'The Long Night deals 200 LP to You.',
      'Rift Titan defeats Static Thresher (−340 LP)!',
    ],
  );
}

const MOMENTS: Readonly<Record<string, () => void>> = {
  prelude() {},
  deck: () => press('Deck'),
  early() {
    stageEarlyDuel();
    press('Hand card 2');
  },
  tribute() {
    stageFullDuel();
    // The prefix "Tribute 2" fits either position sign. One of the two tributes is then picked, so
    // the scene stops halfway through the choice.
    for (const name of ['Hand card 1', 'Tribute 2', 'Your slot 4']) press(name);
  },
  heaviest() {
    stageFullDuel();
    press('Your slot 2');
  },
  won() {
    stage(
      { lp: 420, field: 'kiln_mako', hand: 'tidenip' },
      { lp: 60, field: 'mosspup', hand: 'tidenip' },
      [],
    );
    // Kiln Mako burns 60 LP on a kill, which is just what the opponent has left, so the kill wins
    // whichever position Mosspup holds.
    for (const name of ['Your slot 1', 'Opponent slot 1']) press(name);
  },
  thumbnail() {
    const hand = 'tallyfin kiln_mako puddle_pup emberpup';
    stage(
      { lp: 1000, field: 'tidenip harbor_maw rift_titan reed_tiger tidenip', hand },
      { lp: 1000, field: 'sparkfin', hand },
      [],
    );
  },
};

const demo: Demo = {
  moments: Object.keys(MOMENTS),
  crop: [0.302, 0.6, 0.396],
  // Kiln Mako's attack on Bramblebite: retaliation, a kill and a burn, each with its sound and flash.
  timedTap: 'Opponent slot 3',
  async show(moment) {
    MOMENTS[moment]?.();
    // An endless animation has a `finished` promise that does not settle, so those that run once
    // are picked out.
    const entrances = document.getAnimations().filter(({ effect }) => effect?.getTiming().iterations === 1);
    // A cancelled animation rejects its promise, and `allSettled` lets the scene go on regardless.
    await Promise.allSettled(entrances.map(({ finished }) => finished));
  },
  play() {
    // Without a duel this starts one; during the opponent's turn it does nothing.
    const duel = globalThis.__sharksDuel?.duel;
    if (!duel) press('Begin Duel');
    else if (isTurnOf(duel, 'player')) for (const name of buttonsFor(nextMove(duel))) press(name);
  },
  sustain() {},
};

export const demos = { space_sharks: demo };
