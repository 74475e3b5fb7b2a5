import { useRef } from 'react';
import type { SceneView } from '../../../Engine/host/api';
import { Glyph } from '../../kit/icons';
import { own } from '../../kit/own';
import { ModalCard, useCardKeys } from '../../kit/pieces';
import { Bust } from '../../kit/portraits';
import { useTypewriter } from '../../kit/typewriter';
import './scene.css';

export interface CommuneOverlayProps {
  readonly scene: SceneView;
  /** An action is in progress. */
  readonly loading: boolean;
  readonly onAdvance: () => void;
  /** Gets the choice's `index`. */
  readonly onChoose: (index: number) => void;
}

const CHANNEL_LABELS: Readonly<Record<string, string>> = {
  commune: 'Incoming Commune',
  vendor: 'Vendor Welcome',
  turnin: 'Faction Turn-In',
  offering: 'Offering',
  class_quest: 'Class Quest',
  boss: 'Confrontation',
  lore: 'Lore Discovery',
  companion: 'Chance Encounter',
  story: 'Story Encounter',
  encounter: 'Chance Encounter',
  log: 'Personal Log',
};

const HINT_LABELS: Readonly<Record<string, string>> = {
  bag: 'Bag',
  shops: 'Vendors',
  character: 'Character',
  quests: 'Quests',
  crafting: 'Craft',
  zones: 'Zones',
};

/** A story scene, one node at a time. */
export function CommuneOverlay({ scene, loading, onAdvance, onChoose }: CommuneOverlayProps) {
  const { dialogueId, nodeId, kind, channel, speaker, text, hint, choices, isLast } = scene;
  const { shown, rest, done, finish } = useTypewriter(`${dialogueId}/${nodeId}`, text);
  const asks = done && choices.length > 0;

  /** Shows the whole text, then continues; a node with choices waits for one. */
  const goOn = () => {
    if (loading) return;
    if (!done) finish();
    else if (choices.length === 0) onAdvance();
  };

  const actions = useRef<HTMLElement>(null);
  // The keys press the buttons, so an answer waits for a hand that pages on by key, too.
  useCardKeys((event) => {
    const { key, target } = event;
    const { current } = actions;
    if (isField(target) || !current) return;
    const buttons = [...current.querySelectorAll('button')];
    const focused = buttons.find((button) => button === target);
    let pressed: HTMLButtonElement | undefined;
    if (!asks && (key === ' ' || key === 'Enter')) pressed = buttons.at(-1);
    else if (asks && key === 'Enter') pressed = focused ?? buttons.find(({ disabled }) => !disabled);
    else if (asks && /^\d+$/.test(key)) pressed = buttons[Number(key) - 1];
    else return;
    if (pressed || key === 'Enter') event.preventDefault();
    pressed?.click();
  });

  const label = own(CHANNEL_LABELS, kind) ?? own(CHANNEL_LABELS, channel) ?? 'Personal Log';
  const narration = speaker?.id === 'narrator';
  const name = speaker?.name ?? 'Unknown';
  const accent = speaker?.accent ?? 'var(--blue)';
  return (
    <ModalCard
      label={`${label}: ${name}`}
      accent={accent}
      className={`scene scene--${channel}${narration ? ' scene--narration' : ''}${asks ? ' scene--asks' : ''} settling`}
      data-press="page"
      onBackdrop={goOn}
    >
      {speaker?.rune && (
        <span className="scene-rune" aria-hidden="true">
          {speaker.rune}
        </span>
      )}
      {/* biome-ignore lint/a11y: a press on the page is a shortcut; the button below does the same */}
      <div className="scene-page" onClick={goOn}>
        <header className="scene-head">
          {!narration && (
            <Bust species={speaker?.silhouette ?? 'sephir_greyskin'} accent={accent} size={92} />
          )}
          <div>
            {!narration && <h2>{name}</h2>}
            <p>{label}</p>
          </div>
        </header>
        <div className="modal-body">
          {shown}
          {!done && <span className="scene-caret">▌</span>}
          {/* The untyped text reserves its space, so that lines do not rewrap while typing. */}
          <span className="scene-hidden" aria-hidden="true">
            {rest}
          </span>
          {hint && (
            <p className={done ? 'scene-hint' : 'scene-hint scene-hidden'}>
              ▸ Afterward, open <b>{own(HINT_LABELS, hint) ?? hint}</b>
            </p>
          )}
        </div>
      </div>
      {/* The choices reserve their space too, or the text would jump when they appear. */}
      <footer
        ref={actions}
        key={asks ? nodeId : 'on'}
        className="scene-choices"
        data-press={asks ? 'final' : undefined}
      >
        {choices.map((choice) => (
          <button
            key={choice.index}
            type="button"
            className={done ? 'btn' : 'btn scene-hidden'}
            disabled={loading || choice.locked}
            title={choice.locked ? 'Requirement not met' : undefined}
            onClick={() => onChoose(choice.index)}
          >
            <span className="scene-key">{choice.locked ? <Glyph>🔒</Glyph> : choice.index + 1}</span>
            {choice.label}
          </button>
        ))}
        {!asks && (
          <button type="button" className="btn scene-on" disabled={loading} onClick={goOn}>
            {!done ? 'skip ▸' : isLast ? 'close ▸' : 'continue ▸'}
          </button>
        )}
      </footer>
    </ModalCard>
  );
}

function isField(target: EventTarget | null): boolean {
  return target instanceof Element && target.matches('input, textarea, select');
}
