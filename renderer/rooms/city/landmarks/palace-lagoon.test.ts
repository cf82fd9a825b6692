/*
 * Checks on the real map that the palace's painted ground keeps to land without streets, and that
 * the lagoon's level is no lower than its outline.
 */
import { readFileSync } from "node:fs";
import { expect, test } from "vitest";
import { decodeCityData } from "@/renderer/rooms/city/city-data";
import { planCity } from "@/renderer/rooms/city/city-plan";
import {
  lagoonLevel,
  lagoonOutline,
  PALACE_PLACEMENT,
  PALACE_SITE,
  paintPalaceGrounds,
} from "./palace-grounds";

const bytes = readFileSync(new URL("../files/city.glb", import.meta.url));
const plan = planCity(decodeCityData(new Uint8Array(bytes).buffer));

test("the palace's grounds lie on land that no street crosses", () => {
  const texels = 16;
  const lost: (readonly [number, number])[] = [];
  let painted = 0;
  // Stands in for a real painter and records each texel instead of colouring it. Adding 0.5 tests
  // the texel's middle.
  paintPalaceGrounds({
    texels,
    area: { x0: 60, z0: 60, x1: 80, z1: 80 },
    get: () => 0,
    put(x, z) {
      painted++;
      const place = [(x + 0.5) / texels, (z + 0.5) / texels] as const;
      if (!plan.isLand(...place) || plan.streetAt(...place) !== undefined) lost.push(place);
    },
  });
  // Without this, a paint call that draws nothing would pass the next check.
  expect(painted).toBeGreaterThan(200);
  expect(lost).toEqual([]);
});

test("the lagoon's water lies nowhere below its shore", () => {
  const level = lagoonLevel(plan);
  for (const [x, z] of lagoonOutline) expect(PALACE_PLACEMENT.ground(plan, x, z)).toBeLessThanOrEqual(level);
  expect(PALACE_SITE.x1 - PALACE_SITE.x0).toBeGreaterThan(1);
});
