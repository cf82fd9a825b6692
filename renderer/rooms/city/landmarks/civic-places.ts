/*
 * Fixes where the civic landmarks and their open spaces lie on the map. Buildings get a placement
 * that ties one point of their design coordinates to a point of the city, while squares, the park
 * and rows of props are given directly in map units. The models, the painted ground and the props
 * can all take their positions from here and so agree.
 */
import { cityPoint } from "@/renderer/rooms/city/city-places";
import { DesignPlacement } from "@/renderer/rooms/city/kit/design-placement";
import { insetQuad, type Quad } from "@/renderer/rooms/city/sprites/quads";
import { CITY_HALL_RECT } from "./city-hall";

/** The models are drawn twice as large as they stand in the city. */
const SCALE = 0.5;
/** How far the streets are turned, north of Market Street and in the Mission. */
const NORTHERN_GRID = 9.2;
const MISSION_GRID = 4.1;

/**
 * Shared by the gate's placement and the start of the lantern street, so that the two cannot drift
 * apart.
 */
const CHINATOWN_GATE = cityPoint(37.79073, -122.40575);

/**
 * The first pair is the anchor in design coordinates; it lands on `to`, and the rest of the model
 * is scaled and turned with it.
 */
const placed = (x: number, z: number, to: ReturnType<typeof cityPoint>, rotation: number): DesignPlacement =>
  new DesignPlacement({ x, z }, to, SCALE, rotation);

export const CITY_HALL = placed(
  (CITY_HALL_RECT.x0 + CITY_HALL_RECT.x1) / 2,
  (CITY_HALL_RECT.z0 + CITY_HALL_RECT.z1) / 2,
  cityPoint(37.77927, -122.41924),
  NORTHERN_GRID,
);
export const HILL_CATHEDRAL = placed(82.9, 70.5, cityPoint(37.79184, -122.41314), NORTHERN_GRID);
export const GATE = placed(88.5, 71.8, CHINATOWN_GATE, NORTHERN_GRID);
export const COLUMN = placed(88, 74.5, cityPoint(37.78797, -122.40748), NORTHERN_GRID);
export const MISSION = placed(82.1, 86.2, cityPoint(37.76429, -122.42698), MISSION_GRID);
export const THEATRE = placed(76.125, 90.3, cityPoint(37.76212, -122.43493), MISSION_GRID);
/**
 * The anchor is the design origin, so the pole has to be drawn at 0, 0 to stand on this point.
 */
export const FLAGPOLE = placed(0, 0, cityPoint(37.7624, -122.4352), 0);

/**
 * Kept without the inset, because the palm row ends at the park's true corner.
 */
const PARK_CORNERS: Quad = [
  { x: 76.632, z: 88.35 },
  { x: 77.472, z: 88.287 },
  { x: 77.588, z: 89.772 },
  { x: 76.745, z: 89.838 },
];

export const CIVIC_PLAZA = insetQuad(
  [
    { x: 80.237, z: 79.54 },
    { x: 80.847, z: 79.442 },
    { x: 80.983, z: 80.285 },
    { x: 80.375, z: 80.362 },
  ],
  0.05,
);
/** Round the column. */
export const SQUARE = insetQuad(
  [
    { x: 84.005, z: 75.81 },
    { x: 84.608, z: 75.713 },
    { x: 84.675, z: 76.147 },
    { x: 84.07, z: 76.243 },
  ],
  0.04,
);
/** Beside the mission. */
export const PARK = insetQuad(PARK_CORNERS, 0.05);

export const RAINBOW_CROSSING = { x: 74.175, z: 88.537 } as const;

export const PALM_ROW = { from: { x: 77.36, z: 86.793 }, to: PARK_CORNERS[2] } as const;
/** Behind the Chinatown gate. */
export const LANTERN_STREET = { from: CHINATOWN_GATE, to: cityPoint(37.7942, -122.4064) } as const;
