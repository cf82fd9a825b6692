import { depthScale, type GlassPose } from "@/renderer/glass/glass-pose";

/** The side that elements over a tile are laid out with. */
export const TILE_PX = 150;

/** Lays an element over a tile, as styles, where the frame's middle is the origin. How the tile is turned comes on top. */
export function placeTile({ x, y, z, s }: GlassPose) {
  const scale = depthScale(z);
  return {
    translate: `${x * scale - TILE_PX / 2}px ${-y * scale - TILE_PX / 2}px`,
    scale: (s * scale) / TILE_PX,
    zIndex: Math.round(z * 10),
  };
}
