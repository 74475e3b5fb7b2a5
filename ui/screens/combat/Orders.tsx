import { formatKeyLabel } from '../../kit/device';
import { GameIcon } from '../../kit/icons';
import { own } from '../../kit/own';
import { Pager } from '../../kit/pieces';
import { AbilityButton } from './AbilityButton';
import { ABILITY_HOTKEYS, shortageOf } from './abilities';
import type { CombatViewProps } from './CombatView';
import { ItemRow } from './ItemRow';
import { playsItself } from './orders';
import { type Hints, useHints } from './useHints';
import type { Turn } from './useTurn';

interface OrdersProps extends CombatViewProps {
  readonly turn: Turn;
}

/** The current controls: engage or flee, give the turn's orders, or use an item between fights. */
export function Orders(props: OrdersProps) {
  const { gameState, loading, manualCombat, turn, onEngage, onFlee } = props;
  const { hints, tooltip } = useHints();
  if (gameState === 'combat_pending') {
    return (
      <div className="fight-orders">
        <h2 className="section-head">
          <GameIcon name="swords" />
          Choose your action
        </h2>
        <div className="fight-choices">
          <button type="button" className="btn btn--danger" disabled={loading} onClick={onEngage}>
            <GameIcon name="swords" />
            Engage
          </button>
          <button type="button" className="btn" disabled={loading} onClick={onFlee}>
            <GameIcon name="flee" />
            Run
          </button>
        </div>
      </div>
    );
  }
  return (
    <>
      <div className="fight-orders">
        {turn.inCombat && !turn.takesOrders && (
          <p className="fight-note">
            <GameIcon name="gear" /> Autobattle — each character follows its AI behavior profile. Switch to
            Streamlined or Manual to take over.
          </p>
        )}
        {turn.inCombat && turn.takesOrders && playsItself(manualCombat) && (
          <p className="fight-note">Nobody is left to command. The others fight on.</p>
        )}
        {turn.asksToConfirm && !playsItself(manualCombat) && <QueueBar {...props} />}
        <div className="fight-buttons" data-press={turn.hasShifted ? 'final-here' : undefined}>
          {turn.pages > 1 && (
            <Pager page={turn.page} pages={turn.pages} onPage={turn.turnPage}>
              {turn.member?.name} · Page {turn.page + 1} / {turn.pages}
            </Pager>
          )}
          <Abilities {...props} hints={hints} />
          <Items {...props} hints={hints} />
        </div>
      </div>
      {tooltip}
    </>
  );
}

function QueueBar({ loading, confirmTurnKey, turn }: OrdersProps) {
  const isCancelled = turn.order !== undefined && 'cancel' in turn.order;
  return (
    <div className="queue-bar">
      <span>
        {turn.ready}/{turn.needed} queued
      </span>
      {/* It stays when it has been pressed, or a second tap there would send the turn. */}
      {(turn.casting || isCancelled) && (
        <button type="button" className="btn" disabled={loading || isCancelled} onClick={turn.cancelCast}>
          Cancel Cast
        </button>
      )}
      <button type="button" className="btn btn--primary" disabled={!turn.canConfirm} onClick={turn.confirm}>
        Confirm Turn
        {confirmTurnKey && <span className="kbd">{formatKeyLabel(confirmTurnKey)}</span>}
      </button>
    </div>
  );
}

interface ButtonsProps extends OrdersProps {
  readonly hints: Hints;
}

function Abilities({ loading, turn, hints }: ButtonsProps) {
  const { takesOrders, inManual, unit, order, abilities, orderAbility } = turn;
  if (abilities.length === 0) return <p className="fight-note">No active abilities unlocked.</p>;
  const ordered = inManual && order && 'abilityId' in order ? order.abilityId : null;
  return (
    <div className="abilities">
      {abilities.map((entry, place) => {
        const { ability, level } = entry;
        const cooldownLeft = (unit && own(unit.cooldowns, ability.id)) ?? 0;
        const short = shortageOf(ability, unit);
        const queued = ordered === ability.id;
        const hotkey = ABILITY_HOTKEYS[place] ?? '';
        return (
          <AbilityButton
            // The next member's abilities reuse these button elements.
            key={hotkey}
            ability={ability}
            level={level}
            hotkey={hotkey}
            hints={hints}
            queued={queued}
            cooldownLeft={cooldownLeft}
            short={short}
            casting={turn.casting && !queued}
            disabled={loading || !takesOrders || !unit?.alive || cooldownLeft > 0 || short !== undefined}
            onOrder={() => orderAbility(entry)}
          />
        );
      })}
    </div>
  );
}

function Items({ inventory, itemCatalog, loading, partyInstances, onUseItem, turn, hints }: ButtonsProps) {
  const { inCombat, takesOrders, inManual, unit, order, friendPlace, orderItem } = turn;
  const effectOf = (itemId: string) => own(itemCatalog, itemId)?.onUse;
  if (inCombat) {
    const ordered = inManual && order && 'itemId' in order ? order.itemId : null;
    const usable = inventory.filter(({ itemId, qty }) => {
      const effect = effectOf(itemId);
      return effect && !effect.outOfCombatOnly && qty > 0;
    });
    return (
      takesOrders && (
        <ItemRow
          label="Items"
          entries={usable}
          itemCatalog={itemCatalog}
          hints={hints}
          ordered={ordered}
          canTakeBack={inManual}
          disabled={loading || !unit?.alive}
          onUse={orderItem}
        />
      )
    );
  }
  const between = (types: readonly string[]) =>
    inventory.filter(({ itemId }) => {
      const effect = effectOf(itemId);
      return effect?.outOfCombatOnly && types.includes(effect.type);
    });
  const friend = partyInstances[friendPlace]?.instanceId;
  return [
    { label: 'Recover', entries: between(['heal', 'mana']) },
    { label: 'Buffs', entries: between(['buff']) },
  ].map((row) => (
    <ItemRow
      key={row.label}
      {...row}
      itemCatalog={itemCatalog}
      hints={hints}
      disabled={loading}
      onUse={(itemId) => onUseItem(itemId, friend)}
    />
  ));
}
