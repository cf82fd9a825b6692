/*
 * Small lights that move by themselves are placed anew as point sprites in `frame`. The train and
 * the aircraft share one set with fixed slots, and a trip for each decides whether it is under way
 * and how far it has come. The functions that place them return a position, by which `frame` sees
 * that they have left the picture and ends the trip. The moths have a set of their own, in a later
 * layer, and circle the lamp as a function of time alone.
 */
import { Color, type Scene } from "three";
import { type ConstellationLayout, LAYER_ORDER } from "./layout";
import { CONSTELLATION_PALETTE } from "./palette";
import { type PointSpriteSet, pointSpriteSet } from "./point-sprites";

/**
 * `pace` is in units a second, and `down` is the share of the horizon's height by which the train
 * runs below it.
 */
const TRAIN = { windows: 30, windowsPerCar: 6, pace: 40, down: 0.11, firstAtS: 18 };
const AIRCRAFT = { pace: 16, firstAtS: 55 };
const MOTHS = [0, 1, 2].map((index) => ({
  phase: 2.1 * index,
  pace: 2.2 + 0.7 * index,
  reach: 9 + 4 * index,
}));

const COLORS = {
  window: new Color(CONSTELLATION_PALETTE.windows),
  headlight: new Color("#FFF6E0"),
  strobe: new Color("#FFFFFF"),
  beacon: new Color("#FF5A5A"),
  moth: new Color("#F4E8D0"),
};

/** The train through the city, the aircraft over it, and the moths about the street lamp. */
export function createMovingLights(scene: Scene, reducedMotion: boolean) {
  // Slots 0 to 29 are the windows, 30 the headlight, 31 the strobe and 32 the beacon.
  const traffic = pointSpriteSet(scene, TRAIN.windows + 3, LAYER_ORDER.cityLights);
  const moths = pointSpriteSet(scene, MOTHS.length, LAYER_ORDER.companion);
  const train = createTrip(reducedMotion, TRAIN.firstAtS, () => 45 + 45 * Math.random());
  const aircraft = createTrip(reducedMotion, AIRCRAFT.firstAtS, () => 100 + 100 * Math.random());
  let layout: ConstellationLayout | undefined;
  let pixelRatio = 1;
  return {
    layout(next: ConstellationLayout, ratio: number): void {
      layout = next;
      pixelRatio = ratio;
    },
    frame(time: number, dt: number): void {
      if (!layout) return;
      const { unit, width } = layout;
      // The train and the aircraft put their lights only while under way, so what the last frame
      // put has to go first.
      traffic.clear();
      moths.clear();
      const ridden = train.move(time, TRAIN.pace * unit * dt);
      // The end of the train has to pass the right edge, not its head. At a width of 1280 and a
      // unit of 1 that takes 1417 pixels, or about 35 seconds.
      if (ridden !== undefined && putTrain(traffic, layout, ridden) > width) train.end(time);
      const flown = aircraft.move(time, AIRCRAFT.pace * unit * dt);
      if (flown !== undefined && putAircraft(traffic, layout, flown, time) < -20 * unit) aircraft.end(time);
      // A time that stands still holds the moths in place under reduced motion.
      putMoths(moths, layout, reducedMotion ? 0 : time);
      traffic.show(pixelRatio);
      moths.show(pixelRatio);
    },
    dispose(): void {
      traffic.dispose();
      moths.dispose();
    },
  };
}

/** Something that crosses the picture now and then. `move` returns how far it has come, while it does. */
function createTrip(reducedMotion: boolean, firstAtS: number, wait: () => number) {
  let nextAt = firstAtS;
  // Undefined while it waits. 0 wouldn't do, as it is a valid distance.
  let way: number | undefined;
  return {
    move(time: number, step: number): number | undefined {
      // The clock matters only before the start; once under way, it goes on until `end`.
      if (way === undefined && (reducedMotion || time < nextAt)) return undefined;
      way = (way ?? 0) + step;
      return way;
    },
    end(time: number): void {
      way = undefined;
      nextAt = time + wait();
    },
  };
}

/** Returns where its end is. */
function putTrain(lights: PointSpriteSet, { unit, horizon }: ConstellationLayout, way: number): number {
  const y = horizon * (1 - TRAIN.down);
  const head = way - 20 * unit;
  for (let index = 0; index < TRAIN.windows; index++) {
    const car = Math.floor(index / TRAIN.windowsPerCar);
    // Windows are 3.4 units apart, and 6.4 where a new car begins.
    const x = head - (3.4 * index + 3 * car) * unit;
    // Somebody has drawn the curtain.
    const brightness = index % 7 === 3 ? 0.4 : 0.95;
    lights.put(index, x, y, 2.6 * unit, brightness, "window", COLORS.window);
  }
  lights.put(TRAIN.windows, head + 5 * unit, y, 4 * unit, 1.6, "dot", COLORS.headlight);
  const cars = TRAIN.windows / TRAIN.windowsPerCar;
  // The whole train is 3.4 × 30 + 3 × 5 = 117 units long.
  return head - (3.4 * TRAIN.windows + 3 * cars) * unit;
}

/** Returns where it is. */
function putAircraft(
  lights: PointSpriteSet,
  { unit, width, height, insets }: ConstellationLayout,
  way: number,
  time: number,
): number {
  const x = width + 20 * unit - way;
  const y = height - insets.top - 34 * unit - 0.03 * way;
  const strobe = time % 1.3 < 0.08 ? 1.4 : 0;
  // Bright from 0.7 to 1.2 s of the 1.3 s cycle, so that it never coincides with the strobe, which
  // flashes in the first 0.08 s.
  const beacon = (time + 0.6) % 1.3 < 0.5 ? 0.9 : 0.15;
  lights.put(TRAIN.windows + 1, x, y, 3 * unit, strobe, "dot", COLORS.strobe);
  lights.put(TRAIN.windows + 2, x + 4 * unit, y - 0.6 * unit, 2.6 * unit, beacon, "dot", COLORS.beacon);
  return x;
}

function putMoths(lights: PointSpriteSet, { unit, lamp }: ConstellationLayout, time: number): void {
  for (const [index, { phase, pace, reach }] of MOTHS.entries()) {
    const turn = time * pace + phase;
    // The second, quicker sine keeps the path from being a plain loop. The first moth stays within
    // 9 + 3 = 12 units to either side of the bulb.
    const x = lamp.bulb.x + (Math.sin(turn) * reach + 3 * Math.sin(2.7 * turn)) * unit;
    const y = lamp.bulb.y + (-3 + Math.cos(1.3 * turn) * reach * 0.6 + 2 * Math.sin(3.1 * turn)) * unit;
    lights.put(index, x, y, 2.2 * unit, 0.75, "dot", COLORS.moth);
  }
}
