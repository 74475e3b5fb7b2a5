import type { ItemTemplate } from '../../../Engine/types';
import { abilityById } from '../../kit/abilities';
import { own } from '../../kit/own';
import { AllyUnitCard } from './AllyUnitCard';
import type { PartyUnit } from './abilities';
import type { CombatFloatsProps } from './CombatFloats';
import type { CombatViewProps } from './CombatView';
import { UnitRow } from './Enemies';
import { type ActingMember, MemberCard } from './MemberCard';
import type { Order } from './orders';
import type { Turn } from './useTurn';

interface PartyProps extends CombatViewProps, Pick<CombatFloatsProps, 'floats' | 'onDrop'> {
  readonly turn: Turn;
}

export function Party(props: PartyProps) {
  const { partyInstances, manualCombat, itemCatalog, currency, onRez, turn, floats, onDrop } = props;
  const { inCombat, takesOrders, place, friendPlace, orders } = turn;
  const units = inCombat ? (manualCombat?.partyUnits ?? []) : [];
  const members = new Set(partyInstances.map(({ instanceId }) => instanceId));
  const pets = units.filter(({ isPet }) => isPet);
  const allies = units.filter(({ id, isPet, aiControlled }) => !isPet && (aiControlled || !members.has(id)));
  const choosesFriend = !inCombat || takesOrders;

  return (
    <section className="party">
      <h2 className="section-head party-head">Party — select to view abilities</h2>
      <UnitRow count={partyInstances.length + pets.length + allies.length}>
        {partyInstances.map((member, index) => {
          const unit = units.find(({ id }) => id === member.instanceId);
          const order = orders.get(member.instanceId);
          return (
            <MemberCard
              key={member.instanceId}
              member={unit ? actingMember(member, unit) : member}
              selected={index === place}
              isFriend={choosesFriend && index === friendPlace}
              {...plan(order, unit, itemCatalog)}
              revive={
                !inCombat && member.deathState === 'downed' && !member.permadead
                  ? { currency, onRevive: () => onRez(member.instanceId) }
                  : undefined
              }
              buffs={unit?.buffs}
              debuffs={unit?.debuffs}
              onSelect={() => turn.selectMember(index)}
              onBefriend={choosesFriend ? () => turn.befriend(index) : undefined}
              floats={floats}
              onDrop={onDrop}
            />
          );
        })}
        {[...pets, ...allies].map((unit) => (
          <AllyUnitCard key={unit.id} unit={unit} isPet={unit.isPet} floats={floats} onDrop={onDrop} />
        ))}
      </UnitRow>
    </section>
  );
}

/** In a fight the unit is more current than the member record, which is written when the fight ends. */
function actingMember(member: CombatViewProps['partyInstances'][number], unit: PartyUnit): ActingMember {
  const { mana, rage, stamina, combo_points: combo } = unit.resources;
  const standing = member.deathState ?? 'alive';
  return {
    ...member,
    deathState: standing === 'alive' && !unit.alive ? 'downed' : standing,
    currentHp: unit.hp,
    maxHp: unit.maxHp,
    currentMp: mana?.current ?? member.currentMp ?? 0,
    maxMp: mana?.max ?? member.maxMp ?? 0,
    currentRage: rage?.current ?? 0,
    maxRage: rage?.max ?? 100,
    currentStamina: stamina?.current ?? 0,
    maxStamina: stamina?.max ?? 100,
    currentCombo: combo?.current ?? 0,
    maxCombo: combo?.max ?? 5,
  };
}

/** What the member's card says it is about to do. */
function plan(
  order: Order | undefined,
  unit: PartyUnit | undefined,
  items: Readonly<Record<string, ItemTemplate>>,
): { readonly queued?: string | undefined; readonly casting?: boolean } {
  const cast = unit?.castQueue[0];
  if (!order) {
    return cast
      ? { queued: `Casting: ${abilityById(cast.abilityId)?.name ?? cast.abilityId}`, casting: true }
      : {};
  }
  if ('cancel' in order) return { queued: 'Cancelling cast…' };
  if ('itemId' in order) return { queued: own(items, order.itemId)?.name ?? order.itemId };
  return { queued: abilityById(order.abilityId)?.name };
}
