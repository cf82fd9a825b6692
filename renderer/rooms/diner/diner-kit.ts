/*
 * Loads the diner's model and two pictures together and hands out the model's parts by name. A
 * missing name throws, so a changed model fails while the room is being built. The kit owns what
 * it loaded: release frees only what others have made, and dispose frees the rest at the end.
 */
import { type Material, type Mesh, NearestFilter, NoColorSpace, type Object3D, type Texture } from "three";
import { collectDisposables, isMesh } from "@/renderer/rooms/engine/disposables";
import { loadAll } from "@/renderer/rooms/engine/load-all";
import { loadModel, loadPicture } from "@/renderer/rooms/engine/load-files";
import modelUrl from "./files/diner.glb?url";
import postersUrl from "./files/posters.png?url";
import skylineUrl from "./files/skyline.png?url";

export type DinerKit = Readonly<{
  /** The model's own, to be cloned. */
  node(name: string): Object3D;
  mesh(name: string): Mesh;
  /** Two beside each other, each half of the picture wide. */
  posters: Texture;
  /** Red where a roof is, green where a window. */
  skyline: Texture;
  /** Disposes what hangs there, and leaves the model's own parts and those named. */
  release(roots: readonly Object3D[], keep?: readonly Material[]): void;
  dispose(): void;
}>;

export async function loadDinerKit(signal: AbortSignal): Promise<DinerKit> {
  const [model, posters, skyline] = await loadAll(signal, [
    loadDinerModel(signal),
    loadPicture(postersUrl, signal),
    loadPicture(skylineUrl, signal),
  ]);
  // Its channels are marks, not colours, so they must reach the shader as stored.
  skyline.colorSpace = NoColorSpace;
  for (const picture of [posters, skyline]) {
    // Keeps the edges of the texels hard; with this filter for shrinking, mipmaps would go unused.
    picture.magFilter = NearestFilter;
    picture.minFilter = NearestFilter;
    picture.generateMipmaps = false;
  }
  return createDinerKit(model.scene, posters, skyline);
}

async function loadDinerModel(signal: AbortSignal) {
  const { scene } = await loadModel(modelUrl, signal);
  return { scene, dispose: collectDisposables(scene).dispose };
}

export function createDinerKit(model: Object3D, posters: Texture, skyline: Texture): DinerKit {
  // Collected once, before anybody hangs other materials on the parts; release tells by this what
  // is the model's own.
  const own = collectDisposables(model);
  const find = (name: string) => model.getObjectByName(name);
  return {
    posters,
    skyline,
    node(name) {
      const node = find(name);
      if (!node) throw new Error(`The Diner's model has no ${name}`);
      return node;
    },
    mesh(name) {
      const node = find(name);
      if (!node || !isMesh(node)) throw new Error(`The Diner's model has no mesh ${name}`);
      return node;
    },
    release(roots, keep = []) {
      // Clones share geometry and materials with the model, so these are struck off before the
      // rest is disposed. Otherwise one part's end would take them from the others.
      const made = collectDisposables(...roots);
      for (const geometry of own.geometries) made.geometries.delete(geometry);
      for (const material of [...own.materials, ...keep]) made.materials.delete(material);
      made.dispose();
    },
    dispose() {
      for (const part of [own, posters, skyline]) part.dispose();
    },
  };
}
