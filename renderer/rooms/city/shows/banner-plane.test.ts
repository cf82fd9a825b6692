/*
 * Steps the feature by hand through chosen times and darkness, and reads from the scene's meshes
 * whether all of them have instances to draw. The calls build on each other: the flight begun at
 * 300 s is over by 380 s, and that frame sets the next start. A second test compares a small
 * picture with its enlargement.
 */
import { type InstancedBufferGeometry, type Mesh, Scene, Vector3 } from "three";
import { expect, test } from "vitest";
import { createCityLight } from "@/renderer/rooms/city/view/city-light";
import { enlargeRows } from "./banner-picture";
import { bannerPlane } from "./banner-plane";

test("the plane waits for daylight, crosses the sky and rests", () => {
  const scene = new Scene();
  const context = { scene, light: createCityLight(), focus: new Vector3(80, 2, 72), reducedMotion: false };
  const handle = bannerPlane.build(context as never);
  handle?.setResolution?.(640, 400);
  const isFlying = (time: number, night = 0): boolean => {
    handle?.frame?.({ time, night, zoom: 2 } as never);
    const counts = scene.children.map(
      (mesh) => (mesh as Mesh<InstancedBufferGeometry>).geometry.instanceCount,
    );
    return counts.every((count) => count > 0);
  };
  expect(isFlying(1)).toBe(false);
  expect(isFlying(200, 1)).toBe(false);
  expect(isFlying(300)).toBe(true);
  // Darkness only holds back a start; a flight under way goes on.
  expect(isFlying(330, 1)).toBe(true);
  expect(isFlying(380)).toBe(false);
  expect(isFlying(400)).toBe(false);
  // The pause drawn at 380 s ends by 710 s at the latest.
  expect(isFlying(1000)).toBe(true);
});

test("an enlarged picture has rounded stairs and sharp corners", () => {
  // Plain doubling would turn the second row into "####....", twice. Here the stair's outer corner
  // loses a pixel and its inner corner gains one.
  expect(enlargeRows(["#...", "##..", "####"])).toEqual([
    "##......",
    "###.....",
    "###.....",
    "#####...",
    "########",
    "########",
  ]);
});
