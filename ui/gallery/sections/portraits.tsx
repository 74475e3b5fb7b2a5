import {
  GOD_SIGIL_PATHS,
  mobPortrait,
  racePortrait,
  raceSpecies,
  SpeakerSilhouette,
} from '../../kit/portraits';
import { drawnSpecies } from '../../kit/portraits/looks';
import type { GallerySection } from '../section';

const people = Object.keys(raceSpecies).flatMap((race) => racePortrait(race) ?? []);
const gods = Object.keys(GOD_SIGIL_PATHS).map((species) => ({ species, accent: '#c8a951' }));
const shown = new Set(people.map(({ species }) => species));
const others = drawnSpecies.flatMap((species) => (shown.has(species) ? [] : (mobPortrait(species) ?? [])));

/** As a fight, a shop and a scene show them. */
function Portraits() {
  return (
    <div className="gallery-sheet">
      {[...people, ...gods, ...others].map(({ species, accent }) => (
        <div key={species} className="gallery-cell">
          <SpeakerSilhouette species={species} accent={accent} size={28} head />
          <SpeakerSilhouette species={species} accent={accent} size={92} />
          <small>{species}</small>
        </div>
      ))}
    </div>
  );
}

export const section: GallerySection = { title: 'Portraits', View: Portraits };
