/*
 * Renders the index of boards for the chosen ladder and offers the submission of a save. The page
 * and its sections hold no state: they read the `IndexModel` and send each change back through its
 * functions. A click on a row builds an `OpenBoard` value from that row's data and passes it to
 * `onOpen`; what is shown next is up to the caller. The achievement, title and arcade sections
 * vanish when they have nothing to list, while skills and collections stay and say why they are
 * empty.
 */
import type { ReactNode, RefObject } from 'react';
import { counted, localeNumber, MISSING } from '../../kit/locale';
import { Note, OutcomeNote, VERBATIM } from '../../kit/online';
import { Panel, PickRow, Segmented } from '../../kit/pieces';
import type { OpenBoard } from './boards';
import { achBoardLabel, COUNT_VERBS, LADDER_MODES, levelWithParagon } from './texts';
import type { IndexModel } from './useIndex';

/**
 * The picked id goes straight into `search.kind`, and the empty one makes the search request leave
 * the kind out. `as const` keeps the ids as literal types, so that a picked id fits the type of
 * `Search`.
 */
const SEARCH_KINDS = [
  { id: '', label: 'All' },
  { id: 'item', label: 'Items' },
  { id: 'kill', label: 'Creatures' },
] as const;

interface ListProps {
  /**
   * Sections take the parts they need out of this one object, so a field renamed in `useIndex`
   * shows up here as a type error.
   */
  readonly model: IndexModel;
  /**
   * Receives all that is needed to fetch or title the board, since the row it came from is gone
   * once the board is open.
   */
  readonly onOpen: (board: OpenBoard) => void;
}

/** The list of all boards, and the button that puts the player on them. */
export function IndexPage({ model, onOpen, place }: ListProps & { readonly place: RefObject<number> }) {
  // A failed skill index is reported through `error`, but a warning from the submission takes
  // precedence, so that two warnings never stand together. A successful receipt does not hide
  // `error`.
  const { ladder, submitting, submitted, error } = model;
  // The submit button is disabled for as long as `submitting` holds, which keeps a second click
  // from sending the save again while the first is under way.
  return (
    <Panel title="LEADERBOARDS" domain="online" place={place}>
      <Segmented label="Ladder" options={LADDER_MODES} value={ladder} onPick={model.chooseLadder} />
      <p className="row-note leaderboard-hint">
        Standard and Hardcore rank separately. Solo, Chosen One, Ironman and Turtle runs all share a board and
        show as badges you can filter by.
      </p>
      <div className="leaderboard-submit">
        <button type="button" className="btn btn--primary" disabled={submitting} onClick={model.submitMySave}>
          {submitting ? 'Submitting…' : 'Submit My Save'}
        </button>
        <p className="row-note">
          Uploads your current save so the server can read each skill's highest level across your whole
          roster. Your save is not kept — only the levels it derives.
        </p>
      </div>
      {submitted && <OutcomeNote outcome={submitted} />}
      {error && !submitted?.warning && <Note warning>{error}</Note>}
      <AchievementBoards model={model} onOpen={onOpen} />
      <TitleChoice model={model} />
      <SkillBoards model={model} onOpen={onOpen} />
      <CollectionBoards model={model} onOpen={onOpen} />
      <ArcadeBoards model={model} onOpen={onOpen} />
    </Panel>
  );
}

function Section({ title, children }: { readonly title: string; readonly children: ReactNode }) {
  return (
    <section className="section leaderboard-list">
      <h3 className="section-head">{title}</h3>
      {children}
    </section>
  );
}

/** The end of a row: the best score and how many play. */
function Tally({ best, players = 0 }: { readonly best: string; readonly players: number | undefined }) {
  // `players` may be undefined but must be passed, so a caller cannot leave it out by accident;
  // undefined is counted as 0 players.
  return (
    <span className="leaderboard-tally">
      <b>{best}</b> <span className="row-note">{counted(players, 'player')}</span>
    </span>
  );
}

/**
 * Drops missing and empty parts before joining, so that no separator is left dangling:
 * `joined('A', undefined)` gives "A" and `joined('A', 'B')` gives "A · B".
 */
const joined = (...parts: readonly (string | null | undefined)[]) => parts.filter(Boolean).join(' · ');

function AchievementBoards({ model: { lists }, onOpen }: ListProps) {
  // Covers both the lists that have not arrived for this ladder and a host without the achievement
  // calls, for which `fetchLists` supplies an empty array.
  if (!lists?.achievements.length) return null;
  // A board without a category is the overall one, hence the default of an empty string.
  // `data-overall` is then `true`, and for other boards `undefined`, which makes React omit the
  // attribute instead of writing "false".
  return (
    <Section title="Achievements">
      {lists.achievements.map(({ boardId, category = '', top, players, maxPoints }) => (
        <PickRow
          key={boardId}
          data-overall={category === '' || undefined}
          name={achBoardLabel(category)}
          note={top?.player ?? MISSING}
          end={<Tally best={`${localeNumber(top?.points)} / ${localeNumber(maxPoints)}`} players={players} />}
          onClick={() => onOpen({ type: 'achievements', category })}
        />
      ))}
    </Section>
  );
}

