export { Bust, type BustProps } from './Bust';
export { PortraitEyes } from './PortraitEyes';
export { mobAccents, speciesPalettes, spiritAccents } from './palettes';
export { SpeakerSilhouette, type SpeakerSilhouetteProps } from './SpeakerSilhouette';
export { GOD_SIGIL_PATHS } from './species/powers';
export { mobPortrait, type PortraitSpec, raceAccents, racePortrait, raceSpecies } from './specs';
