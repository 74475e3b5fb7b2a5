import { GameIcon } from './GameIcon';

/** Not every device has these signs in a font, so the game draws them itself. */
const DRAWN: Readonly<Record<string, string>> = {
  '🔒': 'lock',
  '🎲': 'die',
  '🕹': 'joystick',
  '✨': 'scroll',
};

/** A pictograph inside a text. It is read aloud and found as the sign that it is. */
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
