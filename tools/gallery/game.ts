// Plays a seeded game up to the states that the gallery shows, so its screens use real records.
import { DataStore } from '../../Engine/datalayer';
import type { Snapshot } from '../../Engine/host/api';
import { forgetSlot } from '../../Engine/host/gameHost';
import { launch } from '../../Engine/host/testHost';
import { Rng } from '../../Engine/rng';
import type { Save } from '../../Engine/types';
import type { GalleryGame } from '../../ui/gallery/game';
import { grown } from './company';
import { playFields } from './fields';
import { playLongGame } from './longGame';

const SLOT = 'gallery';
const PARTY = { player_main: 'vuza_riruvi', gralor: 'gralor', wedge: 'wedge', biggs: 'biggs' };
const PLAINS = { currentZone: 'east_rathian_grasslands' };

export async function playGalleryGame(): Promise<GalleryGame> {
  const { api } = await launch();
  // Some screens call the API themselves.
  globalThis.gameAPI = api;
  Rng.setSeed('gallery');
  await api.init({});
  await api.saveToSlot(SLOT);
  const first = DataStore.read(`saves/save_${SLOT}`);

  /** The party of four, somewhere in the middle of the story. */
  const arrive = (change: Partial<Save> = {}, downed: readonly string[] = []): Promise<Snapshot> => {
    for (const [instanceId, templateId] of Object.entries(PARTY)) {
      const member = grown(templateId, instanceId);
      const fallen = downed.includes(instanceId) && { deathState: 'downed', currentHp: 0, rezCost: 2_500 };
      DataStore.write(`instances/companions/${instanceId}`, { ...member, ...fallen });
    }
    const save = {
      ...first,
      saveId: 'moment',
      party: Object.entries(PARTY).map(([instanceId, templateId]) => ({ instanceId, templateId })),
      currentZone: 'north_rathian_mountains',
      currency: 11_246,
      combatMode: 'full_manual',
      sceneQueue: [],
      inventory: [
        { itemId: 'cheap_healing_stimulant', qty: 3 },
        { itemId: 'grilled_roach_meat', qty: 14 },
      ],
      ...change,
    };
    forgetSlot('moment');
    DataStore.write('saves/save_moment', save);
    return api.loadFromSlot('moment');
  };

  /** Explores, dismissing other encounters, until the game is in the requested state. */
  const explore = async (found: (now: Snapshot) => boolean, from: Partial<Save> = {}): Promise<Snapshot> => {
    await arrive(from);
    for (let tries = 0; tries < 3000; tries++) {
      const now = await api.runEncounter();
      if (found(now)) return now;
      if (now.state !== 'home' || now.pendingScene || now.save?.gameOver) await arrive(from);
    }
    throw new Error(`Nothing like it turned up: ${found}`);
  };
  /** A few turns in, everybody by their profile, until the fight has something to show. */
  const fightOn = async (found: (now: Snapshot) => boolean): Promise<Snapshot> => {
    for (let fights = 0; fights < 200; fights++) {
      await explore(({ state }) => state === 'combat_pending');
      await api.setCombatMode('streamlined');
      let now: Snapshot = await api.engageCombat();
      while (now.state === 'in_combat' && !found(now)) now = await api.executePlayerAction([]);
      if (now.state === 'in_combat') return api.setCombatMode('full_manual');
    }
    throw new Error(`No fight came to this: ${found}`);
  };
  const scene = (dialogueId: string, nodeId: string) => arrive({ sceneQueue: [{ dialogueId, nodeId }] });
  const event = (kind: string) => explore(({ pendingEvent }) => pendingEvent?.kind === kind, PLAINS);
  const items = await api.getItemCatalog();
  const help = await api.getHelpCatalog();

  return {
    itemCatalog: items,
    helpPages: Object.values(help.pages),
    moments: {
      home: await arrive(),
      afterDefeat: await arrive({}, ['biggs', 'wedge']),
      pending: await explore(({ state }) => state === 'combat_pending'),
      fight: await fightOn(({ manualCombat }) => {
        const { enemyUnits = [], partyUnits = [] } = manualCombat ?? {};
        return (
          enemyUnits.filter(({ alive }) => alive).length > 1 &&
          enemyUnits.some(({ isElite }) => isElite) &&
          enemyUnits.some(({ debuffs }) => debuffs.length > 0) &&
          partyUnits.some(({ castQueue }) => castQueue.length > 0)
        );
      }),
      crowd: await fightOn(({ manualCombat }) => (manualCombat?.enemyUnits.length ?? 0) > 3),
      parley: await explore(({ state }) => state === 'negotiation_pending'),
      terminal: await event('terminal'),
      disarm: await event('disarm'),
      climb: await event('climb'),
      swim: await event('swim'),
      narration: await scene('dlg_under_rath_discovery', 'n3'),
      speech: await scene('dlg_under_rath_beat1', 'n2'),
      choices: await scene('dlg_recruit_wedge', 'n3'),
      shop: await arrive({ currentZone: 'durms_forge' }),
    },
    fields: await playFields(api, arrive),
    longGame: await playLongGame(api, arrive),
  };
}
