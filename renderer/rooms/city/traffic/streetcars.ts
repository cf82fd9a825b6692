/*
 * Puts the planned streetcars on the map and paints their rails. Building plans the cars once and
 * makes one fleet for each model; each frame then asks every shuttle where it is at the current
 * clock and places that car in its model's fleet, between begin and end.
 */
import type { CityFeature } from "@/renderer/rooms/city/city-feature";
import { type BodyPose, createBodyFleet } from "@/renderer/rooms/city/kit/body-fleet";
import { createRailPainter } from "./rail-lines";
import { slopeUnder } from "./rail-slope";
import { KEEP_RIGHT, planStreetcars, STREETCAR_LINES } from "./streetcar-lines";
import { classicCar, streamlinedCar } from "./streetcar-models";

/** Longer than a cable car, and as tall. */
const CAR_SCALE = 0.26;
const CAR_HEIGHT = 1.3;
const STEEPEST = 0.35;

/** Where the cars stand when nothing may move. */
const STILL_CLOCK_S = 40;

/** Historic streetcars between the wharf, the Ferry Building and the city's heart. */
export const streetcars: CityFeature = {
  paint: createRailPainter(STREETCAR_LINES, [-KEEP_RIGHT, KEEP_RIGHT]),
  build({ scene, plan, light, streets, reducedMotion }) {
    const cars = planStreetcars(streets);
    // 6 and 3 are the numbers of cars of each model in STREETCAR_LINES, 4 + 2 and 2 + 1, so they
    // change together with that list.
    const fleets = {
      pcc: createBodyFleet(scene, streamlinedCar(), 6, light),
      classic: createBodyFleet(scene, classicCar(), 3, light),
    };
    const everyFleet = Object.values(fleets);
    // One pose serves all cars, rewritten for each of them.
    const pose: BodyPose = { x: 0, y: 0, z: 0, heading: 0, scale: CAR_SCALE, height: CAR_HEIGHT };
    return {
      frame({ time }) {
        const clock = reducedMotion ? STILL_CLOCK_S : time;
        for (const fleet of everyFleet) fleet.begin();
        for (const { shuttle, model, body, band } of cars) {
          // Comes first, since the slope and the height below are read at the x, z and heading
          // that it writes.
          shuttle.at(clock, pose);
          pose.pitch = Math.min(STEEPEST, Math.max(-STEEPEST, slopeUnder(plan, pose, CAR_SCALE)));
          pose.y = plan.heightAt(pose.x, pose.z);
          fleets[model].place(pose, body, band);
        }
        for (const fleet of everyFleet) fleet.end();
      },
      dispose() {
        for (const fleet of everyFleet) fleet.dispose();
      },
    };
  },
};
