/*
 * Turns lists of places on the globe into instanced meshes, one for each mesh of a template. Every
 * place yields a matrix that stands the template upright on the ground, and a colour for its
 * foliage. Both are written under the place's index, so the order of `places` is what ties them
 * together.
 */
import { Color, InstancedMesh, Matrix4, type Mesh, type Object3D, Quaternion, Vector3 } from "three";
import { isMesh } from "@/renderer/rooms/engine/disposables";
import type { ScatterPlace, ScatterPlaces } from "./globe-model";
import { placeVector } from "./planet-places";
import type { GlobeRelief } from "./relief";
import { sceneryHash } from "./scenery-hash";

export type ScatterKind = keyof ScatterPlaces;

const SCALES: Readonly<Record<ScatterKind, number>> = { tree: 1.2, pine: 1.15, cactus: 1.75, peak: 0.95 };
/** Sunk a little, so that nothing hangs over a slope. */
const SUNK = 0.003;

const GREEN = ["#7DBB69", "#8CC671", "#6FAE63", "#97CB78"].map((color) => new Color(color));
const AUTUMN = ["#E9A75B", "#E8C35E", "#E58C5A"].map((color) => new Color(color));
const PINE = ["#4F9C74", "#5AA77B", "#478F6B"].map((color) => new Color(color));

/** Every tree, cactus and peak of one kind. */
export function scatter(
  kind: ScatterKind,
  template: Object3D,
  places: readonly ScatterPlace[],
  relief: GlobeRelief,
): InstancedMesh[] {
  return instanceTemplate(
    template,
    places.map((place) => scatterMatrix(kind, place, relief)),
    (index) => leafColor(kind, places[index] as ScatterPlace),
  );
}

const UP = new Vector3(0, 1, 0);

function scatterMatrix(
  kind: ScatterKind,
  [longitude, latitude, yaw, scale]: ScatterPlace,
  relief: GlobeRelief,
): Matrix4 {
  const up = placeVector(latitude, longitude);
  const turn = new Quaternion().setFromUnitVectors(UP, up);
  // Multiplied from the right, the yaw comes first and turns the plant about its own stem,
  // whichever way is up there.
  turn.multiply(new Quaternion().setFromAxisAngle(UP, yaw));
  // A height of 0.02 gives 1.017; anything below the sea gives 0.997.
  const ground = 1 + Math.max(0, relief.heightAt(up)) - SUNK;
  const size = new Vector3().setScalar(scale * SCALES[kind]);
  // This lengthens `up` in place, so the turn and the height have to be taken from it before.
  return new Matrix4().compose(up.multiplyScalar(ground), turn, size);
}

/** Some woods of the middle latitudes turn to autumn. */
function leafColor(kind: ScatterKind, [, latitude, , , pick]: ScatterPlace): Color {
  // A pick of 0.5 takes the second colour. The remainder brings a pick of exactly 1 back to the
  // first.
  if (kind === "pine") return PINE[Math.floor(3 * pick) % PINE.length] as Color;
  const colors = latitude > 34 && latitude < 58 && pick > 0.8 ? AUTUMN : GREEN;
  // Autumn already needs a pick above 0.8, which by itself would nearly always land on the last
  // colour, so it is hashed first.
  return colors[Math.floor(sceneryHash(97 * pick) * colors.length)] as Color;
}

/** One mesh for each of the template's, with a copy at every placement. Only leaves and needles take the colours. */
function instanceTemplate(
  template: Object3D,
  placements: readonly Matrix4[],
  colorOf?: (index: number) => Color,
): InstancedMesh[] {
  // Cancels the template's own place in the model. The world matrices have to be up to date by
  // now.
  const toTemplate = template.matrixWorld.clone().invert();
  const matrix = new Matrix4();
  const meshes: Mesh[] = [];
  template.traverse((object) => {
    if (isMesh(object)) meshes.push(object);
  });
  return meshes.map((mesh) => {
    const instances = new InstancedMesh(mesh.geometry, mesh.material, placements.length);
    const within = toTemplate.clone().multiply(mesh.matrixWorld);
    const isLeafy = [mesh.material].flat().some(({ name }) => name === "Leaf" || name === "Needle");
    placements.forEach((placement, index) => {
      instances.setMatrixAt(index, matrix.multiplyMatrices(placement, within));
      // This multiplies the material's colour, which therefore has to be white for the shade to
      // come out as given.
      if (colorOf && isLeafy) instances.setColorAt(index, colorOf(index));
    });
    instances.castShadow = true;
    instances.receiveShadow = true;
    instances.frustumCulled = false;
    return instances;
  });
}
