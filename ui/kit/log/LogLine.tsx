import { type CSSProperties, memo, type PointerEvent } from 'react';
import type { PointerPoint } from '../tips';
import { idWords } from '../words';
import { emojiToIcons } from './emojiIcons';
import type { EntityEntry } from './entities';
import { logLineClass } from './lineClass';
import type { LogToken } from './tokens';

/** Opens an entity's tooltip at a point, or closes it; with `toggle` it closes the one that is already open. */
export type ShowTip = (entry: EntityEntry | null, point: PointerPoint, toggle?: boolean) => void;

export interface LogLineProps {
  readonly line: string;
  /** The line's own number, and so its place in the column. */
  readonly order: number;
  readonly tokenize: (line: string) => readonly LogToken[];
  readonly onTip: ShowTip;
}

/** One line of the log, memoised. */
export const LogLine = memo(function LogLine({ line, order, tokenize, onTip }: LogLineProps) {
  // A leading line feed becomes a margin; as text it would end up inside the block's border.
  const text = line.replace(/^\n/, '');
  const block = text === line ? '' : ' log-block';
  const style: CSSProperties & Record<'--hang', string> = { order, '--hang': `${hangOf(text)}ch` };
  return (
    <div className={`log-line ${logLineClass(line)}${block}`} style={style}>
      {tokenize(text).map((token, place) =>
        token.kind === 'text' ? (
          emojiToIcons(idWords(token.text.replace(QUEST_MARK, '')), `t${place}`)
        ) : (
          // biome-ignore lint/suspicious/noArrayIndexKey: the tokens of a line never move within it
          <LogEntity key={place} entry={token.entry} raw={token.raw} onTip={onTip} />
        ),
      )}
    </div>
  );
});

/** Lines name a quest by its id. The marker that identifies it as a quest id is not shown. */
const QUEST_MARK = /\bq_(?=[a-z])/g;

/** A line's prefix before its first word: spaces, and perhaps a symbol. */
const LEAD = /^( *)(?:(\p{Extended_Pictographic}\uFE0F? )|[^\p{L}\p{N}\s"“([+-] )?/u;
/** An icon and the space after it, in characters. */
const ICON = 2.6;

/** The hanging indent of a line, in characters: the offset of its first word. */
function hangOf(text: string): number {
  const [lead = '', blanks = '', icon] = LEAD.exec(text) ?? [];
  return icon ? blanks.length + ICON : lead.length;
}

interface LogEntityProps {
  readonly entry: EntityEntry;
  readonly raw: string;
  readonly onTip: ShowTip;
}

function LogEntity({ entry, raw, onTip }: LogEntityProps) {
  const { type } = entry;
  const name = idWords(entry.name || raw).toUpperCase();
  if (type !== 'item' && type !== 'ability') {
    return <span className={`log-entity-static log-entity-${type}`}>{name}</span>;
  }
  // Touch has no hover: a tap is handled by the click below. Nor does a word that moves under a still pointer open
  // its tooltip, which is why pointerenter is left out.
  const byMouse = (shown: EntityEntry | null) => (event: PointerEvent) => {
    if (event.pointerType !== 'touch') onTip(shown, event);
  };
  return (
    // biome-ignore lint/a11y/useKeyWithClickEvents: a word in running text that only opens a tooltip
    // biome-ignore lint/a11y/noStaticElementInteractions: a button would not wrap with the words around it
    <span
      className={`log-entity log-entity-${type}`}
      onPointerMove={byMouse(entry)}
      onPointerLeave={byMouse(null)}
      onClick={(event) => {
        event.stopPropagation();
        onTip(entry, event, true);
      }}
    >
      {name}
    </span>
  );
}
