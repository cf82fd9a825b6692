/*
 * Builds the city's people as one feature: several groups share a cast, a random generator and a
 * single batch. On each frame the feature refreshes one moment object, opens the batch, lets every
 * group write its people into it and closes it again. Under reduced motion the clock and the step
 * stay 0, while night and zoom still pass through.
 */
import { seededRandom } from "@/renderer/gpu/kit/seeded-random";
import type { CityFeature } from "@/renderer/rooms/city/city-feature";
import { combineHandles } from "@/renderer/rooms/city/combine-handles";
import { hashText } from "@/renderer/rooms/engine/hash-text";
import { PeopleBatch, type WalkMoment } from "./people-batch";
import {
  CROWD,
  createCrowd,
  createJoggers,
  createSquarePeople,
  JOG_PATH,
  SQUARE_PEOPLE,
} from "./people-in-squares";
import { BAY_TO_BREAKERS, CRITICAL_MASS, createRiders, createRunners, findEventRoute } from "./street-events";
import { createWalkerCast } from "./walker-cast";
import { createStreetWalkers, MOST_STREET_WALKERS } from "./walkers-on-streets";

/** Each of the first two may have a dog. */
const MOST_PEOPLE =
  2 * MOST_STREET_WALKERS +
  2 * SQUARE_PEOPLE +
  CROWD.people +
  JOG_PATH.joggers +
  BAY_TO_BREAKERS.people +
  CRITICAL_MASS.people +
  8;

/** Everybody on foot, a footrace in costume, and a ride of many bicycles. */
export const walkers: CityFeature = {
  build(context) {
    const { streets, reducedMotion } = context;
    // The cast and then the groups draw from this one seeded sequence, so their order matters: an
    // extra draw in one changes the numbers that all later ones get.
    const random = seededRandom(hashText("san francisco walkers"));
    const cast = createWalkerCast(random);
    const groups = [
      createStreetWalkers(context, cast, random),
      createSquarePeople(cast, random),
      createCrowd(cast, random),
      createJoggers(cast, random),
      createRunners(findEventRoute(BAY_TO_BREAKERS, streets), cast, random),
      createRiders(findEventRoute(CRITICAL_MASS, streets), cast, random),
    ];
    const people = new PeopleBatch(context, cast.texture, MOST_PEOPLE);
    // Reused for every frame, so a group that holds on to it will find the next frame's values in
    // it.
    const moment: { -readonly [Key in keyof WalkMoment]: WalkMoment[Key] } = {
      clock: 0,
      step: 0,
      night: 0,
      zoom: 1,
    };
    const walk = {
      frame({ time, dt, night, zoom }) {
        moment.clock = reducedMotion ? 0 : time;
        // A long pause between frames counts as 0.1 s at most: a dt of 2 gives a step of 0.1,
        // though the clock still jumps the full 2 s.
        moment.step = reducedMotion ? 0 : Math.min(dt, 0.1);
        moment.night = night;
        moment.zoom = zoom;
        people.begin(moment.clock);
        for (const group of groups) group.frame(moment, people);
        people.end();
      },
    } satisfies ReturnType<CityFeature["build"]>;
    return combineHandles(walk, people, cast.texture);
  },
};
