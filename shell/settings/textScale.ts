import { localStore } from '../../platform/storage';

/** The text scale of the open panel and the log; `tokens.css` defines each factor. */
export const TEXT_SCALES = [
  { id: 'compact', label: 'Compact' },
  { id: 'normal', label: 'Normal' },
  { id: 'large', label: 'Large' },
  { id: 'xlarge', label: 'Huge' },
] as const;

export type TextScale = (typeof TEXT_SCALES)[number]['id'];

const KEY = 'kestrune.textscale';

export function getTextScale(): TextScale {
  const stored = localStore.read(KEY);
  return TEXT_SCALES.find(({ id }) => id === stored)?.id ?? 'normal';
}

/** Applies and saves the size. */
export function applyTextScale(id: TextScale): void {
  if (id === 'normal') delete document.documentElement.dataset.textscale;
  else document.documentElement.dataset.textscale = id;
  localStore.write(KEY, id);
}
