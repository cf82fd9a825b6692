/*
 * Gives each tile five springs of its own and drives them by the pointer, the tile's depth and its
 * way from a center. `advance` works out a target for each tile from its resting pose and moves
 * the springs there; `apply` adds what they hold, and the person's pull, to the pose. Roles and
 * poses are matched by index, and a tile that lacks either is left alone.
 */
import { depthScale, type GlassPose } from "@/renderer/glass/glass-pose";
import type { GlassTilt, ParallaxRole } from "@/renderer/glass/hero/glass-scene";
import { atRest, easeToward } from "./springs";
import { clamp, type Pointer, radians, type Tilt } from "./tilt";

type Options = Omit<Extract<GlassTilt, { kind: "parallax" }>, "kind">;

type Movement = Record<keyof typeof RESTS, number>;

const SHIFT_REST = { distance: 0.015, speed: 0.045 };
/**
 * Turns are in radians and shifts in pixels, so turns need a far smaller threshold to come to rest
 * unseen.
 */
const TURN_REST = { distance: 0.00015, speed: 0.00045 };
const RESTS = { dx: SHIFT_REST, dy: SHIFT_REST, rx: TURN_REST, ry: TURN_REST, rz: TURN_REST };
const NAMES = Object.keys(RESTS) as (keyof Movement)[];

const SHIFT_PX = 10;
const MOST_TURN = 0.244346;

/** Each tile moves by its depth, and away from the anchor. */
export function createParallax({ roles, anchor }: Options): Tilt {
  const tiles = roles.map((role) => ({
    role,
    springs: { dx: atRest(), dy: atRest(), rx: atRest(), ry: atRest(), rz: atRest() },
  }));

  return {
    advance(pointer, poses, seconds) {
      // Without an anchor the first tile is the center, and its own distance is then 0.
      const center = placeOf(anchor ?? poses[0]);
      const moves = tiles.map(({ role, springs }, index) => {
        const pose = poses[index];
        if (!pose) return false;
        const { movement, frequency } = aim(role, pose, center, pointer);
        const stillMoves = NAMES.map((name) =>
          easeToward(springs[name], movement[name], frequency, seconds, RESTS[name]),
        );
        // A tile that can't be seen still follows the pointer, so it is in the right place when it
        // appears, but it doesn't keep frames coming.
        return pose.opacity > 0 && stillMoves.includes(true);
      });
      return moves.includes(true);
    },
    apply(pose, index, pull) {
      const tile = tiles[index];
      if (!tile) return pose;
      const { dx, dy, rx, ry, rz } = tile.springs;
      // Shifts and pulls are in the frame's pixels, which depth scales later, so they are divided
      // by that scale first. Pulls count downward and poses upward, hence the minus for `pull.y`.
      const scale = depthScale(pose.z);
      return {
        ...pose,
        x: pose.x + (dx.value + pull.x) / scale,
        y: pose.y + (dy.value - pull.y) / scale,
        rx: pose.rx + rx.value + radians(pull.rx),
        ry: pose.ry + ry.value + radians(pull.ry),
        rz: pose.rz + rz.value,
      };
    },
  };
}

type Place = Readonly<{ x: number; y: number }>;

function placeOf(pose: GlassPose | undefined): Place {
  if (!pose) return { x: 0, y: 0 };
  const scale = depthScale(pose.z);
  return { x: pose.x * scale, y: pose.y * scale };
}

function aim(role: ParallaxRole, pose: GlassPose, center: Place, pointer: Pointer) {
  const [right, up] = [pointer.x, -pointer.y];
  const place = placeOf(pose);
  const [awayX, awayY] = [place.x - center.x, place.y - center.y];
  const distance = Math.hypot(awayX, awayY);
  // The floor of 1 avoids dividing by zero for a tile at the center, which gets no direction and
  // so no spread.
  const [unitX, unitY] = [awayX / Math.max(1, distance), awayY / Math.max(1, distance)];
  // A tile at z 0.6 gets depth -0.35 and moves against the pointer, while one at z 2.8 would get
  // 1.19 and is held to 1.15. With the pointer at the right edge and halfway up, a tile 130 pixels
  // or more from the center spreads by 3 * 0.65 = 1.95 pixels.
  const { depth, spread, turn, rz, frequency } =
    role === "vesk"
      ? { depth: 0.38, spread: 0, turn: 0.44, rz: right * 0.012, frequency: 9 }
      : {
          depth: clamp((pose.z - 1.1) * 0.7, -1.2, 1.15),
          spread: clamp(distance / 130, 0, 1) * 3 * (0.65 * right + 0.35 * up),
          turn: clamp(0.43 + 0.045 * pose.z + distance / 900, 0.38, 0.78),
          rz: (right * unitY - up * unitX) * 0.025,
          frequency: clamp(7 + 1.3 * pose.z + (role.index % 3) * 0.65, 6, 12),
        };
  const movement: Movement = {
    dx: right * SHIFT_PX * depth + unitX * spread,
    dy: up * SHIFT_PX * depth + unitY * spread,
    rx: -up * MOST_TURN * turn,
    ry: right * MOST_TURN * turn,
    rz,
  };
  return { movement, frequency };
}
