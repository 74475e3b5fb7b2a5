import { Bar } from '../../ui/kit/pieces';
import './updates.css';

export interface UpdateUx {
  readonly phase: 'available' | 'downloading' | 'ready' | 'error';
  readonly version: string;
  /** From 0 to 100. */
  readonly percent?: number;
}

export type UpdateAction = 'download' | 'install' | 'later' | 'skip' | 'dismiss';

export interface UpdateBannerProps {
  readonly update: UpdateUx;
  readonly onAction: (action: UpdateAction) => void;
}

/** Offers an update and shows its progress until it is installed. */
export function UpdateBanner({ update: { phase, version, percent = 0 }, onAction }: UpdateBannerProps) {
  const { text, buttons } = wording(phase, version, percent);
  return (
    <div className="card menu-box update-banner" role="status">
      <p>{text}</p>
      {phase === 'downloading' && <Bar percent={percent} />}
      {buttons.length > 0 && (
        <div className="buttons">
          {buttons.map(([label, action]) => (
            <button key={action} type="button" className="btn btn--sm" onClick={() => onAction(action)}>
              {label}
            </button>
          ))}
        </div>
      )}
    </div>
  );
}

interface Wording {
  readonly text: string;
  readonly buttons: readonly (readonly [string, UpdateAction])[];
}

function wording(phase: UpdateUx['phase'], version: string, percent: number): Wording {
  switch (phase) {
    case 'available':
      return {
        text: `Update available — v${version}`,
        buttons: [
          ['Update Now', 'download'],
          ['Later', 'later'],
          ['Skip This Version', 'skip'],
        ],
      };
    case 'downloading':
      return { text: `Downloading v${version}… ${percent}%`, buttons: [] };
    case 'ready':
      return globalThis.desktopWindow
        ? {
            text: 'Update downloaded — restart to apply.',
            buttons: [
              ['Restart Now', 'install'],
              ['Later', 'later'],
            ],
          }
        : {
            text: 'Update downloaded.',
            buttons: [
              ['Install', 'install'],
              ['Later', 'later'],
            ],
          };
    case 'error':
      return { text: 'Update failed — it will try again next launch.', buttons: [['OK', 'dismiss']] };
  }
}
