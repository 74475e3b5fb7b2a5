/*
 * Checks the icon set and the icon component as plain strings, without a browser. The first tests
 * call each record's draw with chosen colours and compare or search the markup; the later ones
 * render the component to static HTML and look at its classes, ids, title and sheen mask. Effects
 * do not run in such a render, so measuring, flashing and pausing stay out of reach here. The
 * expected counts and name lists follow the set, so adding an icon means updating them.
 */
import { renderToStaticMarkup } from 'react-dom/server';
import { describe, expect, test } from 'vitest';
import { GameIcon, gameIcons } from './index';

const render = (props: Parameters<typeof GameIcon>[0]) => renderToStaticMarkup(<GameIcon {...props} />);
/** Ids differ from icon to icon and say nothing about the drawing. */
const withoutIds = (markup: string) => markup.replaceAll(/(gm|fg|sheenm?)_\w+_/g, '$1');

describe('the set', () => {
  test('holds 108 drawings that use the two shared definitions only', () => {
    expect(Object.keys(gameIcons)).toHaveLength(108);
    for (const [name, { accent, draw }] of Object.entries(gameIcons)) {
      const references = [...draw(accent).matchAll(/url\((.*?)\)/g)].map(([, target]) => target);
      // Both shared names are put into the set beforehand, so a drawing may use one, both or
      // neither, while a third target makes the size 3.
      expect(new Set([...references, '#g-metal', '#f-glow']).size, name).toBe(2);
      // A missing argument or failed arithmetic in a path helper would end up as these words
      // inside the markup.
      expect(draw(accent), name).not.toMatch(/NaN|undefined/);
    }
  });

  test('an accent changes colours and never geometry; six drawings have none', () => {
    // Two colours that give the same markup prove that the accent is ignored. The list below also
    // depends on the order in which the set is merged.
    const plain = Object.entries(gameIcons).filter(([, { draw }]) => draw('#123456') === draw('#abcdef'));
    expect(plain.map(([name]) => name)).toEqual(['stone', 'rod', 'fastener', 'wood', 'hide', 'bone']);
    for (const { draw } of Object.values(gameIcons)) {
      // Swapping the colour in the text must give the other drawing exactly, so a coordinate or a
      // shade computed from the accent would fail.
      expect(draw('#123456').replaceAll('#123456', '#abcdef')).toBe(draw('#abcdef'));
    }
  });
});

test('an icon has one pulsing glow; three have two, the plain ones and the ingot none', () => {
  // Splitting at the class name gives one piece more than there are glows. The three groups add up
  // to the whole set: 3 + 7 + 98 = 108.
  const lights = Object.entries(gameIcons).map(
    ([name, { draw }]) => [name, draw('#123456').split('gi-glow').length - 1] as const,
  );
  const named = (count: number) => lights.filter(([, lit]) => lit === count).map(([name]) => name);
  expect(named(2)).toEqual(['wand', 'joystick', 'vessel']);
  expect(named(0)).toEqual(['stone', 'ingot', 'rod', 'fastener', 'wood', 'hide', 'bone']);
  expect(named(1)).toHaveLength(98);
});

describe('an icon', () => {
  test('outside the set renders the crate and keeps its name', () => {
    // Every plain object inherits "constructor", so this name shows that the lookup accepts own
    // keys only.
    const unknown = withoutIds(render({ name: 'constructor' }));
    expect(unknown).toContain('class="game-icon gi-name-constructor"');
    expect(unknown.replace('gi-name-constructor', 'gi-name-crate')).toBe(
      withoutIds(render({ name: 'crate' })),
    );
  });

  test('has its own SVG definitions', () => {
    // Both icons are rendered in one call because useId keeps ids apart only within one tree.
    const twins = renderToStaticMarkup([<GameIcon key="a" name="bag" />, <GameIcon key="b" name="bag" />]);
    const ids = [...twins.matchAll(/ id="(.*?)"/g)].map(([, id]) => id);
    // Two icons with a gradient and a filter each; without a sheen there are no further ids.
    expect(new Set(ids).size).toBe(4);
    for (const [, target] of twins.matchAll(/url\(#(.*?)\)/g)) expect(ids).toContain(target);
  });

  test.each([
    { title: 'gold', spoken: true },
    { title: '', spoken: false },
    { title: undefined, spoken: false },
  ])('titled "$title" is read aloud: $spoken', ({ title, spoken }) => {
    const markup = render({ name: 'coin_gold', title });
    expect(markup.includes('<title>gold</title>') && markup.includes('role="img"')).toBe(spoken);
    expect(markup.includes('aria-hidden="true"')).toBe(!spoken);
  });

  test.each([
    { quality: 'legendary', classes: 'game-icon gi-name-swords gi-rare gi-rare-legendary own' },
    { quality: 'epic', classes: 'game-icon gi-name-swords gi-rare gi-rare-epic own' },
    { quality: 'rare', classes: 'game-icon gi-name-swords own' },
  ] as const)('of $quality quality', ({ quality, classes }) => {
    expect(render({ name: 'swords', quality, className: 'own' })).toContain(`class="${classes}"`);
  });

  // The glows of the crossed swords contain nested groups.
  test.each(['swords', 'crop', 'wand'])('%s has a sheen over its solid parts only', (name) => {
    // Without a mask the empty string makes the next expectation fail.
    const mask = /<mask.*?<\/mask>/.exec(render({ name, quality: 'epic' }))?.[0] ?? '';
    expect(mask).toContain('<path');
    expect(mask).not.toContain('gi-glow');
    // Cutting out a glow that holds nested groups must not leave a closing tag behind.
    expect(mask.match(/<g[ >]/g)?.length).toBe(mask.match(/<\/g>/g)?.length);
  });
});
