/** The props of a field whose text a phone's keyboard must leave exactly as typed. */
export const VERBATIM = { autoCapitalize: 'none', autoCorrect: 'off', spellCheck: false } as const;
