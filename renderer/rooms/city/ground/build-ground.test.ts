/*
 * Builds the ground over a plan without any land and lets one feature paint a single texel on the
 * sea. The test then looks at both results: the corners of the terrain mesh that rose, and the
 * chunks copied to the fine map once a camera looks there.
 */
import { type Mesh, Scene, Vector3 } from "three";
import { expect, test } from "vitest";
import { doAtOnce } from "@/renderer/rooms/city/build-stages";
import type { CityPlan } from "@/renderer/rooms/city/city-plan";
import { createStreetGraph } from "@/renderer/rooms/city/street-graph";
import { createCityLight } from "@/renderer/rooms/city/view/city-light";
import { createPixelCamera } from "@/renderer/rooms/city/view/pixel-camera";
import { buildGround } from "./build-ground";

/** Nothing but sea. */
const plan = {
  data: {
    unit: 400,
    names: [],
    land: new Uint8Array(1280 * 1280),
    landSide: 1280,
    landStep: 8,
    terrainSide: 161,
    terrainStep: 1,
    streets: new Uint32Array(0),
    streetPoints: new Uint16Array(0),
    buildings: new Uint16Array(0),
  },
  heightAt: () => -1.5,
  isLand: () => false,
  offshore: new Uint8Array(160 * 160).fill(9),
  streets: new Uint8Array(2560 * 2560),
} as unknown as CityPlan;

test("what a feature paints on open water comes out of it, coarsely and finely", () => {
  const scene = new Scene();
  let chunks = 0;
  const ground = doAtOnce(
    buildGround(
      scene,
      { copyTextureToTexture: () => void chunks++ },
      plan,
      createCityLight(),
      createStreetGraph(plan),
      [],
      [({ put, texels }) => put(80.5 * texels, 71.5 * texels, 0xff0000)],
    ),
  );
  // The land is added to the scene before the water.
  const [land] = scene.children as Mesh[];
  const positions = land?.geometry.getAttribute("position");
  const raised = Array.from({ length: positions?.count ?? 0 }, (_, index) => index).filter(
    (index) => (positions?.getY(index) ?? 0) > 0,
  );
  // The texel lies in the terrain cell from 80, 71 to 81, 72, and all four of its corners rise.
  expect(raised.map((index) => [positions?.getX(index), positions?.getZ(index)]).toSorted()).toEqual([
    [80, 71],
    [80, 72],
    [81, 71],
    [81, 72],
  ]);

  const view = createPixelCamera();
  view.frame(1280, 800, { top: 0, bottom: 0 });
  view.look(new Vector3(80, 0, 72), 4);
  for (let frame = 0; frame < 3; frame++) ground.paintSeen(view);
  // The paint reached one chunk and there is no land for others, so the later frames have nothing
  // left to copy.
  expect(chunks).toBe(1);
  ground.dispose();
  expect(scene.children).toEqual([]);
});
