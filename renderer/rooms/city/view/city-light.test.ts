/*
 * Checks the city's light at chosen minutes of its hour-long day: how dark it is, where the sun
 * stands and which tints it gives. lightAt makes a new light for each reading, so no minute
 * depends on another. The last test keeps one light instead, because it is about what a second
 * call leaves behind.
 */
import { expect, test } from "vitest";
import { createCityLight } from "./city-light";

function lightAt(minutes: number) {
  const light = createCityLight();
  light.frame(minutes * 60, minutes);
  const { sunDir, sunTint, shadeTint } = light.uniforms;
  return {
    night: light.night,
    sun: sunDir.value.toArray(),
    tints: [sunTint.value.getHexString(), shadeTint.value.getHexString()],
  };
}

test("The day runs from afternoon through the night and closes after an hour", () => {
  // Minute 16 lies halfway between the keys at 14 and 18, so 0.15 and 0.55 give 0.35.
  const nights = [0, 14, 16, 18, 30, 40, 50].map((minute) => lightAt(minute).night);
  expect(nights).toEqual([0, 0.15, expect.closeTo(0.35), 0.55, 1, 0.5, 0]);

  const [afternoon, hourLater] = [lightAt(0), lightAt(60)];
  expect(hourLater.tints).toEqual(afternoon.tints);
  // No part of a unit vector can be 9, so a missing one fails.
  for (const [index, part] of hourLater.sun.entries()) expect(part).toBeCloseTo(afternoon.sun[index] ?? 9);
  expect(lightAt(75)).toEqual(lightAt(15));
});

test("The sun sets in the west and rises in the east", () => {
  const [sunset, midnight, morning] = [lightAt(14).sun, lightAt(30).sun, lightAt(46).sun];
  expect(sunset[0]).toBeLessThan(-0.9);
  expect(sunset[1]).toBeGreaterThan(0);
  expect(midnight[1]).toBeLessThan(0);
  expect(morning[0]).toBeGreaterThan(0.5);
});

test("Only so many areas keep their colours, and a shorter list forgets the rest", () => {
  const light = createCityLight();
  const box = { x0: 1, z0: 2, x1: 3, z1: 4 };
  const slots = () => light.uniforms.cityClear.value.map((slot) => slot.toArray());
  light.setClearOfFog([box, box, box, box]);
  light.setClearOfFog([box]);
  // Unused slots hold a box whose end lies before its start, so it contains no point.
  expect(slots()).toEqual([[1, 2, 3, 4], ...Array(3).fill([0, 0, -1, -1])]);
  expect(() => light.setClearOfFog(Array(5).fill(box))).toThrow(
    "The city keeps at most 4 areas clear of fog, not 5",
  );
});
