import type { ReactNode } from 'react';
import { EventOverlay } from '../../ui/screens/event';
import { ExitConfirmOverlay } from '../../ui/screens/exit';
import { ForkOverlay } from '../../ui/screens/fork';
import { CommuneOverlay } from '../../ui/screens/scene';
import { TutorialOverlay } from '../../ui/screens/tutorial';
import * as inputs from './inputs';

export interface Card {
  /** Names the card when it cannot be drawn. */
  readonly label: string;
  readonly card: ReactNode;
}

/** What lies over the game now, the lowest first. */
export function cardsOver(source: inputs.Source): Card[] {
  const scene = inputs.scene(source);
  const event = inputs.event(source);
  const fork = inputs.fork(source);
  const tutorial = inputs.tutorial(source);
  const exit = inputs.exitConfirm(source);
  return [
    scene && { label: 'Commune', card: <CommuneOverlay {...scene} /> },
    event && { label: 'Event', card: <EventOverlay {...event} /> },
    fork && { label: 'Fork', card: <ForkOverlay {...fork} /> },
    tutorial && { label: 'Tutorial', card: <TutorialOverlay {...tutorial} /> },
    exit && { label: 'Exit confirm', card: <ExitConfirmOverlay {...exit} /> },
  ].filter((card) => !!card);
}
