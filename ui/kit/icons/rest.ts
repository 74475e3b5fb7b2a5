let sight: IntersectionObserver | undefined;

/** Marks an icon that is scrolled out of sight, so that its light stops breathing and costs no battery. */
export function restOutOfSight(icon: Element): () => void {
  sight ??= new IntersectionObserver((icons) => {
    for (const { target, isIntersecting } of icons) target.toggleAttribute('data-resting', !isIntersecting);
  });
  sight.observe(icon);
  return () => sight?.unobserve(icon);
}
