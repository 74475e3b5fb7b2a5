import { lerp, type Point } from '../../../frame/maths';
import { darken, lighten, mixColor, WHITE } from '../../../frame/palette';
import type { Direction } from '../rules/fighter';
import { BODY_RIGS } from '../tables/bodies';
import type { FighterSpec } from '../tables/fighters';
import { type Pose, twoBoneJoint } from './pose';
import { type BodyPart, type FightPen, OUTLINE, partSize, type SpriteName } from './sprites';
import { PROP_FILL } from './sprites/props';
import { lightenSkin, OUTLINE_COLOR } from './sprites/shapes';

/** A body on the screen: `x` and `y` are its feet, `height` its height in pixels. */
export interface PosedBody extends Point {
  readonly spec: FighterSpec;
  readonly pose: Pose;
  readonly face: Direction;
  readonly height: number;
  /** Blends the whole body towards a colour. */
  readonly flash?: { readonly color: number; readonly amount: number };
  readonly frontArm?: ArmStyle;
}

/** How the leading arm differs from its look at rest. Lengths are shares of the body's height. */
export interface ArmStyle {
  readonly width: number;
  readonly fist: number;
  readonly color?: number;
  readonly fistColor?: number;
}

const ARM_BONE = 0.187;
/** Each bone of a leg as a share of the hip's height. */
const LEG_BONE = 0.56;
const ANKLE_HEIGHT = 0.04;
/** The limbs on the far side of the body are this much darker. */
const REAR_SHADE = 0.15;

/** Draws posed bodies from the parts on the sprite sheet. */
export class BodyPainter {
  constructor(private readonly pen: FightPen) {}

  draw(body: PosedBody): void {
    const { spec, pose } = body;
    const { hip, shoulder } = pose;
    const rig = BODY_RIGS[spec.feature];
    const skin = lightenSkin(spec.skin);
    const shade = darken(skin, REAR_SHADE);
    const relaxed = { width: rig.armW, fist: 0.72 * rig.armW };

    if (rig.legs === 2) this.leg(body, pose.rearFoot, pose.splayed ? 0.6 : -0.3, shade);
    this.leg(body, pose.frontFoot, pose.splayed ? -0.6 : -1, skin);
    const chest = { x: (hip.x + shoulder.x) / 2, y: (hip.y + shoulder.y) / 2 };
    this.part(body, 'torso', chest, Math.atan2(shoulder.x - hip.x, hip.y - shoulder.y));
    this.arm(body, -1, pose.rearHand, relaxed, shade);
    // Only an arm that strikes or guards may cover the face.
    if (!body.frontArm) this.arm(body, 1, pose.frontHand, relaxed, skin);
    this.part(body, 'head', pose.head, pose.headTilt);
    if (body.frontArm) this.arm(body, 1, pose.frontHand, body.frontArm, skin);
  }

  /** The leading arm at `share` of its present extension, as a translucent afterimage. */
  ghostArm(body: PosedBody, share: number, width: number, alpha: number): void {
    const { shoulder, frontHand } = body.pose;
    const hand = { x: lerp(shoulder.x, frontHand.x, share), y: lerp(shoulder.y, frontHand.y, share) };
    // Each one sags a little further, which traces the swing.
    const sag = { x: hand.x, y: hand.y + 0.3 * (1 - share) };
    this.bone(body, shoulder, sag, width, body.spec.accent, alpha);
    this.disc(body, sag, width, body.spec.accent, alpha);
  }

  private leg(body: PosedBody, foot: Point, bend: number, color: number): void {
    const { hip } = body.pose;
    const rig = BODY_RIGS[body.spec.feature];
    const ankle = { x: foot.x, y: foot.y - ANKLE_HEIGHT };
    const bone = LEG_BONE * (rig.hip - ANKLE_HEIGHT);
    const knee = twoBoneJoint(hip.x, hip.y, ankle.x, ankle.y, bone, bone, bend);
    this.limb(body, hip, knee, ankle, rig.legW, color);
    const size = rig.legs === 1 ? 0.32 : 2.2 * rig.legW;
    const toes = { x: ankle.x + 0.16 * size, y: foot.y - 0.2 * size };
    this.prop(body, 'foot', toes, size, darken(color, 0.2), 0);
  }

