import type { ManualCombatView } from '../../../Engine/host/api';
import { GameIcon } from '../../kit/icons';
import { Gauge } from '../../kit/pieces';
import { Bust, mobPortrait } from '../../kit/portraits';
import type { CombatFloatsProps } from './CombatFloats';
import { EffectChips } from './EffectChips';
import { UnitCard, UnitName } from './UnitCard';

export interface EnemySlotProps extends Pick<CombatFloatsProps, 'floats' | 'onDrop'> {
  readonly unit: ManualCombatView['enemyUnits'][number];
  /** Whether this enemy is the current target. */
  readonly targeted: boolean;
  /** Without it the enemy cannot be targeted. */
  readonly onTarget?: (() => void) | undefined;
}

export function EnemySlot({ unit, targeted, onTarget, ...floats }: EnemySlotProps) {
  const { id, name, hp, maxHp, alive, isElite, banished, silhouette, buffs, debuffs } = unit;
  const portrait = mobPortrait(silhouette);
  const looks = [
    'foe',
    isElite && 'foe--elite',
    !alive && 'foe--dead',
    alive && banished && 'foe--banished',
    alive && !banished && 'foe--ready',
    targeted && 'foe--target',
  ];
  return (
    <UnitCard
      className={looks.filter(Boolean).join(' ')}
      title={`${name}${isElite ? ' (Elite)' : ''} — ${hp}/${maxHp} HP`}
      unitId={id}
      onPick={onTarget}
      {...floats}
    >
      <div className="unit-head">
        {portrait && <Bust {...portrait} size={28} head />}
        <UnitName pressed={onTarget && targeted}>
          {isElite && (
            <>
              <GameIcon name="elite" title="Elite" />{' '}
            </>
          )}
          {name}
          {!alive && ' ✕'}
          {alive && banished && (
            <>
              {' '}
              <GameIcon name="banish" /> banished
            </>
          )}
        </UnitName>
      </div>
      <Gauge kind="hp" current={hp} max={maxHp}>
        HP
      </Gauge>
      {alive && <EffectChips buffs={buffs} debuffs={debuffs} />}
    </UnitCard>
  );
}
