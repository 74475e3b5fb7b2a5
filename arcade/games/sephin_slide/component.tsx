/*
 * Adds two clusters of touch buttons to the game canvas, steering on the left and hop and slide on
 * the right. Each button carries a key name, one of the arrow names that the demo also holds on
 * the game's input, so touch needs no rules of its own.
 */
import { canvasGame, type GameControlsProps } from '../../frame/canvasGame';
import { type ClusterButton, HoldCluster } from '../../frame/touch/HoldCluster';
import { SephinSlideGame } from './game';

const STEERING: readonly ClusterButton[] = [
  { label: '◄', key: 'arrowleft', ariaLabel: 'Move left', buzz: 'light', size: 66 },
  { label: '►', key: 'arrowright', ariaLabel: 'Move right', buzz: 'light', size: 66 },
];

const MOVES: readonly ClusterButton[] = [
  { label: '▲', caption: 'hop', key: 'arrowup', ariaLabel: 'Hop', buzz: 'light', size: 66 },
  {
    label: '▼',
    caption: 'slide',
    key: 'arrowdown',
    ariaLabel: 'Belly-slide or dive',
    buzz: 'medium',
    size: 88,
    rim: 'var(--gold)',
  },
];

function SlideControls({ input }: GameControlsProps) {
  return (
    <>
      <HoldCluster input={input} corner="left" rows={[STEERING]} />
      <HoldCluster input={input} corner="right" rows={[MOVES]} />
    </>
  );
}

export const SephinSlideComponent = canvasGame({
  create: ({ record }) => new SephinSlideGame(record),
  controls: SlideControls,
  clearOfControls: true,
});
