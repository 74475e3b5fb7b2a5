/** Words that lose their apostrophe, or a part of themselves, inside an id. */
const SPELLED: Readonly<Record<string, string>> = Object.fromEntries(
  [
    "Baron's Berserker's Bully's Captain's Champion's Child's Cinder's Crown's Drummer's Duelist's",
    "Executioner's Foreman's Grandmaster's Guardian's Hoarder's Hunter's Lord's Master's Quarry's",
    "Raider's Siege's Warlord's Winter's We've Won't You're",
  ]
    .join(' ')
    .split(' ')
    .map((word) => [word.replace("'", '').toLowerCase(), word]),
);

/** Words that stay lower case unless they start the name. */
const SMALL = new Set('a an and at by for from in of on or the to with'.split(' '));

/** An ability's name is derived from its id: `winters_grasp` is Winter's Grasp. */
export function titled(id: string): string {
  return id
    .split('_')
    .map((word, place) => SPELLED[word] ?? (place > 0 && SMALL.has(word) ? word : capitalised(word)))
    .join(' ');
}

function capitalised(word: string): string {
  return word.charAt(0).toUpperCase() + word.slice(1);
}
