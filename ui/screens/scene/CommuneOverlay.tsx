import type { SceneView } from '../../../Engine/host/api';
import { ModalCard } from '../../kit/pieces';

export interface CommuneOverlayProps {
  readonly scene: SceneView;
  /** An action runs. */
  readonly loading: boolean;
  readonly onAdvance: () => void;
  /** Gets the choice's `index`. */
  readonly onChoose: (index: number) => void;
}

/** A story scene, one node at a time. */
export function CommuneOverlay({ scene, loading, onAdvance, onChoose }: CommuneOverlayProps) {
  return (
    <ModalCard label={scene.speaker?.name ?? ''}>
      <div className="modal-body">{scene.text}</div>
      <div className="modal-foot">
        {scene.choices.map(({ index, label, locked }) => (
          <button
            key={index}
            type="button"
            className="btn"
            disabled={loading || locked}
            onClick={() => onChoose(index)}
          >
            {label}
          </button>
        ))}
        {scene.choices.length === 0 && (
          <button type="button" className="btn" disabled={loading} onClick={onAdvance}>
            continue ▸
          </button>
        )}
      </div>
    </ModalCard>
  );
}
