import type { HapticKind } from '../../../ui/kit/device';
import type { ArcadeInput } from '../input';
import { HoldButton } from './HoldButton';

export interface ClusterButton {
  readonly label: string;
  readonly key: string;
  readonly ariaLabel: string;
  readonly buzz?: HapticKind;
  /** Drawn width in pixels, 60 when absent. */
  readonly size?: number;
}

export interface HoldClusterProps {
  readonly input: ArcadeInput;
  /** The lower corner in which the thumb lies. */
  readonly corner: 'left' | 'right';
  /** Rows from top to bottom. */
  readonly rows: readonly (readonly ClusterButton[])[];
}

/** Round buttons under one thumb. Touches beside them reach the game. */
export function HoldCluster({ input, corner, rows }: HoldClusterProps) {
  return (
    <div className="arcade-cluster" data-corner={corner}>
      {rows.map((row) => (
        <div key={row.map(({ key }) => key).join()} className="arcade-cluster-row">
          {row.map(({ label, key, ariaLabel, buzz, size = 60 }) => (
            <span key={key} className="arcade-cluster-place" style={{ width: size, height: size }}>
              <HoldButton
                input={input}
                keyName={key}
                className={label.length === 1 ? 'arcade-hold arcade-hold--sign' : 'arcade-hold'}
                label={label}
                ariaLabel={ariaLabel}
                buzz={buzz}
              />
            </span>
          ))}
        </div>
      ))}
    </div>
  );
}
