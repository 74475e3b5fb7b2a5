/*
 * Joins the drawing parts into one scene and keeps them in step with the simulation. `show` turns
 * an event into animations, `animate` advances them by the time passed, and `draw` puts the
 * current state on the pens. The backdrop and the board frame are baked instead of drawn per
 * frame, so they are renewed when the size or the vault changes. Board content lives under `root`,
 * which carries the scale and offset, while stars, backdrop and HUD use screen pixels.
 */
import { Container } from 'pixi.js';
import type { ArcadeSize } from '../../../frame/contract';
import { BakedLayer } from '../../../frame/draw/bakedLayer';
import { Pen } from '../../../frame/draw/pen';
import { Starfield } from '../../../frame/effects/starfield';
import type { JewelsSim } from '../rules/sim';
import type { JewelEvent, Pos } from '../rules/types';
import { vaultLayout } from '../rules/vaults';
import { JEWEL_TIMINGS } from '../tables/looks';
import { announce } from './banners';
import { Callouts } from './callouts';
import { Effects } from './effects';
import { GemDrawing } from './gemDrawing';
import type { GemSprites } from './gemSprites';
import { Hud } from './hud';
import { type BoardLayout, cellCentre, layOutBoard } from './layout';
import { Plates } from './plates';
import { type JewelsPen, paintSprites } from './sprites';
import { bakeBackdrop, drawBoardFrame } from './sprites/board';

/** Of the stars, in pixels per second. */
const SCROLL = { idle: 14, perHeat: 130 } as const;

/** Everything that is on the screen. It reads the simulation and never changes it. */
export class JewelsRenderer {
  /** A stand-in until the first `layout`, as are the sprites painted for it. */
  geometry: BoardLayout = layOutBoard({ w: 0, h: 0 });
  /**
   * Painted for one scale, so `layout` has to replace them whenever the scale may have changed.
   */
  private sprites = paintSprites(this.geometry.scale);
  private readonly backdrop = new BakedLayer();
  private readonly stars = new Starfield({
    count: 80,
    layers: 3,
    axis: 'y',
    parallax: [0.05, 0.22],
    alpha: [0.1, 0.34],
  });
  /** In board units. */
  private readonly root = new Container();
  private readonly frame = new BakedLayer();
  /**
   * Two pens, because effects and outlines need different depths: this one holds plates and gems,
   * the other lies above them.
   */
  private readonly boardPen: JewelsPen = new Pen(this.sprites);
  private readonly overlayPen: JewelsPen = new Pen(this.sprites);
  private readonly plates = new Plates();
  private readonly callouts = new Callouts();
  private readonly hud = new Hud();
  private readonly gemDrawing: GemDrawing;
  private readonly effects: Effects;
  private time = 0;
  /**
   * Summed up step by step instead of computed from `time`, or the stars would jump whenever the
   * speed changes.
   */
  private scroll = 0;

  constructor(
    stage: Container,
    private readonly sim: JewelsSim,
    readonly gems: GemSprites,
  ) {
    this.gemDrawing = new GemDrawing(this.boardPen, gems);
    // The order of the children is the order of depth: the frame lies under the pieces, and the
    // overlay and callouts are added last. `Effects` receives `root` in between, so whatever it
    // adds while being built lands between the two.
    this.root.addChild(this.frame, this.boardPen.view);
    this.effects = new Effects(this.root);
    this.root.addChild(this.overlayPen.view, this.callouts.view);
    stage.addChild(this.backdrop, this.stars.view, this.root, this.hud.view);
    this.showBoard();
  }

  /** Shows gems and plates as the rules have them, without animation. */
  showBoard(): void {
    const { grid, terrain } = this.sim.board;
    this.gems.buildSprites(grid);
    this.plates.buildPlates(terrain, { animated: false });
  }

