/*
 * Opens one of three recorded scenes in the overlay, starting with the one that has choices. The
 * buttons pick the scene by name, and advancing or choosing closes it.
 */
import { useState } from 'react';
import { CommuneOverlay } from '../../screens/scene';
import { type MomentName, useGalleryGame } from '../game';
import type { GallerySection } from '../section';

const SCENES: readonly MomentName[] = ['choices', 'speech', 'narration'];

function Scenes() {
  const { moments } = useGalleryGame();
  const [open, setOpen] = useState<MomentName | null>('choices');
  const [told, setTold] = useState('');
  // Null when nothing is open, which unmounts the overlay.
  const scene = open && moments[open].pendingScene;
  return (
    <>
      <div className="buttons">
        {SCENES.map((name) => (
          <button key={name} type="button" className="btn btn--sm" onClick={() => setOpen(name)}>
            {name}
          </button>
        ))}
        {told}
      </div>
      {scene && (
        <CommuneOverlay
          scene={scene}
          loading={false}
          onAdvance={() => setOpen(null)}
          onChoose={(index) => {
            // The text outlives the overlay, so the pick can be read after it closes.
            setTold(`picked ${index}`);
            setOpen(null);
          }}
        />
      )}
    </>
  );
}

export const section: GallerySection = { title: 'Scenes', View: Scenes };
