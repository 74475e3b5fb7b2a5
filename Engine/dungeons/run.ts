import { type Loader, Modifiers } from '../datalayer';
import { isFields } from '../datalayer/fields';
import type { DungeonStep, Save } from '../types';

export interface DungeonFork {
  readonly choices: readonly string[];
  readonly labels: readonly string[];
}

/** How far the party has come in a dungeon: the save's flag `dungeonProgress`. */
export interface DungeonProgress {
  readonly zoneId: string;
  /** The step to be played next. */
  readonly queueIndex: number;
  /** The branches offered by the last step, until one is chosen. */
  readonly pendingFork: DungeonFork | null;
}

const texts = (value: unknown): string[] =>
  Array.isArray(value) ? value.filter((text) => typeof text === 'string') : [];

export function progressOf(save: Save): DungeonProgress | null {
  const run = save.flags?.dungeonProgress;
  if (!isFields(run) || typeof run.zoneId !== 'string') return null;
  const fork = run.pendingFork;
  const choices = isFields(fork) ? texts(fork.choices) : [];
  const labels = isFields(fork) ? texts(fork.labels) : [];
  const pendingFork = isFields(fork) ? { choices, labels: labels.length > 0 ? labels : choices } : null;
  return { zoneId: run.zoneId, queueIndex: Number(run.queueIndex) || 0, pendingFork };
}

const withProgress = (save: Save, progress: DungeonProgress): Save =>
  Modifiers.setFlag(save, 'dungeonProgress', progress);

const withoutProgress = (save: Save): Save => Modifiers.clearFlag(save, 'dungeonProgress');

const queueOf = (zoneId: string, loader: typeof Loader): readonly DungeonStep[] | null => {
  const zone = loader.load(`templates/zones/${zoneId}`, 'zone').data;
  return zone && (zone.forcedEncounterQueue ?? []);
};

/** Moves the party along a dungeon's steps. One run at a time: entering another dungeon replaces it. */
export const DungeonManager = {
  /** Resumes an existing run for this zone. */
  enter(zoneId: string, save: Save): { readonly save: Save } {
    if (progressOf(save)?.zoneId === zoneId) return { save };
    return { save: withProgress(save, { zoneId, queueIndex: 0, pendingFork: null }) };
  },

  getCurrentEncounter(save: Save, loader: typeof Loader): DungeonStep | null {
    const run = progressOf(save);
    return (run && queueOf(run.zoneId, loader)?.[run.queueIndex]) ?? null;
  },

  /** Moves past the step just played, or offers its fork. */
  advance(
    save: Save,
    loader: typeof Loader,
  ): { readonly save: Save; readonly fork: DungeonFork | null; readonly complete: boolean } {
    const run = progressOf(save);
    const queue = run && queueOf(run.zoneId, loader);
    if (!run || !queue) return { save, fork: null, complete: false };
    const { nextEncounters: choices = [], forkLabels = [] } = queue[run.queueIndex] ?? {};
    if (choices.length > 0) {
      const fork = { choices, labels: forkLabels.length > 0 ? forkLabels : choices };
      return { save: withProgress(save, { ...run, pendingFork: fork }), fork, complete: false };
    }
    const queueIndex = run.queueIndex + 1;
    const complete = queueIndex >= queue.length;
    return {
      save: complete ? withoutProgress(save) : withProgress(save, { ...run, queueIndex, pendingFork: null }),
      fork: null,
      complete,
    };
  },

  /** "continue" stays in this dungeon; any other branch leads into a wing with its own steps. */
  chooseFork(choice: string, save: Save): { readonly save: Save; readonly enteredZone: string | null } {
    const run = progressOf(save);
    if (!run?.pendingFork) return { save, enteredZone: null };
    if (choice === 'continue') {
      const onward = { ...run, queueIndex: run.queueIndex + 1, pendingFork: null };
      return { save: withProgress(save, onward), enteredZone: null };
    }
    const wing = { zoneId: choice, queueIndex: 0, pendingFork: null };
    return { save: withProgress({ ...save, currentZone: choice }, wing), enteredZone: choice };
  },

  exit(save: Save, returnZone?: string | null): { readonly save: Save } {
    return { save: { ...withoutProgress(save), currentZone: returnZone ?? save.currentZone } };
  },

  /** Progress in the dungeon survives a wipe. */
  wipe: (save: Save): { readonly save: Save } => ({ save }),

  isComplete(save: Save, loader: typeof Loader): boolean {
    const run = progressOf(save);
    const queue = run && queueOf(run.zoneId, loader);
    return !!run && !!queue && run.queueIndex >= queue.length;
  },
};
