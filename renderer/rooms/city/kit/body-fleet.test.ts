/*
 * Checks `poseMatrix` by moving single points with it, and a fleet through the one mesh that it
 * puts into the scene: how many copies it draws, which colours they carry and what is left after
 * `dispose`. No renderer is needed, as the results can be read from the mesh and its arrays.
 */
import { type InstancedMesh, Matrix4, Scene, Vector3 } from "three";
import { expect, test } from "vitest";
import { createCityLight } from "@/renderer/rooms/city/view/city-light";
import { type BodyPose, createBodyFleet, poseMatrix } from "./body-fleet";
import { BodyKit, primaryStyle } from "./body-kit";

const pose: BodyPose = { x: 5, y: 0, z: 6, heading: 0 };

test("a pose turns, lifts and leans a body the way its words say", () => {
  const moved = (change: Partial<BodyPose>, point: Vector3): number[] =>
    point.applyMatrix4(poseMatrix({ ...pose, x: 0, z: 0, ...change }, new Matrix4())).toArray();
  const bow = () => new Vector3(1, 0, 0);
  const top = () => new Vector3(0, 1, 0);
  // North is -z.
  expect(moved({ heading: Math.PI / 2 }, bow())[2]).toBeCloseTo(-1);
  expect(moved({ heading: 2, pitch: 0.1 }, bow())[1]).toBeGreaterThan(0);
  expect(moved({ roll: 0.1 }, top())[2]).toBeGreaterThan(0);
  expect(moved({ scale: 2, height: 3 }, top())[1]).toBeCloseTo(6);
});

test("a fleet draws as many copies as it can hold, each afresh", () => {
  const scene = new Scene();
  const kit = new BodyKit().box(0, 0, 0, 1, 1, 1, primaryStyle());
  const fleet = createBodyFleet(scene, kit, 2, createCityLight());
  const mesh = scene.children[0] as InstancedMesh;
  expect(mesh.count).toBe(0);
  fleet.begin();
  for (const colour of [0xff0000, 0x00ff00, 0x0000ff]) fleet.place(pose, colour);
  fleet.end();
  expect(mesh.count).toBe(2);
  // The third copy is dropped, and the secondary colour falls back to the primary, so red and
  // green stand here. Channels at 0 or 1 come through Color's conversion to linear unchanged.
  expect([...mesh.geometry.getAttribute("iSecondary").array]).toEqual([1, 0, 0, 0, 1, 0]);
  fleet.begin();
  fleet.end();
  expect(mesh.count).toBe(0);
  fleet.dispose();
  expect(scene.children).toEqual([]);
  // The first fleet used up the kit's triangles.
  expect(() => createBodyFleet(scene, kit, 2, createCityLight())).toThrow("already");
});
