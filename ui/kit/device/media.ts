/**
 * The named media queries. A style sheet writes `@media (--narrow)`, which the build expands; code calls
 * `useMedia(MEDIA.narrow)`. A name is always the whole condition: to combine two, nest the rules.
 */
export const MEDIA = {
  /** One screen at a time, with a menu of tiles and a folded log: a small window, or a phone either way up. */
  narrow: '(max-width: 720px), (pointer: coarse) and (max-height: 500px)',
  /** Everything that is not narrow: rail, screen and log side by side. */
  wide: '(min-width: 721px) and (min-height: 501px), (min-width: 721px) and (not (pointer: coarse))',
  /** A phone in landscape, which is also narrow. The width rules out portrait with the keyboard open. */
  landscape: '(pointer: coarse) and (max-height: 500px) and (min-width: 560px)',
  /** A touch screen with no height to spare: a small phone, or any phone in landscape. */
  short: '(pointer: coarse) and (max-height: 699px)',
} as const;
