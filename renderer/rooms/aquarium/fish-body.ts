/*
 * Builds drawable fish from a kind's template, either one with its own object tree or a school
 * drawn by instancing. Both get fresh materials and swim uniforms but borrow the template's
 * geometry, so disposing a fish must not touch that. Whoever animates a fish writes to the
 * returned `swim`; a school also needs `place` for its fish and then one `commit`.
 */
import { DynamicDrawUsage, Group, InstancedMesh, type Matrix4, type Mesh, type Object3D } from "three";
import { isMesh } from "@/renderer/rooms/engine/disposables";
import { type FishKind, materialNameOf } from "./fish-kinds";
import { createFishMaterials, createSwimUniforms, type FishPaint, type SwimUniforms } from "./fish-materials";

export type FishBody = Readonly<{ body: Object3D; swim: SwimUniforms; dispose(): void }>;

/** A fish of its own. Its shapes stay the template's. */
export function createFishBody(kind: FishKind, color: string, paint: FishPaint): FishBody {
  const swim = createSwimUniforms();
  const materials = createFishMaterials(kind, color, paint, swim);
  // The clone still points at the template's materials and geometry. The loop below replaces the
  // materials on the clone, so the template stays as it was.
  const body = kind.template.clone();
  body.position.set(0, 0, 0);
  body.quaternion.identity();
  for (const part of meshesOf(body)) {
    const name = materialNameOf(part);
    part.material = materials.materialFor(name);
    part.castShadow = name === "Skin" || name === "Fin";
    part.receiveShadow = false;
  }
  // `dispose` can be handed over bare because it closes over its materials and doesn't use `this`.
  return { body, swim, dispose: materials.dispose };
}

/** Many alike, drawn at once. */
export function createSchoolBody(kind: FishKind, color: string, paint: FishPaint, count: number) {
  const swim = createSwimUniforms();
  const materials = createFishMaterials(kind, color, paint, swim);
  const parts = meshesOf(kind.template).map((part) => {
    const name = materialNameOf(part);
    const fish = new InstancedMesh(part.geometry, materials.materialFor(name), count);
    fish.instanceMatrix.setUsage(DynamicDrawUsage);
    fish.frustumCulled = false;
    fish.castShadow = name === "Skin";
    return fish;
  });
  const group = new Group().add(...parts);
  return {
    group,
    swim,
    // Writes the matrix into each part's array in memory; nothing is sent to the graphics card
    // until `commit` flags the arrays. `index` must be below `count`.
    place(index: number, matrix: Matrix4): void {
      for (const part of parts) part.setMatrixAt(index, matrix);
    },
    /** Shows where they were placed. */
    commit(): void {
      for (const part of parts) part.instanceMatrix.needsUpdate = true;
    },
    dispose() {
      group.removeFromParent();
      for (const part of parts) part.dispose();
      materials.dispose();
    },
  };
}

function meshesOf(root: Object3D): Mesh[] {
  const meshes: Mesh[] = [];
  root.traverse((part) => {
    if (isMesh(part)) meshes.push(part);
  });
  return meshes;
}
