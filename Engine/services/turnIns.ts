/**
 * Repeatable turn-ins, five items at a time: zone, faction, item. Rows for zones that do not exist yet are
 * skipped.
 */
export const TURN_IN_SCENES = [
  ['glaags_general_store', 'rath_population', 'slavers_brand_iron'],
  ['compact_commissary', 'lodestone_compact', 'seized_debt_book'],
  ['gilded_table', 'gilders', 'settled_marker'],
  ['craftsmens_yard', 'craftsmen', 'shoddy_seal'],
  ['stoneguard_armory', 'stoneguard', 'breachers_horn'],
  ['matrons_table', 'matronhood', 'keepsake_bead'],
  ['ceta_canaashen_arrival', 'maw_wardens', 'forged_pilgrim_seal'],
  ['thronefront_quartermastery', 'agonari_clans', 'peacebreakers_cord'],
  ['covenant_wall', 'starplains_covenant', 'cleansed_sigil'],
  ['senate_armory', 'galactic_senate', 'unclaimed_bounty_chit'],
  ['reclamation_dispensary', 'bukaga_emissaries', 'reclaimed_core'],
  ['vorriks_anvil', 'korribak_settlers', 'ancestral_deed_shard'],
  ['elliths_weave', 'sylvari_settlers', 'struck_manacle'],
  ['charterhouse_munitions', 'republican_settlers', 'filed_claim_stake'],
  ['commune_dispensary', 'maalar_commune', 'triage_tag'],
  ['the_mortuary_dispensary', 'nythox_civilization', 'unhallowed_binding'],
  ['the_field_kit', 'salvagers_charter', 'raiders_scrap_tag'],
  ['east_watch', 'rath_colonial_authority', 'incident_docket'],
  ['kept_fire', 'wayworn', 'recovered_waymark'],
  ['thronefront', 'alaaga', 'unbroken_stone'],
  ['ceta_canaashen_arrival', 'ceta_canaashen', 'abalone_votive'],
  ['golden_pole', 'trael', 'omen_knot'],
  ['communion_array', 'liquimetal_god', 'relay_bead'],
  ['kiln_wardens_post', 'bukaga', 'spore_tithe'],
  ['freedmens_stone', 'caelith', 'ancestor_bell'],
] as const;
