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

/** The format is made with the first date: it takes long enough to be felt when the game starts. */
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

/** The day and time of a save as this device writes them. */
export function formatSlotDate(dateTime: string | null | undefined): string {
  const date = new Date(dateTime || Number.NaN);
  return Number.isNaN(date.getTime()) ? '—' : `${fullDate(date)}  ${time(date)}`;
}

/** The same in few words, as it stands beside a copy in the cloud. */
export function formatCloudDate(dateTime: string | null | undefined): string {
  const date = new Date(dateTime || Number.NaN);
  return Number.isNaN(date.getTime()) ? '' : `${shortDate(date)} ${time(date)}`;
}
