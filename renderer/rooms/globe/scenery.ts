/*
 * Puts plants, peaks, clouds, boats and a plane on the globe and drives them from one `frame`. The
 * puffs are made before the boats and the plane, which receive them for their trails. In a frame
 * these movers go first and the puffs tick after them. With reduced motion no puffs are due, and
 * clouds and boats see a clock that stands at 0.
 */
import { MeshStandardMaterial, type Object3D, Quaternion, Vector3 } from "three";
import { every } from "@/renderer/rooms/engine/every";
import { createBoats } from "./boats";
import { createClouds } from "./clouds";
import type { GlobeModel } from "./globe-model";
import { createPlane } from "./plane";
import { createPuffs, type PuffStyle } from "./puffs";
import type { GlobeRelief } from "./relief";
import { type ScatterKind, scatter } from "./scattered";

export type Scenery = Readonly<{
  /** `focus` is where the speaker lives, and `homes` where everybody does. */
  frame(time: number, dt: number, focus: Vector3 | undefined, homes: readonly Vector3[]): void;
  dispose(): void;
}>;

const WAKE: PuffStyle = {
  count: 96,
  lasts: 2.2,
  size: 3.4,
  swell: -0.6,
  spread: 0.008,
  color: "#F2FBFF",
  opacity: 0.85,
};
const CONTRAIL: PuffStyle = {
  count: 56,
  lasts: 2.6,
  size: 3.4,
  swell: 1,
  spread: 0,
  color: "#FFFFFF",
  opacity: 0.55,
};
/** Seconds between two puffs. */
const WAKE_EVERY_S = 0.2;
const CONTRAIL_EVERY_S = 0.05;

const SCATTERED: readonly ScatterKind[] = ["tree", "pine", "cactus", "peak"];

/** What lives on the globe besides people. It all turns with the globe. */
export function createScenery(
  planet: Object3D,
  { templates, places, materials, dispose: disposeModel }: GlobeModel,
  relief: GlobeRelief,
  keyLight: Vector3,
  reducedMotion: boolean,
  pixelRatio: number,
): Scenery {
  tuneMaterials(materials);
  // Flattened, because one kind gives as many meshes as its template has.
  const instances = SCATTERED.flatMap((kind) => scatter(kind, templates[kind], places[kind], relief));
  planet.add(...instances);
  const wake = createPuffs(planet, WAKE, pixelRatio);
  const contrail = createPuffs(planet, CONTRAIL, pixelRatio);
  const clouds = createClouds(planet, [templates.cloud0, templates.cloud1, templates.cloud2], relief);
  const boats = createBoats(planet, templates.boat, wake, reducedMotion);
  const plane = createPlane(planet, templates.plane, contrail, reducedMotion);
  const light = new Vector3();
  const turnBack = new Quaternion();
  const isWakeDue = every(WAKE_EVERY_S);
  const isContrailDue = every(CONTRAIL_EVERY_S);

  function frame(time: number, dt: number, focus: Vector3 | undefined, homes: readonly Vector3[]): void {
    const clock = reducedMotion ? 0 : time;
    // The key light is fixed in the scene while the clouds turn with the globe, so the globe's
    // turn is undone. After a quarter turn about y, light from +x comes from +z as the globe sees
    // it.
    light.copy(keyLight).applyQuaternion(turnBack.copy(planet.quaternion).invert());
    clouds.frame(clock, dt, light, focus);
    boats.frame(clock, !reducedMotion && isWakeDue(time));
    // The plane gets the real time even with reduced motion, which it was told of when it was
    // made.
    plane.frame(time, dt, homes, !reducedMotion && isContrailDue(time));
    wake.tick(time);
    contrail.tick(time);
  }
  // Everything is in its place before the first picture.
  frame(0, 0, undefined, []);

  return {
    frame,
    dispose() {
      // Disposing an instanced mesh frees only its own buffers. Geometry and materials belong to
      // the model, which goes last.
      for (const mesh of instances) {
        mesh.removeFromParent();
        mesh.dispose();
      }
      for (const part of [clouds, boats, plane, wake, contrail]) part.dispose();
      disposeModel();
    },
  };
}

function tuneMaterials(materials: GlobeModel["materials"]): void {
  for (const material of materials) {
    if (!(material instanceof MeshStandardMaterial)) continue;
    material.roughness = 0.78;
    material.metalness = 0;
    if (material.name === "Window") material.roughness = 0.25;
    // Each plant brings its own colour.
    if (material.name === "Leaf" || material.name === "Needle") material.color.set("#fff");
    if (material.name !== "Cloud") continue;
    material.roughness = 0.95;
    // This light is added whatever the lamps do, so the shaded side of a cloud stays pale.
    material.emissive.set("#E4EEFF");
    material.emissiveIntensity = 0.22;
  }
}
