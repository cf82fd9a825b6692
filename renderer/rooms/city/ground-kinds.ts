import type { PlaceBox } from "./city-places";

/** As the map file counts them. */
export const StreetKind = {
  Freeway: 0,
  Ramp: 1,
  Major: 2,
  Collector: 3,
  Street: 4,
  Footpath: 5,
  ParkRoad: 6,
} as const;
export type StreetKind = (typeof StreetKind)[keyof typeof StreetKind];

/** As the map file counts them. */
export const LandKind = { Water: 0, Land: 1, Park: 2, Beach: 3 } as const;
export type LandKind = (typeof LandKind)[keyof typeof LandKind];

/** Plazas and rock come from the landmarks, not from the map. */
export const GroundKind = {
  Water: 0,
  Sand: 1,
  Grass: 2,
  Forest: 3,
  Scrub: 4,
  Road: 5,
  Lot: 6,
  Plaza: 7,
  Rock: 8,
} as const;
export type GroundKind = (typeof GroundKind)[keyof typeof GroundKind];

export const District = {
  None: 0,
  Downtown: 1,
  Soma: 2,
  Chinatown: 3,
  NorthBeach: 4,
  NobHill: 5,
  Marina: 6,
  Heights: 7,
  Victorian: 8,
  Mission: 9,
  Stucco: 10,
  Industrial: 11,
  Presidio: 12,
  Park: 13,
  Peaks: 14,
  Marin: 15,
  Island: 16,
  EastBay: 17,
} as const;
export type District = (typeof District)[keyof typeof District];

/** How wide a street is drawn on the whole city's ground, in texels. By `StreetKind`. */
export const STREET_STROKE: readonly number[] = [3, 2, 2, 1.5, 1, 1, 1];

/** Widths in metres, and whether cars may park there. By `StreetKind`. */
export const STREET_LAYOUT: readonly Readonly<{ road: number; sidewalk: number; hasParking: boolean }>[] = [
  { road: 30, sidewalk: 0, hasParking: false },
  { road: 10, sidewalk: 0, hasParking: false },
  { road: 22, sidewalk: 4, hasParking: true },
  { road: 16, sidewalk: 3.5, hasParking: true },
  { road: 13, sidewalk: 3, hasParking: true },
  { road: 0, sidewalk: 3, hasParking: false },
  { road: 8, sidewalk: 0, hasParking: false },
];

/** Where boxes overlap, the later one counts. */
export const DISTRICT_BOXES: readonly (readonly [District, PlaceBox])[] = [
  [District.Stucco, [37.705, -122.52, 37.79, -122.445]],
  [District.Victorian, [37.745, -122.455, 37.786, -122.42]],
  [District.Mission, [37.735, -122.425, 37.77, -122.405]],
  [District.Industrial, [37.705, -122.405, 37.768, -122.355]],
  [District.Soma, [37.768, -122.418, 37.791, -122.385]],
  [District.Heights, [37.786, -122.447, 37.798, -122.42]],
  [District.Marina, [37.798, -122.447, 37.808, -122.425]],
  [District.NobHill, [37.789, -122.425, 37.806, -122.41]],
  [District.NorthBeach, [37.797, -122.412, 37.812, -122.398]],
  [District.Chinatown, [37.791, -122.41, 37.798, -122.404]],
  [District.Downtown, [37.785, -122.408, 37.799, -122.388]],
  [District.Peaks, [37.735, -122.465, 37.762, -122.438]],
  [District.Presidio, [37.786, -122.486, 37.812, -122.447]],
  [District.Park, [37.7645, -122.511, 37.7742, -122.4545]],
];

/** Parks are woods in these. */
export const FOREST_BOXES: readonly PlaceBox[] = [
  [37.786, -122.486, 37.81, -122.447],
  [37.7645, -122.511, 37.7742, -122.4545],
  [37.755, -122.462, 37.762, -122.452],
  [37.775, -122.507, 37.787, -122.49],
];
