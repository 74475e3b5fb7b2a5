import { buildCompanionInstance, COMPANIONS } from '../../Engine/companions';
import type { CompanionInstance } from '../../Engine/types';

const LEVEL = 10;
const SKILL_LEVEL = 30;

/** A companion as far along as the party. */
export function grown(templateId: string, instanceId: string): CompanionInstance {
  const template = COMPANIONS[templateId];
  if (!template) throw new Error(`No companion ${templateId}.`);
  const built = buildCompanionInstance({ ...template, joinLevel: LEVEL }, instanceId);
  const skills = Object.fromEntries(
    Object.keys(built.skills).map((skill) => [skill, { level: SKILL_LEVEL, xp: 0 }]),
  );
  return { ...built, skills };
}
