/** The custom cursor: its outline in a square of `CURSOR_BOX` units, the tip at (2, 2). */
export const CURSOR_BOX = 28;
export const CURSOR_ARROW = 'M2 2 21 12.6 12.6 13.4 11.6 22Z';

/** Elements over which the cursor dims. */
export const CURSOR_DIM_TARGETS =
  ':is(button, input, select):disabled, [aria-disabled="true"], .disabled, .rez-btn-broke, .foe--banished';
/** Elements with a tooltip, over which the cursor grows. */
export const CURSOR_TIP_TARGETS = '[data-tip], [title]:not([title=""])';
/** While one of these is open anywhere, the cursor keeps its tooltip style. */
export const OPEN_TOOLTIPS = '.item-tooltip, .entity-tooltip, .bf-hex-tooltip';
