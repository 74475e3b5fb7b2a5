/*
 * Joins the game scene and its touch buttons into one component. The buttons carry key names, the
 * same ones that `GravballGame` reads from its input, so a held button acts like a held key.
 */
import { canvasGame, type GameControlsProps } from '../../frame/canvasGame';
import { type ClusterButton, HoldCluster } from '../../frame/touch/HoldCluster';
import { GravballGame } from './game';

const PRESS: readonly ClusterButton[] = [
  {
    label: '◄',
    caption: 'back',
    key: 'arrowleft',
    ariaLabel: 'Drop your field back',
    buzz: 'light',
    size: 62,
  },
  {
    label: '►',
    caption: 'press',
    key: 'arrowright',
    ariaLabel: 'Press your field up the court',
    buzz: 'light',
    size: 62,
  },
];

const CATCH: readonly ClusterButton[] = [
  { label: '◉', caption: 'catch', key: 'space', ariaLabel: 'Catch the shard', buzz: 'medium', size: 92 },
];

/** The canvas reaches under the buttons, so that a drag may start beside them; the court keeps clear. */
function GravballControls({ input, paused }: GameControlsProps) {
  // The buttons are gone during a pause, so none can be pressed until play resumes.
  if (paused) return null;
  return (
    <>
      <HoldCluster input={input} corner="left" rows={[PRESS]} />
      <HoldCluster input={input} corner="right" rows={[CATCH]} />
    </>
  );
}

export const GravballComponent = canvasGame({
  create: ({ touch }) => new GravballGame(touch),
  controls: GravballControls,
});
