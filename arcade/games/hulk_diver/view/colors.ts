export const HULL = { plate: 0x1c2740, edge: 0x33456a, seam: 0x0c1220, space: 0x05070f } as const;
export const DOOR = { body: 0xb2402e, lamp: 0xe07050 } as const;

/** The dark half of hazard stripes and bombs. */
export const HAZARD_DARK = 0x2a2416;
export const GUNMETAL = { dark: 0x30303e, mid: 0x40405a, light: 0x5a5a72 } as const;
export const GUARDIAN_SKIN = { enraged: 0xff5a70, rim: 0x5a1020 } as const;
