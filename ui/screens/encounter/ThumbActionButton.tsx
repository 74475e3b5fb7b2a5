import type { Snapshot } from '../../../Engine/host/api';
import {
  isTouchUi,
  MEDIA,
  matchesMedia,
  onSlowTick,
  TICKS_PER_BREATH,
  useResizeFlag,
} from '../../kit/device';
import { GameIcon } from '../../kit/icons';

const HALO_DIM = 0.06;
const HALO_BRIGHT = 0.3;

export interface ThumbActionButtonProps {
  /** The fight is in view and the log is collapsed. */
  readonly show: boolean;
  readonly gameState: Snapshot['state'];
  /** An action is in progress. */
  readonly loading: boolean;
  readonly rollsEncounters?: boolean;
  readonly onRunEncounter: () => void;
  readonly onEngage: () => void;
  readonly onFlee: () => void;
}

/** Whether the thumb button is shown. */
export function isThumbLayout(): boolean {
  return isTouchUi() && matchesMedia(MEDIA.narrow);
}

/** The current main action, within the thumb's reach. */
export function ThumbActionButton(props: ThumbActionButtonProps) {
  const underThumb = useResizeFlag(isThumbLayout);
  if (!props.show || !underThumb) return null;
  const { icon, tone, name, act } = mainAction(props);
  const inParley = props.gameState === 'negotiation_pending';
  const looks = ['btn thumb', tone && `btn--${tone}`, inParley && 'thumb--parley'];
  return (
    <button
      // A second press must neither flee from the fight that the first has begun nor walk away from a parley.
      key={`${name} ${inParley}`}
      type="button"
      className={looks.filter(Boolean).join(' ')}
      data-press={inParley ? 'cheap' : tone ? 'series' : 'final'}
      aria-label={name}
      disabled={props.loading}
      onClick={act}
    >
      <span ref={breathe} className="thumb-halo" />
      <GameIcon name={icon} />
    </button>
  );
}

/** A `ref` that brightens and fades the halo. */
function breathe(halo: HTMLElement) {
  return onSlowTick((tick) => {
    const brightness = Math.sin((Math.PI * tick) / TICKS_PER_BREATH) ** 2;
    halo.style.opacity = (HALO_DIM + (HALO_BRIGHT - HALO_DIM) * brightness).toFixed(2);
  });
}

function mainAction({
  gameState,
  rollsEncounters = true,
  onRunEncounter,
  onEngage,
  onFlee,
}: ThumbActionButtonProps) {
  if (gameState === 'combat_pending')
    return { icon: 'swords', tone: 'danger', name: 'Engage', act: onEngage };
  if (gameState === 'in_combat') return { icon: 'flee', tone: null, name: 'Flee', act: onFlee };
  if (!rollsEncounters) return { icon: 'compass', tone: 'primary', name: 'Find a Zone', act: onRunEncounter };
  return { icon: 'bolt', tone: 'primary', name: 'Encounter', act: onRunEncounter };
}
