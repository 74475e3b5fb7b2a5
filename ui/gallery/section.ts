import type { ComponentType } from 'react';

/** One component of the kit in all its states: a file in `sections/` that exports `section`. */
export interface GallerySection {
  readonly title: string;
  readonly View: ComponentType;
}
