import type { ShopView } from '../../../Engine/host/api';
import { BackButton, type Count, Panel } from '../../kit/pieces';
import { NoTravelNotice, ZoneCard, ZoneList, type ZoneListProps } from '../zones';
import { IronmanNotice, VendorPanel, type VendorPanelProps } from './VendorPanel';

const SHOPS = ['shop'];

export interface VendorsTabProps
  extends Pick<ZoneListProps, 'zoneData' | 'travelZones' | 'inCombat' | 'onSelectZone'>,
    Pick<VendorPanelProps, 'currency' | 'itemCatalog' | 'loading' | 'traderId' | 'onSelectTrader'> {
  /** The party is in a shop and its counter is shown, not the list of shops. */
  readonly atCounter: boolean;
  /** Shops do not trade with this run, but travelling to them plays their scenes. */
  readonly ironman: boolean;
  readonly onBrowse: () => void;
  /** Opens the counter of the shop that the party is in. */
  readonly onCounter: () => void;
  /** Null until the shop has been read. */
  readonly vendorData: ShopView | null;
  readonly onBuy: (itemId: string, qty: Count, keeper: string, traderId?: string) => void;
  readonly onBuyShip: (shipId: string, keeper: string, traderId?: string) => void;
  readonly onSell: (itemId: string, qty: Count, uid?: string, traderId?: string) => void;
}

/** The shops of this planet, or the counter of the one the party is in. */
export function VendorsTab(props: VendorsTabProps) {
  const { atCounter, ironman, zoneData, travelZones, onSelectZone, vendorData, traderId } = props;
  if (!atCounter) {
    return (
      <Panel key="shops" title="Vendors" domain="trade" end={<NoTravelNotice inCombat={props.inCombat} />}>
        {ironman && <IronmanNotice />}
        {!ironman && zoneData?.type === 'shop' && (
          <section className="section">
            <h3 className="section-head">Current Location</h3>
            <div className="places">
              <ZoneCard zone={{ ...zoneData, travelCost: 0 }} onSelectZone={props.onCounter} />
            </div>
          </section>
        )}
        <ZoneList
          zoneData={zoneData}
          travelZones={travelZones}
          inCombat={props.inCombat}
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
      back={<BackButton onClick={props.onBrowse}>Vendors</BackButton>}
    >
      {vendorData ? (
        <VendorPanel
          key={vendorData.zoneName}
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
