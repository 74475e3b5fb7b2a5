/** The records that the whole game shares. */
export * from './abilities';
export * from './battlefields';
export * from './characters';
export * from './combat';
export * from './creatures';
export * from './items';
export * from './save';
export * from './store';
export * from './story';
export * from './vocabulary';
export * from './world';
