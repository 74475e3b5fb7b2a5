import { type MouseEvent, memo, Suspense, useEffect, useState } from 'react';
import { afterPainting, useResizeFlag } from '../../ui/kit/device';
import { measureIconsAhead } from '../../ui/kit/icons';
import { CombatLog } from '../../ui/kit/log';
import { PanelErrorBoundary } from '../../ui/kit/PanelErrorBoundary';
import { AchievementToastStack } from '../../ui/screens/achievements/AchievementToasts';
import { CombatView, useCompactCards } from '../../ui/screens/combat';
import { EncounterBar, isThumbLayout, ThumbActionButton } from '../../ui/screens/encounter';
import { Sky } from '../title/Sky';
import { tabBadge } from './badges';
import { type Card, cardsOver } from './cards';
import { isFightWaiting } from './derived';
import { Header } from './Header';
import * as inputs from './inputs';
import { loadPanels, offeredTabs, PANELS } from './panels';
import { Rail } from './Rail';
import { type PanelTab, TABS } from './tabs';
import { useReturningFocus } from './useReturningFocus';
import './frame.css';

// Memoised: each re-renders only when its props change.
const Fight = memo(CombatView);
const Actions = memo(EncounterBar);
const Thumb = memo(ThumbActionButton);
const Log = memo(CombatLog);
const Toasts = memo(AchievementToastStack);

/** The layout of a running game: header, tab rail, main area and log. */
export default function GameScreen(source: inputs.Source) {
  const { state, shell, keys } = source;
  const { openTab, rail } = state;
  const cards = cardsOver(source);
  const mounted = useMountedTabs(openTab);
  const underThumb = useResizeFlag(isThumbLayout);
  const compactCards = useCompactCards(state.partyInstances.length, state.manualCombat);
  const compactFight = compactCards && state.gameState === 'in_combat';
  // During a parley the glow belongs to the choice of negotiator.
  const isLitElsewhere =
    openTab || state.gameState === 'negotiation_pending' || (underThumb && rail === 'collapsed');
  useReturningFocus(cards.length > 0);
  const sky = TABS.find(({ id }) => id === (openTab ?? 'combat'))?.sky;

  useEffect(() => {
    // Preloading their code and icons lets the tabs open instantly.
    const timer = setTimeout(() => {
      loadPanels().catch(() => {});
      measureIconsAhead();
    }, 400);
    return () => clearTimeout(timer);
  }, []);

  return (
    <>
      {/* biome-ignore lint/a11y: it only removes the focus from buttons pressed with a pointer */}
      <div
        className="frame"
        data-rail={rail}
        data-main={openTab ? 'panel' : compactFight ? 'compact-fight' : undefined}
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
            rail === 'top' ? Object.fromEntries(offeredTabs.map(({ id }) => [id, tabBadge(id, state)])) : null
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
      <Toasts {...inputs.toasts(source)} />
      {cards.map(({ label, card }: Card) => (
        <PanelErrorBoundary key={label} label={label}>
          {card}
        </PanelErrorBoundary>
      ))}
    </>
  );
}

function TabContent({ tab, source }: { readonly tab: PanelTab; readonly source: inputs.Source }) {
  const { Panel } = PANELS[tab];
  const hidden = tab !== source.state.openTab;
  return (
    <div className="frame-tab" hidden={hidden}>
      <PanelErrorBoundary label="This panel" hidden={hidden}>
        <Suspense>
          <Panel {...source} />
        </Suspense>
      </PanelErrorBoundary>
    </div>
  );
}

/** The opened tabs that stay mounted behind the others. */
function useMountedTabs(openTab: PanelTab | null): readonly PanelTab[] {
  const [mounted, setMounted] = useState<readonly PanelTab[]>([]);
  if (openTab && PANELS[openTab].keepMounted && !mounted.includes(openTab)) setMounted([...mounted, openTab]);
  return mounted;
}

/** A button keeps the focus after a pointer press, and Space would press it again instead of sending a turn. */
function giveFocusBack({ detail }: MouseEvent): void {
  const { activeElement } = document;
  // Doing it before the paint would force an extra style recalculation.
  if (detail > 0 && activeElement instanceof HTMLButtonElement) afterPainting(() => activeElement.blur());
}
