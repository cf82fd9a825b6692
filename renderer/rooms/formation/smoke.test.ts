import { type BufferGeometry, type Mesh, PerspectiveCamera, Scene, Vector3 } from "three";
import { expect, test } from "vitest";
import { buildSmoke } from "./smoke";

test.for([20, 60, 144])("lets smoke fade to its end at %i frames a second", (rate) => {
  const scene = new Scene();
  const smoke = buildSmoke(scene, new PerspectiveCamera().translateZ(40));
  for (let frame = 0; frame < 3 * rate; frame++) {
    smoke.puff("ana", "#D56B4C", new Vector3());
    smoke.drift(14, 1 / rate);
  }
  const [trail] = scene.children as Mesh<BufferGeometry>[];
  const { life, position } = trail?.geometry.attributes ?? {};
  const lives = Array.from({ length: life?.count ?? 0 }, (_, vertex) => life?.getX(vertex) ?? 0);
  const oldest = lives.findLastIndex((age) => age < 1);
  expect(lives[oldest]).toBeGreaterThan(0.95);
  expect(position?.getX(oldest)).toBeLessThan(-14 * 1.6);
  smoke.dispose();
});
