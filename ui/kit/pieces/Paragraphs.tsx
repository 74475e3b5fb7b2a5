/** A longer text, split into paragraphs at blank lines. */
export function Paragraphs({ children: text }: { readonly children: string }) {
  return text
    .split(/\n\s*\n/)
    .map((part) => part.trim())
    .filter(Boolean)
    .map((part, place) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: a text may say the same thing twice
      <p key={place}>{part}</p>
    ));
}
