import { Coins, formatMoney } from '../../kit/money';
import type { GallerySection } from '../section';

const AMOUNTS = [0, 7, 2_300, 14_600, 1_126_046, 150_000_000, -5, undefined];

function Money() {
  return (
    <div className="gallery-sheet">
      {AMOUNTS.map((copper) => (
        <div key={String(copper)} className="gallery-cell">
          <small>
            {String(copper)}: {formatMoney(copper)}
          </small>
          <Coins copper={copper} title="the purse" />
          <span>
            compact <Coins copper={copper} compact zero="free" empty="—" />
          </span>
          <Coins copper={copper} sign="+" />
        </div>
      ))}
    </div>
  );
}

export const section: GallerySection = { title: 'Money', View: Money };
