/**
 * Holds the boards as text, each with eight strings of eight characters, a name and a frame
 * colour. buildTerrain looks up a row and then a column in it, and a character other than "c" or
 * "s", such as the dots, gives a cell without a plate. The Cradle, for example, has 12 plates, 10
 * of crust and 2 of slag. The list order is the order of play and its length is one lap, so adding
 * a layout also changes which board, name and crust strength later vaults get.
 */
export interface VaultLayout {
  readonly name: string;
  /** The colour of the board's frame. */
  readonly frame: number;
  /** From the top: "c" is crust, "s" is slag. */
  readonly rows: readonly string[];
}

// biome-ignore format: the rows show the board
export const VAULTS: readonly VaultLayout[] = [
  { name: 'Shallow Setting', frame: 0x3a3a5e, rows: [
    '........',
    '........',
    '..c..c..',
    '........',
    '........',
    '..c..c..',
    '........',
    '........',
  ] },
  { name: 'The Girdle', frame: 0x3f5e6e, rows: [
    '........',
    '........',
    '........',
    '.cccccc.',
    '........',
    '........',
    '........',
    '........',
  ] },
  { name: 'Four Points', frame: 0x4a5e3f, rows: [
    '........',
    '.cc..cc.',
    '........',
    '........',
    '........',
    '........',
    '.cc..cc.',
    '........',
  ] },
  { name: 'The Cradle', frame: 0x6e5e3f, rows: [
    '........',
    '........',
    '..cccc..',
    '..c..c..',
    '..c..c..',
    '..cssc..',
    '........',
    '........',
  ] },
  { name: 'Facet Run', frame: 0x6e4a5e, rows: [
    'c......c',
    '.c....c.',
    '..c..c..',
    '...cc...',
    '...ss...',
    '..c..c..',
    '.c....c.',
    'c......c',
  ] },
  { name: 'The Crown', frame: 0x7a5e2e, rows: [
    '..s..s..',
    '.cccccc.',
    '.c....c.',
    '........',
    '........',
    '.c....c.',
    '.cccccc.',
    '..s..s..',
  ] },
  { name: 'Twin Vaults', frame: 0x5e3f6e, rows: [
    '.cccc...',
    '.cssc...',
    '.cccc...',
    '........',
    '........',
    '...cccc.',
    '...cssc.',
    '...cccc.',
  ] },
  { name: 'Deep Table', frame: 0x6e2e3a, rows: [
    'cccccccc',
    'c.s..s.c',
    'c......c',
    'c..ss..c',
    'c..ss..c',
    'c......c',
    'c.s..s.c',
    'cccccccc',
  ] },
];
