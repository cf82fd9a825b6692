import type { DinerSeat } from "./layout";

export type RaccoonPose = "rest" | "talk" | "reach" | "munch" | "wash";

/** How long each lasts, in seconds. */
export const POSE_TIMES = { reach: 1.1, munch: 2.7, wash: 4.4 } as const;

const WASHING_REACH = 0.85;
const WASHES = 0.45;

type Surroundings = Readonly<{
  reducedMotion: boolean;
  isLeaving(): boolean;
  seat(): DinerSeat;
  isWasher(): boolean;
  /** How far the seat is from where the food would be washed. */
  toWater(): number;
  /** It jumps up, this fast. */
  onHop(speed: number): void;
}>;

/** What a raccoon is at, and what it has in its hand. */
export function createRaccoonPose({
  reducedMotion,
  isLeaving,
  seat,
  isWasher,
  toWater,
  onHop,
}: Surroundings) {
  let pose: RaccoonPose = "rest";
  let since = 0;
  let hold = 1 + 4 * Math.random();
  /** From 1 for a whole fry to 0. */
  let food = 0;
  let bites = 0;

  function next(time: number, talking: boolean): RaccoonPose {
    const lasted = time - since;
    if (talking) {
      if (pose !== "talk" && !reducedMotion) onHop(pose === "wash" ? 1.6 : 0.9);
      return "talk";
    }
    if (pose === "talk") {
      hold = 0.8 + 1.5 * Math.random();
      return "rest";
    }
    if (pose === "rest") {
      if (lasted <= hold || reducedMotion || isLeaving()) return "rest";
      return food > 0 ? "munch" : "reach";
    }
    if (lasted <= POSE_TIMES[pose]) return pose;
    if (pose === "reach") {
      const washes =
        isWasher() && toWater() < WASHING_REACH && seat().kind === "crate" && Math.random() < WASHES;
      return washes ? "wash" : "munch";
    }
    if (pose === "wash") return "munch";
    food = 0;
    bites = 0;
    hold = 2.5 + 5.5 * Math.random();
    return "rest";
  }

  return {
    get pose() {
      return pose;
    },
    get food() {
      return food;
    },
    lasted: (time: number) => time - since,
    choosePose(time: number, talking: boolean): void {
      const chosen = next(time, talking);
      if (chosen !== pose) since = time;
      pose = chosen;
    },
    /** Returns whether there was nothing in its hand yet. */
    grab(): boolean {
      if (food > 0) return false;
      food = 1;
      bites = 0;
      return true;
    },
    /** Returns whether this is a new bite. */
    bite(index: number): boolean {
      if (index < bites || index > 2) return false;
      bites = index + 1;
      food = Math.max(0.05, 1 - 0.32 * bites);
      return true;
    },
    finish(): void {
      food = 0;
    },
    stopWashing(): void {
      if (pose === "wash") pose = "rest";
    },
  };
}

export type RaccoonPoses = ReturnType<typeof createRaccoonPose>;