function TitleChoice({ model }: Pick<ListProps, 'model'>) {
  // The outer `titles` is the whole answer about titles; the inner one is the list of those
  // earned, and `worn` is an achievement id or nothing.
  const { titles, worn } = model.titles;
  const { busy, outcome } = model.titleChoice;
  // The state before the titles have loaded, or after loading them failed, is an empty list too,
  // so the section appears only once there is something to choose.
  if (titles.length === 0) return null;
  // A title's own `worn` flag wins, and the comparison with the worn id is only its default: with
  // `worn` at "a", the entry "a" is pressed if it has no flag, but not if its flag is false.
  // "None" sends null and is pressed when no id is worn. A change that succeeds returns null in
  // place of an outcome, so there is no note for it.
  return (
    <Section title="Your Title">
      <div className="buttons">
        <button
          type="button"
          className="btn btn--sm"
          aria-pressed={!worn}
          disabled={busy}
          onClick={() => model.wearTitle(null)}
        >
          None
        </button>
        {titles.map(({ achievementId, achievementName, title, worn: isWorn = achievementId === worn }) => (
          <button
            key={achievementId}
            type="button"
            className="btn btn--sm"
            title={`Earned from “${achievementName ?? achievementId}”`}
            aria-pressed={isWorn}
            disabled={busy}
            onClick={() => model.wearTitle(achievementId)}
          >
            {title}
          </button>
        ))}
      </div>
      {outcome && <OutcomeNote outcome={outcome} />}
      <p className="row-note leaderboard-hint">
        Titles belong to your account, not a character. The one you wear frames your name wherever you appear
        on a leaderboard.
      </p>
    </Section>
  );
}

function SkillBoards({ model: { lists, loading }, onOpen }: ListProps) {
  // Lists that are missing count as no skills, so after a change of ladder the section falls back
  // to "Loading…". During a reload of the same ladder the lists are still there, and the rows stay
  // in place.
  const skills = lists?.skills ?? [];
  // A board without a top entry still gets a row: the player and the level both become `MISSING`,
  // and the character name is left out by `joined`. A skill without a name is listed by its id.
  return (
    <Section title="Skills">
      {skills.length === 0 && (
        <p className={loading ? 'loading' : 'empty'}>
          {loading
            ? 'Loading…'
            : 'No skills posted on this ladder yet — submit your save to open the boards.'}
        </p>
      )}
      {skills.map(({ skillId, skillName = skillId, top, players }) => (
        <PickRow
          key={skillId}
          name={skillName}
          note={joined(top?.player ?? MISSING, top?.characterName)}
          end={<Tally best={levelWithParagon(top?.level, top?.paragon)} players={players} />}
          onClick={() => onOpen({ type: 'skill', skillId })}
        />
      ))}
    </Section>
  );
}

/**
 * `setSearch` replaces the whole search, so each control spreads the old value and changes its own
 * field; without the spread, typing would lose the chosen kind.
 */
function CollectionBoards({ model: { search, setSearch, found }, onOpen }: ListProps) {
  // The key joins kind and id because an item and a creature could share an id. The empty message
  // tests the trimmed text, just as the request does, so a search of blanks counts as no search.
  return (
    <Section title="Collections">
      <div className="leaderboard-search">
        <input
          type="search"
          className="field"
          aria-label="Search items and creatures"
          placeholder="Search items and creatures…"
          value={search.text}
          onChange={({ target }) => setSearch({ ...search, text: target.value })}
          {...VERBATIM}
        />
        <Segmented
          label="Kind"
          options={SEARCH_KINDS}
          value={search.kind}
          onPick={(kind) => setSearch({ ...search, kind })}
        />
      </div>
      {found.length === 0 && (
        <p className="empty">
          {search.text.trim()
            ? 'Nothing posted matches that yet.'
            : 'No collection records on this ladder yet — submit your save.'}
        </p>
      )}
      {found.map(({ kind, entityId, entityName = entityId, top, players }) => (
        <PickRow
          key={`${kind}:${entityId}`}
          name={entityName}
          note={joined(COUNT_VERBS[kind], top?.player ?? MISSING)}
          end={<Tally best={localeNumber(top?.count)} players={players} />}
          onClick={() => onOpen({ type: 'collection', kind, entityId })}
        />
      ))}
    </Section>
  );
}

function ArcadeBoards({ model: { lists }, onOpen }: ListProps) {
  // The arcade boards are requested without a ladder, but they arrive in the same response as the
  // other lists and so disappear with them until the newly chosen ladder has loaded.
  if (!lists?.arcade.length) return null;
  // The title travels along in the opened board because `ArcadeBoardView` is given its title by
  // the caller; without a title the id stands in for it.
  return (
    <Section title="Arcade">
      {lists.arcade.map(({ id, title = id }) => (
        <PickRow
          key={id}
          name={title}
          end={<span className="row-note">view →</span>}
          onClick={() => onOpen({ type: 'arcade', id, title })}
        />
      ))}
    </Section>
  );
}
