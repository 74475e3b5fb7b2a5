import type { NegotiationView, PartyMemberView } from '../../../Engine/host/api';
import { usePageKeys } from '../../kit/device';
import { GameIcon } from '../../kit/icons';
import { Bust, mobPortrait, racePortrait } from '../../kit/portraits';
import { ABILITY_HOTKEYS } from './abilities';
import type { CombatViewProps } from './CombatView';
import { UnitRow } from './Enemies';

const REGISTERS: Readonly<Record<string, string>> = {
  crude: 'Rough crowd — Streetwise',
  fancy: 'Refined company — Etiquette',
};

const ODDS = [
  [0.75, 'Strong'],
  [0.55, 'Favorable'],
  [0.35, 'Even'],
  [0.2, 'Longshot'],
] as const;

export const parleyOdds = (chance: number): string =>
  ODDS.find(([from]) => chance >= from)?.[1] ?? 'Desperate';

interface NegotiationProps extends CombatViewProps {
  readonly negotiation: NegotiationView;
}

/** A parley: the player chooses who negotiates. */
export function Negotiation(props: NegotiationProps) {
  const { negotiation, partyInstances, loading, onChooseNegotiator, onAttackFromNegotiation } = props;
  const { register, skills, enemies, members, suggestedId } = negotiation;
  const instanceOf = (id: string) => partyInstances.find(({ instanceId }) => instanceId === id);
  // The options are numbered like a scene's choices: one for each member, then the fight.
  usePageKeys((key) => {
    const place = ABILITY_HOTKEYS.indexOf(key);
    const member = members[place];
    if (props.covered || loading || place < 0 || place > members.length) return false;
    if (!member) onAttackFromNegotiation();
    else if (standingOf(instanceOf(member.instanceId)) === 'alive') onChooseNegotiator(member.instanceId);
    return true;
  });
  return (
    <section className="fight" data-press="final" data-domain="combat" data-state="negotiation_pending">
      <div className="fight-field">
        <h2 className="section-head">
          <GameIcon name="parley" />
          Negotiation — {REGISTERS[register] ?? 'Mixed company — Streetwise & Etiquette'}
        </h2>
        <UnitRow count={enemies.length}>
          {enemies.map(({ name, silhouette }, place) => {
            const portrait = mobPortrait(silhouette);
            return (
              // biome-ignore lint/suspicious/noArrayIndexKey: the group does not change while it waits
              <div key={place} className="card unit foe" data-press="whole">
                <div className="unit-head">
                  {portrait && <Bust {...portrait} size={28} head />}
                  <b className="unit-name">{name}</b>
                </div>
              </div>
            );
          })}
        </UnitRow>
        <p className="fight-note">
          They haven't drawn steel — yet. Send your best talker forward, or attack.
        </p>
        <h2 className="section-head">Choose a negotiator</h2>
        <UnitRow count={members.length}>
          {members.map((member, place) => (
            <NegotiatorCard
              key={member.instanceId}
              member={member}
              hotkey={ABILITY_HOTKEYS[place]}
              instance={instanceOf(member.instanceId)}
              skills={skills}
              suggested={member.instanceId === suggestedId}
              loading={loading}
              onSend={() => onChooseNegotiator(member.instanceId)}
            />
          ))}
        </UnitRow>
      </div>
      <div className="fight-orders">
        <div className="fight-choices">
          <button
            type="button"
            className="btn btn--danger"
            disabled={loading}
            onClick={onAttackFromNegotiation}
          >
            <GameIcon name="swords" />
            Attack instead
            <Hotkey>{ABILITY_HOTKEYS[members.length]}</Hotkey>
          </button>
        </div>
      </div>
    </section>
  );
}

const standingOf = (instance: PartyMemberView | undefined) => instance?.deathState ?? 'alive';

const Hotkey = ({ children }: { readonly children: string | undefined }) => (
  <span className="kbd" aria-hidden="true">
    {children}
  </span>
);

interface NegotiatorCardProps {
  readonly member: NegotiationView['members'][number];
  readonly hotkey: string | undefined;
  readonly instance: PartyMemberView | undefined;
  /** The skills that count with these people. */
  readonly skills: readonly string[];
  readonly suggested: boolean;
  readonly loading: boolean;
  readonly onSend: () => void;
}

function NegotiatorCard(props: NegotiatorCardProps) {
  const { member, hotkey, instance, skills, suggested, loading, onSend } = props;
  const { name, cha, streetwise, etiquette, chance } = member;
  const portrait = racePortrait(instance?.raceId, instance?.raceForm, instance?.accent);
  const standing = standingOf(instance);
  const figure = (label: string, value: number, counts: boolean) => (
    <span className={counts ? 'talk-figure talk-figure--counts' : 'talk-figure'}>
      {label} <b>{value}</b>
    </span>
  );
  return (
    <div
      className={standing === 'alive' ? 'card unit talker' : 'card unit talker member--fallen'}
      data-press="whole"
      data-selected={suggested || undefined}
    >
      <div className="unit-head">
        {portrait ? (
          <Bust {...portrait} size={24} head />
        ) : (
          <span className="face-letter">{name.charAt(0).toUpperCase() || '?'}</span>
        )}
        <b className="unit-name">{name}</b>
      </div>
      <p className="talk-odds">
        Odds: <b>{parleyOdds(chance)}</b>
        {suggested && <span className="badge badge--good">BEST</span>}
        {standing !== 'alive' && <span className="badge badge--bad">{standing.toUpperCase()}</span>}
      </p>
      <p className="talk-figures">
        {figure('CHA', cha, false)}
        {figure('STR·WISE', streetwise, skills.includes('streetwise'))}
        {figure('ETIQ', etiquette, skills.includes('etiquette'))}
      </p>
      <button
        type="button"
        className={suggested ? 'btn btn--wide btn--primary' : 'btn btn--wide'}
        disabled={loading || standing !== 'alive'}
        onClick={onSend}
      >
        Send {name.split(/\s+/)[0]} <Hotkey>{hotkey}</Hotkey>
      </button>
    </div>
  );
}