  /**
   * Must run before the first real frame: the constructor bakes neither backdrop nor frame, and
   * the sprites it paints are for the smallest scale, 0.1.
   */
  layout(size: ArcadeSize): void {
    this.geometry = layOutBoard(size);
    const { scale, rootX, rootY } = this.geometry;
    // Both pens are handed over along with the new sprites, since they were built on the old ones.
    this.sprites = this.sprites.replaceWith(paintSprites(scale), [this.boardPen, this.overlayPen]);
    this.root.scale.set(scale);
    this.root.position.set(rootX, rootY);
    this.callouts.layout(scale);
    this.hud.layout(this.geometry);
    this.bakeVault();
  }

  show(event: JewelEvent): void {
    this.movePieces(event);
    this.effects.play(event);
    announce(this.callouts, event);
  }

  animate(dt: number): void {
    this.time += dt;
    // At a heat of 0 the stars move 14 pixels per second, at a heat of 1 they move 144.
    this.scroll += dt * (SCROLL.idle + SCROLL.perHeat * this.effects.chainHeat);
    this.gems.tweens.update(dt);
    this.gemDrawing.update(dt);
    this.plates.update(dt);
    this.callouts.update(dt);
    this.effects.update(dt);
    // Starts from the resting place of the board, so that offsets do not add up from frame to
    // frame. It comes after `effects.update`, to use the values of this frame.
    this.effects.shake.apply(this.root, this.geometry.rootX, this.geometry.rootY);
  }

  draw(): void {
    const { boardPen, overlayPen } = this;
    const { w, h } = this.geometry.screen;
    this.stars.draw(w, h, this.scroll);

    // Plates go first, so that gems cover them, and effects go over both.
    boardPen.begin();
    this.plates.draw(boardPen);
    this.gemDrawing.draw();
    this.effects.draw(boardPen);
    boardPen.end();

    overlayPen.begin();
    this.drawOutlines();
    this.callouts.drawShadows(overlayPen);
    overlayPen.end();

    this.hud.draw(this.sim, this.time);
  }

  destroy(): void {
    this.effects.destroy();
    this.callouts.destroy();
  }

  private movePieces(event: JewelEvent): void {
    const { gems, plates } = this;
    switch (event.kind) {
      // A refused swap is animated from the same move as a real one.
      case 'swap':
      case 'invalid':
        gems.animateSwap(event.move);
        break;
      case 'clear':
        gems.animateClear(event.plan);
        plates.applyPlateHits(event.plan.plates);
        break;
      case 'fall':
        gems.animateFall(event.fall);
        break;
      case 'shuffle':
        gems.animateShuffle(this.sim.board.grid);
        break;
      case 'vault':
        // The gems' runner is told to wait for the length of the arrival, while the plates run on
        // a runner of their own. The new vault also has its own colour, hence the fresh bake.
        gems.tweens.wait(JEWEL_TIMINGS.vault);
        plates.buildPlates(this.sim.board.terrain, { animated: true });
        this.bakeVault();
        break;
    }
  }

  private bakeVault(): void {
    const { frame } = vaultLayout(this.sim.vault);
    bakeBackdrop(this.backdrop, this.geometry, frame);
    drawBoardFrame(this.frame, this.geometry.scale, frame);
  }

  private drawOutlines(): void {
    const { hint, selected, cursor, cursorShown, state } = this.sim;
    const outline = (name: 'hint' | 'selection' | 'cursor', pos: Pos, alpha: number) => {
      const { x, y } = cellCentre(pos);
      this.overlayPen.sprite(name, x, y, { alpha });
    };
    // The hint pulses between 0.35 and 0.75 on both cells of the move, the selection below between
    // 0.3 and 1.
    if (hint) {
      for (const pos of [hint.a, hint.b])
        outline('hint', pos, 0.35 + 0.4 * Math.abs(Math.sin(3.4 * this.time)));
    }
    if (selected) outline('selection', selected, 0.65 + 0.35 * Math.sin(6 * this.time));
    // The cursor is hidden while a turn plays out, even if `cursorShown` is set.
    if (cursorShown && state === 'idle') outline('cursor', cursor, 1);
  }
}
