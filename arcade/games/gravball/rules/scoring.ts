import { GOALS_PER_SET, POINTS, SECONDS } from '../tables';
import type { Court } from './court';
import { startServe } from './serve';
import type { CourtBanner } from './types';
import { buildWells } from './wells';

/** A shot played with no more press than this earns no bonus. */
const LEAST_PRESS = 0.3;

function showBanner(court: Court, title: string, sub: string, kind: CourtBanner['kind']): void {
  court.banner = { title, sub, kind, ttl: SECONDS.banner };
}

/** The shard has passed the house. */
export function goal(court: Court): void {
  const slingshot = Math.round(POINTS.slingshot * court.slingDepth);
  const pressed = court.shotPress > LEAST_PRESS ? Math.round(POINTS.press * court.shotPress) : 0;
  court.myScore++;
  court.points += POINTS.goal + slingshot + pressed;
  court.events.push({ kind: 'goal', y: court.shard.y, paddleX: court.aiX, slingshot, pressed });
  if (court.myScore >= GOALS_PER_SET) {
    winSet(court);
  } else {
    court.events.push({ kind: 'point_won' });
    if (court.setPointMine) showBanner(court, 'SET POINT', 'one rally takes it', 'set');
  }
  startServe(court, 1);
}

function winSet(court: Court): void {
  court.setsWon++;
  court.points += POINTS.set;
  court.myScore = 0;
  court.houseScore = 0;

  const eraBefore = court.eraFrom;
  const era = buildWells(court);
  if (era.from !== eraBefore && era.banner) {
    showBanner(court, era.banner, 'the court has changed under you', 'era');
    court.events.push({ kind: 'era' });
  }
  court.events.push({ kind: 'set_won' });
  if (court.banner.ttl <= 0) {
    showBanner(court, `SET ${court.setsWon}`, `+${POINTS.set} · house now ${court.profile.tag}`, 'set');
  }
  if (court.foresight > 0 && !court.saidForesight) {
    court.saidForesight = true;
    showBanner(court, 'THE HOUSE READS THE CURVE', 'its aim is a real simulation now', 'foresight');
  }
}

/** The shard has passed the player. */
export function concede(court: Court): void {
  court.houseScore++;
  court.events.push({ kind: 'point_lost', y: court.shard.y, paddleX: court.pFaceX });
  if (court.houseScore >= GOALS_PER_SET) {
    court.state = 'over';
    court.events.push({ kind: 'run_lost' });
    return;
  }
  if (court.setPointHouse) {
    showBanner(court, 'SET POINT — HOUSE', 'lose this rally and the run ends', 'danger');
    court.events.push({ kind: 'house_set_point' });
  }
  startServe(court, -1);
}
