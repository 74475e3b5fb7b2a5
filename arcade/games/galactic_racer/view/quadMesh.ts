import { Buffer, BufferUsage, Geometry, Mesh, Shader } from 'pixi.js';

const PROGRAM = {
  name: 'racer-ribbon',
  vertex: `
    in vec2 aPosition;
    in vec4 aColor;
    out vec4 vColor;
    uniform mat3 uProjectionMatrix;
    uniform mat3 uWorldTransformMatrix;
    uniform mat3 uTransformMatrix;

    void main() {
      mat3 toClip = uProjectionMatrix * uWorldTransformMatrix * uTransformMatrix;
      gl_Position = vec4((toClip * vec3(aPosition, 1.0)).xy, 0.0, 1.0);
      // A colour is written as 0xAARRGGBB, so its bytes arrive as blue, green, red, alpha.
      vColor = vec4(aColor.bgr * aColor.a, aColor.a);
    }`,
  fragment: `
    in vec4 vColor;

    void main() {
      gl_FragColor = vColor;
    }`,
};

const QUAD_TRIANGLES = [0, 1, 2, 0, 2, 3];

function quadIndices(quads: number): Uint16Array {
  const indices = new Uint16Array(6 * quads);
  for (let quad = 0; quad < quads; quad++) {
    for (const [i, corner] of QUAD_TRIANGLES.entries()) indices[6 * quad + i] = 4 * quad + corner;
  }
  return indices;
}

/**
 * Quads with a colour at each corner, rewritten every frame and drawn in one call, in the order of writing.
 * Only the quads that were written are uploaded and drawn.
 */
export class QuadMesh {
  readonly mesh: Mesh<Geometry, Shader>;
  private readonly pos: Float32Array;
  private readonly col: Uint32Array;
  private readonly posBuf: Buffer;
  private readonly colBuf: Buffer;
  private readonly geometry: Geometry;
  private readonly shader = Shader.from({ gl: PROGRAM });
  private vertices = 0;

  /** 16-bit indices allow up to 16,384 quads. Quads beyond the capacity are dropped. */
  constructor(capacity: number) {
    const usage = BufferUsage.VERTEX | BufferUsage.COPY_DST;
    this.pos = new Float32Array(8 * capacity);
    this.col = new Uint32Array(4 * capacity);
    this.posBuf = new Buffer({ data: this.pos, usage });
    this.colBuf = new Buffer({ data: this.col, usage });
    this.geometry = new Geometry({
      attributes: {
        aPosition: { buffer: this.posBuf, format: 'float32x2' },
        aColor: { buffer: this.colBuf, format: 'unorm8x4' },
      },
      indexBuffer: quadIndices(capacity),
    });
    this.mesh = new Mesh({ geometry: this.geometry, shader: this.shader, eventMode: 'none', visible: false });
  }

  /** Four calls make one quad. */
  vertex(x: number, y: number, color: number, alpha: number): void {
    const i = this.vertices;
    if (i === this.col.length) return;
    this.pos[2 * i] = x;
    this.pos[2 * i + 1] = y;
    this.col[i] = ((alpha >= 1 ? 255 : Math.max(0, alpha) * 255) << 24) | color;
    this.vertices = i + 1;
  }

  /** Shows what was written since the last flush, in place of what was shown before. */
  flush(): void {
    const { vertices } = this;
    this.vertices = 0;
    // An index count of 0 would mean "all".
    this.mesh.visible = vertices > 0;
    if (vertices === 0) return;
    this.geometry.indexCount = (vertices / 4) * QUAD_TRIANGLES.length;
    this.posBuf.update(2 * vertices * this.pos.BYTES_PER_ELEMENT);
    this.colBuf.update(vertices * this.col.BYTES_PER_ELEMENT);
  }

  destroy(): void {
    this.mesh.destroy();
    this.geometry.destroy(true);
    this.shader.destroy();
  }
}
