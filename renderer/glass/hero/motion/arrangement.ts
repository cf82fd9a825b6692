/*
 * Works out the tiles' poses over time, as a small machine that rests, enters or changes. `enter`
 * and `change` only set the state and the clock, and the next `advance` shows the first moment.
 * The poses handed out last are kept, so a change can start in the middle of another movement.
 */
import type { GlassPose } from "@/renderer/glass/glass-pose";
import type { GlassScene } from "@/renderer/glass/hero/glass-scene";
import { clampToUnit } from "@/renderer/mark/mark-easings";

type Poses = readonly GlassPose[];

export type Arrangement = Readonly<{
  enter(): void;
  isEntering(): boolean;
  /** Ends what runs, with every tile in its place. */
  arrive(): void;
  /** Tiles set out from wherever they are. */
  change(alternate: boolean): void;
  advance(seconds: number): Arranged;
}>;

type Arranged = Readonly<{
  poses: Poses;
  /** From 0 to 1, how far the tiles have come in. */
  entered: number;
  isMoving: boolean;
}>;

const CHANGE_MS = 520;

/** Where the tiles are before the pointer moves them. */
export function createArrangement(scene: GlassScene, alternate: boolean): Arrangement {
  const { entrance } = scene;
  const restOf = (isAlternate: boolean) => ((isAlternate && scene.alternate) || scene).rest;
  let rest = restOf(alternate);
  let last = rest;
  let from: Poses | undefined;
  let elapsedMs = 0;
  let state: "resting" | "entering" | "changing" = "resting";

  return {
    enter() {
      state = "entering";
      elapsedMs = 0;
    },
    isEntering: () => state === "entering",
    arrive() {
      state = "resting";
    },
    change(isAlternate) {
      const next = restOf(isAlternate);
      // Lists are compared by identity, so asking for the present arrangement doesn't disturb an
      // entrance.
      if (next === rest) return;
      rest = next;
      from = last;
      state = "changing";
      elapsedMs = 0;
    },
    advance(seconds) {
      const entered = state === "entering" ? Math.min(1, elapsedMs / entrance.ms) : 1;
      last = arrange();
      // Read after `arrange`, which may have just come to rest: the frame that lands reports no
      // movement.
      const isMoving = state !== "resting";
      // Added last, so that the first frame shows time 0.
      elapsedMs += seconds * 1000;
      return { poses: last, entered, isMoving };
    },
  };

  function arrange(): Poses {
    if (state === "entering" && elapsedMs < entrance.ms) {
      return rest.map((pose, index) => entrance.pose(pose, index, elapsedMs));
    }
    if (state === "changing" && elapsedMs < CHANGE_MS) {
      // Fast at first, then slower: after 260 of 520 ms it is 1 − 0.5³ = 0.875.
      const progress = 1 - (1 - clampToUnit(elapsedMs / CHANGE_MS)) ** 3;
      return rest.map((pose, index) => between(from?.[index] ?? pose, pose, progress));
    }
    state = "resting";
    return rest;
  }
}

function between(from: GlassPose, to: GlassPose, progress: number): GlassPose {
  const mix = (name: "x" | "y" | "z" | "s" | "rx" | "ry" | "rz" | "opacity") =>
    from[name] + (to[name] - from[name]) * progress;
  // What isn't mixed below takes the target's value at once.
  return {
    ...to,
    x: mix("x"),
    y: mix("y"),
    z: mix("z"),
    s: mix("s"),
    rx: mix("rx"),
    ry: mix("ry"),
    rz: mix("rz"),
    opacity: mix("opacity"),
  };
}
