import { Component, type MouseEvent, type ReactNode } from 'react';

const HELD = '.war-side :is(.row, li, .war-menu)';
/** The panes that can scroll, from the inside out. */
const PANES = ['.war-side-body', '.war'];

interface HoldInPlaceProps {
  readonly children: ReactNode;
}

/**
 * Keeps the row or menu that was pressed last under the finger: when an order adds or removes something above it, the
 * pane scrolls by as much. Else the next tap would hit something else.
 */
export class HoldInPlace extends Component<HoldInPlaceProps> {
  private pressed: Element | null = null;

  // Unlike a hook, a class can measure just before the page changes.
  override getSnapshotBeforeUpdate(): number | null {
    return this.pressed?.isConnected ? topOf(this.pressed) : null;
  }

  override componentDidUpdate(_props: HoldInPlaceProps, _state: object, before: number | null): void {
    if (before !== null && this.pressed?.isConnected) scrollBack(this.pressed, before);
  }

  private readonly notePress = ({ target }: MouseEvent): void => {
    this.pressed = target instanceof Element ? target.closest(HELD) : null;
  };

  override render(): ReactNode {
    return (
      <div className="war-held" onClickCapture={this.notePress}>
        {this.props.children}
      </div>
    );
  }
}

const topOf = (element: Element): number => element.getBoundingClientRect().top;

function scrollBack(element: Element, top: number): void {
  for (const selector of PANES) {
    const pane = element.closest(selector);
    const moved = topOf(element) - top;
    if (!pane || Math.abs(moved) < 1) return;
    // The text size setting zooms the pane, whose pixels then differ from the window's.
    pane.scrollBy({ top: moved / (pane.currentCSSZoom || 1), behavior: 'instant' });
  }
}
