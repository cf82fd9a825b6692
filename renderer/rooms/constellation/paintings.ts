/*
 * Starts loading the room's five pictures at once and hands them on as named textures, which the
 * receiver frees together with one call to `dispose`.
 */
import type { Texture } from "three";
import { loadAll } from "@/renderer/rooms/engine/load-all";
import { loadPicture } from "@/renderer/rooms/engine/load-files";
import cityUrl from "./files/city.webp?url";
import cloudsUrl from "./files/clouds.webp?url";
import roadUrl from "./files/road.webp?url";
import treesUrl from "./files/trees.webp?url";
import vergeUrl from "./files/verge.webp?url";

export type Paintings = Readonly<{
  clouds: Texture;
  trees: Texture;
  verge: Texture;
  road: Texture;
  city: Texture;
  dispose(): void;
}>;

export async function loadPaintings(signal: AbortSignal): Promise<Paintings> {
  const paintings = await loadAll(signal, [
    loadPicture(cloudsUrl, signal),
    loadPicture(treesUrl, signal),
    loadPicture(vergeUrl, signal),
    loadPicture(roadUrl, signal),
    loadPicture(cityUrl, signal),
  ]);
  for (const painting of paintings) painting.anisotropy = 4;
  // Names are given by position, so this order must match the order of the loads above. Swapping
  // two entries in only one of the lists would still compile, and the trees would turn up where
  // the road belongs.
  const [clouds, trees, verge, road, city] = paintings;
  return {
    clouds,
    trees,
    verge,
    road,
    city,
    dispose() {
      for (const painting of paintings) painting.dispose();
    },
  };
}
