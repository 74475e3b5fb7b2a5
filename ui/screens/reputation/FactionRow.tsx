/*
 * Shows one faction's standing as a card with its tier, progress, effects and rivals.
 * `standingProgress` and `standingEffects` do the reckoning from the raw standing, and the row
 * only lays out their results. Tier colours pass through the CSS variable `--tier`, set on the
 * card and again on each rung.
 */
import type { CSSProperties } from 'react';
import type { Faction } from '../../../Engine/types';
import { Bar, barPercent } from '../../kit/pieces';
import { titleCaseId } from '../../kit/words';
import { FactionCrest } from './FactionCrest';
import { standingEffects, standingProgress, TIERS } from './standing';

export interface FactionRowProps {
  readonly factionId: string;
  readonly standing: number;
  /** Some powers are known by their name alone. */
  readonly faction: Faction | undefined;
  /** The names of the factions it opposes. */
  readonly opponents: readonly string[];
  /** The change since the last visit. */
  readonly delta: number | undefined;
}

/** The ladder is climbed from left to right. */
const LADDER = TIERS.toReversed();

/**
 * `CSSProperties` has no custom properties, so the return type adds `--tier` by name.
 */
const tierLight = (key: string): CSSProperties & Record<'--tier', string> => ({
  '--tier': `var(--tier-${key})`,
});

export function FactionRow({ factionId, standing, faction, opponents, delta }: FactionRowProps) {
  // Decides the crest and the effects, and also hides the list of opponents for gods. A faction
  // that is known only by its name has no tags and so does not count as a god.
  const isGod = (faction?.tags ?? []).some((tag) => tag === 'the_six' || tag === 'god');
  const { tier, into, width, paragon, nextLabel, remaining } = standingProgress(standing);
  // `indexOf` compares by identity, so `standingProgress` has to return an object out of `TIERS`
  // itself. A copy would give -1, and no rung would light up.
  const rung = LADDER.indexOf(tier);
  // With the current tier at place 3, places 0 to 2 are "passed", 3 is "here" and the later ones
  // carry no mark. A delta of 0 or undefined shows no badge, and a loss of 50 is written "▼ 50",
  // as the arrow already gives the sign. The remaining distance is held at 0 or above.
  return (
    <article className="faction" style={tierLight(tier.key)}>
      <FactionCrest factionId={factionId} faction={faction} isGod={isGod} />
      <div>
        <header className="faction-head">
          <h4 className="row-name">{titleCaseId(faction?.name ?? factionId)}</h4>
          {delta !== undefined && delta !== 0 && (
            <span
              className={delta > 0 ? 'badge badge--good' : 'badge badge--bad'}
              title="since your last visit"
            >
              {delta > 0 ? `▲ +${delta.toLocaleString()}` : `▼ ${(-delta).toLocaleString()}`}
            </span>
          )}
          <b className="faction-tier">
            {tier.label}
            {paragon > 0 && ` ✦${paragon}`}
          </b>
        </header>
        <ol className="ladder">
          {LADDER.map(({ key, label }, place) => (
            <li
              key={key}
              title={label}
              style={tierLight(key)}
              data-lit={place === rung ? 'here' : place < rung ? 'passed' : undefined}
            />
          ))}
        </ol>
        <Bar percent={barPercent(into, width)} />
        <p className="faction-way">
          <span>Standing {standing.toLocaleString()}</span>
          <span>
            {Math.max(0, remaining).toLocaleString()} to {nextLabel}
          </span>
        </p>
        <ul className="faction-effects">
          {standingEffects(standing, isGod).map(({ text, tone }) => (
            <li key={text} data-tone={tone}>
              {text}
            </li>
          ))}
          {!isGod && opponents.length > 0 && <li data-tone="warn">⚔ Opposes {opponents.join(', ')}</li>}
        </ul>
        {faction?.description && <p className="row-note">{faction.description}</p>}
      </div>
    </article>
  );
}
