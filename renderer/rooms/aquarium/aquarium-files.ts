/*
 * Fetches the tank's model and its three pictures together and hands them on ready for use. Sand
 * and rock are set to repeat, since their picture is laid over the ground many times, while the
 * markings get their own settings because they hold data. The model loader is also exported, so
 * that the model can be read without a renderer.
 */
import { LinearMipmapLinearFilter, type Object3D, RepeatWrapping, Texture, type WebGLRenderer } from "three";
import { collectDisposables } from "@/renderer/rooms/engine/disposables";
import { loadAll } from "@/renderer/rooms/engine/load-all";
import { loadBitmap, loadModel, loadPicture } from "@/renderer/rooms/engine/load-files";
import modelUrl from "./files/aquarium.glb?url";
import markingsUrl from "./files/markings.webp?url";
import rockUrl from "./files/rock.webp?url";
import sandUrl from "./files/sand.webp?url";

export async function loadAquariumFiles(renderer: WebGLRenderer, signal: AbortSignal) {
  const [model, markings, sand, rock] = await loadAll(signal, [
    loadAquariumModel(signal),
    loadMarkings(signal),
    loadPicture(sandUrl, signal),
    loadPicture(rockUrl, signal),
  ]);
  for (const texture of [sand, rock]) {
    texture.wrapS = texture.wrapT = RepeatWrapping;
    texture.anisotropy = Math.min(8, renderer.capabilities.getMaxAnisotropy());
  }
  return { nodes: model.nodes, markings, sand, rock };
}

/** Everything in it stands at the top, under the names by which the room knows it. */
export async function loadAquariumModel(
  signal: AbortSignal,
): Promise<{ nodes: readonly Object3D[]; dispose(): void }> {
  const { scene } = await loadModel(modelUrl, signal);
  // World matrices are worked out while the nodes still hang in the loaded scene, before others
  // move them elsewhere.
  scene.updateMatrixWorld(true);
  // A copy of the list is needed: adding a node to another group takes it out of scene.children.
  return { nodes: [...scene.children], dispose: collectDisposables(scene).dispose };
}

/** Four channels of data, not colours. */
async function loadMarkings(signal: AbortSignal): Promise<Texture> {
  const bitmap = await loadBitmap(markingsUrl, signal);
  const texture = new Texture(bitmap);
  texture.flipY = false;
  texture.minFilter = LinearMipmapLinearFilter;
  texture.needsUpdate = true;
  // Disposing a texture does not free its bitmap, so the bitmap is closed along with it.
  texture.addEventListener("dispose", () => bitmap.close());
  return texture;
}
