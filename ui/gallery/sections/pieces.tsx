/*
 * Puts the small shared controls of the interface on one panel, in ordinary and extreme states.
 * `Pieces` holds the values that the controls take as props and hands each one down with its
 * setter, so a click comes back here and renders the panel anew. Actions that would change a real
 * game only write a short text to `told`, which the first line of the panel prints.
 */
import { useState } from 'react';
import { GameIcon } from '../../kit/icons';
import { Coins } from '../../kit/money';
import {
  Bar,
  CountButtons,
  Fold,
  Gauge,
  ListRow,
  ModalCard,
  ModalHead,
  Pager,
  Panel,
  RenameField,
  ReviveButton,
  Segmented,
  SocketMarks,
  TwoStepButton,
} from '../../kit/pieces';
import type { GallerySection } from '../section';

/**
 * `as const` keeps the ids as literal types. The state type of `side` is derived from them as
 * 'buy', 'sell' or 'barter', so a new entry here widens it without another edit.
 */
const SIDES = [
  { id: 'buy', label: 'Buy' },
  { id: 'sell', label: 'Sell' },
  { id: 'barter', label: 'Barter' },
] as const;

/**
 * Each way out, including the confirming button, calls the same `onClose`, so the card can be
 * tried without leaving anything.
 */
function Leave({ onClose }: { onClose: () => void }) {
  return (
    <ModalCard label="Exit to main menu" onClose={onClose}>
      <ModalHead icon="exit" title="Exit to Menu" sub="Leave this run" onClose={onClose} />
      <div className="modal-body">Return to the main menu. Your current unsaved progress will be lost.</div>
      <footer className="modal-foot">
        <button type="button" className="btn" onClick={onClose}>
          Cancel
        </button>
        <button type="button" className="btn btn--danger" onClick={onClose}>
          Exit to Menu
        </button>
      </footer>
    </ModalCard>
  );
}

/**
 * The count buttons are drawn for limits of 0, 1, 12 and infinity, and only the limit of 0 is also
 * disabled. The first revive button has a stated cost of 2,300 against 11,246 coins; the second
 * gives a level and no cost, with 46 coins.
 */
function Pieces() {
  const [side, setSide] = useState<(typeof SIDES)[number]['id']>('buy');
  // Counted from zero, while the caption adds one: page 0 reads "Page 1 / 3".
  const [page, setPage] = useState(0);
  // Belongs to the weapons fold alone. The armor fold is fixed shut and its toggle does nothing.
  const [open, setOpen] = useState(true);
  // The card is mounted only while this is true, so closing it also drops any state inside it.
  const [card, setCard] = useState(false);
  // Lives here and not in the field, because the field is unmounted when renaming ends and the
  // button then has to show the new name.
  const [name, setName] = useState('Sump Runner');
  const [renaming, setRenaming] = useState(false);
  const [told, setTold] = useState('nothing yet');
  return (
    <Panel title="Bag" domain="trade" end={<Coins copper={11_246} />}>
      <p className="row-note">Told: {told}</p>
      <Segmented label="Side" options={SIDES} value={side} onPick={setSide} />
      <Pager page={page} pages={3} onPage={setPage}>
        Viza Dedade · Page {page + 1} / 3
      </Pager>
      <Fold title="Weapons" icon="swords" count="4 items" open={open} onToggle={() => setOpen(!open)}>
        <ListRow
          icon={<GameIcon name="staff" quality="epic" />}
          name={
            <>
              The Tallymans Rule <SocketMarks item={{ sockets: 3, gems: ['ruby', 'topaz', null] }} />
            </>
          }
          quality="epic"
          note="×1"
          end={
            <button type="button" className="btn btn--sm">
              Equip
            </button>
          }
        />
        <ListRow icon={<GameIcon name="sword" />} name="Sump Runners Blade" quality="uncommon" />
        <ListRow name="Something without a quality" end={<Coins copper={230} />} />
      </Fold>
      <Fold title="Armor" icon="shield" count="12 items" open={false} onToggle={() => {}}>
        {null}
      </Fold>
      {[0, 1, 12, Number.POSITIVE_INFINITY].map((most) => (
        <CountButtons
          key={most}
          most={most}
          disabled={most === 0}
          hint={(count) => `Buy ${count}`}
          onPick={(count) => setTold(`buy ${count} of ${most}`)}
        >
          Buy
        </CountButtons>
      ))}
      <div className="gallery-stack">
        <TwoStepButton onConfirm={() => setTold('deleted')}>Delete</TwoStepButton>
        <TwoStepButton danger question="Are you sure?" onConfirm={() => setTold('started')}>
          Start New Game
        </TwoStepButton>
        <TwoStepButton open question="Overwrite “Alpha”?" onConfirm={() => setTold('overwritten')}>
          Overwrite Save
        </TwoStepButton>
        <TwoStepButton disabled onConfirm={() => {}}>
          Delete
        </TwoStepButton>
        <button type="button" className="btn btn--sm" onClick={() => setCard(true)}>
          Open a card
        </button>
        <ReviveButton
          member={{ name: 'Biggs', rezCost: 2_300 }}
          currency={11_246}
          onRevive={() => setTold('revived')}
        />
        <ReviveButton member={{ name: 'Biggs', level: 10 }} currency={46} onRevive={() => {}} />
        {renaming ? (
          <RenameField name={name} onRename={setName} onClose={() => setRenaming(false)} />
        ) : (
          <button type="button" className="btn btn--sm" onClick={() => setRenaming(true)}>
            {name} ✎
          </button>
        )}
      </div>
      <Gauge kind="hp" current={214} max={268}>
        HP
      </Gauge>
      <Gauge kind="mana" current={292} max={420}>
        MP
      </Gauge>
      <Gauge kind="rage" current={0} max={100}>
        Rage
      </Gauge>
      <Gauge kind="stamina" current={45} max={100}>
        Stam
      </Gauge>
      <Gauge kind="combo" current={3} max={5}>
        Combo
      </Gauge>
      <div className="gallery-stack">
        <Bar kind="xp" percent={64} title="640 / 1000 XP to level 22" />
        <Bar kind="paragon" percent={100} />
        <Bar percent={40} />
        <Bar percent={12} low label="3 seconds left" />
      </div>
      <p className="loading">Loading vendor…</p>
      <p className="empty">Nothing for sale.</p>
      {card && <Leave onClose={() => setCard(false)} />}
    </Panel>
  );
}

export const section: GallerySection = { title: 'Pieces', View: Pieces };
