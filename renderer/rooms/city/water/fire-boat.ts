import type { BodyPose } from "@/renderer/rooms/city/kit/body-fleet";
import { MotionProfile } from "@/renderer/rooms/city/motion/motion-profile";
import type { PathPoint, RoundedPath } from "@/renderer/rooms/city/motion/rounded-path";
import { blendAngle } from "@/renderer/rooms/engine/easing";

/** Runs out to pump, at set times and when the call applauds. */
export type FireBoat = Readonly<{
  /** Writes where it is, and says what its jets do. `clock` in seconds. */
  at(clock: number, reactions: number, pose: BodyPose): "none" | "clear" | "coloured";
}>;

const LEAST_REACTIONS = 3;
const FIRST_SHOW_S = 75;
const SHOW_INTERVAL_S = 420;
/** After a show, before reactions can call for another. */
const QUIET_GAP_S = 45;
const PUMPING_S = 40;
/** Map units per second, and seconds to get there. */
const SPEED = 0.85;
const SPEED_UP_S = 3;
const TURN_S = 5;

/** The way leads from the boat's station past the place where it pumps, and back to the station. */
export function createFireBoat(way: RoundedPath, [pumpX, pumpZ]: PathPoint): FireBoat {
  const pumpAt = way.nearest(pumpX, pumpZ);
  const out = new MotionProfile(pumpAt, SPEED, SPEED_UP_S);
  const back = new MotionProfile(way.length - pumpAt, SPEED, SPEED_UP_S);
  const showLength = out.duration + PUMPING_S + back.duration;
  const arrival = way.at(way.length, { x: 0, z: 0, heading: 0 }).heading;
  let calledAt = Number.NEGATIVE_INFINITY;

  return {
    at(clock, reactions, pose) {
      const shows = Math.floor((clock - FIRST_SHOW_S) / SHOW_INTERVAL_S);
      let setAt = shows < 0 ? Number.NEGATIVE_INFINITY : FIRST_SHOW_S + shows * SHOW_INTERVAL_S;
      // One that falls due while the boat is out would snatch it back to its station.
      if (setAt > calledAt && setAt < calledAt + showLength) setAt = Number.NEGATIVE_INFINITY;
      if (reactions >= LEAST_REACTIONS && clock - Math.max(setAt, calledAt) > showLength + QUIET_GAP_S) {
        calledAt = clock;
      }
      const since = clock - Math.max(setAt, calledAt);
      const sinceBack = since - out.duration - PUMPING_S;
      if (since < out.duration) {
        way.at(out.at(since), pose).pace = out.pace(since);
        return "none";
      }
      if (sinceBack < 0) {
        way.at(pumpAt, pose).pace = 0;
        return calledAt > setAt ? "coloured" : "clear";
      }
      if (sinceBack < back.duration) {
        way.at(pumpAt + back.at(sinceBack), pose).pace = back.pace(sinceBack);
        return "none";
      }
      way.at(0, pose).pace = 0;
      // It comes home the other way round than it leaves.
      const turned = (since - showLength) / TURN_S;
      if (turned < 1) pose.heading = blendAngle(arrival, pose.heading, turned);
      return "none";
    },
  };
}
