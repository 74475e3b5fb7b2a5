import { CanvasSource, Mesh, MeshGeometry, Texture } from 'pixi.js';
import { Brush } from '../../../frame/draw/brush';
import { TAU } from '../../../frame/maths';
import type { CetaPalette } from './colors';
import { cetaSphereFill, SPHERE_LIGHT } from './gradients';

const CORNERS = 128;
const RAMP_LENGTH = 256;

/** A fan from the light to the rim of a disc of radius 1. A vertex's v is its distance from the light. */
function fanGeometry(): MeshGeometry {
  const [lightX, lightY] = [2 * SPHERE_LIGHT.x - 1, 2 * SPHERE_LIGHT.y - 1];
  const positions = [lightX, lightY];
  const uvs = [0, 0];
  const indices: number[] = [];
  for (let k = 0; k < CORNERS; k++) {
    const [x, y] = [Math.cos((TAU * k) / CORNERS), Math.sin((TAU * k) / CORNERS)];
    positions.push(x, y);
    uvs.push(0, Math.hypot(x - lightX, y - lightY) / (2 * SPHERE_LIGHT.r));
    indices.push(0, 1 + k, 1 + ((k + 1) % CORNERS));
  }
  return new MeshGeometry({
    positions: new Float32Array(positions),
    uvs: new Float32Array(uvs),
    indices: new Uint32Array(indices),
  });
}

/**
 * The planet's shaded disc, of radius 1. Its texture has one column for each of two palettes, and sampling
 * between the columns cross-fades them: the disc is drawn once, and nothing is uploaded while it fades.
 */
export class Sphere {
  private readonly ramps = new CanvasSource({ width: 2, height: RAMP_LENGTH });
  readonly view = new Mesh({ geometry: fanGeometry(), texture: new Texture({ source: this.ramps }) });
  private progress: number | null = null;

  paint(from: CetaPalette, to: CetaPalette): void {
    const brush = new Brush(this.ramps.context2D);
    for (const [column, { world, worldLit, voidLow }] of [from, to].entries()) {
      brush.box(column, 0, 1, RAMP_LENGTH).gradient(...cetaSphereFill(worldLit, world, voidLow));
    }
    this.ramps.update();
  }

  /** From 0, the first palette, to 1, the second. */
  fade(progress: number): void {
    if (progress === this.progress) return;
    this.progress = progress;
    const { geometry } = this.view;
    // The middles of the two columns are at 0.25 and 0.75.
    for (let i = 0; i < geometry.uvs.length; i += 2) geometry.uvs[i] = 0.25 + 0.5 * progress;
    geometry.getBuffer('aUV').update();
  }
}
