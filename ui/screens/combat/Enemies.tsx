import type { CSSProperties, ReactNode } from 'react';
import { GameIcon } from '../../kit/icons';
import type { CombatFloatsProps } from './CombatFloats';
import type { CombatViewProps } from './CombatView';
import { balancedColumns, useCardColumnCap } from './columns';
import { EnemySlot } from './EnemySlot';
import type { Turn } from './useTurn';

/** Longer fights show their turn limit. */
const USUAL_TURN_CAP = 30;

interface EnemiesProps extends CombatViewProps, Pick<CombatFloatsProps, 'floats' | 'onDrop'> {
  readonly turn: Turn;
}

export function Enemies({ gameState, manualCombat, turn, floats, onDrop }: EnemiesProps) {
  const { inCombat, takesOrders, target, aimAt } = turn;
  const enemies = inCombat ? (manualCombat?.enemyUnits ?? []) : [];
  return (
    <section className="enemies">
      <h2 className="section-head">{titleOf(gameState, manualCombat)}</h2>
      {gameState === 'combat_pending' && (
        <p className="fight-note">
          {takesOrders
            ? 'Select abilities below, then act or confirm.'
            : 'Autobattle — the party fights on its own; swap modes any time.'}
        </p>
      )}
      {gameState !== 'combat_pending' && enemies.length === 0 && (
        <p className="fight-note">No encounter in progress.</p>
      )}
      {enemies.length > 0 && (
        <UnitRow count={enemies.length}>
          {enemies.map((unit) => (
            <EnemySlot
              key={unit.id}
              unit={unit}
              targeted={takesOrders && unit === target}
              onTarget={takesOrders && unit.alive && !unit.banished ? () => aimAt(unit.id) : undefined}
              floats={floats}
              onDrop={onDrop}
            />
          ))}
        </UnitRow>
      )}
    </section>
  );
}

function titleOf(gameState: CombatViewProps['gameState'], fight: CombatViewProps['manualCombat']): ReactNode {
  if (gameState === 'combat_pending') {
    return (
      <>
        <GameIcon name="warning" /> Encounter Approaching
      </>
    );
  }
  if (gameState !== 'in_combat') return 'Enemies';
  const cap = fight?.turnCap ?? USUAL_TURN_CAP;
  const place = fight?.battlefield ? `Assault on ${fight.battlefield.tileKey} — ` : '';
  return `${place}Enemies — Turn ${fight?.turn ?? '?'}${cap > USUAL_TURN_CAP ? ` / ${cap}` : ''}`;
}

/** Cards side by side, in rows that are equally full. */
export function UnitRow({ count, children }: { readonly count: number; readonly children: ReactNode }) {
  const columns = balancedColumns(count, useCardColumnCap());
  const width: CSSProperties & Record<'--columns', number> = { '--columns': columns };
  return (
    <div className="units" data-columns={columns} style={width}>
      {children}
    </div>
  );
}
