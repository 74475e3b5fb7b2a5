import { ArcadeButton } from './ArcadeButton';
import { SharkPicture } from './SharkPicture';

export interface PreludeProps {
  readonly wave: number;
  readonly hasWon: boolean;
  readonly hasValidDeck: boolean;
  onBegin(): void;
}

/** The Duel tab between two duels. */
export function Prelude({ wave, hasWon, hasValidDeck, onBegin }: PreludeProps) {
  return (
    // "Begin Duel" comes up where "Play Again" was, and a duel cannot be left without losing it.
    <div className="sharks-prelude" data-press="final">
      <div className="sharks-shoal">
        <SharkPicture attribute="water" body="maw" />
        <SharkPicture attribute="fire" body="finned" />
        <SharkPicture attribute="nature" />
      </div>
      {hasWon && <p className="sharks-banner">Duel won! The next opponent is stronger…</p>}
      {!hasValidDeck && (
        <p className="sharks-warning">Your deck needs exactly 20 owned cards — fix it in the Deck tab.</p>
      )}
      <ArcadeButton primary disabled={!hasValidDeck} onClick={onBegin}>
        Begin Duel — Wave {wave}
      </ArcadeButton>
      <p className="sharks-rules">
        Water beats Fire beats Nature beats Water — whatever the numbers say, and whatever it cost. Order vs
        Chaos: the attacker always wins. Defense-position sharks can't attack but shield your Life Points. ★
        Evo-Sharks are played by tributing your own sharks.
      </p>
    </div>
  );
}
