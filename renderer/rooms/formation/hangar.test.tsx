/*
 * Holds the shipped model file to what openHangar and the room look up by name. One test opens the
 * real model and checks its propellers, paints, markers and pilot, and the other takes parts out
 * and expects an error that names them.
 */
import { Box3, type Material, type Mesh, type Object3D, Vector3 } from "three";
import { expect, onTestFinished, test } from "vitest";
import { isMesh } from "@/renderer/rooms/engine/disposables";
import { loadModel } from "@/renderer/rooms/engine/load-files";
import modelUrl from "./files/formation.glb?url";
import { DESIGNS, openHangar } from "./hangar";

/**
 * Called anew for each hangar, because openHangar replaces the model's materials and disposes of
 * them.
 */
const openModel = async () => (await loadModel(modelUrl, new AbortController().signal)).scene;

// A propeller or a paint by another name is not missed by the room: the aircraft only flies without.
test("the shipped aircraft have all that the room finds by its name", async () => {
  const hangar = openHangar(await openModel());
  onTestFinished(hangar.dispose);
  const partsOf = (root: Object3D) => {
    const meshes: Mesh[] = [];
    root.traverse((part) => void (isMesh(part) && meshes.push(part)));
    return meshes;
  };
  const paintsOf = (root: Object3D) =>
    new Set(partsOf(root).map(({ material }) => (material as Material).name));

  const propellers = { Camel: 1, Triplane: 1, Monoplane: 1, Gull: 1, Caproni: 3 };
  for (const design of DESIGNS) {
    const { node, seat, tips, reach } = hangar.patterns.get(design) ?? expect.fail(design);
    // Only direct children count, and the comparison below also fixes their order.
    const found = node.children.filter(({ name }) => name.startsWith(`${design}_Prop`));
    expect(found.map(({ name }) => name)).toEqual(
      Array.from({ length: propellers[design] }, (_, index) => `${design}_Prop${index}`),
    );
    for (const propeller of found) {
      expect([...paintsOf(propeller)].some((name) => name.startsWith("Blade"))).toBe(true);
    }
    // These names survive the change of materials, as each shared paint takes over the name of the
    // one it replaces.
    const paints = paintsOf(node);
    for (const paint of ["Paint", "Linen", "Wood", "Metal", "Wire", "Glass"]) expect(paints).toContain(paint);
    // The shared paints are made with vertexColors, so they rely on this attribute in every mesh.
    for (const part of partsOf(node)) expect(part.geometry.hasAttribute("color")).toBe(true);
    // It flies toward z, and vapour begins where a wing ends.
    const { min, max } = new Box3().setFromObject(node);
    // Both limits together keep an aircraft shorter than 3.1, the step between two ranks of a
    // single V.
    expect(max.z).toBeLessThan(1.35);
    expect(min.z).toBeGreaterThan(-1.75);
    expect(tips[0].x).toBeGreaterThan(0.75 * reach);
    // Exact equality, so the markers have to mirror each other to the last digit.
    expect(tips[1].x).toBe(-tips[0].x);
    expect(seat.y).toBeGreaterThan(0.4);
  }

  const head = hangar.pilot.getObjectByName("Pilot_Head") ?? expect.fail("no head");
  expect([...paintsOf(hangar.pilot)].sort()).toEqual(
    ["Dark", "Face", "Glass", "Jacket", "Leather", "Linen", "Metal"].sort(),
  );
  const face = partsOf(head).find(({ material }) => (material as Material).name === "Face");
  const [position, uv] = [face?.geometry.getAttribute("position"), face?.geometry.getAttribute("uv")];
  // Sorts the vertex indices by height, highest first, and keeps the topmost.
  const top = Array.from({ length: position?.count ?? 0 }, (_, index) => index).sort(
    (one, other) => (position?.getY(other) ?? 0) - (position?.getY(one) ?? 0),
  )[0];
  // A face's picture begins at its top.
  expect(uv?.getY(top ?? 0)).toBeCloseTo(0, 2);
  // Face is among the materials that get no ink line, so no hull was built for it.
  expect(hangar.hullOf((face as Mesh).geometry)).toBeUndefined();
  // A seat marks the middle of the head, so the head has to be centred on the origin for a pilot
  // put there to fit.
  expect(new Box3().setFromObject(head).getCenter(new Vector3()).length()).toBeLessThan(0.05);
});

test("a model that lacks a part is refused by name", async () => {
  // The cases fail at different stages: a missing design, a missing marker of the first design,
  // and the pilot, which is looked up after all designs are prepared.
  for (const [missing, message] of [
    ["Gull", "The formation's model has no Gull"],
    ["Camel_TipR", "The formation's Camel has no TipR"],
    ["Pilot", "The formation's model has no pilot"],
  ] as const) {
    const model = await openModel();
    model.getObjectByName(missing)?.removeFromParent();
    expect(() => openHangar(model)).toThrow(message);
  }
});
