import { Container, Rectangle } from 'pixi.js';
import type { ArcadeSize } from '../contract';
import { ArcadeInput } from '../input';
import { startRun } from '../run/arcadeRun';
import { Fingers } from './fingers';
import { attachSwipe } from './swipe';
import { TouchButtons } from './touchButtons';

/**
 * A run that takes swipes left of x 200, follows fingers right of it, and has buttons at (100, 500) and (100, 600),
 * which a turn of the phone moves. The second one spends something.
 */
export function startTouchRun(): Promise<void> {
  const element = document.body.appendChild(document.createElement('div'));
  element.style.cssText = 'position: fixed; inset: 0';
  const input = new ArcadeInput();
  const log: string[] = [];
  const buttons = new TouchButtons(input, [
    { id: 'fire', key: 'space', hold: true, color: 0xffffff },
    { id: 'bomb', key: 'b', hold: false, color: 0xffffff },
  ]);
  /** The keys that were down in each frame that the game was given. */
  const frames: string[][] = [];

  function addControls(stage: Container): void {
    attachSwipe(stage, ({ x, y }) => log.push(`swipe ${x},${y}`));
    const fingers = new Fingers(stage.addChild(new Container()), {
      down: () => log.push('down'),
      up: () => log.push('up'),
      cancel: () => log.push('cancel'),
    });
    fingers.area.hitArea = new Rectangle(200, 0, 200, 800);
    stage.addChild(buttons.view);
  }

  function placeButtons({ w, h }: ArcadeSize): void {
    const x = w < h ? 100 : 600;
    buttons.place('fire', x, 500, 40);
    buttons.place('bomb', x, 600, 40);
  }

  return new Promise((started, failed) => {
    const run = startRun({
      element,
      input,
      lowDetail: true,
      createGame: () => ({
        init({ stage, size }) {
          addControls(stage);
          placeButtons(size);
        },
        resize: placeButtons,
        update() {
          buttons.tick();
          frames.push([...new Set([...input.held, ...input.consumePressed()])]);
          started();
        },
        onlyWakes: (press) => press === 'b',
        destroy() {},
      }),
      isPaused: () => false,
      onGameOver() {},
      onRequestPause() {},
      onFailure: failed,
    });
    const touchRun = {
      heard: () => ({ log, held: [...input.held] }),
      framesSince: () => frames.splice(0),
      pause: () => run.setPaused(true),
      resume: () => run.setPaused(false),
    };
    Object.assign(globalThis, { touchRun });
  });
}
