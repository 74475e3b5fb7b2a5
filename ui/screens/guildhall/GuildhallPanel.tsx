import { type ReactNode, useState } from 'react';
import type { RosterEntry, Snapshot } from '../../../Engine/host/api';
import { Panel, ReviveButton } from '../../kit/pieces';
import { GuildhallCard } from './GuildhallCard';
import './guildhall.css';

/** A larger party earns less experience from its victories. */
const FULL_XP_PARTY = 5;
const XP_LOST_PER_MEMBER = 0.2;

export interface GuildhallPanelProps {
  /** The party first, then those who wait in the guildhall. */
  readonly roster: readonly RosterEntry[];
  /** An action is in progress. */
  readonly loading: boolean;
  readonly gameState: Snapshot['state'];
  /** The hero travels alone for now. */
  readonly soloLocked: boolean;
  /** The party's money, in copper. */
  readonly currency: number;
  readonly onSwap: (partyInstanceId: string, rosterInstanceId: string) => void;
  readonly onBench: (instanceId: string) => void;
  readonly onRecruit: (instanceId: string) => void;
  readonly onRename: (instanceId: string, name: string) => void;
  readonly onRez: (instanceId: string) => void;
}

/** Who travels with the hero, and who stays behind. */
export function GuildhallPanel(props: GuildhallPanelProps) {
  const { roster, loading, gameState, soloLocked, currency, onSwap, onBench, onRecruit, onRename, onRez } =
    props;
  const [leavingId, setLeavingId] = useState<string | null>(null);
  const [joiningId, setJoiningId] = useState<string | null>(null);

  const inCombat = gameState === 'in_combat' || gameState === 'combat_pending';
  const canBench = !inCombat && !loading;
  const canSwap = canBench && !soloLocked;
  const party = roster.filter(({ inParty }) => inParty);
  const hall = roster.filter(({ inParty }) => !inParty);
  const leaving = party.find(({ instanceId }) => instanceId === leavingId)?.name ?? '';
  const joining = hall.find(({ instanceId }) => instanceId === joiningId)?.name ?? '';

  const swap = (partyId: string, hallId: string) => {
    onSwap(partyId, hallId);
    setLeavingId(null);
    setJoiningId(null);
  };
  /** Whoever fell on a battlefield waits here, and in a solo run nobody can join the party to be revived. */
  const revival = (companion: RosterEntry) =>
    canBench &&
    companion.deathState === 'downed' &&
    !companion.permadead && (
      <ReviveButton member={companion} currency={currency} onRevive={() => onRez(companion.instanceId)} />
    );
  return (
    <Panel
      title="Guildhall"
      domain="story"
      end={inCombat && <p className="panel-notice">Cannot swap members during combat.</p>}
    >
      {soloLocked && (
        <p className="guildhall-notice">
          Solo run — companions wait in the guildhall until Vuza masters every skill he knows (level 99).
        </p>
      )}
      <Group
        title={`Party (${party.length})${xpNote(party.length)}`}
        plan={joiningId === null ? null : `swapping in ${joining}`}
        onCancel={() => setJoiningId(null)}
        empty="Party is empty."
      >
        {party.map((companion) => {
          const { instanceId, name } = companion;
          return (
            <GuildhallCard
              key={instanceId}
              companion={companion}
              selected={instanceId === leavingId}
              onClick={() => setLeavingId(instanceId === leavingId ? null : instanceId)}
              badge="In Party"
              onRename={onRename}
              actions={
                <>
                  {revival(companion)}
                  {joiningId !== null && (
                    <Move
                      hint={`Swap ${name} out for ${joining}`}
                      possible={canSwap}
                      onMove={() => swap(instanceId, joiningId)}
                    >
                      ⇅ Swap
                    </Move>
                  )}
                  <Move
                    hint={`Send ${name} to the guildhall`}
                    possible={canBench}
                    onMove={() => {
                      onBench(instanceId);
                      if (instanceId === leavingId) setLeavingId(null);
                    }}
                  >
                    → Bench
                  </Move>
                </>
              }
            />
          );
        })}
      </Group>
      <Group
        title={`Guildhall (${hall.length})`}
        plan={leavingId === null ? null : `swapping out ${leaving}`}
        onCancel={() => setLeavingId(null)}
        empty="No companions in the guildhall yet."
      >
        {hall.map((companion) => {
          const { instanceId, name } = companion;
          return (
            <GuildhallCard
              key={instanceId}
              companion={companion}
              selected={instanceId === joiningId}
              onClick={() => setJoiningId(instanceId === joiningId ? null : instanceId)}
              onRename={onRename}
              actions={
                <>
                  {revival(companion)}
                  {leavingId !== null && (
                    <Move
                      hint={`Swap ${name} in for ${leaving}`}
                      possible={canSwap}
                      onMove={() => swap(leavingId, instanceId)}
                    >
                      ⇅ Swap
                    </Move>
                  )}
                  <Move
                    hint={`Add ${name} to the party`}
                    possible={canSwap}
                    onMove={() => {
                      onRecruit(instanceId);
                      if (instanceId === joiningId) setJoiningId(null);
                    }}
                  >
                    ← Recruit
                  </Move>
                </>
              }
            />
          );
        })}
      </Group>
    </Panel>
  );
}

/** What a victory is still worth to a party that is larger than five. */
export function xpNote(members: number): string {
  if (members <= FULL_XP_PARTY) return '';
  const share = 1 - (members - FULL_XP_PARTY) * XP_LOST_PER_MEMBER;
  return ` — XP ×${Math.max(0, Math.round(share * 100))}%`;
}

interface GroupProps {
  readonly title: string;
  /** The half of a swap that has been chosen in the other group. */
  readonly plan: string | null;
  readonly onCancel: () => void;
  readonly empty: string;
  readonly children: readonly ReactNode[];
}

function Group({ title, plan, onCancel, empty, children }: GroupProps) {
  return (
    <section className="section hall-group">
      <h3 className="section-head">
        <span>
          {title}
          {plan !== null && ` — ${plan}`}
        </span>
        {plan !== null && (
          <button type="button" className="btn btn--sm count" onClick={onCancel}>
            cancel
          </button>
        )}
      </h3>
      {children.length === 0 ? (
        <p className="empty">{empty}</p>
      ) : (
        <div className="companions">{children}</div>
      )}
    </section>
  );
}

interface MoveProps {
  readonly hint: string;
  readonly possible: boolean;
  readonly onMove: () => void;
  readonly children: string;
}

function Move({ hint, possible, onMove, children }: MoveProps) {
  return (
    <button type="button" className="btn btn--sm" title={hint} disabled={!possible} onClick={onMove}>
      {children}
    </button>
  );
}
