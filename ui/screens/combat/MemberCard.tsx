import classesTable from '../../../Data/classes.json';
import type { PartyMemberView } from '../../../Engine/host/api';
import type { ResourceKind } from '../../../Engine/types';
import { GameIcon } from '../../kit/icons';
import { own } from '../../kit/own';
import { Gauge, ReviveButton } from '../../kit/pieces';
import { Bust, racePortrait } from '../../kit/portraits';
import type { CombatFloatsProps } from './CombatFloats';
import { EffectChips, type EffectChipsProps } from './EffectChips';
import { UnitCard, UnitName } from './UnitCard';

/** A member's current values; in a fight, those of its unit. */
export type ActingMember = Partial<
  Pick<
    PartyMemberView,
    | 'raceId'
    | 'raceForm'
    | 'accent'
    | 'classId'
    | 'level'
    | 'deathState'
    | 'currentHp'
    | 'maxHp'
    | 'currentMp'
    | 'maxMp'
    | 'rezCost'
  >
> &
  Pick<PartyMemberView, 'instanceId' | 'name'> & {
    readonly [Pool in 'Rage' | 'Stamina' | 'Combo' as `current${Pool}` | `max${Pool}`]?: number;
  };

export interface MemberCardProps extends EffectChipsProps, Pick<CombatFloatsProps, 'floats' | 'onDrop'> {
  readonly member: ActingMember;
  readonly selected: boolean;
  readonly isFriend: boolean;
  /** What the member is about to do. */
  readonly queued?: string | undefined;
  readonly casting?: boolean | undefined;
  /** Given where a downed member can be brought back for coin. */
  readonly revive?: { readonly currency: number; readonly onRevive: () => void } | undefined;
  readonly onSelect: () => void;
  /** Makes the member the target of healing. Without it the member cannot be selected. */
  readonly onBefriend?: (() => void) | undefined;
}

export function MemberCard({
  member,
  selected,
  isFriend,
  queued,
  casting,
  revive,
  buffs,
  debuffs,
  onSelect,
  onBefriend,
  ...floats
}: MemberCardProps) {
  const { instanceId, name, raceId, raceForm, accent, classId, level, deathState = 'alive' } = member;
  const fallen = deathState !== 'alive';
  const portrait = racePortrait(raceId, raceForm, accent);
  return (
    <UnitCard
      className={['member', fallen && 'member--fallen', isFriend && 'member--friend']
        .filter(Boolean)
        .join(' ')}
      selected={selected}
      unitId={instanceId}
      onPick={onSelect}
      {...floats}
    >
      <div className="unit-head">
        {portrait ? (
          <Bust {...portrait} size={24} head />
        ) : (
          <span className="face-letter">{classId?.charAt(0).toUpperCase() || '?'}</span>
        )}
        <div className="unit-words">
          <UnitName pressed={selected}>{name}</UnitName>
          <span className="unit-class">
            {classId} Lv{level || 1}
          </span>
        </div>
        {fallen && <span className="badge badge--bad">{deathState.toUpperCase()}</span>}
        {onBefriend && !fallen && (
          <button
            type="button"
            className="friend-button"
            aria-pressed={isFriend}
            title={isFriend ? 'Friendly target for heals/buffs' : 'Set as friendly target'}
            onClick={onBefriend}
          >
            <GameIcon name="heart" size={12} />
          </button>
        )}
      </div>
      <div className={casting ? 'unit-order unit-order--casting' : 'unit-order'}>{queued ?? '\u00a0'}</div>
      {revive && <ReviveButton member={member} {...revive} />}
      <Gauge kind="hp" current={member.currentHp ?? member.maxHp ?? 0} max={member.maxHp ?? 1}>
        HP
      </Gauge>
      {(own(classesTable.classes, classId)?.resources ?? []).map((resource) => (
        <PoolGauge key={resource} member={member} resource={resource} />
      ))}
      <EffectChips buffs={buffs} debuffs={debuffs} />
    </UnitCard>
  );
}

function PoolGauge({ member, resource }: { member: ActingMember; resource: ResourceKind }) {
  const { label, kind, current, max } = poolOf(member, resource);
  if (!(max > 0)) return null;
  return (
    <Gauge kind={kind} current={current} max={max}>
      {label}
    </Gauge>
  );
}

function poolOf(member: ActingMember, resource: ResourceKind) {
  switch (resource) {
    case 'mana':
      return { label: 'MP', kind: 'mana', current: member.currentMp ?? 0, max: member.maxMp ?? 0 } as const;
    case 'rage':
      return {
        label: 'Rage',
        kind: 'rage',
        current: member.currentRage ?? 0,
        max: member.maxRage ?? 100,
      } as const;
    case 'stamina':
      return {
        label: 'Stam',
        kind: 'stamina',
        current: member.currentStamina ?? member.maxStamina ?? 100,
        max: member.maxStamina ?? 100,
      } as const;
    case 'combo_points':
      return {
        label: 'Combo',
        kind: 'combo',
        current: member.currentCombo ?? 0,
        max: member.maxCombo ?? 5,
      } as const;
  }
}
