/** Breaks a text into lines of at most `columns` characters, at its spaces and line breaks. */
export function wrapLines(text: string, columns: number): string[] {
  return text.split('\n').flatMap((paragraph) => {
    const lines: string[] = [];
    let rest = paragraph;
    while (rest.length > Math.max(1, columns)) {
      const space = rest.lastIndexOf(' ', columns);
      const end = space > 0 ? space : Math.max(1, columns);
      lines.push(rest.slice(0, end).trimEnd());
      rest = rest.slice(end).trimStart();
    }
    return rest === '' && lines.length > 0 ? lines : [...lines, rest];
  });
}
