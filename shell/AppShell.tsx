import { Suspense, useEffect, useSyncExternalStore } from 'react';
import { dropLostCarets, ignoreStrayTaps, onBackButton, releaseLists, returnFocus } from '../ui/kit/device';
import { lazyPart } from '../ui/kit/lazyPart';
import { offeredActions } from './frame/panels';
import { createShell } from './game';
import { createRenderSubscription } from './game/rendering';
import { useKeyBindings } from './keys/bindings';
import { useHotkeys } from './keys/useHotkeys';
import { GameOverScreen } from './menu/GameOverScreen';
import { MainMenu } from './menu/MainMenu';
import { TitleScene } from './title/TitleScene';

if (!globalThis.gameAPI) throw new Error('The interface was loaded before the engine.');
const shell = createShell(globalThis.gameAPI);
const subscribe = createRenderSubscription(shell.store);

const GameScreen = lazyPart(async () => (await import('./frame/GameScreen')).default, TitleScene);

/** The root of the interface: the main menu, the game, or the end of a run. */
export default function AppShell() {
  const state = useSyncExternalStore(subscribe, shell.store.get);
  const keys = useKeyBindings(offeredActions);
  useHotkeys(shell, keys);
  useEffect(() => shell.start(), []);
  useEffect(() => onBackButton(shell.goBack), []);
  useEffect(dropLostCarets, []);
  useEffect(ignoreStrayTaps, []);
  useEffect(releaseLists, []);
  useEffect(returnFocus, []);
  useEffect(() => {
    // The menu loads first; the game screen is preloaded before a save is chosen.
    GameScreen.preload().catch(() => {});
  }, []);

  switch (state.screen) {
    case 'menu':
      return (
        <MainMenu
          saveSlots={state.saveSlots}
          memorials={state.memorials}
          loading={state.loading}
          initialView={state.menuView}
          onNewGame={shell.onNewGame}
          onLoadSlot={shell.onLoadSlot}
          onDeleteSlot={shell.onDeleteSlot}
          onRenameSlot={shell.onRenameSlot}
          notice={state.notice}
          onDismissNotice={shell.onDismissNotice}
          updateUx={state.updateUx}
          onUpdateAction={shell.onUpdateAction}
          keys={keys}
        />
      );
    case 'game':
      return (
        <Suspense fallback={<TitleScene />}>
          <GameScreen key={state.runKey} state={state} shell={shell} keys={keys} />
        </Suspense>
      );
    case 'gameover':
      return (
        <GameOverScreen
          memorial={state.save?.memorial ?? state.memorials[0] ?? null}
          onReturnToMenu={shell.onReturnToMenu}
        />
      );
  }
}
