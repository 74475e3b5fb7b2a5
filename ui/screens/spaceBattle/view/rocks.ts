/*
 * Keeps one Graphics for each rock in play. Every draw first destroys the shapes of rocks that are
 * gone, then builds those of new ones and moves and turns them all to their current state.
 */
import { Container, Graphics } from 'pixi.js';
import { at } from '../../../../arcade/frame/lists';
import { TAU } from '../../../../arcade/frame/maths';
import { ARCADE_PALETTE, lighten, mixColor } from '../../../../arcade/frame/palette';
import type { Rock } from '../rules/types';

const DEBRIS_COLOR = 0x5a5a6a;
const VOIDSTONE_COLOR = 0x6a6a78;
const GLINT_COLOR = 0x9fd0ff;
/** The size of the flat top, as a fraction of the outline. */
const TOP_FACE = 0.55;

/** Every rock has an outline of its own, built when it appears and then only moved. */
export class RockLayer extends Container {
  /**
   * Keyed by the object itself, so a rock must stay the same object while it lives; a copy would
   * be built anew.
   */
  private readonly shapes = new Map<Rock, Graphics>();

  draw(rocks: readonly Rock[]): void {
    for (const [rock, shape] of this.shapes) {
      if (rocks.includes(rock)) continue;
      shape.destroy();
      // A Map allows its current entry to be deleted during the loop.
      this.shapes.delete(rock);
    }
    for (const rock of rocks) {
      const shape = this.shapes.get(rock) ?? this.addChild(buildRock(rock));
      this.shapes.set(rock, shape);
      shape.position.set(rock.x, rock.y);
      shape.rotation = rock.rot;
    }
  }
}

function buildRock({ r, shape, debris }: Rock): Graphics {
  const color = debris ? DEBRIS_COLOR : VOIDSTONE_COLOR;
  const angleOf = (k: number) => (TAU * k) / shape.length;
  const corner = (k: number, scale: number) => {
    // The remainder lets the corner after the last one be the first, which closes the outline.
    const radius = r * scale * at(shape, k % shape.length);
    return { x: radius * Math.cos(angleOf(k)), y: radius * Math.sin(angleOf(k)) };
  };
  const rock = new Graphics();
  for (const k of shape.keys()) {
    // Measured one corner past the middle of the facet, so the brightest side lies left of the
    // top: by 45 degrees with eight corners.
    const light = -Math.sin(angleOf(k + 1.5));
    const facet =
      light > 0 ? lighten(color, 0.25 * light) : mixColor(color, ARCADE_PALETTE.bg, -0.55 * light);
    rock.poly([corner(k, 1), corner(k + 1, 1), corner(k + 1, TOP_FACE), corner(k, TOP_FACE)]).fill(facet);
  }
  rock.poly(shape.map((_, k) => corner(k, TOP_FACE))).fill(color);
  if (!debris) {
    rock.circle(0.1 * r, -0.1 * r, 0.3 * r).fill({ color: GLINT_COLOR, alpha: 0.25 });
    rock.star(0.1 * r, -0.1 * r, 4, 0.26 * r, 0.12 * r).fill(GLINT_COLOR);
  }
  return rock;
}
