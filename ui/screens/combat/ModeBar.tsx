import { GameIcon } from '../../kit/icons';
import { CombatModeSwitch } from '../../kit/pieces';
import type { CombatViewProps } from './CombatView';
import { playsItself } from './orders';

export type ModeBarProps = Pick<
  CombatViewProps,
  'combatMode' | 'turtle' | 'gameState' | 'manualCombat' | 'loading' | 'onSetCombatMode' | 'onSkipCombat'
>;

/** The combat mode, and the button that skips a fight that plays itself. */
export function ModeBar({
  combatMode,
  turtle,
  gameState,
  manualCombat,
  loading,
  onSetCombatMode,
  onSkipCombat,
}: ModeBarProps) {
  return (
    <div className="fight-mode">
      <span>Mode</span>
      <CombatModeSwitch mode={combatMode} turtle={turtle} disabled={loading} onPick={onSetCombatMode} />
      {turtle && <span className="row-note">Turtle: manual only</span>}
      {gameState === 'in_combat' && (combatMode === 'auto' || playsItself(manualCombat)) && (
        <button type="button" className="btn btn--sm" disabled={loading} onClick={onSkipCombat}>
          <GameIcon name="skip" />
          Skip
        </button>
      )}
    </div>
  );
}
