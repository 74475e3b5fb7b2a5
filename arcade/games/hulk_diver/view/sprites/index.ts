import { SPECKS } from '../../../../frame/draw/specks';
import { type Painting, SpriteSheet } from '../../../../frame/draw/spriteSheet';
import { HULK_DECKS, type HulkDeck } from '../../tables/decks';
import { WHITE } from '../colors';
import { breachSprite } from './breach';
import { sprite } from './brush';
import { CREATURE_SPRITES } from './creatures';
import { DIVER_SPRITES } from './diver';
import { HULL_SPRITES } from './hull';
import { ITEM_SPRITES } from './items';

const SPRITES = {
  ...HULL_SPRITES,
  ...ITEM_SPRITES,
  ...CREATURE_SPRITES,
  ...DIVER_SPRITES,
  circle: sprite(2.5, 2.5, (brush) => brush.oval(0, 0, 1.21).stroke(WHITE, 0.06)),
};

export type SpriteName =
  keyof typeof SPRITES | 'disc' | 'glow' | 'shard' | `breach:${HulkDeck['id']}:${number}`;

export interface HulkSheet extends Pick<SpriteSheet, 'white'> {
  of(name: SpriteName): SpriteSheet['white'];
}

export function paintSprites(): HulkSheet {
  const breaches = HULK_DECKS.flatMap(({ id, breaches }) =>
    breaches.map((breach, i): [string, Painting] => [`breach:${id}:${i}`, breachSprite(breach, i)]),
  );
  return new SpriteSheet(new Map<string, Painting>([...Object.entries(SPRITES), ...SPECKS, ...breaches]), 1);
}
