import { MAX_LEVEL } from '../../../Engine/leveltables';
import { outgrownDeadLevel, type RewardTrack } from '../../../Engine/progression';
import { SKILL_MAX_LEVEL, skillXpToNext, UNIVERSAL_SKILLS } from '../../../Engine/skills';
import type { Content } from './content';

/** Nobody repeats the same work more often than this for one more level of skill. */
const PATIENCE = 1000;

type Lines = readonly { readonly itemId: string }[];

/** Ids within reach, each with its best level; 1 for what has no levels. */
class Found extends Map<string, number> {
  /** 0 for what is out of reach. */
  level(id: string | null | undefined): number {
    return this.get(id ?? '') ?? 0;
  }

  add(id: string | null | undefined, level = 1): void {
    if (id && level > this.level(id)) this.set(id, level);
  }
}

/** What one game has brought within reach so far. The rules only ever add to it. */
export class Reach {
  readonly zones = new Found();
  readonly scenes = new Found();
  /** Quests that the party is offered. */
  readonly offers = new Found();
  /** Quests that it can finish. */
  readonly quests = new Found();
  readonly creatures = new Found();
  /** The classes of those who join, with the highest level at which one does. */
  readonly classes = new Found();
  readonly races = new Found();
  /** What somebody can do, and how well they can learn it. */
  readonly skills = new Found();
  readonly items = new Found();
  readonly recipes = new Found();
  /** The buildings of the battlefields, with their highest tier. */
  readonly buildings = new Found();
  readonly content: Content;

  constructor(content: Content) {
    this.content = content;
  }

  /** Grows whenever something is added. */
  get size(): number {
    const found = Object.values(this).filter((part) => part instanceof Found);
    return found.flatMap((part) => [...part.values()]).reduce((sum, level) => sum + level, 0);
  }

  /** Fights teach until the party has outgrown the strongest enemy. */
  levelFromFights(track: RewardTrack): number {
    const strongest = Math.max(0, ...this.creatures.values());
    return strongest > 0 ? Math.min(MAX_LEVEL, outgrownDeadLevel(strongest, track)) : 1;
  }

  meet(creatureId: string): void {
    this.creatures.add(creatureId, this.content.creatures[creatureId]?.level);
  }

  gain(lines: Lines = []): void {
    for (const { itemId } of lines) this.items.add(itemId);
  }

  holds(lines: Lines = []): boolean {
    return lines.every(({ itemId }) => this.items.has(itemId));
  }

  /** Whoever joins brings the skills of the class, at their own level. */
  join(classId: string, raceId: string, level: number): void {
    this.classes.add(classId, level);
    this.races.add(raceId);
    const skills = this.content.classes[classId]?.skills ?? [];
    for (const skillId of [...skills, ...UNIVERSAL_SKILLS]) this.skills.add(skillId, level);
  }

  /** Whether somebody is skilled enough. Work that names no skill is open to everybody. */
  masters(skillId: string | null | undefined, level = 1): boolean {
    return !skillId || this.skills.level(skillId) >= Math.max(1, level);
  }

  /** Lessons are only for those who have the skill. */
  teach(skillId: string | null | undefined, upTo = SKILL_MAX_LEVEL): void {
    if (this.skills.level(skillId) > 0) this.skills.add(skillId, upTo);
  }

  /** Work teaches as long as that many repetitions bring one more level. */
  practise(skillId: string | null | undefined, xp = 0, repetitions = PATIENCE): void {
    let level = Math.max(1, this.skills.level(skillId));
    while (skillXpToNext(level) <= xp * repetitions) level++;
    this.teach(skillId, level);
  }
}
