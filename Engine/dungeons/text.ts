/*
 * Turns dungeon records into lines for the log. The renderers return arrays of strings and leave
 * showing them to the caller; the save is only read. Two members look up a zone through the loader
 * they are given, and both cope with a zone that has no record.
 */
import type { Loader } from '../datalayer';
import { block, entry } from '../lines';
import type { Encounter, Save } from '../types';

const quoted = (lines: readonly string[] = []): string[] => lines.map((line) => entry(`"${line}"`));

/** The log lines of dungeons. */
export const DungeonUI = {
  renderTextEncounter: ({ speaker, lines }: Pick<Encounter, 'speaker' | 'lines'>): string[] => [
    block(`📜 ${speaker ? `${speaker}:` : 'You read:'}`),
    ...quoted(lines),
  ],

  renderForkEncounter({ fork }: Pick<Encounter, 'fork'>): string[] {
    // The number shown is the index plus one, so choices 'a' and 'b' become [1] and [2]. A choice
    // without a label shows its own value.
    const ways = (fork?.choices ?? []).map((choice, index) =>
      entry(`[${index + 1}] ${fork?.labels?.[index] ?? choice}`),
    );
    return [block('⚔ The path forks ahead.'), ...ways, block(entry("Type 'fork <number>' to choose."))];
  },

  renderBossIntro: ({ introDialogue = [] }: Pick<Encounter, 'introDialogue'>): string[] =>
    introDialogue.length > 0 ? [block('💀 Boss encounter!'), ...quoted(introDialogue)] : [],

  renderBossOutro: ({ outroDialogue }: Pick<Encounter, 'outroDialogue'>): string[] => quoted(outroDialogue),

  renderDungeonComplete(zoneId: string, loader: typeof Loader): string[] {
    const zone = loader.load(`templates/zones/${zoneId}`, 'zone').data;
    return [block(`🏆 ${zone?.name ?? zoneId} cleared!`)];
  },

  isInDungeon: (save: Save, loader: typeof Loader): boolean =>
    loader.load(`templates/zones/${save.currentZone}`, 'zone').data?.isDungeon === true,
};
