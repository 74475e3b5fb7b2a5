import { retain } from '../../../../frame/lists';
import { type Point, TAU, wrap } from '../../../../frame/maths';
import { WHITE } from '../../../../frame/palette';
import { EXO_TUNING as T } from '../../tables/tuning';
import { moveCrawler } from '../crawler';
import { cue, pop, popAboveCrawler, shake, spray } from '../feedback';
import { exposedBoss, hurtBoss } from '../foes/boss';
import { ENEMY_KINDS, isAlive, isTarget } from '../foes/enemyKinds';
import { angleFromCrawler, distanceToCrawler, drift, pushBody } from '../geometry';
import type { ExoRun } from '../state';
import { launchBolt } from './bolts';
import { killEnemy } from './kills';

const PUNCH_FLASH = 0.12;
const PUNCH_SWELL = 0.16;
/** Big bodies are hit before their centre is in range. */
const EXTRA_REACH = { boss: 0.6, daemon: 0.4 } as const;
const PARRIED_BOLT = {
  dmg: T.parryBoltDmg,
  pierce: 1,
  maxDist: 12,
  radius: 0.12,
  color: WHITE,
  knock: 0.4,
  chain: 0,
  slow: 0,
} as const;

function inPunch(run: ExoRun, point: Point, extraReach = 0): boolean {
  const offAngle = wrap(angleFromCrawler(run, point) - run.punchAngle + Math.PI, TAU) - Math.PI;
  return distanceToCrawler(run, point) <= T.punchRange + extraReach && Math.abs(offAngle) < T.punchArc;
}

function punchEnemies(run: ExoRun): void {
  for (const enemy of run.enemies) {
    if (!isTarget(enemy) || !inPunch(run, enemy)) continue;
    const away = angleFromCrawler(run, enemy);
    enemy.hp -= run.glove.punchDmg;
    enemy.hitT = PUNCH_FLASH;
    enemy.popT = PUNCH_SWELL;
    pushBody(run, enemy, away, run.glove.punchKnock, ENEMY_KINDS[enemy.kind].r);
    if (!isAlive(enemy)) killEnemy(run, enemy, away);
  }
}

function parry(run: ExoRun): void {
  const parried = run.eBolts.filter((bolt) => inPunch(run, bolt));
  if (parried.length === 0) return;
  retain(run.eBolts, (bolt) => !parried.includes(bolt));
  for (const bolt of parried) {
    launchBolt(run, bolt, run.punchAngle, T.parryBoltSpeed, PARRIED_BOLT);
    spray(run, bolt, WHITE, run.punchAngle);
  }
  cue(run, 'parry');
  shake(run, 2);
  popAboveCrawler(run, 'PARRY', WHITE);
}

function stunDaemon(run: ExoRun): void {
  const { daemon } = run;
  if (!daemon || !inPunch(run, daemon, EXTRA_REACH.daemon)) return;
  drift(daemon, angleFromCrawler(run, daemon), T.daemonPunchKnock);
  daemon.stunT = T.daemonStun;
  pop(run, daemon, 'STUNNED', WHITE);
}

export function handlePunch(run: ExoRun, pressed: ReadonlySet<string>): void {
  if (!pressed.has('shift') || run.punchCd > 0) return;
  run.punchCd = run.glove.punchCd;
  run.punchVisT = T.punchVis;
  run.punchAngle = angleFromCrawler(run, run.aim);
  cue(run, 'punch');
  moveCrawler(run, run.punchAngle, T.punchLunge);
  punchEnemies(run);
  parry(run);
  const boss = exposedBoss(run);
  if (boss && inPunch(run, boss, EXTRA_REACH.boss)) hurtBoss(boss, run.glove.punchDmg, PUNCH_FLASH);
  stunDaemon(run);
}
