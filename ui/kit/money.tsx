import type { ReactNode } from 'react';
import { GameIcon } from './icons';

export interface CoinAmounts {
  readonly platinum: number;
  readonly gold: number;
  readonly silver: number;
  readonly copper: number;
}

/** A hundred of each coin make one of the next; platinum has no upper end. */
export function splitCopper(copper: number): CoinAmounts {
  return {
    platinum: Math.floor(copper / 1_000_000),
    gold: Math.floor((copper % 1_000_000) / 10_000),
    silver: Math.floor((copper % 10_000) / 100),
    copper: copper % 100,
  };
}

/** The coins, largest first. The size of each follows the text around it. */
export const COIN_PARTS = [
  { key: 'platinum', icon: 'coin_platinum', label: 'platinum', em: 1.3 },
  { key: 'gold', icon: 'coin_gold', label: 'gold', em: 1.18 },
  { key: 'silver', icon: 'coin_silver', label: 'silver', em: 1.11 },
  { key: 'copper', icon: 'coin_copper', label: 'copper', em: 1.04 },
] as const;

/** The coins to show: the non-zero ones, or a single zero in copper. */
function coinsToShow(copper: number, compact: boolean) {
  const amounts = splitCopper(copper);
  const parts = COIN_PARTS.map((part) => ({ ...part, amount: amounts[part.key] }));
  const some = parts.filter(({ amount }) => amount > 0);
  if (some.length === 0) return parts.slice(-1);
  return compact ? some.slice(0, 1) : some;
}

const isAmount = (copper: number | null | undefined): copper is number =>
  typeof copper === 'number' && copper >= 0;

export interface MoneyTextOptions {
  /** Shown for an amount that is missing or negative. */
  readonly empty?: string;
  readonly zero?: string;
  /** Only the largest coin. */
  readonly compact?: boolean;
}

/** Money inside a sentence or a title: "1p 2g 3s 4c". */
export function formatMoney(
  copper: number | null | undefined,
  { empty = '0c', zero = '0c', compact = false }: MoneyTextOptions = {},
): string {
  if (!isAmount(copper)) return empty;
  if (copper === 0) return zero;
  return coinsToShow(copper, compact)
    .map(({ key, amount }) => `${amount}${key.charAt(0)}`)
    .join(' ');
}

export interface CoinsProps {
  readonly copper: number | null | undefined;
  /** Only the largest coin. */
  readonly compact?: boolean | undefined;
  /** Shown instead of the coins when the amount is missing or negative. */
  readonly empty?: ReactNode;
  /** Shown instead of the coins when there is nothing to pay. */
  readonly zero?: ReactNode;
  /** Shown before the first amount, like the "+" of a reward. */
  readonly sign?: string | undefined;
  readonly className?: string | undefined;
  readonly title?: string | undefined;
}

/** Money as coins, for panels, rows and rewards. */
export function Coins({ copper, compact = false, empty, zero, sign, className, title }: CoinsProps) {
  const amount = isAmount(copper) ? copper : undefined;
  if (amount === undefined && empty !== undefined) return empty;
  if (amount === 0 && zero !== undefined) return zero;
  return (
    <span className={className ? `coins ${className}` : 'coins'} title={title}>
      {coinsToShow(amount ?? 0, compact).map(({ key, icon, label, em, amount: count }, place) => (
        <span key={key} className="coin-part">
          {place === 0 && sign}
          {count}
          <GameIcon name={icon} size={`${em}em`} title={label} className="coin-ico" />
        </span>
      ))}
    </span>
  );
}
