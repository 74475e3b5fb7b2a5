import type { Memorial } from '../../Engine/types';
import { formatPlaytime, formatSlotDate } from '../../ui/kit/saveSlots';
import { titleCaseId } from '../../ui/kit/words';
import { TICKS_PER_DAY } from '../../ui/kit/worldTime';
import './memorial.css';

const FLAGS = [
  ['solo', 'SOLO'],
  ['chosenOne', 'CHOSEN ONE'],
  ['ironman', 'IRONMAN'],
  ['turtle', 'TURTLE'],
] as const;

/** The summary of a finished run. */
export function MemorialCard({ memorial }: { readonly memorial: Memorial }) {
  const { companionsLost = [], topSkills = [], mode = 'hardcore', worldTick = 0 } = memorial;
  return (
    <article className="card memorial">
      <div className="memorial-rune" aria-hidden="true">
        ✦
      </div>
      <h2>{memorial.name}</h2>
      <p className="row-note">
        Level {memorial.level} {titleCaseId(memorial.classId)}
      </p>
      <div className="chips">
        <span className={mode === 'hardcore' ? 'badge badge--bad' : 'badge'}>{mode.toUpperCase()}</span>
        {FLAGS.filter(([flag]) => memorial[flag]).map(([flag, label]) => (
          <span key={flag} className="badge">
            {label}
          </span>
        ))}
      </div>
      <p className="memorial-cause">{memorial.cause}</p>
      <p className="row-note memorial-facts">
        <span>Day {Math.floor(worldTick / TICKS_PER_DAY)} ·</span> <span>{titleCaseId(memorial.zone)} ·</span>{' '}
        <span>{formatPlaytime(memorial.playtime)} played ·</span>{' '}
        <span>{formatSlotDate(memorial.timestamp)}</span>
      </p>
      {companionsLost.length > 0 && (
        <>
          <h3>Fallen alongside him</h3>
          <p>{companionsLost.join(', ')}</p>
        </>
      )}
      {topSkills.length > 0 && (
        <>
          <h3>Remembered for</h3>
          <ul className="memorial-skills">
            {topSkills.map(({ id, name, level }) => (
              <li key={id}>
                {name} <b>{level}</b>
              </li>
            ))}
          </ul>
        </>
      )}
    </article>
  );
}
