import { type Material, MeshStandardMaterial, type Object3D, Vector3 } from "three";
import { isMesh } from "@/renderer/rooms/engine/disposables";
import { loadModel } from "@/renderer/rooms/engine/load-files";
import modelUrl from "./files/senate.glb?url";

/** Where a pod can stand, and which way it then faces: 0 is toward +z. */
export type SenatePlace = Readonly<{ position: Vector3; heading: number }>;

export type SenateModel = Readonly<{
  chamber: readonly Object3D[];
  seats: readonly SenatePlace[];
  spots: readonly SenatePlace[];
  /** Templates, never drawn themselves. */
  pod: Object3D;
  rider: Object3D;
}>;

export async function loadSenateModel(signal: AbortSignal): Promise<SenateModel> {
  const { scene } = await loadModel(modelUrl, signal);
  return readSenateModel(scene);
}

function readSenateModel(scene: Object3D): SenateModel {
  scene.updateMatrixWorld(true);
  const [pod, rider] = [scene.getObjectByName("Pod"), scene.getObjectByName("Rider")];
  if (!pod || !rider) throw new Error("The Senate's model has no pod or rider");
  const named = (prefix: string) =>
    scene.children
      .filter(({ name }) => name.startsWith(prefix))
      .sort((one, other) => one.name.localeCompare(other.name));
  return {
    chamber: named("Chamber_"),
    seats: named("Seat_").map(placeOf),
    spots: named("Spot_").map(placeOf),
    pod,
    rider,
  };
}

function placeOf(marker: Object3D): SenatePlace {
  const ahead = new Vector3(0, 0, 1).transformDirection(marker.matrixWorld);
  return {
    position: new Vector3().setFromMatrixPosition(marker.matrixWorld),
    heading: Math.atan2(ahead.x, ahead.z),
  };
}

/** The material of a lit mesh. */
export function litMaterial(object: Object3D): MeshStandardMaterial | undefined {
  const material: Material | readonly Material[] | undefined = isMesh(object) ? object.material : undefined;
  return material instanceof MeshStandardMaterial ? material : undefined;
}
