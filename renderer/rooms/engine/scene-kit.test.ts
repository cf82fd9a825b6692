/*
 * Checks small pieces for building rooms by their results: springs, colours and hashes from text,
 * camera framing, and the release of meshes. The framing test compares with no fixed distance; it
 * projects each point from the returned place and measures how much of the allowed picture it
 * fills. The tests share no state, so they hold in whatever order they run.
 */
import { BoxGeometry, Group, Mesh, MeshBasicMaterial, Vector3 } from "three";
import { expect, test } from "vitest";
import { collectDisposables } from "./disposables";
import { cameraBasis, fitPoints } from "./framing";
import { hashText } from "./hash-text";
import { lightenColor } from "./lighten-color";
import { outfitColor } from "./outfits";
import { glslVec3List } from "./shader-text";
import { Spring } from "./spring";

test("a spring settles, overshoots only with a bounce, and turns the short way round", () => {
  const highest = (bounce: number) => {
    const spring = new Spring(0, { duration: 0.5, bounce });
    // 60 steps of 0.05 seconds are 3 seconds, six times the duration, enough to settle.
    const values = Array.from({ length: 60 }, () => spring.step(1, 0.05));
    expect(values.at(-1)).toBeCloseTo(1, 3);
    return Math.max(...values);
  };
  expect(highest(0)).toBeLessThanOrEqual(1);
  expect(highest(0.3)).toBeGreaterThan(1.01);

  const heading = new Spring(3, { duration: 0.2, bounce: 0 });
  for (let frame = 0; frame < 60; frame++) heading.turn(-3, 0.05);
  // From 3 to -3 the short way leads up through π, by about 0.283, so the value ends near 3.283
  // instead of falling to -3.
  expect(heading.value).toBeCloseTo(2 * Math.PI - 3, 3);
  expect(heading.step(0, 0)).toBe(heading.value);
});

test("a person's colour follows from their key", () => {
  expect(["", "abc"].map(outfitColor)).toEqual(["#D56B4C", "#E3A83A"]);
  expect(lightenColor("#000000")).toBe("#a0a0a0");
  expect(hashText("fern", 3)).toBe(hashText("fern", 3));
  expect(new Set([hashText("fern"), hashText("fern", 3), hashText("ferm")]).size).toBe(3);
  expect(glslVec3List(["#fff", "#000"])).toBe(
    "vec3[2](vec3(1.00000, 1.00000, 1.00000), vec3(0.00000, 0.00000, 0.00000))",
  );
});

test("a camera stands where it sees every point between the insets", () => {
  const basis = cameraBasis(0.4, 0.3);
  const view = {
    fov: 40,
    width: 800,
    height: 600,
    insets: { top: 64, bottom: 124 },
    fill: { up: 0.9, across: 0.8 },
  };
  const points = [new Vector3(-3, 0, 1), new Vector3(4, 2, -2), new Vector3(0, 5, 0), new Vector3(1, -1, 3)];
  const { centre, distance } = fitPoints(points, basis, view);
  const slopes = points.map((point) => {
    const offset = point.clone().sub(centre);
    const depth = distance + offset.dot(basis.forward);
    // Half of the 40 degree view; divided by it, an upward slope of 1 lies at the picture's edge.
    const reach = Math.tan((20 * Math.PI) / 180);
    return [
      Math.abs(offset.dot(basis.right)) / depth / reach / (800 / 600),
      Math.abs(offset.dot(basis.up)) / depth / reach,
    ] as const;
  });
  const across = Math.max(...slopes.map(([slope]) => slope)) / 0.8;
  // The insets leave 600 - 64 - 124 = 412 pixels of height.
  const up = Math.max(...slopes.map(([, slope]) => slope)) / (0.9 * (412 / 600));
  // The tighter direction is filled exactly, while the other may have room to spare.
  expect(Math.max(across, up)).toBeCloseTo(1, 6);

  const [point] = points as [Vector3];
  expect(fitPoints([point], basis, view)).toEqual({ centre: point, distance: 0 });
  expect(cameraBasis(0, 0).up.toArray()).toEqual([0, 1, 0]);
});

test("what meshes share is released once, and what was taken out is kept", () => {
  const [shared, kept] = [new BoxGeometry(), new BoxGeometry()];
  const material = new MeshBasicMaterial();
  const group = new Group().add(
    new Mesh(shared, [material, material]),
    new Mesh(shared, material),
    new Mesh(kept, material),
  );
  const released: unknown[] = [];
  for (const part of [shared, kept, material])
    part.addEventListener("dispose", () => released.push(part.uuid));

  const disposables = collectDisposables(group);
  // Leaving the set is what spares a geometry, though a mesh in the group still uses it.
  disposables.geometries.delete(kept);
  disposables.dispose();
  expect(released).toEqual([shared.uuid, material.uuid]);
});
