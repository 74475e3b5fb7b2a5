import { type ComponentType, Fragment, type ReactNode, use, useEffect, useState } from 'react';
import './panelError.css';

export type LazyPart<Props> = ComponentType<Props> & {
  /** Loads the code ahead of time, so that the first mount does not suspend. */
  readonly preload: () => Promise<void>;
};

/**
 * Like React's `lazy`, and also needs a `Suspense` above it. When the code cannot be loaded it shows a message
 * with a retry button, inside `Frame`, and the next mount tries again by itself.
 */
export function lazyPart<Props extends object>(
  load: () => Promise<ComponentType<Props>>,
  Frame: ComponentType<{ readonly children: ReactNode }> = Fragment,
): LazyPart<Props> {
  let loading: Promise<ComponentType<Props> | null> | null = null;
  let lastFailure = '';
  const loadWithStyles = async () => {
    const missing = await reloadFailedStyles();
    // A style sheet of another part must not keep this one from opening.
    const own = missing.find((href) => lastFailure.includes(href));
    if (own) throw new Error(`Could not load ${own}`);
    try {
      return await load();
    } catch (error) {
      lastFailure = String(error);
      throw error;
    }
  };
  const startLoading = () => {
    loading ??= loadWithStyles().catch((error: unknown) => {
      console.error('[lazyPart]', error);
      return null;
    });
    return loading;
  };

  const preload = async () => {
    const value = await loadWithStyles();
    // `use` suspends even on a resolved promise unless it is marked so, and React then waits 300 ms to show it.
    loading ??= Object.assign(Promise.resolve(value), { status: 'fulfilled', value });
  };

  function Part(props: Props) {
    const [attempt, setAttempt] = useState(() => ({ result: startLoading(), isRetry: false }));
    const Content = use(attempt.result);
    useEffect(() => {
      // Forgotten only once it is on screen: React renders again when the promise settles, and must find it.
      if (!Content && loading === attempt.result) loading = null;
    }, [Content, attempt]);

    if (Content) return <Content {...props} />;
    const retry = () => setAttempt({ result: startLoading(), isRetry: true });
    return (
      <Frame>
        <LoadFailed onRetry={retry} offerReload={attempt.isRetry} />
      </Frame>
    );
  }
  return Object.assign(Part, { preload });
}

interface LoadFailedProps {
  readonly onRetry: () => void;
  /** Only a reload helps after an update, and in older browsers, which remember a failed import. */
  readonly offerReload: boolean;
}

function LoadFailed({ onRetry, offerReload }: LoadFailedProps) {
  return (
    <div className="panel-error" role="alert">
      <strong>This part of the game could not be loaded.</strong>
      <div className="buttons">
        <button type="button" className="btn btn--primary" onClick={onRetry}>
          Try again
        </button>
        {offerReload && (
          <button type="button" className="btn" onClick={() => location.reload()}>
            Reload the game
          </button>
        )}
      </div>
    </div>
  );
}

/** The bundler requests a part's style sheet only once, so a retry alone would show the part unstyled. */
const failedStyles = new Set<HTMLLinkElement>();

globalThis.document?.addEventListener(
  'error',
  ({ target }) => {
    if (target instanceof HTMLLinkElement && target.rel === 'stylesheet') failedStyles.add(target);
  },
  { capture: true },
);

/** Resolves to the URLs that still cannot be loaded. */
async function reloadFailedStyles(): Promise<readonly string[]> {
  const links = [...failedStyles];
  failedStyles.clear();
  const missing = await Promise.all(links.map(reloadStyle));
  return missing.filter((href) => href !== null);
}

/** Resolves to null once the style sheet is there. A copy that fails is added to `failedStyles` again. */
function reloadStyle(link: HTMLLinkElement): Promise<string | null> {
  return new Promise((resolve) => {
    const copy = link.cloneNode();
    copy.addEventListener('load', () => resolve(null));
    copy.addEventListener('error', () => resolve(link.href));
    link.replaceWith(copy);
  });
}
