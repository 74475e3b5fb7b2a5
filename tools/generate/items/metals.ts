/** Every metal that is poured into ingots: the level it needs, and what one ingot is made of. */
export const METALS = {
  zinc: { level: 1, from: '2 zinc_ore' },
  copper: { level: 5, from: '2 copper_ore' },
  brass: { level: 9, from: '2 copper_ore + 1 zinc_ore' },
  bronze: { level: 13, from: '3 copper_ore + 1 tin_ore' },
  white_bronze: { level: 17, from: '4 copper_ore + 1 tin_ore + 1 arsenic_ore' },
  silver: { level: 21, from: '2 silver_ore' },
  gold: { level: 25, from: '2 gold_ore' },
  black_bronze: { level: 25, from: '4 copper_ore + 1 silver_ore + 2 gold_ore' },
  vibro_bronze: { level: 29, from: '1 black_bronze_ingot + 1 volatile_salts' },
  electro_bronze: { level: 29, from: '1 vibro_bronze_ingot + 1 volatile_salts' },
  // Logs burn down to the charcoal that a bloomery wants.
  bloomery_iron: { level: 25, from: '4 iron_ore + 4 softwood_log' },
  steel: { level: 33, from: '2 bloomery_iron_ingot + 1 coal' },
  carbonized_steel: { level: 37, from: '1 steel_ingot + 4 coal' },
  pattern_welded_steel: { level: 41, from: '1 carbonized_steel_ingot + 1 steel_ingot' },
  crucible_steel: { level: 45, from: '1 pattern_welded_steel_ingot + 1 lime_dust' },
  industrial_steel: { level: 49, from: '2 crucible_steel_ingot + 4 coal' },
  // No party can pay for titanium ore, so the metal for the last walls is smelted from rock.
  titanium: { level: 57, from: '4 igneous_rock + 4 coal' },
  alpha_beta_titanium: { level: 61, from: '1 titanium_ingot + 1 strong_volatile_salts' },
  titanium_ceramic: { level: 65, from: '1 alpha_beta_titanium_ingot + 4 sillica_sand' },
  vibro_titanium: { level: 65, from: '1 titanium_ceramic_ingot + 1 strong_volatile_salts' },
  electro_titanium: { level: 69, from: '80 titanium_ore + 40 electrum_ore' },
  titansteel: { level: 73, from: '1 titanium_ingot + 4 industrial_steel_ingot' },
  vibro_titansteel: { level: 77, from: '1 titansteel_ingot + 1 strong_volatile_salts' },
  electro_titansteel: { level: 81, from: '1 vibro_titansteel_ingot + 1 strong_volatile_salts' },
  metametal: { level: 85, from: '1 electro_titansteel_ingot + 1 uncut_superior_jade' },
  vibro_metametal: { level: 89, from: '1 metametal_ingot + 1 strong_volatile_salts' },
  electro_metametal: { level: 93, from: '1 vibro_metametal_ingot + 1 strong_volatile_salts' },
} as const;

export type Metal = keyof typeof METALS;
