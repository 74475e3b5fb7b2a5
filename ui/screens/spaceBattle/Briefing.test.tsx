import { renderToStaticMarkup } from 'react-dom/server';
import { expect, test } from 'vitest';
import type { SpaceBattleBrief } from '../../../Engine/host/api';
import { Briefing } from './Briefing';
import { ASSEMBLER, CHAINGUARD, sampleBrief } from './briefs.fixture';

const act = () => {};
const linesOf = (battle: SpaceBattleBrief) =>
  renderToStaticMarkup(<Briefing battle={battle} onLaunch={act} onCancel={act} />)
    .split(/<\/(?:li|h3|p)>/)
    .map((line) => line.replace(/<.*?>/g, ''));

test('the briefing counts units and names empty seats and mounts', () => {
  const weapons = { ...sampleBrief().ship.weapons, tertiary: null };
  const more = {
    enemies: [CHAINGUARD, ASSEMBLER],
    fortBonus: 1.5,
    asteroid: { nodeId: 'vein', rolls: 1, drops: [] },
  };
  expect(linesOf(sampleBrief(more, { weapons, pilotLevel: 7, currentHullHp: 90 }))).toEqual(
    expect.arrayContaining([
      'Hull 90/640 · Shields 320/320 · Speed 60',
      'Secondary: 90 fp @ 0.8/s',
      'Torpedo: — empty mount —',
      '🎮 Pilot lv 7 · 🧭 Navigator — none skilled',
      'Hostiles (7)',
      '💀 1× The Assembler lv 30',
      '🛡 Fortified +150% — tougher hulls',
      '☄ Voidstone in the field — blast chunks for real ore',
    ]),
  );
  expect(linesOf(sampleBrief()).join()).not.toMatch(/Fortified|Voidstone/);
});
