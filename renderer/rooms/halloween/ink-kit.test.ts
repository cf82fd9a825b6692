/*
 * Tries the merging and the releasing of an ink kit on small groups. Both tests take a kit of
 * their own, disposed when the test ends, and look at what is left under the root or listen for
 * dispose events.
 */
import { Group, type Mesh, type Object3D } from "three";
import { expect, onTestFinished, test } from "vitest";
import { createInkKit, type InkKit } from "./ink-kit";

function withKit(): InkKit {
  const kit = createInkKit();
  onTestFinished(kit.dispose);
  return kit;
}

/**
 * Direct children only, so an outline still hanging on its part isn't counted.
 */
const meshes = (root: Object3D) => root.children.filter((child): child is Mesh => "isMesh" in child);

test("settled parts of one paint are one mesh, in one line", () => {
  const { pieces, paint, part, settle } = withKit();
  const root = new Group();
  const [red, alike] = [paint("#aa0000"), paint("#aa0000")];
  part(root, pieces.ball, red, { at: [-2, 0, 0] });
  part(root, pieces.cone, red, { at: [2, 0, 0], size: [1, 3, 1] });
  part(root, pieces.tube, alike);
  const moving = part(root, pieces.ball, red);
  moving.userData.moves = true;
  // A negative scale turns the faces inside out, so this one may not be merged.
  const mirrored = part(root, pieces.ball, red, { size: [-1, 1, 1] });

  settle(root);
  const left = meshes(root);
  // The merged one, the moving one and the mirrored one.
  expect(left.map(({ material }) => material).filter((material) => material === red)).toHaveLength(3);
  expect(left).toContain(moving);
  expect(left).toContain(mirrored);
  expect(left.filter(({ name }) => name === "Ink")).toHaveLength(1);
  expect(moving.children).toHaveLength(1);
  const merged = left.find((mesh) => mesh.material === red && mesh !== moving && mesh !== mirrored);
  merged?.geometry.computeBoundingBox();
  // The ball at -2 reaches -3, the cone at 2 reaches 3 and is 3 high. This holds only if place and
  // size were baked into the vertices.
  expect(merged?.geometry.boundingBox).toMatchObject({
    min: { x: expect.closeTo(-3) },
    max: { x: expect.closeTo(3), y: expect.closeTo(3) },
  });
});

test("what one releases, the others can still use", () => {
  const { pieces, paint, part, settle, release } = withKit();
  const root = new Group();
  for (const x of [0, 1]) part(root, pieces.ball, paint("#123456"), { at: [x, 0, 0] });
  const disposed: unknown[] = [];
  const outline = root.children[0]?.children[0] as Mesh;
  // Listens before `settle`, so a shared thing disposed during the merging is caught as well.
  for (const shared of [pieces.ball, outline.geometry, outline.material].flat()) {
    shared.addEventListener("dispose", () => disposed.push(shared));
  }
  settle(root);
  const own = (meshes(root)[0] as Mesh).material;
  let isReleased = false;
  [own].flat()[0]?.addEventListener("dispose", () => {
    isReleased = true;
  });
  release(root);
  expect(disposed).toEqual([]);
  expect(isReleased).toBe(true);
});
