import { cityPoint } from "@/renderer/rooms/city/city-places";
import type { PathPoint } from "@/renderer/rooms/city/motion/rounded-path";

const place = (latitude: number, longitude: number): PathPoint => {
  const { x, z } = cityPoint(latitude, longitude);
  return [x, z];
};

/** Places on open water, in map units: "x z, x z". */
const water = (places: string): PathPoint[] =>
  places.split(",").map((text) => {
    const [x = 0, z = 0] = text.trim().split(" ").map(Number);
    return [x, z];
  });

/** The cruise ships' terminal. */
export const PIER_27 = place(37.8068, -122.4012);
/** The fire boats' station. */
export const PIER_22 = place(37.7906, -122.3868);
export const PIER_39 = place(37.8117, -122.4072);
export const OFF_PIER_39 = place(37.8146, -122.4022);

export type ShuttleRoute = Readonly<{
  way: readonly PathPoint[];
  /** In map units per second. */
  speed: number;
  /** Seconds at the first terminal and at the second. */
  waits: readonly [number, number];
}>;

// All ways keep clear of the two barges off the northern waterfront, near (79, 64.5) and (83.5, 64), and of the whales
// between (68, 61) and (72, 61).

/** From the terminal with the clock tower to Sausalito. */
export const FERRY_ROUTE: ShuttleRoute = {
  way: [place(37.7965, -122.3895), ...water("87.2 62.5, 78 59.2, 66 52.5"), place(37.8555, -122.474)],
  speed: 0.5,
  waits: [14, 10],
};

/** The tour: out under the Golden Gate Bridge and back. */
export const BLUE_GOLD_ROUTE: ShuttleRoute = {
  way: [place(37.8115, -122.4145), ...water("76.5 61.6, 73 59.6, 65 59.7, 58 61.2, 53.5 61.6")],
  speed: 0.42,
  waits: [16, 2],
};

export const ISLAND_ROUTE: ShuttleRoute = {
  way: [place(37.8085, -122.402), ...water("86.6 62, 84.4 58.4, 82.9 56")],
  speed: 0.36,
  waits: [14, 18],
};

/** In from the ocean, between the lighthouse island and the city, and round the islands to the port. */
export const SHIP_ROUTE: ShuttleRoute = {
  way: [...water("24 68, 45 61.8, 58 60, 64 58, 76 57.7, 92 59.4, 106 61.5"), place(37.8, -122.337)],
  speed: 0.3,
  waits: [20, 60],
};

/** From the fishing wharf: one out to the ocean, the other under the Bay Bridge to the southern bay. */
export const FISHING_ROUTES: readonly ShuttleRoute[] = [
  {
    way: [place(37.8112, -122.418), ...water("76 63, 66 62.9, 58 62.3, 48 68.5, 43.5 74")],
    speed: 0.34,
    waits: [20, 40],
  },
  {
    way: [place(37.8112, -122.4165), ...water("88 63.6, 91.6 69.5, 94.1 73, 94.1 79, 95.7 85.5")],
    speed: 0.36,
    waits: [16, 40],
  },
];

export const SAILING_AREAS: readonly Readonly<{ way: readonly PathPoint[]; boats: number }>[] = [
  // Off the Marina.
  { way: water("62.8 65.2, 65 63.7, 75 63.8, 74.5 65.7"), boats: 5 },
  // Between the piers and Treasure Island.
  { way: water("91.5 63, 97 62, 97.2 69.5, 94.5 70"), boats: 4 },
  // South of the Bay Bridge.
  { way: water("96.2 80, 99.4 79.6, 100 86, 97 87"), boats: 3 },
];

export const TUG_LOOP: readonly PathPoint[] = water("101.6 79.6, 103.4 81, 102.8 91, 98.5 92.5");
