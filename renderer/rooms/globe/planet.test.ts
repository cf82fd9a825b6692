/*
 * Checks the sun's position, what the globe hides, how heights are read from picture bytes and how
 * city lights are laid out. Small made-up inputs let most results be worked out by hand.
 */
import { Vector3 } from "three";
import { expect, test } from "vitest";
import { cityLightPlaces } from "./city-lights";
import { CITY_LIGHTS } from "./city-places";
import { crossesPlanet, placeVector, sunDirection } from "./planet-places";
import { createRelief, RELIEF_RANGE } from "./relief";

// Noon UTC puts the sun over longitude 0, and six hours later it is 90 degrees further west. The
// tolerance of 0.01 radians is a little over half a degree.
test("the sun stands where it does at that hour and season", () => {
  const expectSun = (date: string, latitude: number, longitude: number) =>
    expect(sunDirection(new Date(date)).angleTo(placeVector(latitude, longitude))).toBeLessThan(0.01);
  expectSun("2026-01-01T12:00:00Z", -23, 0);
  expectSun("2026-01-01T18:00:00Z", -23, -90);
  expectSun("2026-06-21T00:00:00Z", 23.4, 180);
});

// The last point lies as far back as the first, but the line to it passes beside the globe.
test("the globe hides only what lies behind it", () => {
  const camera = new Vector3(0, 0, 8);
  expect(crossesPlanet(camera, new Vector3(0, 0, -1.3))).toBe(true);
  expect(crossesPlanet(camera, new Vector3(0.2, 0, 1.1))).toBe(false);
  expect(crossesPlanet(camera, new Vector3(1.4, 0, -1.3))).toBe(false);
});

test("heights are read from both bytes, around the date line and up to the poles", () => {
  // Each row has its own high byte, and each column its own low one.
  const [width, height] = [8, 4];
  const data = new Uint8ClampedArray(4 * width * height);
  for (let index = 0; index < width * height; index++) {
    // Index 9 is row 1, column 1, so it gets 40 and 30.
    data.set([40 * Math.floor(index / width), 30 * (index % width), 255, 255], 4 * index);
  }
  const { heightAt, texture } = createRelief({ data, width, height });
  const heightOf = (high: number, low: number) =>
    RELIEF_RANGE.floor + ((high * 256 + low) / 65_535) * (RELIEF_RANGE.top - RELIEF_RANGE.floor);

  expect(heightAt(placeVector(22.5, -157.5))).toBeCloseTo(heightOf(40, 0), 9);
  expect(heightAt(placeVector(22.5, -135))).toBeCloseTo(heightOf(40, 15), 9);
  // Halfway between the last column's 210 and the first one's 0, which gives 105 only if the
  // reading wraps around.
  expect(heightAt(placeVector(22.5, 180))).toBeCloseTo(heightOf(40, 105), 9);
  expect(heightAt(new Vector3(0, 1, 0))).toBeLessThan(heightOf(0, 211));
  expect(heightAt(new Vector3(0, -1, 0))).toBeGreaterThanOrEqual(heightOf(120, 0));
  // Entries 7 and 8 end the first row and begin the second, so the texture holds one value a
  // pixel, the high byte.
  expect([...(texture.image.data ?? [])].slice(7, 9)).toEqual([0, 40]);
});

test("suburbs stand on dry land, and a city in the sea keeps its middle", () => {
  const count = (isLand: (direction: Vector3) => boolean) =>
    cityLightPlaces({ heightAt: (direction: Vector3) => (isLand(direction) ? 0.01 : 0) } as never).length;
  expect(count(() => false)).toBe(CITY_LIGHTS.length);
  expect(count(() => true)).toBe(2324);
});
