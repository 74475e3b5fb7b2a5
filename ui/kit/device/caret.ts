import { TYPED_FIELD } from './pageKeys';
import { afterPainting } from './painting';

/**
 * A text field that is removed leaves its caret in its former parent. The browser then recomputes the caret's
 * position in every frame, walking the whole log.
 */
export function dropLostCarets(): () => void {
  const drop = () => {
    const caret = document.getSelection();
    if (caret?.type === 'Caret' && !document.activeElement?.matches(TYPED_FIELD)) caret.removeAllRanges();
  };
  const fieldIsLeft = ({ target }: FocusEvent) => {
    if (target instanceof Element && target.matches(TYPED_FIELD)) afterPainting(drop);
  };
  document.addEventListener('focusout', fieldIsLeft);
  return () => document.removeEventListener('focusout', fieldIsLeft);
}
