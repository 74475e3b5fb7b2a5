/**
 * Formats of output lines. The log styles and links a line by its format and its leading symbol, so every
 * operation prints through these.
 */

/** The result of an operation. */
export const detail = (text: string): string => `   ${text}`;

/** Opens a block: the log shows an empty line above it. */
export const block = (text: string): string => `\n${text}`;

/** A quest, companion or recruit line. */
export const entry = (text: string): string => `  ${text}`;

/** A consequence of the line above, such as a skill level-up. */
export const subDetail = (text: string): string => `    ${text}`;

export const header = (title: string): string => block(`── ${title} ──`);

export const RULE_LINE = '─'.repeat(50);

/** Printed after the game has been stored. The host writes the save file when it finds this in the output. */
export const AUTO_SAVED = '✓ Auto-saved.';

/** Opens the line of a defeat. The interface ends the automatic search when it finds this in the output. */
export const PARTY_WIPE = '💀 Party wipe!';

/** Printed after the player has saved the game to a slot, followed by the slot's id. */
export const SAVED_TO = '✓ Saved to slot';
