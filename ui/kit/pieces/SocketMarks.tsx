export interface Socketed {
  readonly sockets?: number | undefined;
  readonly gems?: readonly (string | null)[] | undefined;
}

/** One mark for each gem socket of an item: ◆ filled, ◇ empty. Nothing without sockets. */
export function SocketMarks({ item: { sockets = 0, gems = [] } }: { readonly item: Socketed }) {
  if (sockets < 1) return null;
  const marks = Array.from({ length: sockets }, (_, socket) => (gems[socket] ? '◆' : '◇'));
  const filled = marks.filter((mark) => mark === '◆').length;
  return (
    <span className="sockets" title={`${filled}/${sockets} sockets filled`}>
      {marks}
    </span>
  );
}
