/** A place on the city's ground, in map units: x grows eastwards, z southwards. */
export type CityPoint = { x: number; z: number };

export type CityBox = Readonly<{ x0: number; z0: number; x1: number; z1: number }>;

/** Two opposite corners: latitude and longitude of one, then of the other. */
export type PlaceBox = readonly [
  fromLatitude: number,
  fromLongitude: number,
  toLatitude: number,
  toLongitude: number,
];

/** The ground's side. */
export const CITY_SIDE = 160;
export const CITY_ORIGIN = { latitude: 37.77927, longitude: -122.41924, x: 80, z: 80 } as const;
export const UNITS_PER_KM = 4.2;

/** What lies in these boxes is drawn elsewhere, nearer to the city: kilometres east and north of the origin. */
const SHIFTED_BOXES = [
  { east: [3.5, 6], north: [2.5, 6.2], shift: { east: 0.77, north: -2.52 } },
  { east: [-0.9, 0.25], north: [4.85, 5.65], shift: { east: 0.86, north: 0.755 } },
] as const;

const KM_PER_LONGITUDE = 111.32 * Math.cos((CITY_ORIGIN.latitude * Math.PI) / 180);
const KM_PER_LATITUDE = 110.574;

export function cityPoint(latitude: number, longitude: number): CityPoint {
  const east = (longitude - CITY_ORIGIN.longitude) * KM_PER_LONGITUDE;
  const north = (latitude - CITY_ORIGIN.latitude) * KM_PER_LATITUDE;
  const shift = SHIFTED_BOXES.find(
    (box) => east >= box.east[0] && east <= box.east[1] && north >= box.north[0] && north <= box.north[1],
  )?.shift;
  return {
    x: CITY_ORIGIN.x + (east + (shift?.east ?? 0)) * UNITS_PER_KM,
    z: CITY_ORIGIN.z - (north + (shift?.north ?? 0)) * UNITS_PER_KM,
  };
}

export function cityBox([fromLatitude, fromLongitude, toLatitude, toLongitude]: PlaceBox): CityBox {
  const from = cityPoint(fromLatitude, fromLongitude);
  const to = cityPoint(toLatitude, toLongitude);
  return {
    x0: Math.min(from.x, to.x),
    z0: Math.min(from.z, to.z),
    x1: Math.max(from.x, to.x),
    z1: Math.max(from.z, to.z),
  };
}

export const metresToUnits = (metres: number): number => (metres / 1000) * UNITS_PER_KM;

/** Its edges belong to it. */
export const isInBox = ({ x0, z0, x1, z1 }: CityBox, x: number, z: number): boolean =>
  x >= x0 && x <= x1 && z >= z0 && z <= z1;

/** The frame of play. The camera stays in it, and what lies outside is grey. */
export const CITY_BOUNDS = cityBox([37.707, -122.517, 37.8374, -122.354]);
