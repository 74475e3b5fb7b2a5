import { useRef, useState } from 'react';
import classesTable from '../../../Data/classes.json';
import type { PartyMemberView } from '../../../Engine/host/api';
import { abilityById } from '../../kit/abilities';
import { own } from '../../kit/own';
import { Pager } from '../../kit/pieces';
import {
  skillName,
  unlockedAbilityEntries,
  usableWeaponSkillsOf,
  weaponSkillOfAbility,
} from '../../kit/skills';
import type { ItemCatalog } from '../../kit/tips';
import { SpellEntry } from './SpellEntry';
import './spellbook.css';

export const SPELLBOOK_PAGE_SIZE = 24;

const CORNERS = ['top left', 'top right', 'bottom left', 'bottom right'];

export interface SpellbookProps {
  readonly member: Pick<PartyMemberView, 'name' | 'classId' | 'level' | 'skills' | 'gear'>;
  readonly itemCatalog?: ItemCatalog;
}

/** Every ability that the member's skills have unlocked. It is remounted for each member. */
export function Spellbook({ member, itemCatalog = {} }: SpellbookProps) {
  const [page, setPage] = useState(0);
  const top = useRef<HTMLElement>(null);
  const { name, classId, level = 1, gear = {}, skills = {} } = member;
  const memberClass = own(classesTable.classes, classId);
  if (!memberClass) return <p className="empty">No ability data for {classId}.</p>;

  const entries = unlockedAbilityEntries({ skills });
  const usable = usableWeaponSkillsOf({ gear }, itemCatalog);
  const pages = Math.max(1, Math.ceil(entries.length / SPELLBOOK_PAGE_SIZE));
  const shown = Math.min(page, pages - 1);
  const from = shown * SPELLBOOK_PAGE_SIZE;
  const turn = (next: number) => {
    setPage(next);
    top.current?.scrollIntoView({ block: 'start' });
  };
  return (
    <section ref={top} className="spellbook">
      {CORNERS.map((corner) => (
        <span key={corner} className="spellbook-corner" data-corner={corner} aria-hidden="true">
          ✦
        </span>
      ))}
      <header className="spellbook-head">
        <h3>{name}</h3>
        <p className="row-note">
          {memberClass.name} · Level {level} · {entries.length} abilities
        </p>
      </header>
      <ol className="spells">
        {Array.from({ length: SPELLBOOK_PAGE_SIZE }, (_, place) => {
          const entry = entries[from + place];
          const ability = entry && abilityById(entry.id);
          // biome-ignore lint/suspicious/noArrayIndexKey: an empty cell has no id but its index
          if (!ability) return <li key={place} className="spell--none" />;
          const needed = weaponSkillOfAbility(entry.id);
          const locked = needed !== null && !usable.has(needed);
          return (
            <SpellEntry
              key={entry.id}
              ability={ability}
              learnedAt={entry.level}
              locked={locked}
              needs={needed === null ? undefined : skillName(needed)}
            />
          );
        })}
      </ol>
      <Pager page={shown} pages={pages} onPage={turn}>
        {pages > 1 ? `${shown + 1} / ${pages}` : `${entries.length} spells`}
      </Pager>
    </section>
  );
}
