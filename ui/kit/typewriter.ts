import { useEffect, useState } from 'react';
import { matchesMedia } from './device';

const MS_PER_LETTER = 18;

/** Types a text letter by letter, restarting for every `id`. With reduced motion it appears at once. */
export function useTypewriter(id: string, text: string) {
  const [typed, setTyped] = useState({ id: '', letters: 0, done: false });
  if (typed.id !== id) {
    const done = matchesMedia('(prefers-reduced-motion: reduce)');
    setTyped({ id, letters: done ? text.length : 0, done });
  }
  const { letters, done } = typed;
  const finish = () => setTyped({ id, letters: text.length, done: true });

  useEffect(() => {
    if (done) return undefined;
    if (letters >= text.length) {
      setTyped((now) => ({ ...now, done: true }));
      return undefined;
    }
    const next = setTimeout(() => setTyped((now) => ({ ...now, letters: letters + 1 })), MS_PER_LETTER);
    return () => clearTimeout(next);
  }, [letters, done, text]);

  return { shown: text.slice(0, letters), rest: text.slice(letters), done, finish };
}