  /** `side` is 1 for the leading arm and -1 for the other. */
  private arm(body: PosedBody, side: Direction, hand: Point, style: ArmStyle, skin: number): void {
    const { spec, pose } = body;
    const { width, fist, color = skin, fistColor = color } = style;
    const from = {
      x: pose.shoulder.x + 0.55 * side * BODY_RIGS[spec.feature].torsoW,
      y: pose.shoulder.y + 0.035,
    };
    const bone = Math.max(ARM_BONE, Math.hypot(hand.x - from.x, hand.y - from.y) / 2);
    const elbow = twoBoneJoint(from.x, from.y, hand.x, hand.y, bone, bone, pose.splayed ? -0.4 * side : 0.75);
    this.limb(body, from, elbow, hand, width, color);

    const heading = Math.atan2(hand.y - elbow.y, hand.x - elbow.x);
    const back = (length: number) => ({
      x: hand.x - length * Math.cos(heading),
      y: hand.y - length * Math.sin(heading),
    });
    this.bone(body, back(fist + 0.045), hand, width, flashed(body, spec.accent));
    this.prop(body, 'fist', hand, (2 * fist) / PROP_FILL, fistColor, heading);
  }

  /** Outline first, so that it runs around the joint and not across it. */
  private limb(body: PosedBody, root: Point, joint: Point, end: Point, width: number, color: number): void {
    const skin = flashed(body, color);
    this.jointed(body, root, joint, end, width + 2 * OUTLINE, OUTLINE_COLOR);
    this.jointed(body, root, joint, end, width, skin);
    const lit = ({ x, y }: Point) => ({ x: x + 0.15 * width, y: y - 0.18 * width });
    this.jointed(body, lit(root), lit(joint), lit(end), 0.36 * width, lighten(skin, 0.16));
  }

  private jointed(
    body: PosedBody,
    root: Point,
    joint: Point,
    end: Point,
    width: number,
    color: number,
  ): void {
    this.bone(body, root, joint, width, color);
    this.bone(body, joint, end, width, color);
    this.disc(body, root, 0.58 * width, color);
    this.disc(body, joint, width / 2, color);
  }

  private bone(body: PosedBody, from: Point, to: Point, width: number, color: number, alpha = 1): void {
    const { x, y, face, height } = body;
    const [dx, dy] = [face * (to.x - from.x) * height, (to.y - from.y) * height];
    const [centreX, centreY] = [x + face * from.x * height + dx / 2, y + from.y * height + dy / 2];
    const thickness = (width * height) / PROP_FILL;
    this.pen.stamp('limb', centreX, centreY, Math.hypot(dx, dy), thickness, color, alpha, Math.atan2(dy, dx));
  }

  private disc({ x, y, face, height }: PosedBody, at: Point, r: number, color: number, alpha = 1): void {
    this.pen.disc(x + face * at.x * height, y + at.y * height, r * height, color, alpha);
  }

  private prop(
    body: PosedBody,
    name: 'fist' | 'foot',
    at: Point,
    size: number,
    color: number,
    tilt: number,
  ): void {
    this.sprite(body, name, at, size, tilt, flashed(body, color), 1);
  }

  private part(body: PosedBody, part: BodyPart, at: Point, tilt: number): void {
    const { spec, flash } = body;
    const size = partSize(spec.feature, part);
    this.sprite(body, `${spec.feature}.${part}`, at, size, tilt, WHITE, 1);
    if (flash) this.sprite(body, `${spec.feature}.${part}.flash`, at, size, tilt, flash.color, flash.amount);
  }

  /** A negative width mirrors the sprite for a body that faces left. */
  private sprite(
    { x, y, face, height }: PosedBody,
    name: SpriteName,
    at: Point,
    size: number,
    tilt: number,
    color: number,
    alpha: number,
  ): void {
    const side = size * height;
    const [centreX, centreY] = [x + face * at.x * height, y + at.y * height];
    this.pen.stamp(name, centreX, centreY, face * side, side, color, alpha, face * tilt);
  }
}

function flashed({ flash }: PosedBody, color: number): number {
  return flash ? mixColor(color, flash.color, flash.amount) : color;
}
