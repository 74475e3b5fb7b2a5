import { GameIcon } from '../../kit/icons';
import { Coins } from '../../kit/money';
import { Offer } from '../../kit/pieces';
import type { ShipEntry } from './trade';

/** The ship stats shown, in order. */
const FIGURES = [
  ['hull', 'hullHp'],
  ['shield', 'shieldHp'],
  ['fp', 'firepower'],
  ['speed', 'speed'],
  ['sensor', 'sensorRange'],
] as const;

export interface ShipForSaleRowProps {
  readonly entry: ShipEntry;
  /** The party's money, in copper. */
  readonly currency: number;
  readonly onBuyShip: (shipId: string) => void;
  /** An action is in progress. */
  readonly loading: boolean;
}

export function ShipForSaleRow({ entry, currency, onBuyShip, loading }: ShipForSaleRowProps) {
  const { shipId, name, className, power, stats, buyCost, description } = entry;
  const affordable = currency >= buyCost;
  return (
    <Offer
      icon={<GameIcon name="vessel" />}
      name={<span className="q-uncommon">{name}</span>}
      end={
        <span className="price" data-short={!affordable || undefined}>
          <Coins copper={buyCost} />
        </span>
      }
      faded={!affordable}
      buttons={
        <button
          type="button"
          className="btn btn--sm"
          disabled={loading || !affordable}
          onClick={() => onBuyShip(shipId)}
        >
          Buy ship
        </button>
      }
    >
      <p className="row-note">
        {className} · pwr {power}
      </p>
      {description && <p className="row-note">{description}</p>}
      <div className="chips">
        {FIGURES.map(([label, key]) => (
          <span key={key} className="chip">
            {label} {Math.round(stats[key] ?? 0)}
          </span>
        ))}
      </div>
    </Offer>
  );
}
