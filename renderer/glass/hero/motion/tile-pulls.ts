import type { DragLimits } from "@/renderer/glass/hero/glass-scene";
import { atRest, type Spring, swingToward } from "./springs";
import { NO_PULL, type Pull } from "./tilt";

const AXES = ["x", "y", "rx", "ry"] as const;

type PulledTile = Readonly<Record<(typeof AXES)[number], Spring>> & { isHeld: boolean };

export type TilePulls = Readonly<{
  of(index: number): Pull;
  /** Puts a tile into the person's hand. */
  hold(index: number, pull: Pull, velocity?: Pull): void;
  /** It springs back, with the speed that it has or with none. */
  letGo(index: number, isThrown: boolean): void;
  /** Puts all in their places at once. */
  reset(): void;
  /** While a tile is dragged, the others follow it a little. Returns whether any still moves. */
  advance(seconds: number, dragged: number | undefined): boolean;
}>;

/** How far each tile is out of its place, by the person's hand. */
export function createTilePulls(count: number, limits: DragLimits): TilePulls {
  const tiles = Array.from({ length: count }, createTile);
  const of = (index: number) => (tiles[index] ? pullOf(tiles[index]) : NO_PULL);

  return {
    of,
    hold(index, pull, velocity = NO_PULL) {
      const tile = tiles[index];
      if (!tile) return;
      tile.isHeld = true;
      for (const axis of AXES) Object.assign(tile[axis], { value: pull[axis], velocity: velocity[axis] });
    },
    letGo(index, isThrown) {
      const tile = tiles[index];
      if (!tile) return;
      tile.isHeld = false;
      limitSpeed([tile.x, tile.y], isThrown ? 4 * limits.maxDrag : 0);
      limitSpeed([tile.rx, tile.ry], isThrown ? 4 * limits.maxTilt : 0);
    },
    reset() {
      for (const tile of tiles) Object.assign(tile, createTile());
    },
    advance(seconds, dragged) {
      const lead = dragged === undefined ? NO_PULL : of(dragged);
      const moves = tiles.map((tile) => {
        if (tile.isHeld) return false;
        const stillMoves = AXES.map((axis) => swingToward(tile[axis], lead[axis] * limits.follow, seconds));
        return stillMoves.includes(true);
      });
      return moves.includes(true);
    },
  };
}

function createTile(): PulledTile {
  return { x: atRest(), y: atRest(), rx: atRest(), ry: atRest(), isHeld: false };
}

function pullOf({ x, y, rx, ry }: PulledTile): Pull {
  return { x: x.value, y: y.value, rx: rx.value, ry: ry.value };
}

function limitSpeed(springs: readonly [Spring, Spring], most: number): void {
  const speed = Math.hypot(springs[0].velocity, springs[1].velocity);
  if (speed <= most) return;
  for (const spring of springs) spring.velocity *= most / speed;
}
