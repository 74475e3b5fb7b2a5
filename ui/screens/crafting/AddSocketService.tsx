import { type ReactNode, useEffect, useMemo, useState } from 'react';
import type {
  AddSocketInfo,
  InventoryRowView,
  PartyMemberView,
  SocketTarget,
} from '../../../Engine/host/api';
import { Fold, PickRow, SocketMarks } from '../../kit/pieces';
import type { ItemCatalog } from '../../kit/tips';
import { titleCaseId } from '../../kit/words';
import type { Jeweler } from './roster';
import { findAgain, MAX_SOCKETS, type SocketGear, socketGear } from './socketGear';

export interface AddSocketServiceProps {
  readonly partyInstances: readonly PartyMemberView[];
  readonly inventory: readonly InventoryRowView[];
  readonly itemCatalog: ItemCatalog;
  /** The best first. */
  readonly jewelers: readonly Jeweler[];
  /** The owner of this recipe book: the default choice for the work. */
  readonly crafter: Pick<Jeweler, 'instanceId' | 'name'>;
  /** An action is in progress. */
  readonly loading: boolean;
  readonly onAddSocket: (target: SocketTarget, jewelerId: string) => void;
  readonly getAddSocketInfo: (target: SocketTarget, jewelerId: string) => Promise<AddSocketInfo>;
}

interface Choice {
  readonly piece: SocketGear;
  /** What there was to choose from. */
  readonly among: readonly SocketGear[];
}

/** Drills one more gem socket into a piece of gear. */
export function AddSocketService(props: AddSocketServiceProps) {
  const { partyInstances, inventory, itemCatalog, jewelers, crafter } = props;
  const [open, setOpen] = useState(false);
  const [chosen, setChosen] = useState<Choice | null>(null);
  const [jewelerId, setJewelerId] = useState(crafter.instanceId);
  const gear = useMemo(
    () => socketGear(partyInstances, inventory, itemCatalog),
    [partyInstances, inventory, itemCatalog],
  );
  const selected = chosen && findAgain(gear, chosen.piece, chosen.among);
  if (selected && selected.key !== chosen.piece.key) setChosen({ piece: selected, among: gear });
  const listed = jewelers.some(({ instanceId }) => instanceId === crafter.instanceId);

  return (
    <Fold
      title="Add Socket — Service"
      icon="gem"
      count={`${gear.length} eligible item${gear.length === 1 ? '' : 's'}`}
      open={open}
      onToggle={() => setOpen(!open)}
    >
      <p className="row-note">
        A jeweler can drill a new gem socket into your gear, up to the natural maximum of {MAX_SOCKETS}. It
        costs crushed gems and metal wire, more of both for a higher item level and for each socket it already
        has. The chosen jeweler does the work and takes the experience.
      </p>
      {jewelers.length > 1 && (
        <label className="jeweler">
          Jeweler
          <select className="field" value={jewelerId} onChange={({ target }) => setJewelerId(target.value)}>
            {!listed && (
              <option value={crafter.instanceId} disabled>
                {crafter.name}
              </option>
            )}
            {jewelers.map(({ instanceId, name, level, inParty }) => (
              <option key={instanceId} value={instanceId}>
                {name} — jewelcrafting {level}
                {inParty && ' · party'}
              </option>
            ))}
          </select>
        </label>
      )}
      {gear.length === 0 && <p className="empty">No gear that can take another socket.</p>}
      <div className="socket-gear">
        {gear.map((item) => (
          <PickRow
            key={item.key}
            name={item.name}
            quality={item.quality}
            note={item.owner}
            end={item.sockets > 0 ? <SocketMarks item={item} /> : '—'}
            aria-pressed={item === selected}
            onClick={() => setChosen(item === selected ? null : { piece: item, among: gear })}
          />
        ))}
      </div>
      {selected && <SocketCost target={selected.target} jewelerId={jewelerId} {...props} />}
    </Fold>
  );
}

interface SocketCostProps
  extends Pick<AddSocketServiceProps, 'loading' | 'onAddSocket' | 'getAddSocketInfo'> {
  /** Another object after every change of the gear and of the bag. */
  readonly target: SocketTarget;
  readonly jewelerId: string;
}

/** Fetches the cost of the next socket. Until it has arrived the last one stays, and the button with it. */
function SocketCost({ target, jewelerId, loading, onAddSocket, getAddSocketInfo }: SocketCostProps) {
  const [info, setInfo] = useState<AddSocketInfo | null>(null);
  useEffect(() => {
    let gone = false;
    getAddSocketInfo(target, jewelerId).then(
      (response) => {
        if (!gone) setInfo(response);
      },
      () => {},
    );
    return () => {
      gone = true;
    };
  }, [getAddSocketInfo, target, jewelerId]);

  if (!info) return <p className="socket-cost">…</p>;
  if (!('jcLevel' in info)) return <p className="socket-cost">This item can't be socketed.</p>;
  const { itemName, curSockets, crushedNeeded, crushedTier, haveCrushed, wireNeeded, wire, haveWire } = info;
  const { jcLevel, crafterName, crafterLevel, canAdd, reason } = info;
  return (
    <div ref={showWhole} className="socket-cost">
      <p>
        Socket {curSockets + 1}/{MAX_SOCKETS} on {itemName} —{' '}
        <Need met={haveCrushed >= crushedNeeded}>
          {crushedNeeded}× {titleCaseId(crushedTier)} gem dust ({haveCrushed})
        </Need>
        ,{' '}
        <Need met={haveWire >= wireNeeded}>
          {wireNeeded}× {titleCaseId(wire)} ({haveWire})
        </Need>
        ,{' '}
        <Need met={crafterLevel >= jcLevel}>
          jewelcrafting {jcLevel} ({crafterName ?? 'no jeweler'}: {crafterLevel})
        </Need>
      </p>
      <button
        type="button"
        className="btn btn--wide"
        disabled={!canAdd || loading}
        onClick={() => onAddSocket(target, jewelerId)}
      >
        {canAdd && '◆ Add Socket'}
        {!canAdd && (reason === 'jc_level' ? 'Jewelcrafting level too low' : 'Not enough materials')}
      </button>
    </div>
  );
}

/** The gear above it fills a small screen. */
const showWhole = (cost: HTMLElement | null) => cost?.scrollIntoView({ block: 'nearest' });

function Need({ met, children }: { readonly met: boolean; readonly children: ReactNode }) {
  return <span className={met ? 'need need--met' : 'need'}>{children}</span>;
}
