/** Holds the place of the interface preferences: cursor size and text selection on the root element. */
export function applyUiPrefs(): void {}
