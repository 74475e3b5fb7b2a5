/*
 * Draws a sheet of portraits, each as a small head and as a larger bust, for races first, then
 * gods, then the remaining species.
 */
import { Bust, GOD_SIGIL_PATHS, mobPortrait, racePortrait, raceSpecies } from '../../kit/portraits';
import { drawnSpecies } from '../../kit/portraits/looks';
import type { GallerySection } from '../section';

/**
 * A race without a portrait yields an empty array, which `flatMap` drops.
 */
const people = Object.keys(raceSpecies).flatMap((race) => racePortrait(race) ?? []);
const gods = Object.keys(GOD_SIGIL_PATHS).map((species) => ({ species, accent: '#c8a951' }));
const shown = new Set(people.map(({ species }) => species));
/**
 * Skips species already drawn for a race, so they appear once.
 */
const others = drawnSpecies.flatMap((species) => (shown.has(species) ? [] : (mobPortrait(species) ?? [])));

/** As a fight, a shop and a scene show them. */
function Portraits() {
  return (
    <div className="gallery-sheet">
      {[...people, ...gods, ...others].map((spec) => (
        <div key={spec.species} className="gallery-cell">
          <Bust {...spec} size={28} head />
          <Bust {...spec} size={92} />
          <small>{spec.species}</small>
        </div>
      ))}
    </div>
  );
}

export const section: GallerySection = { title: 'Portraits', View: Portraits };
