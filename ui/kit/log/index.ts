export { CombatLog, type CombatLogProps, LOG_PAGE_SIZE, LOG_RING_SIZE } from './CombatLog';
export { collectLogEntities, type EntityEntry, type NamedMember } from './entities';
