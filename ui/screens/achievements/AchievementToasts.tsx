import { memo, useEffect, useEffectEvent, useState } from 'react';
import { MEDIA, useMedia } from '../../kit/device';
import { GameIcon } from '../../kit/icons';
import { own } from '../../kit/own';
import { useTypewriter } from '../../kit/typewriter';
import { ACHIEVEMENTS_BY_ID } from './table';
import './toasts.css';

export const TOAST_LIFE_MS = 6200;
export const TOAST_MAX_SHOWN = 3;
/** A little longer than the animation of leaving. */
const TOAST_LEAVE_MS = 260;

export interface ToastItem {
  /** The achievement's id. */
  readonly id: string;
  readonly key: number;
}

export interface AchievementToastStackProps {
  readonly queue: readonly ToastItem[];
  /** Whatever is played has buttons wherever a thumb reaches. */
  readonly overButtons?: boolean;
  /** Removes the item with this key from the queue. */
  readonly onDone: (key: number) => void;
}

/** Announces unlocks, a few at a time. */
export function AchievementToastStack({ queue, overButtons = false, onDone }: AchievementToastStackProps) {
  const isNarrow = useMedia(MEDIA.narrow);
  if (queue.length === 0) return null;
  // A phone has room for one at its top, so there they come one after the other.
  const isSlim = isNarrow && overButtons;
  const most = isSlim ? 1 : TOAST_MAX_SHOWN;
  const waiting = queue.length - most;
  return (
    <section className={isSlim ? 'toasts toasts--slim' : 'toasts'} aria-label="Achievements unlocked">
      {queue.slice(0, most).map((item) => (
        <AchievementToast key={item.key} item={item} onDone={onDone} />
      ))}
      {waiting > 0 && !isSlim && (
        <p className="toast toast--more" data-press="whole">
          and {waiting} more — see Achievements
        </p>
      )}
    </section>
  );
}

export interface AchievementToastProps extends Pick<AchievementToastStackProps, 'onDone'> {
  readonly item: ToastItem;
}

export const AchievementToast = memo(function AchievementToast({ item, onDone }: AchievementToastProps) {
  const [leaving, setLeaving] = useState(false);
  const done = useEffectEvent(() => onDone(item.key));
  useEffect(() => {
    const timer = leaving
      ? setTimeout(() => done(), TOAST_LEAVE_MS)
      : setTimeout(() => setLeaving(true), TOAST_LIFE_MS);
    return () => clearTimeout(timer);
  }, [leaving]);

  const achievement = own(ACHIEVEMENTS_BY_ID, item.id);
  if (!achievement) return null;
  const { name, description, points, rewards } = achievement;
  return (
    // biome-ignore lint/a11y/useKeyWithClickEvents: it leaves by itself; a tap only hurries it
    <div
      className="toast"
      data-press="whole"
      role="status"
      aria-live="polite"
      data-leaving={leaving || undefined}
      onClick={() => setLeaving(true)}
    >
      <span className="backlit">
        <GameIcon name="trophy" size={44} />
      </span>
      <div className="toast-words">
        <p className="toast-kind">Achievement Unlocked</p>
        <p className="toast-title">{name}</p>
        <TypedText text={description} />
        <p className="toast-foot">
          {points} pts {rewards.title && <span className="badge">✦ {rewards.title}</span>}
        </p>
      </div>
    </div>
  );
});

/** Its own component, so that a letter re-renders nothing else. The untyped rest keeps the toast's size. */
function TypedText({ text }: { readonly text: string }) {
  const { shown, rest } = useTypewriter(text, text);
  return (
    <p className="toast-text" aria-live="off">
      {shown}
      {rest && (
        <>
          <span className="toast-caret" aria-hidden="true">
            ▌
          </span>
          <span className="toast-rest">{rest}</span>
        </>
      )}
    </p>
  );
}
