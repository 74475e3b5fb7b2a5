import type { SaveSlotInfo } from '../../Engine/host/api';

interface NamedSlot {
  readonly saveName?: string | null | undefined;
  readonly playerName?: string | null | undefined;
  readonly playerLevel?: number | null | undefined;
}

/** What a save is called: the name the player gave it, or who is played in it. */
export function saveSlotLabel(slot: NamedSlot | null | undefined): string {
  const name = slot?.saveName?.trim();
  if (name) return name;
  if (!slot?.playerName) return 'Unnamed save';
  return slot.playerLevel ? `${slot.playerName} — lv${slot.playerLevel}` : slot.playerName;
}

/** The first of the slots that carries this name, however it is written; no name is nobody's. */
export function slotNamed(slots: readonly SaveSlotInfo[], name: string): SaveSlotInfo | undefined {
  const plain = (text: string) => text.trim().toLowerCase();
  return plain(name) ? slots.find(({ saveName }) => plain(saveName ?? '') === plain(name)) : undefined;
}

/** Whether another game than that of `slotId` carries the name. */
export function isNameTaken(slots: readonly SaveSlotInfo[], slotId: string, name: string): boolean {
  return (
    slotNamed(
      slots.filter((slot) => slot.slotId !== slotId),
      name,
    ) !== undefined
  );
}

export function formatPlaytime(seconds: number): string {
  const hours = Math.floor(seconds / 3600);
  const minutes = Math.floor((seconds % 3600) / 60);
  if (hours > 0) return `${hours}h ${minutes}m`;
  return minutes > 0 ? `${minutes}m ${seconds % 60}s` : `${seconds}s`;
}

const DATE = new Intl.DateTimeFormat(undefined, { month: 'short', day: 'numeric', year: 'numeric' });
const TIME = new Intl.DateTimeFormat(undefined, { hour: '2-digit', minute: '2-digit' });

/** The day and time of a save as this device writes them. */
export function formatSlotDate(dateTime: string | null | undefined): string {
  const date = new Date(dateTime || Number.NaN);
  return Number.isNaN(date.getTime()) ? '—' : `${DATE.format(date)}  ${TIME.format(date)}`;
}

const CLOUD_DATE = new Intl.DateTimeFormat(undefined, { month: 'short', day: 'numeric' });

/** The same in few words, as it stands beside a copy in the cloud. */
export function formatCloudDate(dateTime: string | null | undefined): string {
  const date = new Date(dateTime || Number.NaN);
  return Number.isNaN(date.getTime()) ? '' : `${CLOUD_DATE.format(date)} ${TIME.format(date)}`;
}
