/** -1 is left, 1 is right; an invalid position is centred. */
export function clampPan(p: number): number {
  return Number.isFinite(p) ? Math.min(1, Math.max(-1, p)) : 0;
}

export function makePanner(context: BaseAudioContext, pan: number): StereoPannerNode | null {
  if (typeof context.createStereoPanner !== 'function') return null;
  const panner = context.createStereoPanner();
  panner.pan.value = clampPan(pan);
  return panner;
}

/** The node to connect onward: a panner after the given node, or the node itself when centred. */
export function withPanner(node: AudioNode, pan: number | undefined, context: BaseAudioContext): AudioNode {
  const panner = pan ? makePanner(context, pan) : null;
  if (!panner) return node;
  node.connect(panner);
  return panner;
}
