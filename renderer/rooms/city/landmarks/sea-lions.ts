import type { CityPoint } from "@/renderer/rooms/city/city-places";
import type { SeaLionPose } from "./sea-lion-sprites";

export type SeaLion = {
  readonly x: number;
  readonly z: number;
  readonly isMirrored: boolean;
  /** It never plays or swims. */
  readonly isCaptain: boolean;
  /** Which way it swims. */
  readonly away: Readonly<CityPoint>;
  pose: SeaLionPose;
  /** When its pose ends, in seconds since the room opened. */
  until: number;
  /** How long its current swim takes, in seconds. */
  swim: number;
};

type Range = readonly [least: number, most: number];

/** All in seconds. */
const SPLASHES: Range = [18, 50];
const BALLS: Range = [40, 110];
const SWIMS: Range = [8, 16];
const RESTS: Range = [4, 11];
const SPLASH_S = 0.9;
const BALL_S = 9;
const FLOP_S = 2.5;
const CROWD_S = 6;

/** So many reactions within ten seconds wake them all. */
const CROWD_REACTIONS = 4;

/** On each float. */
const SPOTS = [
  [0.06, 0.05],
  [0.15, 0.12],
] as const;

export type SeaLionColony = Readonly<{
  frame(time: number, reactions: number): void;
  /** How a lion is seen, which may differ from what it is at. */
  poseOf(lion: SeaLion): SeaLionPose;
}>;

/** They doze, sit up, flop about, play and swim. A burst of reactions has all that rest sit up at once. */
export function createSeaLionColony(
  lions: readonly SeaLion[],
  random: () => number,
  reducedMotion: boolean,
): SeaLionColony {
  const uniform = ([least, most]: Range): number => least + random() * (most - least);
  let nextSplash = SPLASHES[0] * (0.5 + random());
  let nextBall = BALLS[0] * (0.3 + random());
  let crowdAt = Number.NEGATIVE_INFINITY;
  let seenReactions = 0;
  let now = 0;

  /** One that rests gets up for something. The draw is taken even when none does. */
  const rouse = (pose: SeaLionPose, seconds: number): void => {
    const resting = lions.filter((lion) => isResting(lion) && !lion.isCaptain);
    const lion = resting[Math.floor(random() * resting.length)];
    if (lion) begin(lion, pose, seconds);
  };
  const begin = (lion: SeaLion, pose: SeaLionPose, seconds: number): void => {
    lion.pose = pose;
    lion.until = now + seconds;
  };

  const moveOn = (lion: SeaLion): void => {
    if (lion.pose === "splash") {
      lion.swim = uniform(SWIMS);
      begin(lion, "swimming", lion.swim);
    } else if (lion.pose === "swimming") {
      begin(lion, "lying", uniform([10, 30]));
    } else if (isResting(lion)) {
      const choice = random();
      const pose = choice < 0.55 ? "up" : choice < 0.75 ? "flop" : "dozing";
      begin(lion, pose, pose === "flop" ? FLOP_S : uniform(RESTS));
    } else {
      begin(lion, random() < 0.5 ? "dozing" : "lying", uniform([6, 20]));
    }
  };

  return {
    frame(time, reactions) {
      now = time;
      if (reactions > seenReactions && reactions >= CROWD_REACTIONS) crowdAt = now;
      seenReactions = reactions;
      if (reducedMotion) return;
      if (now > nextSplash) {
        rouse("splash", SPLASH_S);
        nextSplash = now + uniform(SPLASHES);
      }
      if (now > nextBall) {
        rouse("ball", BALL_S);
        nextBall = now + uniform(BALLS);
      }
      for (const lion of lions) if (now > lion.until) moveOn(lion);
    },
    poseOf(lion) {
      const pose = reducedMotion ? "lying" : lion.pose;
      const isCrowd = now - crowdAt < CROWD_S;
      return isCrowd && (pose === "lying" || pose === "dozing") ? "up" : pose;
    },
  };
}

const isResting = ({ pose }: SeaLion): boolean => pose === "lying" || pose === "dozing";

/** Up to two on each float, the same at every opening. */
export function settleSeaLions(floats: readonly CityPoint[], random: () => number): SeaLion[] {
  const lions: SeaLion[] = [];
  for (const { x, z } of floats) {
    for (const [dx, dz] of SPOTS) {
      if (random() < 0.15) continue;
      const angle = random() * Math.PI - Math.PI / 2;
      lions.push({
        x: x + dx,
        z: z + dz,
        away: { x: -Math.cos(angle), z: 0.6 * Math.sin(angle) },
        isMirrored: random() < 0.5,
        pose: random() < 0.4 ? "dozing" : "lying",
        until: random() * 12,
        swim: 0,
        isCaptain: lions.length === 3,
      });
    }
  }
  return lions;
}
