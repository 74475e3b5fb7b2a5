import { Coins, formatMoney } from '../money';

export interface ReviveButtonProps {
  readonly member: {
    readonly name: string;
    readonly rezCost?: number | undefined;
    readonly level?: number | undefined;
  };
  /** The party's money, in copper. */
  readonly currency: number;
  readonly onRevive: () => void;
}

/** The price for a member whose record names none. */
export const revivalPrice = (level = 1): number => 500 + 200 * level;

/** Revives a downed member for money; shows the shortfall when the party cannot pay. */
export function ReviveButton({ member, currency, onRevive }: ReviveButtonProps) {
  const cost = member.rezCost || revivalPrice(member.level);
  const affordable = currency >= cost;
  return (
    <button
      type="button"
      className={affordable ? 'btn btn--sm revive' : 'btn btn--sm revive rez-btn-broke'}
      data-press={affordable ? 'final-here' : undefined}
      disabled={!affordable}
      title={
        affordable
          ? `Revive ${member.name} for ${formatMoney(cost)}`
          : `Not enough coin — you have ${formatMoney(currency)}`
      }
      onClick={(event) => {
        // The card under it selects its member when it is pressed.
        event.stopPropagation();
        onRevive();
      }}
    >
      <span>
        Revive — <Coins copper={cost} />
        {!affordable && (
          <>
            {' '}
            (you have <Coins copper={currency} />)
          </>
        )}
      </span>
    </button>
  );
}
