import { useState } from 'react';
import type { EncyclopediaCatalog, HelpCatalog } from '../../../Engine/host/api';
import { GameIcon } from '../../kit/icons';
import { Panel, Segmented } from '../../kit/pieces';
import { EncyclopediaView } from './EncyclopediaView';
import { HelpView } from './HelpView';
import { QuestJournal, type QuestJournalProps } from './QuestJournal';
import './codex.css';

const VIEWS = [
  { id: 'journal', name: 'Journal', icon: 'scroll' },
  { id: 'encyclopedia', name: 'Encyclopedia', icon: 'book' },
  { id: 'help', name: 'Help', icon: 'help' },
] as const;

type View = (typeof VIEWS)[number]['id'];

export interface CodexPanelProps extends QuestJournalProps {
  readonly helpCatalog: HelpCatalog | null;
  readonly encyclopediaCatalog: EncyclopediaCatalog | null;
  readonly flags?: Readonly<Record<string, unknown>>;
  /** What has been read is remembered for each slot. */
  readonly slotId?: string;
  readonly initialView?: View;
}

/** The Codex tab: quest journal, encyclopedia and help. */
export function CodexPanel(props: CodexPanelProps) {
  const { helpCatalog, encyclopediaCatalog, flags = {}, slotId = 'default', initialView, ...journal } = props;
  const [view, setView] = useState<View>(initialView ?? 'journal');
  return (
    <Panel title="Codex" domain="story">
      <nav className="codex-views">
        <Segmented<View>
          label="Codex"
          options={VIEWS.map(({ id, name, icon }) => ({
            id,
            label: (
              <span className="codex-view">
                <span className="backlit">
                  <GameIcon name={icon} />
                </span>
                {name}
              </span>
            ),
          }))}
          value={view}
          onPick={setView}
        />
      </nav>
      {view === 'journal' && <QuestJournal {...journal} />}
      {view === 'encyclopedia' && (
        <EncyclopediaView key={slotId} catalog={encyclopediaCatalog} flags={flags} slotId={slotId} />
      )}
      {view === 'help' && <HelpView catalog={helpCatalog} />}
    </Panel>
  );
}
