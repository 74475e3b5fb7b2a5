/** An id inside running text: "east_rathian_desert" is "east rathian desert". */
export function idWords(id: string): string {
  return id.replaceAll('_', ' ');
}

/** An id as a name: "con-artist" is "Con-Artist". A word starts at a letter or digit that follows neither. */
export function titleCaseId(id: string | null | undefined): string {
  return idWords(id ?? '').replace(/(?<![\p{L}\p{N}])[\p{L}\p{N}]/gu, (letter) => letter.toUpperCase());
}

/** A large count, written alike on every device: "1,000,000". */
export function grouped(count: number): string {
  return count.toLocaleString('en-US');
}
