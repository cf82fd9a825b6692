/*
 * Checks that smoke splits into separate trails after a pause and that a trail lasts its full life
 * at different frame rates. Both tests read the scene directly, where each trail is one mesh.
 */
import { type BufferGeometry, type Mesh, PerspectiveCamera, Scene, Vector3 } from "three";
import { expect, test } from "vitest";
import { buildSmoke } from "./smoke";

test("smoke that begins again is no part of what still drifts off", () => {
  const scene = new Scene();
  const smoke = buildSmoke(scene, new PerspectiveCamera().translateZ(40));
  const fly = (seconds: number, smokes: boolean) => {
    for (let left = Math.round(20 * seconds); left > 0; left--) {
      if (smokes) smoke.puff("ana", "#D56B4C", new Vector3());
      smoke.drift(14, 0.05);
    }
    return scene.children.length;
  };
  // The calls build on each other: one trail, the same still fading after 0.5 seconds, a second
  // beside it, then none, as 2 seconds outlast the life of 1.7.
  expect([fly(1, true), fly(0.5, false), fly(0.5, true), fly(2, false)]).toEqual([1, 1, 2, 0]);
  smoke.dispose();
});

test.for([20, 60, 144])("lets smoke fade to its end at %i frames a second", (rate) => {
  const scene = new Scene();
  const smoke = buildSmoke(scene, new PerspectiveCamera().translateZ(40));
  // Three seconds outlast a life, so the trail has reached its full length.
  for (let frame = 0; frame < 3 * rate; frame++) {
    smoke.puff("ana", "#D56B4C", new Vector3());
    smoke.drift(14, 1 / rate);
  }
  const [trail] = scene.children as Mesh<BufferGeometry>[];
  const { life, position } = trail?.geometry.attributes ?? {};
  const lives = Array.from({ length: life?.count ?? 0 }, (_, vertex) => life?.getX(vertex) ?? 0);
  // Unused vertices have a life of 1, so the last one below that belongs to the oldest point.
  const oldest = lives.findLastIndex((age) => age < 1);
  expect(lives[oldest]).toBeGreaterThan(0.95);
  expect(position?.getX(oldest)).toBeLessThan(-14 * 1.6);
  smoke.dispose();
});
