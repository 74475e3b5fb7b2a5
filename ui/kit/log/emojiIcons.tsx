import type { ReactNode } from 'react';
import { GameIcon, type IconName } from '../icons';

/** The emoji in log lines that are replaced by the game's own icons. */
export const LOG_EMOJI_ICONS: ReadonlyMap<string, IconName> = new Map([
  ['💀', 'skull'],
  ['☠', 'skull'],
  ['🏆', 'trophy'],
  ['⚔', 'swords'],
  ['⚠', 'warning'],
  ['⛔', 'warning'],
  ['🪤', 'trap'],
  ['🐾', 'cleaver'],
  ['🏹', 'bow'],
  ['🏰', 'dungeon'],
  ['🏪', 'shop'],
  ['📖', 'book'],
  ['🎶', 'music'],
  ['⚡', 'bolt'],
  ['🛡', 'shield'],
  ['📜', 'scroll'],
  ['🌿', 'herb'],
  ['🤝', 'handshake'],
  ['🔓', 'lock'],
  ['🔒', 'lock'],
  ['🎣', 'fish'],
  ['🕊', 'parley'],
  ['🖥', 'terminal'],
  ['🧗', 'climb'],
  ['🌊', 'swim'],
  ['🎲', 'die'],
  ['🔥', 'campfire'],
  ['🎵', 'music'],
  ['⛏', 'ore'],
  ['🛠', 'tools'],
]);

const SOME_EMOJI = new RegExp([...LOG_EMOJI_ICONS.keys()].join('|'), 'u');
/** The emoji variation selector, which an icon does not need. */
const EMOJI_FORM = '\uFE0F';

/** The text with the game's icons in place of its emoji; most texts have none and come back as they are. */
export function emojiToIcons(text: string, keyPrefix: string): ReactNode {
  if (!SOME_EMOJI.test(text)) return text;

  const pieces: ReactNode[] = [];
  let run = '';
  let icons = 0;
  for (const sign of text) {
    const icon = LOG_EMOJI_ICONS.get(sign);
    if (icon) {
      if (run) pieces.push(run);
      run = '';
      pieces.push(<GameIcon key={`${keyPrefix}-i${icons++}`} name={icon} className="log-icon" />);
    } else if (sign !== EMOJI_FORM) {
      run += sign;
    }
  }
  if (run) pieces.push(run);
  return pieces;
}
