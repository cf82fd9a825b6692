/*
 * Sends two cars along a planned street route at random intervals during a long call. `route`
 * doubles as the sign that a chase is running: `begin` sets it when one is due and the stage is
 * free, and `frame` drives the cars and their puffs until it can be cleared.
 */
import { Color } from "three";
import type { CityFeature, CityFeatureContext, CityFeatureHandle } from "@/renderer/rooms/city/city-feature";
import { showStage } from "@/renderer/rooms/city/show-stage";
import { VehicleFleet } from "@/renderer/rooms/city/traffic/vehicle-fleet";
import { PARTICIPANT_CAR_SCALE } from "@/renderer/rooms/city/traffic/vehicle-kinds";
import { ChaseCar } from "./chase-car";
import { createChasePuffs } from "./chase-puffs";
import { type ChaseRoute, planChase } from "./chase-route";

/** In a long call, two cars race each other over the steep streets and fly off their crests. */
export const hillChase: CityFeature = { build: buildHillChase };

/** The second car's distance, in map units. */
const BEHIND = 0.28;
/**
 * Caps the cars' step, so that a slow frame doesn't make them leap ahead.
 */
const LONGEST_STEP_S = 1 / 20;
/**
 * Used only to estimate how long to hold the stage: a route of length 8 takes it for 8 / 0.76 + 2,
 * about 12.5 s.
 */
const MEAN_SPEED = 0.76;
const ATTEMPTS = 3;
const COLOURS = ["#2F4F36", "#141518"];

function buildHillChase({
  scene,
  plan,
  light,
  streets,
  reducedMotion,
}: CityFeatureContext): CityFeatureHandle | undefined {
  if (reducedMotion) return undefined;
  const stage = showStage(scene);
  // The houses along the route would hide most of it.
  const fleet = new VehicleFleet(scene, "sedan", COLOURS.length, light, {
    scale: PARTICIPANT_CAR_SCALE,
    xray: true,
  });
  const puffs = createChasePuffs(scene, light);
  const cars = COLOURS.map((colour) => new ChaseCar(plan, new Color(colour), puffs.raise));
  let route: ChaseRoute | undefined;
  let nextMinute = untilNext();

  function begin(time: number, minutes: number): void {
    // Set before planning, so that if all attempts fail, the next try comes 10 to 15 minutes later
    // and not on the next frame.
    nextMinute = minutes + untilNext();
    for (let attempt = 0; attempt < ATTEMPTS && !route; attempt++) {
      route = planChase(streets, Math.random() < 0.5);
    }
    if (!route) return;
    stage.take(time, route.length / MEAN_SPEED + 2);
    for (const [index, car] of cars.entries()) car.start(route, index * BEHIND);
  }

  return {
    frame({ time, dt, mood }) {
      if (!route && mood.minutes >= nextMinute && stage.free(time)) begin(time, mood.minutes);
      if (!route) return;
      // A constant keeps its narrowed type inside the callback below, which the reassigned `route`
      // would not.
      const running = route;
      fleet.begin();
      for (const car of cars) car.drive(running, time, Math.min(dt, LONGEST_STEP_S), fleet);
      fleet.end();
      const isDusty = puffs.frame(dt);
      // The chase goes on until both cars have arrived and the dust has settled, or puffs would
      // freeze in the air.
      if (!isDusty && cars.every((car) => car.hasArrived(running))) route = undefined;
    },
    setResolution: puffs.setResolution,
    dispose() {
      fleet.dispose();
      puffs.dispose();
    },
  };
}

/** In minutes. */
const untilNext = (): number => 10 + 5 * Math.random();
