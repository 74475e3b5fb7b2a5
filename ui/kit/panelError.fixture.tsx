// A panel that fails to render, in a real page: error boundaries only work there.
import { createRoot } from 'react-dom/client';
import { PanelErrorBoundary } from './PanelErrorBoundary';
import { settled } from './settled.fixture';

function Broken({ by }: { readonly by: unknown }): never {
  throw by;
}

export async function breakPanels() {
  const stage = document.body.appendChild(document.createElement('div'));
  createRoot(stage).render(
    <>
      <PanelErrorBoundary label="Event">
        <Broken by={new Error('boom')} />
      </PanelErrorBoundary>
      <PanelErrorBoundary>
        <Broken by="a mere text" />
      </PanelErrorBoundary>
      <PanelErrorBoundary label="Fork">still here</PanelErrorBoundary>
    </>,
  );
  await settled();
  const words = (part: ChildNode | null) => part?.textContent;
  return {
    notices: [...stage.querySelectorAll('.panel-error')].map((notice) => [...notice.children].map(words)),
    rest: words(stage.lastChild),
  };
}
