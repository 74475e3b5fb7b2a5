import { type RefObject, useEffect, useEffectEvent } from 'react';

/** Calls `onPress` for every press outside the element while `watching` is set. */
export function useOutsidePress(
  inside: RefObject<HTMLElement | null>,
  watching: boolean,
  onPress: () => void,
): void {
  const press = useEffectEvent(onPress);
  useEffect(() => {
    if (!watching) return;
    const listen = ({ target }: PointerEvent) => {
      if (target instanceof Node && !inside.current?.contains(target)) press();
    };
    document.addEventListener('pointerdown', listen);
    return () => document.removeEventListener('pointerdown', listen);
  }, [inside, watching]);
}
