/** What one frame asked of the GPU. */
export interface GpuFrame {
  drawCalls: number;
  textureBytes: number;
  /** Shaded pixels, in screens. */
  overdraw: number;
}

declare global {
  var gpuFrames: GpuFrame[];
}

/**
 * Runs in the page before the game, and fills `gpuFrames`. To count overdraw it makes every fragment add 1
 * to its pixel, which spoils the image and the timings: that needs a run of its own.
 */
export function countGpuWork(withOverdraw: boolean): void {
  const proto = WebGL2RenderingContext.prototype;
  const fresh = (): GpuFrame => ({ drawCalls: 0, textureBytes: 0, overdraw: 0 });
  let frame = fresh();
  let context: WebGL2RenderingContext | undefined;
  globalThis.gpuFrames = [];

  function before(name: keyof typeof proto, listener: (gl: WebGL2RenderingContext, args: unknown[]) => void) {
    const original: unknown = proto[name];
    if (typeof original !== 'function') return;
    Reflect.set(proto, name, function (this: WebGL2RenderingContext, ...args: unknown[]) {
      context = this;
      listener(this, args);
      return original.apply(this, args);
    });
  }

  for (const name of [
    'drawElements',
    'drawArrays',
    'drawElementsInstanced',
    'drawArraysInstanced',
  ] as const) {
    before(name, (gl) => {
      frame.drawCalls++;
      if (!withOverdraw) return;
      gl.enable(gl.BLEND);
      gl.blendFunc(gl.ONE, gl.ONE);
      gl.blendEquation(gl.FUNC_ADD);
    });
  }
  for (const name of ['texImage2D', 'texSubImage2D'] as const) {
    before(name, (_gl, args) => {
      const source = args.at(-1);
      if (source instanceof HTMLCanvasElement) frame.textureBytes += source.width * source.height * 4;
      else if (ArrayBuffer.isView(source)) frame.textureBytes += source.byteLength;
    });
  }
  if (withOverdraw) {
    before('clearColor', (_gl, args) => args.fill(0));
    before('shaderSource', (gl, args) => {
      const [shader, source] = args;
      if (!(shader instanceof WebGLShader) || typeof source !== 'string') return;
      if (gl.getShaderParameter(shader, gl.SHADER_TYPE) !== gl.FRAGMENT_SHADER) return;
      const out = source.includes('finalColor') ? 'finalColor' : 'gl_FragColor';
      const renamed = source.replace(/void\s+main\s*\(/, 'void main0(');
      args[1] = `${renamed}\nvoid main(){main0();${out}=vec4(1./255.)+${out}*1e-5;}`;
    });
  }

  function readOverdraw(gl: WebGL2RenderingContext): number {
    const { drawingBufferWidth: w, drawingBufferHeight: h } = gl;
    const pixels = new Uint8Array(w * h * 4);
    gl.readPixels(0, 0, w, h, gl.RGBA, gl.UNSIGNED_BYTE, pixels);
    let shaded = 0;
    for (let i = 0; i < pixels.length; i += 4) shaded += pixels[i] ?? 0;
    return shaded / (w * h);
  }

  const requestFrame = requestAnimationFrame;
  // What a frame has drawn is counted when the next one is asked for.
  globalThis.requestAnimationFrame = (callback) => {
    if (frame.drawCalls > 0) {
      if (withOverdraw && context) frame.overdraw = readOverdraw(context);
      gpuFrames.push(frame);
      frame = fresh();
    }
    return requestFrame(callback);
  };
}
