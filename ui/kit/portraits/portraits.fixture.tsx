// Portraits in a real page: a gradient or glow over a box without width or height draws nothing at all.
import { createRoot } from 'react-dom/client';
import { settled } from '../settled.fixture';
import { SpeakerSilhouette } from './index';
import { drawnSpecies } from './looks';

/** How far the blur of a portrait's glow is seen. */
const HALO = 4;

export async function findLostShapes(): Promise<string[]> {
  const stage = document.body.appendChild(document.createElement('div'));
  createRoot(stage).render(
    drawnSpecies.map((species) => (
      <div key={species} id={species}>
        <SpeakerSilhouette species={species} />
      </div>
    )),
  );
  await settled();

  return drawnSpecies.flatMap((species) => {
    const portrait = document.getElementById(species);
    const shapes =
      portrait?.querySelectorAll<SVGGraphicsElement>('[filter], [stroke^=url], [fill^=url]') ?? [];
    const lost = [...shapes].filter((shape) => {
      const { width, height } = shape.getBBox();
      // The glow reaches twice the box beyond each side.
      return Math.min(width, height) < (shape.hasAttribute('filter') ? HALO / 2 : 0.5);
    });
    return lost.map((shape) => `${species}: ${shape.getAttribute('d') ?? shape.innerHTML}`);
  });
}
