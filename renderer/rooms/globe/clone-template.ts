import type { Object3D } from "three";

/** A copy that shares the template's shapes and materials, and stands at the origin. */
export function cloneTemplate(template: Object3D): Object3D {
  const copy = template.clone();
  copy.position.set(0, 0, 0);
  copy.quaternion.identity();
  copy.traverse((part) => {
    part.castShadow = true;
    part.receiveShadow = true;
  });
  return copy;
}
