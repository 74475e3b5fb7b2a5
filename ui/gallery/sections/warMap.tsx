/*
 * Shows the battlefield screen for several recorded moments, from a warfront to a field not
 * reached yet. `WarMap` picks the moments and each `Field` feeds one to the screen, with an order
 * text of its own.
 */
import { useState } from 'react';
import { BattlefieldScreen } from '../../screens/warMap';
import { type FieldMoment, useGalleryGame } from '../game';
import { Pane } from '../Pane';
import type { GallerySection } from '../section';

/** The caption shows the last order; the field itself stays as it is. */
function Field({ title, moment }: { readonly title: string; readonly moment: FieldMoment }) {
  const { itemCatalog } = useGalleryGame();
  // Most callbacks are the setter itself, so their first argument becomes the caption; a
  // battlefield action joins its name and arguments.
  const [order, setOrder] = useState('');
  // The game state is passed on field by field, with defaults for a missing save, and the rest is
  // spread as props.
  const { now, ...fetched } = moment;
  return (
    <Pane title={`${title} ${order}`}>
      <BattlefieldScreen
        {...fetched}
        loading={false}
        currentZone={now.save?.currentZone ?? null}
        partyInstances={now.partyInstances}
        inventory={now.save?.inventory ?? []}
        itemCatalog={itemCatalog}
        combatMode={now.combatMode}
        turtle={false}
        onSetCombatMode={setOrder}
        onSelectZone={setOrder}
        onOpenBattlefield={setOrder}
        onBfAction={(name, ...args) => setOrder(`${name} ${args.join(' ')}`)}
      />
    </Pane>
  );
}

function WarMap() {
  // The 'Theaters' case copies the warfront with `current` set to null, leaving the recorded
  // moment intact for the first pane.
  const { warfront, frontier, charnelhoard, space, unreached } = useGalleryGame().fields;
  return (
    <div className="gallery-panes">
      <Field title="Warfront" moment={warfront} />
      <Field title="Frontier" moment={frontier} />
      <Field title="Charnelhoard" moment={charnelhoard} />
      <Field title="Space" moment={space} />
      <Field title="Not reached yet" moment={unreached} />
      <Field title="Theaters" moment={{ ...warfront, data: { ...warfront.data, current: null } }} />
    </div>
  );
}

export const section: GallerySection = { title: 'War map', View: WarMap };
