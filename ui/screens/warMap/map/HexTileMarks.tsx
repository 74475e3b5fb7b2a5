/*
 * Lays out the marks of a tile around the origin, which the enclosing group has already moved to
 * the centre of the hex. The feature takes the middle, the count badges go over or below it, the
 * shield goes to the upper right, and a warning or idle sign to the upper left. What stands on the
 * hex is worked out first, because it decides how far the badges move. Later marks paint over
 * earlier ones.
 */
import { HEX_RADIUS } from '../grid';
import { isIdle, type VisibleTile } from '../view';
import { HexIcon } from './HexIcon';

/**
 * About 16 to the right and 15 up, as negative y is up; the signs on the left use the same point
 * with x negated.
 */
const CORNER = { x: 0.45 * HEX_RADIUS, y: -0.42 * HEX_RADIUS };
const FEATURE_Y = -5;
/** A badge moves down to make room for a building. */
const BADGE_Y = { alone: 8, below: 18 };
const DIGIT_WIDTH = 6.6;

interface HexTileMarksProps {
  readonly tile: VisibleTile;
  readonly exposed: boolean;
  readonly queued: boolean;
}

/** What is on a hex, around the origin. */
export function HexTileMarks({ tile, exposed, queued }: HexTileMarksProps) {
  const { building, underConstruction, asteroidNodeId, garrison, ships, enemies, enemyCount } = tile;
  // A queued order counts as built, since its tools icon takes the same place as a building.
  const built = building !== null || underConstruction !== null || queued;
  const occupied = built || asteroidNodeId !== null;
  // With enemies present the player's badge sits 16 higher, which is the height of a badge. Over a
  // building the enemy's is at 18 and the player's at 2; on bare ground they are at 8 and -8, so
  // they touch without overlapping.
  const badgeY = (below: boolean) => (below ? BADGE_Y.below : BADGE_Y.alone);
  // The fallen stay on an overrun hex, and their badge must not hide under the enemy's.
  const ownY = (below: boolean) => (enemyCount > 0 ? badgeY(building !== null) - 16 : badgeY(below));
  // Some marks exclude each other because they share a spot. Tools are drawn once if a hex is both
  // queued and under construction, ore gives way to a building, and the warning replaces the idle
  // sign.
  return (
    <g className="hex-marks">
      {occupied && <circle className="hex-backlight" cy={FEATURE_Y} r="21" />}
      {building && <HexIcon name={building.icon} x={0} y={FEATURE_Y} size={26} />}
      {underConstruction && <HexIcon name="tools" x={0} y={FEATURE_Y} size={22} />}
      {queued && !underConstruction && (
        <g className="hex-queued">
          <HexIcon name="tools" x={0} y={FEATURE_Y} size={22} />
        </g>
      )}
      {asteroidNodeId && !building && <HexIcon name="ore" x={0} y={FEATURE_Y} size={22} />}
      {garrison.length > 0 && <HexCountBadge icon="banner" count={garrison.length} y={ownY(built)} />}
      {ships.length > 0 && <HexCountBadge icon="vessel" count={ships.length} y={ownY(occupied)} />}
      {enemyCount > 0 && (
        <HexCountBadge
          hostile
          icon={enemies.some(({ isBoss }) => isBoss) ? 'skull' : 'swords'}
          count={enemyCount}
          y={badgeY(building !== null || asteroidNodeId !== null)}
        />
      )}
      {tile.fortBonus > 0 && (
        <>
          <circle className="hex-backlight" cx={CORNER.x} cy={CORNER.y} r="11" />
          <HexIcon name="shield" {...CORNER} size={14} />
        </>
      )}
      {!exposed && isIdle(tile) && (
        <g className="hex-idle">
          <circle cx={-CORNER.x} cy={CORNER.y} r="8.5" />
          <text x={-CORNER.x} y={CORNER.y}>
            z
          </text>
        </g>
      )}
      {exposed && (
        <g className="hex-warning">
          <circle cx={-CORNER.x} cy={CORNER.y} r="8.5" />
          <HexIcon name="warning" x={-CORNER.x} y={CORNER.y} size={15} />
        </g>
      )}
    </g>
  );
}

interface HexCountBadgeProps {
  readonly icon: string;
  readonly count: number;
  readonly y: number;
  readonly hostile?: boolean;
}

/**
 * The boss mark is read from the icon's name, so another icon for bosses has to be changed here as
 * well.
 */
function HexCountBadge({ icon, count, y, hostile }: HexCountBadgeProps) {
  // The left end is fixed at -15 and the badge grows to the right: 29.6 wide for one digit, 36.2
  // for two.
  const width = 23 + DIGIT_WIDTH * String(count).length;
  return (
    <g
      className="hex-badge"
      data-side={hostile ? 'enemy' : 'player'}
      data-boss={icon === 'skull' || undefined}
    >
      <rect x="-15" y={y - 8} width={width} height="16" rx="8" />
      <circle cx="-7" cy={y} r="8" />
      <HexIcon name={icon} x={-7} y={y} size={14} />
      <text x="3" y={y}>
        {count}
      </text>
    </g>
  );
}
