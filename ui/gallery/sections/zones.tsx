/*
 * Shows the travel screens with data of a recorded moment, extended by cases added here. `Zones`
 * merges the additions into copies, and the selections and turn-ins of the filled panes only
 * change the first pane's title.
 */
import { useState } from 'react';
import { PlanetTravelPanel, ZoneList, ZonesTab } from '../../screens/zones';
import { useGalleryGame } from '../game';
import { Pane } from '../Pane';
import type { GallerySection } from '../section';

const nothing = () => {};
/**
 * `sets` is how many times the count fits into what is held: 12 / 5 and 21 / 10 both give 2. The
 * ids come from the place in the list.
 */
const OFFERS = [
  { factionName: 'Rath', itemName: "Slaver's Brand-Iron", count: 5, have: 12, sets: 2 },
  { factionName: '', itemName: 'Light Hide', count: 10, have: 21, sets: 2 },
].map((offer, place) => ({ ...offer, dialogueId: `offer_${place}`, itemId: `item_${place}` }));

function Zones() {
  const { home, shop } = useGalleryGame().moments;
  const [told, setTold] = useState('');
  // Shared by both zone tabs, with the battlefield closed.
  const fields = {
    battlefieldData: null,
    bfOpen: false,
    onOpenBattlefield: nothing,
    onCloseBattlefield: nothing,
  };
  // `as const` keeps the type at the literal `true` instead of widening it to boolean.
  const zones = home.travelZones.map((zone) =>
    zone.id === 'old_stones' ? { ...zone, loreQuest: true as const } : zone,
  );
  // Both added planets share this arrival, so they differ only in id, name and cost.
  const planet = { arrivalZoneId: 'port', arrivalZoneName: 'The Mooring Ring', minLevel: 14 };
  return (
    <div className="gallery-panes">
      <Pane title={`Zones ${told}`}>
        <ZonesTab
          zoneData={home.zoneData && { ...home.zoneData, turnIns: OFFERS }}
          travelZones={zones}
          onSelectZone={setTold}
          onTurnIn={setTold}
          {...fields}
        />
      </Pane>
      <Pane title="Nothing known">
        <ZonesTab zoneData={null} travelZones={[]} onSelectZone={nothing} onTurnIn={nothing} {...fields} />
      </Pane>
      <Pane title="Space">
        <PlanetTravelPanel
          zoneData={home.zoneData}
          travelPlanets={[
            { id: 'station', name: 'Lodestone Station', travelCost: 150, ...planet },
            { id: 'far', name: "Ceta'Canaashen", travelCost: 20_000, ...planet },
            ...home.travelPlanets,
          ]}
          onSelectZone={setTold}
        />
      </Pane>
      <Pane title="Shops as the vendors tab lists them">
        <ZoneList {...shop} onSelectZone={setTold} filterTypes={['shop']} />
      </Pane>
    </div>
  );
}

export const section: GallerySection = { title: 'Zones', View: Zones };
