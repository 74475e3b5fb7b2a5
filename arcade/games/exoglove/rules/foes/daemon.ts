import { lerp } from '../../../../frame/maths';
import { EXO_COLORS } from '../../tables/colors';
import { EXO_TUNING as T, TRAIL_SECONDS } from '../../tables/tuning';
import type { ExoDaemon } from '../bodies';
import { damagePlayer } from '../crawler';
import { cue, msg, poof } from '../feedback';
import { EXO_COLS, EXO_ROWS, least } from '../floors/grid';
import { angleFromCrawler, distanceToCrawler, drift } from '../geometry';
import type { ExoRun } from '../state';

export const DAEMON_TRAIL_LENGTH = 8;
const HEARING_RANGE = 11;
const CORNERS = [
  { x: 1, y: 1 },
  { x: EXO_COLS - 1, y: 1 },
  { x: 1, y: EXO_ROWS - 1 },
  { x: EXO_COLS - 1, y: EXO_ROWS - 1 },
] as const;

/** 1 with the daemon on the crawler, 0 with it far away or absent. */
export function daemonCloseness(run: ExoRun): number {
  return run.daemon ? Math.max(0, 1 - distanceToCrawler(run, run.daemon) / HEARING_RANGE) : 0;
}

/** Only leaving the floor ends the hunt: the next step brings a new daemon. */
export function dismissDaemon(run: ExoRun, message: string): void {
  if (!run.daemon) return;
  poof(run, run.daemon, EXO_COLORS.daemon, 20, 3.5);
  cue(run, 'daemonGone');
  msg(run, message);
  run.daemon = null;
  run.daemonTrail.length = 0;
}

function manifest(run: ExoRun): ExoDaemon {
  const corner = least(CORNERS, (point) => -distanceToCrawler(run, point)) ?? CORNERS[0];
  return { ...corner, drained: 0, stunT: 0 };
}

function leaveTrail(run: ExoRun, { x, y }: ExoDaemon, dt: number): void {
  run.daemonTrailT -= dt;
  if (run.daemonTrailT > 0) return;
  run.daemonTrailT += TRAIL_SECONDS;
  run.daemonTrail.unshift({ x, y });
  run.daemonTrail.splice(DAEMON_TRAIL_LENGTH);
}

function hunt(run: ExoRun, daemon: ExoDaemon, dt: number): void {
  const bites = distanceToCrawler(run, daemon) < T.daemonBite;
  const pace = lerp(T.daemonQuietMult, T.daemonLoudMult, run.daemonNoise);
  const speed = (T.daemonSpeed + T.daemonSpeedPerFloor * run.floor) * pace;
  drift(daemon, angleFromCrawler(run, daemon), -speed * dt);
  if (!bites) return;
  damagePlayer(run, T.daemonDrain * dt, daemon);
  daemon.drained += T.daemonDrain * dt;
  if (daemon.drained >= T.daemonSated) dismissDaemon(run, 'DAEMON SATED — IT DEPARTS');
}

export function updateDaemon(run: ExoRun, dt: number): void {
  run.daemonNoise = Math.max(0, run.daemonNoise - T.daemonNoiseDecay * dt);
  if (run.level.kind === 'shop') return;
  const due = run.level.kind === 'boss' ? T.daemonAtBoss : T.daemonAtNormal;
  if (!run.daemonWarned && run.floorTime >= due - T.daemonWarnLead) {
    run.daemonWarned = true;
    cue(run, 'klaxon');
    msg(run, 'DAEMON MANIFESTING');
  }
  if (run.floorTime < due) return;
  run.daemon ??= manifest(run);
  run.daemon.stunT -= dt;
  leaveTrail(run, run.daemon, dt);
  if (run.daemon.stunT <= 0) hunt(run, run.daemon, dt);
}
