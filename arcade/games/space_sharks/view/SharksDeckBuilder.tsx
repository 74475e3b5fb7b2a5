import { useState } from 'react';
import type { SharksState } from '../../../../Engine/host/arcadeFile';
import type { RecordCalls } from '../../../frame/contract';
import { copiesIn, copyLimit, isDeckValid, isSameDeck, ownedCards } from '../rules/decks';
import { isCard, SHARKS_DECK_SIZE } from '../tables';
import { ArcadeButton } from './ArcadeButton';
import { SharkCardFace } from './SharkCardFace';

export interface SharksDeckBuilderProps {
  readonly sharks: SharksState;
  readonly record: Pick<RecordCalls, 'saveSharksDeck'>;
  onSaved(state: SharksState): void;
}

export function SharksDeckBuilder({ sharks, record, onSaved }: SharksDeckBuilderProps) {
  const { collection } = sharks;
  // A card that is unknown or not owned has no entry to remove it with, and would block the deck for good.
  const [deck, setDeck] = useState(() =>
    sharks.deck.filter((id) => isCard(id) && copyLimit(collection, id) > 0),
  );
  const [saving, setSaving] = useState(false);
  const canSave = !saving && isDeckValid(deck, collection) && !isSameDeck(deck, sharks.deck);

  async function save(): Promise<void> {
    setSaving(true);
    try {
      onSaved(await record.saveSharksDeck(deck));
    } catch (error) {
      console.error('[SpaceSharks] deck save failed:', error);
    } finally {
      setSaving(false);
    }
  }

  return (
    <div className="sharks-builder">
      <header>
        <b data-complete={deck.length === SHARKS_DECK_SIZE}>
          Deck: {deck.length}/{SHARKS_DECK_SIZE}
        </b>
        <ArcadeButton primary disabled={!canSave} onClick={save}>
          {saving ? 'Saving…' : 'Save Deck'}
        </ArcadeButton>
        <p>
          Max 3 copies each. ★ = Evo (tribute that many sharks to play). Vendors sell new cards — they arrive
          here.
        </p>
      </header>
      <ul className="sharks-collection">
        {ownedCards(collection).map((card) => {
          const { id, name } = card;
          const copies = copiesIn(deck, id);
          return (
            <li key={id}>
              <SharkCardFace card={card} small />
              <span className="sharks-owned">×{collection[id]}</span>
              <ArcadeButton
                aria-label={`Remove ${name}`}
                disabled={copies === 0}
                onClick={() => setDeck(deck.toSpliced(deck.indexOf(id), 1))}
              >
                −
              </ArcadeButton>
              <span data-in-deck={copies > 0 || undefined}>{copies}</span>
              <ArcadeButton
                aria-label={`Add ${name}`}
                disabled={deck.length >= SHARKS_DECK_SIZE || copies >= copyLimit(collection, id)}
                onClick={() => setDeck([...deck, id])}
              >
                +
              </ArcadeButton>
            </li>
          );
        })}
      </ul>
    </div>
  );
}
