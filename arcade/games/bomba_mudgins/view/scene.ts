import type { Pen } from '../../../frame/draw/pen';
import type { Siege } from '../rules/state';
import type { MudginKind } from '../tables/mudgins';

export type BlockSprite = `block ${string}`;
export type MudginSprite = MudginKind | 'singed' | 'supplyIcon';
export type EnemySprite = 'orc' | 'orcHurt' | 'orcDead' | 'grekin' | 'grekinTaunt' | 'grekinDead';
export type GlutSprite = 'glutBody' | 'glutBelly' | 'glutHead';
export type PropSprite = 'logs' | 'flame' | 'wedge' | 'slick' | 'coin' | 'moon' | 'light' | 'shockwave';
export type SiegeSprite = BlockSprite | MudginSprite | EnemySprite | GlutSprite | PropSprite;

/** What the functions that draw a frame share. */
export interface Scene {
  readonly sim: Siege;
  /** Draws in world units. */
  readonly pen: Pen<SiegeSprite>;
  /** One screen pixel in world units, for details that must stay visible on a phone. */
  readonly px: number;
}
