import { GameIcon } from '../../kit/icons';
import { Segmented } from '../../kit/pieces';
import type { CombatViewProps } from './CombatView';

const MODES = [
  { id: 'auto', label: 'Auto' },
  { id: 'streamlined', label: 'Streamlined' },
  { id: 'full_manual', label: 'Manual' },
] as const;

export type ModeBarProps = Pick<
  CombatViewProps,
  'combatMode' | 'turtle' | 'gameState' | 'loading' | 'onSetCombatMode' | 'onSkipCombat'
>;

/** How much of a fight the player decides. */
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
      <Segmented
        label="Combat mode"
        options={turtle ? MODES.slice(-1) : MODES}
        value={combatMode}
        disabled={loading}
        onPick={onSetCombatMode}
      />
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
