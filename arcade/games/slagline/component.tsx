import { canvasGame, type GameControlsProps } from '../../frame/canvasGame';
import type { ArcadeGame } from '../../frame/contract';
import { type ClusterButton, HoldCluster } from '../../frame/touch/HoldCluster';
import { SlaglineGame } from './game';
import { utcDaySeed } from './rules/day';

const LEFT: readonly (readonly ClusterButton[])[] = [
  [{ label: 'VENT', key: 'v', ariaLabel: 'Vent heat', buzz: 'medium', size: 48 }],
  [
    { label: '◄', key: 'arrowleft', ariaLabel: 'Move left', buzz: 'light' },
    { label: '►', key: 'arrowright', ariaLabel: 'Move right', buzz: 'light' },
  ],
  [{ label: '▼', key: 'arrowdown', ariaLabel: 'Soft drop' }],
];
const RIGHT: readonly (readonly ClusterButton[])[] = [
  [
    { label: '↺', key: 'z', ariaLabel: 'Rotate counter-clockwise', buzz: 'light' },
    { label: '↻', key: 'arrowup', ariaLabel: 'Rotate clockwise', buzz: 'light' },
  ],
  [
    { label: 'RACK', key: 'c', ariaLabel: 'Rack / hold billet', buzz: 'light' },
    { label: 'DROP', key: 'space', ariaLabel: 'Hard drop', buzz: 'medium', size: 72 },
  ],
];

export function SlaglineTouchPad({ input }: Pick<GameControlsProps, 'input'>) {
  return (
    <>
      <HoldCluster input={input} corner="left" rows={LEFT} />
      <HoldCluster input={input} corner="right" rows={RIGHT} />
    </>
  );
}

/** The lowest rows of the shaft must be seen, so the game keeps clear of its pad. */
export function makeSlaglineComponent(factory: () => ArcadeGame) {
  return canvasGame({ create: factory, controls: SlaglineTouchPad, clearOfControls: true });
}

export const Slagline = makeSlaglineComponent(() => new SlaglineGame());
/** The seed is taken when the run starts, so a run keeps its feed across midnight. */
export const SlaglineDaily = makeSlaglineComponent(() => new SlaglineGame(utcDaySeed()));
