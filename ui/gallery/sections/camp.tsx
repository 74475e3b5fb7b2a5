import { useState } from 'react';
import type { CampView } from '../../../Engine/host/api';
import { CampPanel } from '../../screens/camp';
import { Campfire } from '../../screens/camp/Campfire';
import { useGalleryGame } from '../game';
import { Pane } from '../Pane';
import type { GallerySection } from '../section';

const nothing = () => {};

/** A fire at its maximum heat, and one that needs a higher skill. */
const FIRE: CampView = {
  cumTicks: 1000,
  capTicks: 1000,
  tier: 5,
  tierAt: [25, 250, 500, 750, 1000],
  skillAt: [1, 20, 40, 60, 80],
  bestFiremaking: 84,
  logsNeeded: 7,
  tendTicks: 25,
  skillCap: 5,
  nextPlan: null,
  maxPlan: null,
  wood: [{ itemId: 'log', name: 'Softwood Log', qty: 5 }],
  performers: [],
  ticksPerDay: 100,
};
const COLD = {
  ...FIRE,
  cumTicks: 0,
  tier: 0,
  logsNeeded: 2,
  nextPlan: { tier: 1, fuel: 2, tends: 1, ticks: 25 },
  maxPlan: { tier: 5, fuel: 179, tends: 40, ticks: 1000 },
};
const WEAK = { ...FIRE, cumTicks: 250, tier: 1, bestFiremaking: 19, logsNeeded: 3 };

function Camp() {
  useGalleryGame();
  const [reads, setReads] = useState(0);
  const api = globalThis.gameAPI;
  const act = (call: Promise<unknown> | undefined) => void call?.then(() => setReads((count) => count + 1));
  const live = {
    loading: false,
    refreshKey: reads,
    onTendFire: (itemId: string) => act(api?.tendFire(itemId)),
    onTendFireUntil: (itemId: string, target: 'next' | 'max') => act(api?.tendFireUntil(itemId, target)),
    onPerform: (instanceId: string) => act(api?.performAtCamp(instanceId)),
  };
  const fire = { inCombat: false, fuelId: 'log', onPickFuel: nothing };
  return (
    <div className="gallery-panes">
      <Pane title="A camp that can be played">
        <CampPanel inCombat={false} {...live} />
      </Pane>
      <Pane title="In a fight">
        <CampPanel inCombat {...live} />
      </Pane>
      <Pane title="Cold, held back by skill, and as hot as it gets">
        <div className="panel panel-body" data-domain="craft">
          {[COLD, WEAK, FIRE].map((camp) => (
            <Campfire key={camp.cumTicks} {...live} {...fire} camp={camp} />
          ))}
        </div>
      </Pane>
    </div>
  );
}

export const section: GallerySection = { title: 'Camp', View: Camp };
