import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { MusicDirector } from '../../../../audio';
import { rivalDeck } from '../rules/decks';
import { type RivalAction, rivalPlan, takeAction } from '../rules/rival';
import { copyDuel, type DuelState, isTurnOf } from '../rules/state';
import { newDuel } from '../rules/turns';
import { playDuelEventSound, sharksMusicIntensity } from '../sounds';
import { SHARKS_START_LP } from '../tables';
import { type DuelFx, useDuelFx } from './useDuelFx';

export const RIVAL_TURN_MS = 800;

export interface RunningDuel {
  readonly duel: DuelState;
  readonly fx: DuelFx;
  /** Runs an operation on a copy of the latest state, and shows and plays what it did. */
  apply(operation: (state: DuelState) => void): void;
}

declare global {
  /** The duel on the screen, for the demo and the journeys. */
  var __sharksDuel: RunningDuel | undefined;
}

export interface SharksDuelProps {
  readonly deck: readonly string[];
  readonly wave: number;
  readonly paused: boolean;
  /** Called once. */
  onDuelEnd(won: boolean): void;
}

/** One duel: its state, the rival's timed turns, sounds and music. */
export function useDuel({ deck, wave, paused, onDuelEnd }: SharksDuelProps): RunningDuel {
  const [duel, setDuel] = useState(() => newDuel(deck, rivalDeck(wave, Math.random)));
  const latest = useRef(duel);
  const plan = useRef<RivalAction[]>([]);
  const { fx, flash } = useDuelFx();

  // Operations draw random numbers and play sounds, so they stay out of state updaters, which may run twice.
  function apply(operation: (state: DuelState) => void): void {
    if (latest.current.over) return;
    const next = copyDuel(latest.current);
    operation(next);
    latest.current = next;
    setDuel(next);
    for (const event of next.events) {
      playDuelEventSound(event);
      flash(event);
    }
    if (next.over) onDuelEnd(next.over === 'won');
  }

  const rivalActs = useEffectEvent(() => {
    const state = latest.current;
    if (!isTurnOf(state, 'enemy')) return;
    if (plan.current.length === 0) plan.current = rivalPlan(state.enemy, state.player, wave);
    const action = plan.current.shift();
    if (action) apply((next) => takeAction(next, 'enemy', action));
  });
  const isRivalActing = isTurnOf(duel, 'enemy') && !paused;
  useEffect(() => {
    if (!isRivalActing) return;
    const timer = setInterval(() => rivalActs(), RIVAL_TURN_MS);
    return () => clearInterval(timer);
  }, [isRivalActing]);

  useDuelMusic(wave, duel);

  const running = { duel, fx, apply };
  useEffect(() => {
    globalThis.__sharksDuel = running;
    return () => {
      globalThis.__sharksDuel = undefined;
    };
  });
  return running;
}

function useDuelMusic(wave: number, { player, enemy }: DuelState): void {
  const intensity = sharksMusicIntensity(wave, player.lp, enemy.lp);
  const calm = sharksMusicIntensity(wave, SHARKS_START_LP, SHARKS_START_LP);
  useEffect(() => MusicDirector.setArcadeIntensity(intensity), [intensity]);
  useEffect(() => () => MusicDirector.setArcadeIntensity(calm), [calm]);
}
