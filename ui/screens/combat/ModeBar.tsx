import { GameIcon } from '../../kit/icons';
import { CombatModeSwitch } from '../../kit/pieces';
import type { CombatViewProps } from './CombatView';

export type ModeBarProps = Pick<
  CombatViewProps,
  'combatMode' | 'turtle' | 'gameState' | 'loading' | 'onSetCombatMode' | 'onSkipCombat'
>;

/** The combat mode, and the button that skips an automatic fight. */
export function ModeBar({
  combatMode,
  turtle,
  gameState,
  loading,
  onSetCombatMode,
  onSkipCombat,
}: ModeBarProps) {
  return (
    <div className="fight-mode">
      <span>Mode</span>
      <CombatModeSwitch mode={combatMode} turtle={turtle} disabled={loading} onPick={onSetCombatMode} />
      {turtle && <span className="row-note">Turtle: manual only</span>}
      {gameState === 'in_combat' && combatMode === 'auto' && (
        <button type="button" className="btn btn--sm" disabled={loading} onClick={onSkipCombat}>
          <GameIcon name="skip" />
          Skip
        </button>
      )}
    </div>
  );
}
