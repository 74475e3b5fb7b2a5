export { SPELLBOOK_PAGE_SIZE, Spellbook, type SpellbookProps } from './Spellbook';
export { SpellEntry, type SpellEntryProps } from './SpellEntry';
export { resourceCostsOf, scalingLabel, scalingText } from './spellText';
