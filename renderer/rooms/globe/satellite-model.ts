/*
 * Loads the satellite's model and hands out the parts that are moved or lit later. The lamp gets
 * its new material before the disposables are collected, so that the collection meets the new one
 * and not the old. A lamp that is no mesh makes loading fail.
 */
import { type Mesh, MeshStandardMaterial, type Object3D } from "three";
import { collectDisposables, isMesh } from "@/renderer/rooms/engine/disposables";
import { loadModel } from "@/renderer/rooms/engine/load-files";
import modelUrl from "./files/satellite.glb?url";
import { findPart } from "./find-part";

const OWNER = "The satellite's model has";

export type SatelliteParts = Readonly<{
  root: Object3D;
  panelL: Object3D;
  panelR: Object3D;
  dish: Object3D;
  /** The lamp's own, whose light tells the assistant's state. */
  lamp: MeshStandardMaterial;
  dispose(): void;
}>;

export async function loadSatellite(signal: AbortSignal): Promise<SatelliteParts> {
  const { scene } = await loadModel(modelUrl, signal);
  return fitOutSatellite(scene);
}

/** Readies the model for the room's light. */
function fitOutSatellite(scene: Object3D): SatelliteParts {
  const root = findPart(scene, "Satellite", OWNER);
  const part = (name: string) => findPart(root, name, OWNER);
  const [panelL, panelR, dish, lamp] = [part("PanelL"), part("PanelR"), part("Dish"), part("Lamp")];
  if (!isMesh(lamp)) throw new Error("The satellite's lamp is not a mesh");

  const light = relight(lamp);
  root.traverse((object) => {
    object.receiveShadow = true;
    object.castShadow = object !== lamp;
  });
  const { materials, dispose } = collectDisposables(root);
  for (const material of materials) {
    // The lamp's material keeps the roughness it was made with.
    if (!(material instanceof MeshStandardMaterial) || material === light) continue;
    material.roughness = material.name === "SatellitePanel" ? 0.5 : 0.78;
    material.metalness = 0;
  }
  // Yaw comes before pitch, so the dish nods about its own turned axis and does not tilt sideways.
  dish.rotation.order = "YXZ";
  // A panel turns about itself, however high it is flapped.
  for (const panel of [panelL, panelR]) panel.rotation.order = "ZXY";
  return { root, panelL, panelR, dish, lamp: light, dispose };
}

function relight(lamp: Mesh): MeshStandardMaterial {
  // Nothing refers to the old material after the swap, so it is freed here. `flat` covers both a
  // single material and a list.
  for (const material of [lamp.material].flat()) material.dispose();
  const light = new MeshStandardMaterial({ roughness: 0.4 });
  lamp.material = light;
  return light;
}
