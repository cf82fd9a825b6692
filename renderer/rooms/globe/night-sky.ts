import type { Texture } from "three";
import { loadPicture } from "@/renderer/rooms/engine/load-files";
import skyUrl from "./files/night-sky.webp?url";

export type NightSky = Readonly<{
  texture: Texture;
  /** Lets the picture cover a view of this size. */
  fit(width: number, height: number): void;
  dispose(): void;
}>;

export async function loadNightSky(signal: AbortSignal): Promise<NightSky> {
  const texture = await loadPicture(skyUrl, signal);
  const { width, height } = texture.image;
  return {
    texture,
    fit: (viewWidth, viewHeight) => coverView(texture, width / height, viewWidth / viewHeight),
    dispose: () => texture.dispose(),
  };
}

/** Both shapes as width by height. What doesn't fit is cut off evenly at both sides. */
export function coverView(
  { repeat, offset }: Pick<Texture, "repeat" | "offset">,
  picture: number,
  view: number,
): void {
  repeat.set(Math.min(1, view / picture), Math.min(1, picture / view));
  offset.set((1 - repeat.x) / 2, (1 - repeat.y) / 2);
}
