import { memo, useMemo, useState } from 'react';
import { createPortal } from 'react-dom';
import { MEDIA, useMedia } from '../../kit/device';
import { GameIcon } from '../../kit/icons';
import { ModalCard, Segmented } from '../../kit/pieces';
import { Icon } from './Icon';
import { classifyReport, REPORT_FILTERS } from './reports';

interface ReportsProps {
  /** Newest first. */
  readonly lines: readonly string[];
}

/** A panel below the map, or in the narrow layout a button that opens a sheet. */
export const ReportsSection = memo(function ReportsSection({ log }: { readonly log: readonly string[] }) {
  const narrow = useMedia(MEDIA.narrow);
  const [sheetOpen, setSheetOpen] = useState(false);
  const lines = useMemo(() => log.toReversed(), [log]);
  if (!narrow) {
    return (
      <section className="section">
        <h3 className="section-head">Field reports</h3>
        <FieldReports lines={lines} />
      </section>
    );
  }
  return (
    <>
      <button type="button" className="btn btn--wide" onClick={() => setSheetOpen(true)}>
        <GameIcon name="book" size={14} />
        Field reports{lines.length > 0 && ` (${lines.length})`}
      </button>
      {sheetOpen && <ReportsSheet lines={lines} onClose={() => setSheetOpen(false)} />}
    </>
  );
});

function ReportsSheet({ lines, onClose }: ReportsProps & { readonly onClose: () => void }) {
  return createPortal(
    <ModalCard label="Field reports" className="war-sheet calm" onClose={onClose}>
      <header className="modal-head">
        <h2 className="modal-title modal-words">Field reports</h2>
        <button type="button" className="btn btn--quiet" onClick={onClose}>
          ✕ Close
        </button>
      </header>
      <FieldReports lines={lines} />
    </ModalCard>,
    document.body,
  );
}

export function FieldReports({ lines }: ReportsProps) {
  const [filter, setFilter] = useState('all');
  const reports = useMemo(
    () => withKeys(lines).map(({ key, line }) => ({ key, ...classifyReport(line) })),
    [lines],
  );
  const kinds = REPORT_FILTERS.find(({ id }) => id === filter)?.kinds;
  const shown = reports.filter(({ kind }) => kinds?.includes(kind) ?? true);
  return (
    <div className="war-reports">
      <Segmented label="Report filter" options={REPORT_FILTERS} value={filter} onPick={setFilter} />
      <ul>
        {shown.map(({ key, icon, tone, text }) => (
          <li key={key} data-tone={tone}>
            <Icon name={icon} size={12} />
            {text}
          </li>
        ))}
      </ul>
      {shown.length === 0 && (
        <p className="empty">{lines.length > 0 ? 'Nothing under this filter.' : 'Quiet so far.'}</p>
      )}
    </div>
  );
}

/** Keys that survive new lines at the top. Equal lines are numbered. */
function withKeys(lines: readonly string[]): { key: string; line: string }[] {
  const seen = new Map<string, number>();
  return lines.map((line) => {
    const repeats = seen.get(line) ?? 0;
    seen.set(line, repeats + 1);
    return { key: `${repeats} ${line}`, line };
  });
}
