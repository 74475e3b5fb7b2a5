import type { ReactNode } from 'react';
import type { HapticKind } from '../../../ui/kit/device';
import type { ArcadeInput } from '../input';
import { HoldButton } from './HoldButton';

export interface ClusterButton {
  readonly label: string;
  /** A small word under the label. */
  readonly caption?: string;
  readonly key: string;
  readonly ariaLabel: string;
  readonly buzz?: HapticKind;
  /** Drawn width in pixels, 60 when absent. */
  readonly size?: number;
  /** The colour of its rim, for a button that stands out. */
  readonly rim?: string;
}

export interface HoldClusterProps {
  readonly input: ArcadeInput;
  /** The lower corner of the thumb. */
  readonly corner: 'left' | 'right';
  /** Rows from top to bottom. */
  readonly rows?: readonly (readonly ClusterButton[])[];
  /** Other controls of this thumb, above the rows: a tilt switch, a steer pad. */
  readonly children?: ReactNode;
}

/** Round buttons under one thumb. Touches beside them reach the game. */
export function HoldCluster({ input, corner, rows = [], children }: HoldClusterProps) {
  return (
    <div className="arcade-cluster" data-corner={corner}>
      {children}
      {rows.map((row) => (
        <div key={row.map(({ key }) => key).join()} className="arcade-cluster-row">
          {row.map(({ label, caption, key, ariaLabel, buzz, size = 60, rim }) => (
            <span
              key={key}
              className="arcade-cluster-place"
              style={{ width: size, height: size, borderRadius: '50%', boxShadow: rim && `0 0 0 2px ${rim}` }}
            >
              <HoldButton
                input={input}
                keyName={key}
                className={label.length === 1 ? 'arcade-hold arcade-hold--sign' : 'arcade-hold'}
                label={
                  <>
                    {label}
                    {caption && <small>{caption}</small>}
                  </>
                }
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
