import type { SaveSlotInfo } from '../../Engine/host/api';

interface NamedSlot {
  readonly saveName?: string | null | undefined;
  readonly playerName?: string | null | undefined;
  readonly playerLevel?: number | null | undefined;
}

/** The saved game that the next new one deletes, since each begins in the same slot. */
export const replacedByNewGame = (slots: readonly SaveSlotInfo[]): SaveSlotInfo | undefined =>
  slots.find(({ slotId }) => slotId === 'slot_start');

/** A save's label: the name the player gave it, or its character's. */
export function saveSlotLabel(slot: NamedSlot | null | undefined): string {
  const name = slot?.saveName?.trim();
  if (name) return name;
  if (!slot?.playerName) return 'Unnamed save';
  return slot.playerLevel ? `${slot.playerName} — lv${slot.playerLevel}` : slot.playerName;
}

/** The first slot with this name, ignoring case; an empty name matches none. */
export function slotNamed(slots: readonly SaveSlotInfo[], name: string): SaveSlotInfo | undefined {
  const plain = (text: string) => text.trim().toLowerCase();
  return plain(name) ? slots.find(({ saveName }) => plain(saveName ?? '') === plain(name)) : undefined;
}

/** Whether a slot other than `slotId` has this name. */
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

/** The formatter is created lazily: creating it is slow enough to delay the start. */
function dateFormat(options: Intl.DateTimeFormatOptions): (date: Date) => string {
  let format: Intl.DateTimeFormat | undefined;
  return (date) => {
    format ??= new Intl.DateTimeFormat(undefined, options);
    return format.format(date);
  };
}

const fullDate = dateFormat({ month: 'short', day: 'numeric', year: 'numeric' });
const shortDate = dateFormat({ month: 'short', day: 'numeric' });
const time = dateFormat({ hour: '2-digit', minute: '2-digit' });

/** The date and time of a save in the device's locale. */
export function formatSlotDate(dateTime: string | null | undefined): string {
  const date = new Date(dateTime || Number.NaN);
  return Number.isNaN(date.getTime()) ? '—' : `${fullDate(date)}  ${time(date)}`;
}

/** The short form, shown beside a cloud save. */
export function formatCloudDate(dateTime: string | null | undefined): string {
  const date = new Date(dateTime || Number.NaN);
  return Number.isNaN(date.getTime()) ? '' : `${shortDate(date)} ${time(date)}`;
}
