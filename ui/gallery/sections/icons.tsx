import { useState } from 'react';
import { GameIcon, gameIcons } from '../../kit/icons';
import type { GallerySection } from '../section';

const SIZES = [16, 24, 48];

function Icons() {
  const [added, setAdded] = useState<number>();
  return (
    <>
      <div className="buttons">
        <button type="button" className="btn btn--sm" onClick={() => setAdded((count = 0) => count + 1)}>
          <GameIcon name="bag" flashSignal={added} /> Add one
        </button>
        <button type="button" className="btn btn--sm btn--primary">
          <GameIcon name="bolt" /> Encounter
        </button>
        <button type="button" className="btn btn--sm btn--danger">
          <GameIcon name="swords" /> Engage
        </button>
        <button type="button" className="btn btn--sm" disabled>
          <GameIcon name="skip" /> Skip
        </button>
        <span className="backlit">
          <GameIcon name="staff" quality="epic" title="epic" /> <GameIcon name="sword" quality="legendary" />{' '}
          <GameIcon name="no_such_icon" title="a name outside the set" />
        </span>
      </div>
      <div className="gallery-sheet">
        {Object.keys(gameIcons).map((name) => (
          <div key={name} className="gallery-cell">
            {SIZES.map((size) => (
              <GameIcon key={size} name={name} size={size} />
            ))}
            <span className="backlit">
              <GameIcon name={name} />
            </span>
            <small>{name}</small>
          </div>
        ))}
      </div>
    </>
  );
}

export const section: GallerySection = { title: 'Icons', View: Icons };
