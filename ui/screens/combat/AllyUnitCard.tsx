import { GameIcon } from '../../kit/icons';
import { Gauge } from '../../kit/pieces';
import type { PartyUnit } from './abilities';
import type { CombatFloatsProps } from './CombatFloats';
import { EffectChips } from './EffectChips';
import { UnitCard, UnitName } from './UnitCard';

export interface AllyUnitCardProps extends Pick<CombatFloatsProps, 'floats' | 'onDrop'> {
  readonly unit: Pick<
    PartyUnit,
    'id' | 'name' | 'hp' | 'maxHp' | 'alive' | 'level' | 'classId' | 'buffs' | 'debuffs'
  >;
  readonly isPet: boolean;
}

/** A pet or an ally; neither takes orders. */
export function AllyUnitCard({ unit, isPet, ...floats }: AllyUnitCardProps) {
  const { id, name, hp, maxHp, alive, level, classId, buffs, debuffs } = unit;
  return (
    <UnitCard
      className={alive ? 'ally' : 'ally ally--fallen'}
      title={`${name} — ${hp}/${maxHp} HP`}
      unitId={id}
      {...floats}
    >
      <div className="unit-head">
        <span className={isPet ? 'face-letter face-letter--pet' : 'face-letter'}>
          {name.charAt(0) || '?'}
        </span>
        <div className="unit-words">
          <UnitName>
            {isPet && (
              <>
                <GameIcon name="pet" />{' '}
              </>
            )}
            {name}
          </UnitName>
          <span className="unit-class">
            {classId}
            {isPet ? ' · Pet' : ` Lv${level || 1}`}
          </span>
        </div>
        {!alive && <span className="badge badge--bad">FALLEN</span>}
      </div>
      <div className="unit-order unit-order--casting">AI</div>
      <Gauge kind="hp" current={hp} max={maxHp}>
        HP
      </Gauge>
      <EffectChips buffs={buffs} debuffs={debuffs} />
    </UnitCard>
  );
}
