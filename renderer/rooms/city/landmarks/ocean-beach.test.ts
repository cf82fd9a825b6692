/*
 * Checks the beach feature against the city's real map file, which is decoded and planned once and
 * shared by the tests. They look up the shore and the cliff's edge, paint a small strip of ground,
 * and build the feature into an empty scene and dispose of it. The last test needs no map, as it
 * samples the rider's track alone.
 */
import { readFileSync } from "node:fs";
import { Scene, Vector3 } from "three";
import { describe, expect, test } from "vitest";
import { decodeCityData } from "@/renderer/rooms/city/city-data";
import type { CityFeatureContext } from "@/renderer/rooms/city/city-feature";
import { planCity } from "@/renderer/rooms/city/city-plan";
import { createGroundPainter } from "@/renderer/rooms/city/ground/ground-painter";
import { GroundPalette } from "@/renderer/rooms/city/ground/ground-palette";
import { CityKit } from "@/renderer/rooms/city/kit/city-kit";
import { createCityLight } from "@/renderer/rooms/city/view/city-light";
import { riderOffshore } from "./beach-figures";
import { CLIFFS, cliffEdge, NORTH_BEACH, oceanShore } from "./beach-places";
import { oceanBeach } from "./ocean-beach";

const bytes = readFileSync(new URL("../files/city.glb", import.meta.url));
/**
 * A Node Buffer can be a view into a larger pool, so the bytes are copied first. The copy's own
 * buffer holds just the file, from offset 0.
 */
const plan = planCity(decodeCityData(new Uint8Array(bytes).buffer));

describe("on the real map", () => {
  test("the ocean's shore and the headland's edge are found", () => {
    const { points, xAt } = oceanShore(plan);
    expect(points.filter(({ x }) => x <= 36 || x >= 54)).toEqual([]);
    expect(Math.abs(xAt(90.4) - (points.find(({ z }) => z > 90.4)?.x ?? 0))).toBeLessThan(0.5);
    const edge = cliffEdge(plan, (CLIFFS.x0 + CLIFFS.x1) / 2);
    expect(edge > CLIFFS.z0 && edge < CLIFFS.z1).toBe(true);
  });

  test("sand lines the bay, not the water nor the woods behind it", () => {
    const texels = 16;
    const area = { x0: 63, z0: 66, x1: 65, z1: 70 };
    const painter = createGroundPainter(
      new Uint8Array(8 * texels * texels),
      new GroundPalette(),
      area,
      texels,
    );
    oceanBeach.paint?.(painter, plan, { crossings: [] } as never);
    const column = Array.from({ length: 4 * texels }, (_, row) =>
      painter.get(64 * texels, 66 * texels + row),
    );
    // Turns rows back into map places: row 24 gives 66 + 24 / 16 = 67.5. Any colour above 0xd00000
    // counts as sand, so a darker sand in the paint would fail here.
    const sand = column.flatMap((colour, row) => (colour > 0xd00000 ? [66 + row / texels] : []));
    expect(sand.length).toBeGreaterThan(1);
    for (const z of sand) {
      expect(z).toBeGreaterThan(NORTH_BEACH.z0);
      expect(plan.heightAt(64, z + 0.5 / texels)).toBeGreaterThan(0.5);
      // A quarter unit before each sandy texel the ground must already be low, which keeps the
      // sand to a narrow strip along the water.
      expect(plan.heightAt(64, z - 0.25)).toBeLessThan(0.5);
    }
  });

  test("everything is built, and taken out of the scene again", () => {
    const scene = new Scene();
    const context: Partial<CityFeatureContext> = {
      scene,
      plan,
      light: createCityLight(),
      kit: new CityKit(),
      reducedMotion: false,
      focus: new Vector3(),
    };
    const handle = oceanBeach.build(context as CityFeatureContext);
    expect(scene.children.length).toBe(4);
    handle?.dispose?.();
    expect(scene.children).toEqual([]);
  });
});

test("the rider never surfs on the sand nor beyond the breakers", () => {
  const ways = Array.from({ length: 130 }, (_, step) => riderOffshore(step / 10));
  // Equality is exact, so the samples from 0 to 12.9 must reach both limits and not just stay
  // between them.
  expect([Math.min(...ways), Math.max(...ways)]).toEqual([0.12, 0.8]);
});
