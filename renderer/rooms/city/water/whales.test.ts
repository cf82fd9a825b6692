/*
 * Plays the whale feature on an empty scene without drawing it and notes when sprites appear and
 * vanish. The times are random within limits, so the tests check ranges, except where another show
 * sets the moment.
 */
import { type InstancedBufferGeometry, type Mesh, Scene } from "three";
import { expect, test } from "vitest";
import type { CityFeatureContext, CityFeatureFrame } from "@/renderer/rooms/city/city-feature";
import { showStage } from "@/renderer/rooms/city/show-stage";
import { createCityLight } from "@/renderer/rooms/city/view/city-light";
import { whales } from "./whales";

/** The seconds at which a whale came and went in the call's first minutes. */
function watch(seconds: number, prepare: (scene: Scene) => void = () => {}): number[] {
  const scene = new Scene();
  prepare(scene);
  const context = { scene, light: createCityLight(), reducedMotion: false };
  const handle = whales.build(context as CityFeatureContext);
  // Counts on the batch's mesh being the first thing in the scene, so `prepare` must not add
  // objects.
  const mesh = scene.children[0] as Mesh<InstancedBufferGeometry>;
  const changes: number[] = [];
  for (let time = 0; time < seconds; time += 0.5) {
    handle?.frame?.({ time, mood: { minutes: time / 60 }, zoom: 1 } as CityFeatureFrame);
    const isSeen = mesh.geometry.instanceCount > 0;
    // An even number of changes means no whale was in view, so a time is noted when that flips.
    if (isSeen === (changes.length % 2 === 0)) changes.push(time);
  }
  return changes;
}

test("a whale passes in the second or third minute, and the next some minutes later", () => {
  // 700 seconds are enough for the latest case: 180 for the first whale and 480 more for the next.
  const [came = 0, went = 0, next = 0] = watch(700);
  expect(came).toBeGreaterThanOrEqual(90);
  expect(came).toBeLessThanOrEqual(180.5);
  expect(went - came).toBeLessThan(14);
  expect(next - came).toBeGreaterThanOrEqual(240);
  expect(next - came).toBeLessThanOrEqual(480.5);
});

test("a whale waits for another show to end", () => {
  const [came = 0] = watch(320, (scene) => showStage(scene).take(0, 270));
  // The whale is due by 180 at the latest and asks again each frame, so the 15 seconds after 270
  // come from the stage.
  expect(came).toBe(285);
});
