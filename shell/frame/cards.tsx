import { type ReactNode, Suspense } from 'react';
import { lazyPart } from '../../ui/kit/lazyPart';
import { ModalCard } from '../../ui/kit/pieces';
import { EnchantOverlay } from '../../ui/screens/enchant';
import { EventOverlay } from '../../ui/screens/event';
import { ExitConfirmOverlay } from '../../ui/screens/exit';
import { ForkOverlay } from '../../ui/screens/fork';
import { CommuneOverlay } from '../../ui/screens/scene';
import { SocketOverlay } from '../../ui/screens/sockets';
import { TutorialOverlay } from '../../ui/screens/tutorial';
import * as inputs from './inputs';

export interface Card {
  /** Names the card in the error notice if it fails to render. */
  readonly label: string;
  readonly card: ReactNode;
}

/** It brings the renderer with it, so it is loaded for the first battle. */
const SpaceBattleOverlay = lazyPart(
  async () => (await import('../../ui/screens/spaceBattle')).SpaceBattleOverlay,
  ({ children }) => <ModalCard label="Space battle">{children}</ModalCard>,
);

/** The overlays that are open now, the lowest first. */
export function cardsOver(source: inputs.Source): Card[] {
  const scene = inputs.scene(source);
  const battle = inputs.spaceBattle(source);
  const event = inputs.event(source);
  const fork = inputs.fork(source);
  const tutorial = inputs.tutorial(source);
  const exit = inputs.exitConfirm(source);
  const sockets = inputs.sockets(source);
  const enchant = inputs.enchant(source);
  return [
    scene && { label: 'Commune', card: <CommuneOverlay key={scene.scene.dialogueId} {...scene} /> },
    battle && {
      label: 'Space battle',
      card: (
        <Suspense fallback={<div className="modal" />}>
          <SpaceBattleOverlay {...battle} />
        </Suspense>
      ),
    },
    event && { label: 'Event', card: <EventOverlay {...event} /> },
    fork && { label: 'Fork', card: <ForkOverlay {...fork} /> },
    tutorial && { label: 'Tutorial', card: <TutorialOverlay {...tutorial} /> },
    exit && { label: 'Exit confirm', card: <ExitConfirmOverlay {...exit} /> },
    sockets && { label: 'Sockets', card: <SocketOverlay {...sockets} /> },
    enchant && { label: 'Enchant', card: <EnchantOverlay {...enchant} /> },
  ].filter((card) => !!card);
}
