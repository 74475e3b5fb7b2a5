/*
 * Shows the duel and the deck builder as two tabs and holds the state of the run: the wave,
 * whether a duel is on, and the loaded collection. A duel reports its end to `endDuel`, which
 * raises the wave or hands the score to the arcade. Duel, prelude and builder share `sharks`,
 * which is replaced when the builder saves or the collection is read again.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { SoundKit } from '../../../audio';
import type { SharksState } from '../../../Engine/host/arcadeFile';
import type { ArcadeGameProps } from '../../frame/contract';
import type { ArcadeInput } from '../../frame/input';
import { isDeckValid } from './rules/decks';
import { ArcadeButton } from './view/ArcadeButton';
import { Prelude } from './view/Prelude';
import { SharksDeckBuilder } from './view/SharksDeckBuilder';
import { SharksDuel } from './view/SharksDuel';
import '../../frame/frame.css';
import './view/sharks.css';

/**
 * A press of the mute key can wait about this long before it takes effect.
 */
export const SHARKS_MUTE_POLL_MS = 150;

/** One run: duels against ever stronger rivals, until the first one is lost. */
export function SpaceSharks({ paused, onGameOver, bestScore, input, services: { record } }: ArcadeGameProps) {
  const [sharks, setSharks] = useState<SharksState>();
  const [tab, setTab] = useState<'duel' | 'deck'>('duel');
  const [wave, setWave] = useState(1);
  const [inDuel, setInDuel] = useState(false);
  const [banner, setBanner] = useState<'won' | null>(null);
  useMuteKey(input);

  // An effect event, so the effects below need not list it as a dependency. A failed read is
  // logged and leaves `sharks` as it was.
  const readCollection = useEffectEvent(() => {
    record.getSharksState().then(setSharks, (error) => {
      console.error('[SpaceSharks] getSharksState failed:', error);
    });
  });
  useEffect(() => readCollection(), []);
  // A run stays open while the player shops, so the collection is read again when the deck comes into view.
  useEffect(() => {
    if (tab === 'deck' && !paused) readCollection();
  }, [tab, paused]);

  // Hooks have to stay above this return, since React needs the same ones in each render.
  if (!sharks) return <p className="arcade-wait loading">Loading collection…</p>;

  function beginDuel(): void {
    // The game-over card covers the button, but a keyboard can still reach it.
    if (paused) return;
    setBanner(null);
    setInDuel(true);
  }

  function endDuel(won: boolean): void {
    setInDuel(false);
    if (won) {
      setBanner('won');
      setWave(wave + 1);
    } else {
      // The score counts won duels: a loss in wave 1 gives 0, a loss in wave 4 gives 3.
      onGameOver(wave - 1);
    }
  }

  // The Deck tab is locked during a duel, because showing the builder would unmount the running
  // `SharksDuel`. `undefined` leaves the data attribute out, where false would be written as
  // "false".
  return (
    <div className="sharks" data-in-duel={inDuel || undefined}>
      <nav className="sharks-tabs">
        <ArcadeButton primary={tab === 'duel'} aria-pressed={tab === 'duel'} onClick={() => setTab('duel')}>
          Duel
        </ArcadeButton>
        <ArcadeButton
          primary={tab === 'deck'}
          aria-pressed={tab === 'deck'}
          disabled={inDuel}
          onClick={() => setTab('deck')}
        >
          Deck
        </ArcadeButton>
        <p>
          Wave {wave} · Streak {wave - 1}
          {bestScore !== null && bestScore > 0 && ` · Best ${bestScore}`}
        </p>
      </nav>
      {tab === 'deck' ? (
        <SharksDeckBuilder sharks={sharks} record={record} onSaved={setSharks} />
      ) : inDuel ? (
        <SharksDuel deck={sharks.deck} wave={wave} paused={paused} onDuelEnd={endDuel} />
      ) : (
        <Prelude
          wave={wave}
          hasWon={banner === 'won'}
          hasValidDeck={isDeckValid(sharks.deck, sharks.collection)}
          onBegin={beginDuel}
        />
      )}
    </div>
  );
}

/** This game has no frame loop to read the keys in. */
function useMuteKey(input: ArcadeInput): void {
  useEffect(() => {
    const poll = setInterval(() => {
      if (input.consumePressed().has('m')) SoundKit.toggleMuted();
    }, SHARKS_MUTE_POLL_MS);
    return () => clearInterval(poll);
  }, [input]);
}
