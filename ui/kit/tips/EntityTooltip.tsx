/*
 * Shows what an entity is: a name, its kind, some lines of facts, a quoted description and a rank
 * note. The lines either come ready-made with the entry or are derived from its data for
 * abilities, characters and zones; other types get none. EntityFactRows renders these rows without
 * a position, and the tooltip wraps them in a box that starts at the given point and is moved
 * inside the window once it has been measured.
 */
import type { EntityEntry, EntityFacts } from '../log/entities';
import { idWords } from '../words';
import { ENTITY_KIND_LABELS, labelOf } from './labels';
import { useClampedPosition } from './place';

/** What an entity tooltip explains: an entry of the log, or one that a screen puts together itself. */
export interface TooltipEntry extends Partial<EntityEntry> {
  /**
   * Replaces the label derived from the type; an empty one falls back to it.
   */
  readonly kindLabel?: string | undefined;
  /** Shown as they are; without them the lines are derived from the entry's type and data. */
  readonly lines?: readonly string[] | undefined;
  /**
   * Read only together with lines; otherwise the quote comes from the entry's data.
   */
  readonly desc?: string | null | undefined;
  readonly rankNote?: string | null | undefined;
}

export interface EntityTooltipProps {
  /** Without an entry nothing is rendered. */
  readonly entry: TooltipEntry | null | undefined;
  /** In window coordinates. */
  readonly x: number;
  readonly y: number;
}

/**
 * The box is a component of its own because its hook may not run conditionally: without an entry
 * it is not mounted at all.
 */
export function EntityTooltip({ entry, x, y }: EntityTooltipProps) {
  return entry ? <EntityBox entry={entry} x={x} y={y} /> : null;
}

function EntityBox({ entry, x, y }: EntityTooltipProps & { readonly entry: TooltipEntry }) {
  // The ref has to sit on the positioned element, since without it nothing is measured and the box
  // stays at the raw point.
  const { ref, left, top } = useClampedPosition(x, y);
  const classes = entry.type ? `entity-tooltip et-${entry.type}` : 'entity-tooltip';
  return (
    <div ref={ref} className={classes} style={{ left, top }} role="tooltip">
      <EntityFactRows entry={entry} />
    </div>
  );
}

export function EntityFactRows({ entry }: { readonly entry: TooltipEntry }) {
  const { type = '', data = {} } = entry;
  // Lines and description are chosen as a pair, so an entry without lines has its own desc
  // ignored. An empty array counts as given and suppresses the derived lines.
  const { lines, desc } = entry.lines ? { lines: entry.lines, desc: entry.desc } : factsOf(type, data);
  return (
    <>
      <div className="tip-name">{idWords(entry.name || entry.id || '')}</div>
      <div className="tip-kind">{entry.kindLabel || labelOf(ENTITY_KIND_LABELS, type)}</div>
      {lines.map((line, place) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the lines are texts that may repeat
        <div key={place}>{line}</div>
      ))}
      {desc && <p className="tip-quote">"{desc}"</p>}
      {entry.rankNote && <div className="tip-rank">{entry.rankNote}</div>}
    </>
  );
}

function factsOf(
  type: string,
  data: EntityFacts,
): { lines: readonly string[]; desc?: string | null | undefined } {
  switch (type) {
    case 'ability':
      return { lines: abilityLines(data), desc: data.description };
    case 'character':
      return { lines: characterLines(data) };
    case 'zone':
      return { lines: zoneLines(data), desc: data.lore };
    default:
      return { lines: [] };
  }
}

/** "30 mana · 2 combo_points", or nothing for what is free. */
export function formatResourceCost(cost: EntityFacts['resourceCost']): string {
  // Costs of 25 mana, 0 rage and 5 stamina give "25 mana · 5 stamina". If nothing is left the
  // result is an empty string, by which abilityLines knows to omit the cost row.
  return Object.entries(cost ?? {})
    .filter(([, amount]) => amount > 0)
    .map(([resource, amount]) => `${amount} ${resource}`)
    .join(' · ');
}

function abilityLines({ passive, resourceCost, cooldown = 0, tags = [] }: EntityFacts): string[] {
  const cost = formatResourceCost(resourceCost);
  return [
    passive ? 'Passive' : 'Active ability',
    ...(cost ? [`Cost: ${cost}`] : []),
    ...(cooldown > 0 ? [`Cooldown: ${cooldown}t`] : []),
    ...(tags.length > 0 ? [tags.join(', ')] : []),
  ];
}

function characterLines({ classId, raceId, level, type }: EntityFacts): string[] {
  // A class takes precedence over the type, which is shown only for characters without one.
  if (classId) return [`${raceId ? `${raceId} ` : ''}${classId}${level ? ` · Lv ${level}` : ''}`];
  return type ? [type] : [];
}

function zoneLines({ zoneType, regionId, minLevel, maxLevel }: EntityFacts): string[] {
  // Levels 2 and 5 read "2–5", while 2 and 2 read just 2. A missing minLevel would put "undefined"
  // into the range, but the row below is then omitted.
  const levels = typeof maxLevel === 'number' && maxLevel !== minLevel ? `${minLevel}–${maxLevel}` : minLevel;
  return [
    ...(zoneType ? [zoneType] : []),
    ...(regionId ? [`Region: ${idWords(regionId)}`] : []),
    ...(typeof minLevel === 'number' ? [`Level ${levels}`] : []),
  ];
}
