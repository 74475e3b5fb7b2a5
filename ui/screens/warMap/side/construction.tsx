/** What the construct and upgrade menus share: who can build, and with what. */
import type {
  ActiveFieldView,
  InventoryRowView,
  PartyMemberView,
  RosterEntry,
} from '../../../../Engine/host/api';
import type { ItemQty } from '../../../../Engine/types';
import { own } from '../../../kit/own';
import { skillEntryLevel } from '../../../kit/skills';
import { titleCaseId } from '../../../kit/words';
import { type FieldProps, isSpace, type Unit } from '../view';

/** Somebody who can build or work. */
export type Person = Required<Pick<Unit, 'instanceId' | 'name' | 'skills'>>;

/** How many of an item the stockpile and the bag hold together. */
export type Have = (itemId: string) => number;

export interface MenuProps extends FieldProps {
  readonly tileKey: string;
}

export interface WorksMenuProps extends MenuProps {
  readonly have: Have;
  readonly builders: readonly Person[];
  /** Everybody who could work on the field. */
  readonly people: readonly Person[];
}

/** Like the engine, it counts only the bag's first stack of an item. */
export function suppliesOf(stockpile: readonly ItemQty[], inventory: readonly InventoryRowView[]): Have {
  const firstStack = (rows: readonly ItemQty[], id: string) =>
    rows.find(({ itemId }) => itemId === id)?.qty ?? 0;
  return (itemId) => firstStack(stockpile, itemId) + firstStack(inventory, itemId);
}

/** The living party, and on the ground also the living garrison. */
export function buildersOf(view: ActiveFieldView, party: readonly PartyMemberView[]): Person[] {
  return [...living(party, 'party'), ...(isSpace(view) ? [] : living(view.units))];
}

/** Those who wait in the guildhall. */
export const benchOf = (roster: readonly RosterEntry[]): Person[] =>
  living(
    roster.filter(({ inParty }) => !inParty),
    'guildhall',
  );

function living(units: readonly Unit[], place?: string): Person[] {
  return units
    .filter(({ deathState }) => deathState === 'alive')
    .map(({ instanceId, name = instanceId, skills = {} }) => ({
      instanceId,
      name: place ? `${name} (${place})` : name,
      skills,
    }));
}

export function skillLevel(person: Pick<Unit, 'skills'> | undefined, skillId: string): number {
  const entry = own(person?.skills ?? {}, skillId);
  return entry === undefined ? 0 : skillEntryLevel(entry);
}

interface BuilderChoiceProps {
  readonly builders: readonly Person[];
  readonly builder: Person | undefined;
  readonly onPick: (instanceId: string) => void;
}

export function BuilderChoice({ builders, builder, onPick }: BuilderChoiceProps) {
  return (
    <label className="war-choice">
      Builder:
      <select
        className="field"
        value={builder?.instanceId ?? ''}
        onChange={(event) => onPick(event.target.value)}
      >
        <option value="">— pick —</option>
        {builders.map((one) => (
          <option key={one.instanceId} value={one.instanceId}>
            {one.name} (Con {skillLevel(one, 'construction')})
          </option>
        ))}
      </select>
    </label>
  );
}

export function Costs({ costs, have }: { readonly costs: readonly ItemQty[]; readonly have: Have }) {
  return costs.map(({ itemId, qty }) => (
    <span key={itemId} className={have(itemId) >= qty ? 'chip chip--buff' : 'chip chip--debuff'}>
      {qty}× {titleCaseId(itemId)} ({have(itemId)})
    </span>
  ));
}
