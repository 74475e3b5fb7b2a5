import { type TouchEvent, useRef, useState } from 'react';
import type { PartyMemberView } from '../../../Engine/host/api';
import { own } from '../../kit/own';
import { openAtTop, Pager, Segmented } from '../../kit/pieces';
import { skillEntryLevel } from '../../kit/skills';
import { Spellbook } from '../spellbook';
import { MemberSheet, type MemberSheetProps } from './MemberSheet';
import { PetSelector } from './PetSelector';
import { type Point, pagesSwiped } from './swipe';
import './character.css';

export interface CharacterScreenProps extends Omit<MemberSheetProps, 'member'> {
  /** In the party's order. */
  readonly partyInstances: readonly PartyMemberView[];
}

type View = 'sheet' | 'spells' | 'pet';

const PET_SKILLS = ['zoology', 'summoning', 'necromancy', 'robotics'];

function raisesPets({ skills = {} }: PartyMemberView): boolean {
  return PET_SKILLS.some((skill) => {
    const entry = own(skills, skill);
    return entry !== undefined && skillEntryLevel(entry) >= 1;
  });
}

/** One party member at a time: stats, gear, skills and pet. */
export function CharacterScreen({ partyInstances, ...sheet }: CharacterScreenProps) {
  const [page, setPage] = useState(0);
  const [chosen, setChosen] = useState<View>('sheet');
  const touched = useRef<Point>(null);

  // The party may have shrunk since the page was turned.
  const shown = Math.min(page, partyInstances.length - 1);
  const member = partyInstances[shown];
  if (!member) {
    return (
      <section className="panel" data-domain="story">
        <p className="empty">No party members.</p>
      </section>
    );
  }

  const withPets = raisesPets(member);
  const view = chosen === 'pet' && !withPets ? 'sheet' : chosen;
  const turnTo = (next: number) => setPage(Math.max(0, Math.min(next, partyInstances.length - 1)));
  const swipe = {
    onTouchStart: ({ touches }: TouchEvent) => {
      touched.current = touches[0] ?? null;
    },
    onTouchEnd: ({ changedTouches }: TouchEvent) => {
      const from = touched.current;
      const to = changedTouches[0];
      touched.current = null;
      if (from && to) turnTo(shown + pagesSwiped(from, to));
    },
  };
  return (
    <section ref={openAtTop} className="panel members" data-domain="story" {...swipe}>
      <Pager
        className="panel-head"
        page={shown}
        pages={partyInstances.length}
        arrows={['‹', '›']}
        onPage={turnTo}
      >
        <h2 className="panel-title">
          {member.name} ({shown + 1} / {partyInstances.length})
        </h2>
      </Pager>
      <div className="panel-body">
        <Segmented<View>
          label="View"
          options={[
            { id: 'sheet', label: 'Stats' },
            { id: 'spells', label: 'Spellbook' },
            ...(withPets ? [{ id: 'pet' as const, label: 'Pet' }] : []),
          ]}
          value={view}
          onPick={setChosen}
        />
        {view === 'sheet' && <MemberSheet key={member.instanceId} member={member} {...sheet} />}
        {view === 'spells' && (
          <Spellbook key={member.instanceId} member={member} itemCatalog={sheet.itemCatalog} />
        )}
        {view === 'pet' && <PetSelector key={member.instanceId} member={member} />}
      </div>
    </section>
  );
}
