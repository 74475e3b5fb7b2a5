import { memo, useState } from 'react';
import { localeNumber } from '../../kit/locale';
import { own } from '../../kit/own';
import { ListRow, Panel, Segmented } from '../../kit/pieces';
import { globalRankNote, useMyRanks } from '../../kit/ranks';
import { buildItemView, type ItemCatalog, type Tooltips, useTooltip } from '../../kit/tips';
import { type Counts, collectionRows, creatureTooltipEntry, MOB_NAMES } from './rows';
import './collections.css';

export interface CollectionsPanelProps {
  readonly collections: { readonly kills?: Counts; readonly items?: Counts };
  readonly itemCatalog: ItemCatalog;
}

const NONE: Counts = {};

/** Everything that was slain and collected in this run. */
export function CollectionsPanel({ collections, itemCatalog }: CollectionsPanelProps) {
  const { kills = NONE, items = NONE } = collections;
  const [tab, setTab] = useState<'kills' | 'items'>('kills');
  const ranks = useMyRanks('normal');
  const { over, tooltip } = useTooltip();
  const tabs = [
    { id: 'kills', label: `Kills (${Object.keys(kills).length})` },
    { id: 'items', label: `Items (${Object.keys(items).length})` },
  ] as const;
  return (
    <Panel title="Collections" domain="story">
      <Segmented label="Collection" options={tabs} value={tab} onPick={setTab} />
      {tab === 'kills' ? (
        <KillList counts={kills} ranks={ranks?.kills} over={over} />
      ) : (
        <ItemList counts={items} ranks={ranks?.items} over={over} itemCatalog={itemCatalog} />
      )}
      {tooltip}
    </Panel>
  );
}

interface ListProps extends Pick<Tooltips, 'over'> {
  readonly counts: Counts;
  readonly ranks: Counts | undefined;
}

const KillList = memo(function KillList({ counts, ranks = NONE, over }: ListProps) {
  const rows = collectionRows(counts, (id) => own(MOB_NAMES, id));
  if (rows.length === 0) return <p className="empty">No kills recorded yet.</p>;
  return (
    <div className="collection">
      {rows.map(({ id, name, count }) => (
        <ListRow
          key={id}
          name={name}
          end={`×${localeNumber(count)}`}
          {...over(() => ({ entry: creatureTooltipEntry(id, name, globalRankNote(own(ranks, id))) }))}
        />
      ))}
    </div>
  );
});

const ItemList = memo(function ItemList(props: ListProps & Pick<CollectionsPanelProps, 'itemCatalog'>) {
  const { counts, ranks = NONE, over, itemCatalog } = props;
  const rows = collectionRows(counts, (id) => own(itemCatalog, id)?.name);
  if (rows.length === 0) return <p className="empty">No items collected yet.</p>;
  return (
    <div className="collection">
      {rows.map(({ id, name, count }) => (
        <ListRow
          key={id}
          name={name}
          quality={own(itemCatalog, id)?.quality}
          end={`×${localeNumber(count)}`}
          {...over(() => ({
            item: buildItemView(id, itemCatalog),
            rankNote: globalRankNote(own(ranks, id)),
          }))}
        />
      ))}
    </div>
  );
});
