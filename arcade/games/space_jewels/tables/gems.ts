/**
 * Lists how each gem type looks. Other code finds an entry by position, as the effects do for the
 * colour of a burst, so moving an entry gives the type numbers already in use another look.
 */
export type GemShape = 'round' | 'hex' | 'diamond' | 'trine' | 'square' | 'spark';
export type GemMaterial = 'metal' | 'crystal' | 'glass' | 'matte';

export interface GemDef {
  readonly id: string;
  readonly color: number;
  readonly shape: GemShape;
  readonly material: GemMaterial;
}

/** A gem's `type` is its index here. */
export const GEMS: readonly GemDef[] = [
  { id: 'gold', color: 0xc8a951, shape: 'round', material: 'metal' },
  { id: 'teal', color: 0x3f9c8f, shape: 'hex', material: 'crystal' },
  { id: 'garnet', color: 0xb0505f, shape: 'diamond', material: 'glass' },
  { id: 'azure', color: 0x4a7fb5, shape: 'trine', material: 'crystal' },
  { id: 'amethyst', color: 0x8a5fa8, shape: 'square', material: 'glass' },
  { id: 'bone', color: 0x9aa8bc, shape: 'spark', material: 'matte' },
];
