// The components of the kit in all their states, for development: `npm run dev`, then /gallery.html.
// /gallery.html#Icons shows one section alone.
import { Suspense, useSyncExternalStore } from 'react';
import { createRoot } from 'react-dom/client';
import './gallery.css';
import type { GallerySection } from './section';

const files = import.meta.glob<{ section: GallerySection }>('./sections/*.tsx', { eager: true });
const sections = Object.values(files).map((file) => file.section);

function onAddress(changed: () => void) {
  window.addEventListener('hashchange', changed);
  return () => window.removeEventListener('hashchange', changed);
}

function Gallery() {
  const chosen = useSyncExternalStore(onAddress, () => decodeURIComponent(location.hash.slice(1)));
  const shown = sections.filter(({ title }) => title === chosen);
  return (
    <main className="gallery">
      <nav className="chips">
        {['', ...sections.map(({ title }) => title)].map((title) => (
          <a key={title} className="chip" href={`#${title}`}>
            {title || 'All'}
          </a>
        ))}
      </nav>
      {(shown.length > 0 ? shown : sections).map(({ title, View }) => (
        <section key={title} className="section">
          <h2 className="section-head">{title}</h2>
          <Suspense fallback={<p className="loading">Playing the game…</p>}>
            <View />
          </Suspense>
        </section>
      ))}
    </main>
  );
}

const root = document.getElementById('root');
if (root) createRoot(root).render(<Gallery />);
