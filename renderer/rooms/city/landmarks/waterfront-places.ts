import type { CityBox, CityPoint } from "@/renderer/rooms/city/city-places";
import { pointOnBearing } from "@/renderer/rooms/city/kit/rings";

// The whole waterfront lies at the sea's height, so heights are counted from there, in art pixels.

/** Under water, where decks stand on the ground. */
export const DECK_FOOT = -2;
export const DECK_TOP = 2;

/**
 * The terminal's middle, between the Embarcadero and the water, and the bearing that it runs along. The real one stands at
 * the end of Market Street, where downtown's towers would hide it from the viewer.
 */
export const TERMINAL = { x: 90.47, z: 73.72, bearing: 150, length: 1, width: 0.44 } as const;

/** It stands over the entrance, towards the street. */
export const CLOCK_TOWER = {
  ...pointOnBearing(TERMINAL, TERMINAL.bearing + 90, 0.1),
  bearing: TERMINAL.bearing,
  tip: 46,
} as const;

export type Pier = Readonly<{
  start: CityPoint;
  bearing: number;
  length: number;
  width: number;
  kind: "promenade" | "exploratorium" | "shed";
}>;

/** The long pier with two rows of lamps. */
export const LAMP_PIER: Pier = {
  start: { x: 88.78, z: 70.86 },
  bearing: 50,
  length: 1.05,
  width: 0.14,
  kind: "promenade",
};

const shed = (x: number, z: number, bearing: number, length: number, width = 0.46): Pier => ({
  start: { x, z },
  bearing,
  length,
  width,
  kind: "shed",
});

/** Along the sea wall from one place to the next. */
const seaWalk = (from: CityPoint, to: CityPoint): Pier => ({
  start: from,
  bearing: (Math.atan2(to.x - from.x, from.z - to.z) * 180) / Math.PI,
  length: Math.hypot(to.x - from.x, to.z - from.z) + 0.04,
  width: 0.14,
  kind: "promenade",
});

/** From north to south. */
export const PIERS: readonly Pier[] = [
  seaWalk({ x: 83.75, z: 66.1 }, { x: 85.95, z: 67.45 }),
  seaWalk({ x: 85.95, z: 67.45 }, { x: 87.25, z: 68.98 }),
  seaWalk({ x: 87.25, z: 68.98 }, { x: 88.78, z: 70.76 }),
  seaWalk({ x: 88.78, z: 70.76 }, { x: 90.18, z: 73.12 }),
  seaWalk({ x: 90.82, z: 74.24 }, { x: 91.45, z: 75.15 }),
  shed(84.95, 66.9, 42, 0.8),
  // The cruise ship's quay, which stays low: what is tall would push the ship off its berth.
  { start: { x: 86.2, z: 67.74 }, bearing: 45, length: 0.52, width: 1.2, kind: "promenade" },
  shed(87.1, 68.84, 48, 0.8),
  { start: { x: 87.95, z: 69.92 }, bearing: 50, length: 0.95, width: 0.46, kind: "exploratorium" },
  LAMP_PIER,
  shed(89.24, 71.42, 56, 0.5),
  shed(91.72, 77.5, 90, 0.85),
  // An old pier whose shed is gone.
  { start: { x: 91.7, z: 78.25 }, bearing: 90, length: 0.85, width: 0.55, kind: "promenade" },
];

/** A footbridge between two piers, which disappears in a fog of its own. */
export const FOG_BRIDGE = { x: 87.58, z: 69.47, bearing: 50, length: 0.55 } as const;

export const PIER_39: CityBox = { x0: 83.2, z0: 64.95, x1: 83.7, z1: 66.15 };
/** Where they fly along its southern end, and how high. */
export const PIER_39_FLAGS = [PIER_39.x0 + 0.04, (PIER_39.x0 + PIER_39.x1) / 2, PIER_39.x1 - 0.04] as const;
export const FLAG_HEIGHT = 10;

const LION_FLOATS: CityBox = { x0: 82.3, z0: 64.8, x1: 83.1, z1: 65.68 };

/** The north-western corners of the sea lions' floats, row by row. */
export const lionFloats: readonly CityPoint[] = (() => {
  const floats: CityPoint[] = [];
  for (let z = LION_FLOATS.z0; z < LION_FLOATS.z1 - 0.1; z += 0.22) {
    for (let x = LION_FLOATS.x0; x < LION_FLOATS.x1 - 0.1; x += 0.27) floats.push({ x, z });
  }
  return floats;
})();

export const MARINA: CityBox = { x0: 83.82, z0: 65.2, x1: 84.32, z1: 66.15 };

/** The fishing boats' berths, with the seafood shops to their north. */
export const FISHING_DOCK: CityBox = { x0: 79.55, z0: 65.3, x1: 80.45, z1: 66 };
export const SUBMARINE_PIER: CityBox = { x0: 80.78, z0: 64.95, x1: 81.12, z1: 65.85 };
export const SHIPS_PIER: CityBox = { x0: 78.78, z0: 65.45, x1: 78.92, z1: 66.7 };

/** The old chocolate factory's block, on the slope over the beach. */
export const FACTORY_SQUARE: CityBox = { x0: 78.33, z0: 67.36, x1: 78.89, z1: 67.76 };
/** The north building, which carries the sign. */
export const SIGN_BUILDING = {
  x0: FACTORY_SQUARE.x0,
  x1: FACTORY_SQUARE.x1 - 0.2,
  z0: FACTORY_SQUARE.z0,
  z1: FACTORY_SQUARE.z0 + 0.17,
} as const;

/** A paved square by the water, at the end of Market Street, with a round pool. */
export const POOL_SQUARE: CityBox = { x0: 89.6, z0: 72.3, x1: 89.84, z1: 72.6 };
export const POOL = { x: 89.72, z: 72.45, radius: 0.1 } as const;
