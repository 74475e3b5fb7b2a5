import { useState } from 'react';
import type { Snapshot } from '../../../Engine/host/api';
import type { CombatEvent } from '../../../Engine/types';
import { CombatView } from '../../screens/combat';
import { type MomentName, useGalleryGame } from '../game';
import { Pane } from '../Pane';
import type { GallerySection } from '../section';

const nothing = () => {};

/** One hit for everybody in the fight, and a few more for the first enemy. */
function blows({ manualCombat }: Snapshot): readonly CombatEvent[] {
  const { enemyUnits = [], partyUnits = [] } = manualCombat ?? {};
  const [first] = enemyUnits;
  return [
    ...enemyUnits.map(({ id }) => ({
      unitId: id,
      kind: 'damage' as const,
      amount: 24,
      crit: id === first?.id,
    })),
    ...partyUnits.map(({ id }, place) =>
      place % 2 ? { unitId: id, kind: 'dodge' as const } : { unitId: id, kind: 'heal' as const, amount: 31 },
    ),
    ...(first ? [12, 7, 18].map((amount) => ({ unitId: first.id, kind: 'damage' as const, amount })) : []),
  ];
}

/** What a quiet fight never shows: a pet, a garrison, somebody banished, and more effects than fit. */
function assault({ manualCombat: fight }: Snapshot): Partial<Snapshot> {
  const [member] = fight?.partyUnits ?? [];
  const [enemy, ...others] = fight?.enemyUnits ?? [];
  if (!fight || !member || !enemy) return {};
  const effects = ['Foresight', 'Embolden', 'Blur'].map((name, turns) => ({
    id: name,
    name,
    duration: turns || null,
  }));
  return {
    manualCombat: {
      ...fight,
      turnCap: 38,
      battlefield: { bfId: 'field', fromKey: '3,4', tileKey: '3,5' },
      enemyUnits: [
        { ...enemy, banished: true },
        { ...enemy, id: 'fallen', alive: false, hp: 0 },
        ...others.map((unit) => ({ ...unit, buffs: effects, debuffs: effects })),
      ],
      partyUnits: [
        ...fight.partyUnits,
        { ...member, id: 'pet', name: 'Kite', classId: 'zoology', isPet: true, buffs: effects },
        { ...member, id: 'guard', name: 'Gate Guard', aiControlled: true, alive: false, hp: 0, buffs: [] },
      ],
    },
  };
}

function Moment({ name, title, change }: MomentProps) {
  const { itemCatalog, moments } = useGalleryGame();
  const [events, setEvents] = useState<readonly CombatEvent[] | null>(null);
  const [mode, setMode] = useState<Snapshot['combatMode']>('full_manual');
  const [told, setTold] = useState('');
  const now = { ...moments[name], ...change?.(moments[name]) };
  return (
    <Pane title={`${title} ${told}`}>
      <CombatView
        {...now}
        gameState={now.state}
        loading={false}
        combatMode={mode}
        turtle={false}
        inventory={now.save?.inventory ?? []}
        itemCatalog={itemCatalog}
        currency={now.save?.currency ?? 0}
        floatEvents={events}
        confirmTurnKey=" "
        onEngage={() => setTold('engage')}
        onFlee={() => setTold('flee')}
        onExecuteAction={(orders) => {
          setTold(JSON.stringify(orders));
          setEvents(blows(now));
        }}
        onChooseNegotiator={setTold}
        onAttackFromNegotiation={() => setTold('attack')}
        onSetCombatMode={setMode}
        onSkipCombat={() => setTold('skip')}
        onUseItem={(itemId, target) => setTold(`${itemId} for ${target}`)}
        onRez={setTold}
        onRegisterConfirmTurn={nothing}
      />
    </Pane>
  );
}

interface MomentProps {
  readonly name: MomentName;
  readonly title: string;
  readonly change?: (now: Snapshot) => Partial<Snapshot>;
}

function Combat() {
  return (
    <div className="gallery-panes">
      <Moment name="fight" title="A fight" />
      <Moment name="crowd" title="Four against four" />
      <Moment name="fight" title="An assault" change={assault} />
      <Moment name="pending" title="An encounter waits" />
      <Moment name="parley" title="A parley" />
      <Moment name="home" title="Between fights" />
      <Moment name="afterDefeat" title="After a defeat" />
    </div>
  );
}

export const section: GallerySection = { title: 'Combat', View: Combat };
