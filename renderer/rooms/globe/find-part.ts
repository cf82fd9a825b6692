import type { Object3D } from "three";

/** `owner` begins the sentence that says what a model lacks, as "The globe's model has". */
export function findPart(model: Object3D, name: string, owner: string): Object3D {
  const part = model.getObjectByName(name);
  if (!part) throw new Error(`${owner} no ${name}`);
  return part;
}
