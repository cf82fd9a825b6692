import { CITY_SIDE, type CityBox, isInBox } from "./city-places";

/**
 * Tells whether a place lies in one of the sites. Little of the city lies in a map unit that a site reaches, and only
 * those places have to ask every site.
 */
export function createSiteLookup(sites: readonly CityBox[]): (x: number, z: number) => boolean {
  const reached = new Uint8Array(CITY_SIDE * CITY_SIDE);
  for (const { x0, z0, x1, z1 } of sites) {
    for (let row = Math.max(0, Math.floor(z0)); row <= z1 && row < CITY_SIDE; row++) {
      for (let column = Math.max(0, Math.floor(x0)); column <= x1 && column < CITY_SIDE; column++) {
        reached[row * CITY_SIDE + column] = 1;
      }
    }
  }
  return (x, z) =>
    reached[Math.floor(z) * CITY_SIDE + Math.floor(x)] === 1 && sites.some((site) => isInBox(site, x, z));
}
