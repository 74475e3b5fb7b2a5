import { type MouseEvent, memo, Suspense, useEffect, useState } from 'react';
import { afterPainting, useResizeFlag } from '../../ui/kit/device';
import { measureIconsAhead } from '../../ui/kit/icons';
import { CombatLog } from '../../ui/kit/log';
import { PanelErrorBoundary } from '../../ui/kit/PanelErrorBoundary';
import { CombatView } from '../../ui/screens/combat';
import { EncounterBar, isThumbLayout, ThumbActionButton } from '../../ui/screens/encounter';
import { Sky } from '../title/Sky';
import { tabBadge } from './badges';
import { type Card, cardsOver } from './cards';
import { isFightWaiting } from './derived';
import { Header } from './Header';
import * as inputs from './inputs';
import { availableTabs, loadPanels, panelOf } from './panels';
import { Rail } from './Rail';
import { TABS, type TabId } from './tabs';
import './frame.css';

// Each is redrawn only when it receives something new.
const Fight = memo(CombatView);
const Actions = memo(EncounterBar);
const Thumb = memo(ThumbActionButton);
const Log = memo(CombatLog);

/** The frame of a running game: where you are, where you can go, what you do and what happened. */
export default function GameScreen(source: inputs.Source) {
  const { state, shell, keys } = source;
  const { openTab, rail } = state;
  const cards = cardsOver(source);
  const mounted = useMountedTabs(openTab);
  const underThumb = useResizeFlag(isThumbLayout);
  // While a group waits to be talked to, the light is on who goes.
  const isLitElsewhere =
    openTab || state.gameState === 'negotiation_pending' || (underThumb && rail === 'collapsed');
  const sky = TABS.find(({ id }) => id === (openTab ?? 'combat'))?.sky;

  useEffect(() => {
    // The tabs open at once when their code and their icons are there before they are pressed.
    const timer = setTimeout(() => {
      loadPanels().catch(() => {});
      measureIconsAhead();
    }, 400);
    return () => clearTimeout(timer);
  }, []);

  return (
    <>
      {/* biome-ignore lint/a11y: it only takes the focus back from keys that were pressed by a pointer */}
      <div
        className="frame"
        data-rail={rail}
        data-lit={isLitElsewhere ? 'elsewhere' : undefined}
        data-behind={state.pendingScene ? true : undefined}
        inert={cards.length > 0}
        onClick={giveFocusBack}
      >
        <Sky tone={sky} />
        <Header
          save={state.save}
          zoneData={state.zoneData}
          loading={state.loading}
          menuOpen={rail === 'top'}
          onToggleMenu={shell.toggleMenu}
        />
        <Rail
          openTab={openTab}
          fightWaiting={openTab !== null && isFightWaiting(state)}
          bindings={keys.bindings}
          badges={
            rail === 'top'
              ? Object.fromEntries(availableTabs.map(({ id }) => [id, tabBadge(id, state)]))
              : null
          }
          onSelect={shell.selectTab}
          onExit={shell.askToExit}
        />
        <Actions {...inputs.encounterBar(source)} />
        <main className="frame-main">
          {openTab === null && (
            <PanelErrorBoundary key="combat" label="Combat view">
              <Fight {...inputs.combatView(source, cards.length > 0)} />
            </PanelErrorBoundary>
          )}
          {[...mounted, ...(openTab && !mounted.includes(openTab) ? [openTab] : [])].map((tab) => (
            <TabContent key={tab} tab={tab} source={source} />
          ))}
        </main>
        <aside className="frame-log">
          <button
            type="button"
            className="log-button only-phone"
            aria-label={rail === 'bottom' ? 'Collapse log' : 'Expand log'}
            onClick={shell.toggleLog}
          >
            {rail === 'bottom' ? '▾ Log' : '▴ Log'}
          </button>
          <Thumb {...inputs.thumbButton(source)} />
          <Log {...inputs.combatLog(source)} />
        </aside>
      </div>
      {cards.map(({ label, card }: Card) => (
        <PanelErrorBoundary key={label} label={label}>
          {card}
        </PanelErrorBoundary>
      ))}
    </>
  );
}

function TabContent({ tab, source }: { readonly tab: TabId; readonly source: inputs.Source }) {
  const panel = panelOf(tab);
  return (
    panel && (
      <PanelErrorBoundary label="This panel">
        <Suspense>
          <panel.Panel {...source} />
        </Suspense>
      </PanelErrorBoundary>
    )
  );
}

/** The opened tabs that live on under the others. */
function useMountedTabs(openTab: TabId | null): readonly TabId[] {
  const [mounted, setMounted] = useState<readonly TabId[]>([]);
  if (openTab && panelOf(openTab)?.keepMounted && !mounted.includes(openTab))
    setMounted([...mounted, openTab]);
  return mounted;
}

/** A button keeps the focus after a pointer press, and Space would press it again instead of sending a turn. */
function giveFocusBack({ detail }: MouseEvent): void {
  const { activeElement } = document;
  // Before that it would make the browser style the screen once more than it has to.
  if (detail > 0 && activeElement instanceof HTMLButtonElement) afterPainting(() => activeElement.blur());
}
