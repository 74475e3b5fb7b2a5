import type { Memorial } from '../../Engine/types';
import { GameIcon } from '../../ui/kit/icons';
import { Sky } from '../title/Sky';
import { MemorialCard } from './MemorialCard';
import '../title/title.css';

export interface GameOverScreenProps {
  readonly memorial: Memorial | null;
  readonly onReturnToMenu: () => void;
}

export function GameOverScreen({ memorial, onReturnToMenu }: GameOverScreenProps) {
  return (
    <main className="title-scene game-over">
      <Sky tone="faint" />
      <div className="title-limb" />
      <h1>
        <GameIcon name="skull" /> GAME OVER
      </h1>
      <p>Viza Dedade's story ends here. His run has been recorded in the Memorials.</p>
      {memorial && <MemorialCard memorial={memorial} />}
      <button type="button" className="btn" data-press="final" onClick={onReturnToMenu}>
        Return to Main Menu
      </button>
    </main>
  );
}
