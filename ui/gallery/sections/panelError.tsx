/*
 * Renders a component that throws each time it renders, so that the boundary shows its error
 * notice in place of the panel.
 */
import { PanelErrorBoundary } from '../../kit/PanelErrorBoundary';
import type { GallerySection } from '../section';

function Broken(): never {
  throw new Error('Cannot read the sequence of a terminal that has none.');
}

function PanelErrors() {
  return (
    <PanelErrorBoundary label="Event">
      <Broken />
    </PanelErrorBoundary>
  );
}

export const section: GallerySection = { title: 'Broken panel', View: PanelErrors };
