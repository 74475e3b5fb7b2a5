import { GameIcon } from './GameIcon';

/** Not every device has these symbols in a font, so the game draws them itself. */
const DRAWN: Readonly<Record<string, string>> = {
  '🔒': 'lock',
  '🎲': 'die',
  '🕹': 'joystick',
  '✨': 'scroll',
  '🚀': 'vessel',
  '🎮': 'joystick',
  '🧭': 'compass',
  '💀': 'skull',
  '☄': 'ore',
};

/** An emoji inside a text. Screen readers and text search still see the original character. */
export function Glyph({ children: sign }: { readonly children: string }) {
  const icon = DRAWN[sign];
  if (!icon) return <span className="glyph">{sign}</span>;
  return (
    <span className="glyph glyph--drawn">
      <GameIcon name={icon} />
      <span>{sign}</span>
    </span>
  );
}
