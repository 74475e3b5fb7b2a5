/** What takes the keys for itself. Boxes and sliders keep the focus after a press, but nobody types into them. */
export const TYPED_FIELD = 'input:not([type="checkbox"], [type="range"]), textarea, select';
