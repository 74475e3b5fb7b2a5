import classesTable from '../../../../Data/classes.json';
import type { ActiveFieldView, TileBuildingView } from '../../../../Engine/host/api';
import type { ItemQty } from '../../../../Engine/types';
import { own } from '../../../kit/own';
import { skillName } from '../../../kit/skills';
import { titleCaseId } from '../../../kit/words';
import { TICKS_PER_DAY } from '../../../kit/worldTime';
import { type Person, skillLevel } from './construction';

/** So many names fit into two lines of a phone. */
const NAMES = 3;

const listed = (items: readonly ItemQty[]): string =>
  items.map(({ itemId, qty }) => `${qty}× ${titleCaseId(itemId)}`).join(', ');

interface WorkFactsProps {
  readonly work: Pick<TileBuildingView, 'id' | 'production'>;
  readonly buildings: ActiveFieldView['buildings'];
  readonly people: readonly Person[];
}

/** What a work makes, of what, and who can work there. */
export function WorkFacts({ work, buildings, people }: WorkFactsProps) {
  const { skillId = '', inputs = [], outputs = [] } = work.production ?? {};
  if (outputs.length === 0) return null;
  const skill = skillName(skillId);
  const goods = outputs.map(({ itemId, minSkill = 1 }) =>
    minSkill > 1 ? `${titleCaseId(itemId)} (${skill} ${minSkill})` : titleCaseId(itemId),
  );
  const workers = workersAmong(people, skillId);
  return (
    <div className="work-facts">
      <p>
        <b>Makes</b> {goods.join(', ')}
        {inputs.length > 0 && ` from ${listed(inputs)} in the stockpile`}
      </p>
      <p>
        <b>{skill}</b>{' '}
        {workers.length > 0
          ? workers.slice(0, NAMES).join(', ') + (workers.length > NAMES ? ' …' : '')
          : `none of yours. Sign on: ${recruitsWith(buildings, work, skillId).slice(0, NAMES).join(', ')}`}
      </p>
    </div>
  );
}

/** The most skilled first; people who read alike are counted. */
function workersAmong(people: readonly Person[], skillId: string): string[] {
  const skilled = people
    .map((person) => ({ name: person.name, level: skillLevel(person, skillId) }))
    .filter(({ level }) => level > 0)
    .sort((a, b) => b.level - a.level);
  const counts = new Map<string, number>();
  for (const { name, level } of skilled) {
    const label = `${name} ${level}`;
    counts.set(label, (counts.get(label) ?? 0) + 1);
  }
  return [...counts].map(([label, count]) => (count > 1 ? `${count}× ${label}` : label));
}

/** "Miner (Field Mine)" for all who sign on and know the work: at the work itself, then where it is easiest. */
function recruitsWith(
  buildings: WorkFactsProps['buildings'],
  work: WorkFactsProps['work'],
  skillId: string,
): string[] {
  return buildings
    .flatMap(({ id, name, requires, recruits }) =>
      recruits
        .filter(({ classId }) => own(classesTable.classes, classId)?.skills.includes(skillId))
        .map(({ classId, minTier = 1 }) => ({
          label: `${titleCaseId(classId)} (${name})`,
          effort: id === work.id ? 0 : (requires.construction ?? 0) * minTier,
        })),
    )
    .sort((a, b) => a.effort - b.effort)
    .map(({ label }) => label);
}

interface WorkReportProps {
  readonly building: TileBuildingView;
  readonly stockpile: ActiveFieldView['stockpile'];
}

/** What the garrison makes there now, or what keeps it from it. */
export function WorkReport({ building: { work, production }, stockpile }: WorkReportProps) {
  if (!work || !production) return null;
  const { makes, lacks, periodTicks } = work;
  if (lacks === null) {
    const days = Math.max(1, periodTicks / TICKS_PER_DAY);
    const periods = (days * TICKS_PER_DAY) / periodTicks;
    return (
      <p className="tile-fact" data-tone="good">
        At work: {listed(makes.map(({ itemId, qty }) => ({ itemId, qty: qty * periods })))}{' '}
        {days === 1 ? 'a day' : `every ${days} days`}
      </p>
    );
  }
  const { skillId, inputs = [], outputs = [] } = production;
  const skill = skillName(skillId);
  const stocked = (id: string) => stockpile.find(({ itemId }) => itemId === id)?.qty ?? 0;
  const missing = inputs.map(({ itemId, qty }) => ({ itemId, qty: qty - stocked(itemId) }));
  const reasons = {
    workers: `nobody here knows ${skill}`,
    skill: `it takes ${skill} ${Math.min(...outputs.map(({ minSkill = 1 }) => minSkill))}`,
    materials: `the stockpile lacks ${listed(missing.filter(({ qty }) => qty > 0))}`,
  };
  return (
    <p className="tile-fact" data-tone="warn">
      Makes nothing: {reasons[lacks]}
    </p>
  );
}
