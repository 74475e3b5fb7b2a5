import type { ShopView } from '../../../Engine/host/api';
import { BackKey, type Count, Panel } from '../../kit/pieces';
import { ZoneCard, ZoneList, type ZoneListProps } from '../zones';
import { VendorPanel, type VendorPanelProps } from './VendorPanel';

const SHOPS = ['shop'];

export interface VendorsTabProps
  extends Pick<ZoneListProps, 'zoneData' | 'travelZones' | 'onSelectZone'>,
    Pick<VendorPanelProps, 'currency' | 'itemCatalog' | 'loading' | 'traderId' | 'onSelectTrader'> {
  /** The party stands in a shop and looks at it, not at the others. */
  readonly atCounter: boolean;
  readonly onBrowse: () => void;
  /** Back to the counter of the shop that the party stands in. */
  readonly onCounter?: (() => void) | undefined;
  /** Null until the shop has been read. */
  readonly vendorData: ShopView | null;
  readonly onBuy: (itemId: string, qty: Count, keeper: string, traderId?: string) => void;
  readonly onBuyShip: (shipId: string, keeper: string, traderId?: string) => void;
  readonly onSell: (itemId: string, qty: Count, uid?: string, traderId?: string) => void;
}

/** The shops of this planet, or the counter of the one the party stands in. */
export function VendorsTab(props: VendorsTabProps) {
  const { atCounter, zoneData, travelZones, onSelectZone, onBrowse, onCounter, vendorData, traderId } = props;
  if (!atCounter) {
    return (
      <Panel key="shops" title="Vendors" domain="trade">
        {onCounter && zoneData?.type === 'shop' && (
          <section className="section">
            <h3 className="section-head">Current Location</h3>
            <div className="places">
              <ZoneCard zone={{ ...zoneData, travelCost: 0 }} onSelectZone={onCounter} />
            </div>
          </section>
        )}
        <ZoneList
          zoneData={zoneData}
          travelZones={travelZones}
          onSelectZone={onSelectZone}
          filterTypes={SHOPS}
          showCurrent={false}
        />
      </Panel>
    );
  }
  const trader = traderId || undefined;
  return (
    <Panel
      key="counter"
      title={zoneData?.name ?? 'Vendor'}
      domain="trade"
      back={<BackKey onClick={onBrowse}>Vendors</BackKey>}
    >
      {vendorData ? (
        <VendorPanel
          {...props}
          vendorData={vendorData}
          onBuy={(itemId, qty, keeper) => props.onBuy(itemId, qty, keeper, trader)}
          onBuyShip={(shipId, keeper) => props.onBuyShip(shipId, keeper, trader)}
          onSell={(itemId, qty, uid) => props.onSell(itemId, qty, uid, trader)}
        />
      ) : (
        <p className="loading">Loading vendor…</p>
      )}
    </Panel>
  );
}
