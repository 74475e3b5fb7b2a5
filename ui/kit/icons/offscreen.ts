let observer: IntersectionObserver | undefined;

/** Marks an icon that is scrolled off screen, so that its glow stops pulsing and costs no battery. */
export function pauseOffscreen(icon: Element): () => void {
  observer ??= new IntersectionObserver((icons) => {
    for (const { target, isIntersecting } of icons) target.toggleAttribute('data-offscreen', !isIntersecting);
  });
  observer.observe(icon);
  return () => observer?.unobserve(icon);
}
