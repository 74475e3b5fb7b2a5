import type { PartyMemberView } from '../../../Engine/host/api';
import type { Buff, StatKey } from '../../../Engine/types';
import { ReviveButton } from '../../kit/pieces';
import { titleCaseId } from '../../kit/words';
import { AiBehaviorSection, type AiBehaviorSectionProps } from './AiBehavior';
import { Attributes } from './Attributes';
import { Bio } from './Bio';
import { Effects } from './Effects';
import { CombatFigures, Resistances } from './Figures';
import { GearSlotList, type GearSlotListProps } from './GearSlotList';
import { SkillList } from './SkillList';

export interface MemberSheetProps
  extends Omit<GearSlotListProps, 'member'>,
    Pick<AiBehaviorSectionProps, 'onSetAiProfile'> {
  readonly member: PartyMemberView;
  readonly buffCatalog: Readonly<Record<string, Buff>>;
  /** The party's money, in copper. */
  readonly currency: number;
  readonly onRez: (instanceId: string) => void;
  readonly onAllocate: (instanceId: string, stat: StatKey) => void;
  readonly onRename?: ((instanceId: string, name: string) => void) | undefined;
}

/** A member's stats and gear, and the controls that change them. */
export function MemberSheet(props: MemberSheetProps) {
  const { member, itemCatalog, buffCatalog, currency } = props;
  const { instanceId, sheet, deathState = 'alive', permadead } = member;
  return (
    <div className="sheet" data-fallen={deathState !== 'alive' || undefined}>
      <Bio member={member} onRename={props.onRename} />
      {deathState === 'downed' && !permadead && (
        <ReviveButton member={member} currency={currency} onRevive={() => props.onRez(instanceId)} />
      )}
      <AiBehaviorSection member={member} onSetAiProfile={props.onSetAiProfile} />
      <div className="sheet-columns">
        <div>
          <Attributes member={member} onAllocate={(stat) => props.onAllocate(instanceId, stat)} />
          <GearSlotList {...props} />
          <CombatFigures member={member} itemCatalog={itemCatalog} />
          <Resistances {...sheet.derived} />
          <Effects active={member.activeBuffs ?? []} buffCatalog={buffCatalog} />
          {sheet.professions.length > 0 && (
            <section className="section">
              <h3 className="section-head">Professions</h3>
              <ul className="pairs">
                {sheet.professions.map((id) => (
                  <li key={id}>
                    {titleCaseId(id)}
                    {sheet.skills[id] && ` (Lv ${sheet.skills[id].level})`}
                  </li>
                ))}
              </ul>
            </section>
          )}
        </div>
        <SkillList sheet={sheet} />
      </div>
    </div>
  );
}
