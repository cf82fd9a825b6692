import { NoColorSpace, type Object3D, RepeatWrapping, type Texture, type WebGLRenderer } from "three";
import { loadPicture } from "@/renderer/rooms/engine/load-files";
import floorInlayUrl from "./files/floor-inlay.webp?url";
import hullPlatesUrl from "./files/hull-plates.webp?url";
import { litMaterial } from "./senate-model";

export type ChamberPlating = Readonly<{
  /** The hull's plates as plain numbers. */
  plating: Texture;
  release(): void;
}>;

type Finish = Readonly<{
  tint: string;
  roughness: number;
  metalness: number;
  source: "hull" | "floor";
  bump: number;
}>;

const CHAMBER_FINISHES: Readonly<Record<string, Finish>> = {
  Step: { tint: "#7D8794", roughness: 0.58, metalness: 0.35, source: "hull", bump: 1.6 },
  Hull: { tint: "#5B636E", roughness: 0.62, metalness: 0.3, source: "hull", bump: 1.6 },
  Alcove: { tint: "#2A2F36", roughness: 0.7, metalness: 0.2, source: "hull", bump: 1.6 },
  Trim: { tint: "#6C7682", roughness: 0.45, metalness: 0.45, source: "hull", bump: 1.6 },
  Floor: { tint: "#C9CDD4", roughness: 0.3, metalness: 0.5, source: "floor", bump: 2.4 },
};

/** One picture spans the whole floor, whose own grid counts one unit for every few metres. */
const FLOOR_INLAY = { radius: 6.6, uvMetres: 6 };

const MAX_ANISOTROPY = 8;

/** Gives the chamber its metal. The model itself carries no pictures. */
export async function plateChamber(
  renderer: WebGLRenderer,
  parts: readonly Object3D[],
  signal: AbortSignal,
): Promise<ChamberPlating> {
  const [hull, floor] = await Promise.all([
    loadPicture(hullPlatesUrl, signal),
    loadPicture(floorInlayUrl, signal),
  ]);
  const anisotropy = Math.min(MAX_ANISOTROPY, renderer.capabilities.getMaxAnisotropy());
  const pictures = { hull: finish(hull, anisotropy), floor: finish(floor, anisotropy) };
  const repeat = FLOOR_INLAY.uvMetres / (2 * FLOOR_INLAY.radius);
  for (const picture of Object.values(pictures.floor)) {
    picture.repeat.set(repeat, repeat);
    picture.offset.set(0.5, 0.5 - repeat);
  }

  for (const part of parts) {
    if (part.name === "Chamber_FloorPanel") part.visible = false;
    part.traverse((object) => {
      const material = litMaterial(object);
      if (!material) return;
      if (material.name === "Steel") Object.assign(material, { roughness: 0.3, metalness: 0.65 });
      const look = CHAMBER_FINISHES[material.name];
      if (!look) return;
      const { colors, heights } = pictures[look.source];
      const { roughness, metalness, bump } = look;
      Object.assign(material, { map: colors, bumpMap: heights, bumpScale: bump, roughness, metalness });
      material.color.set(look.tint);
      material.needsUpdate = true;
    });
  }

  return {
    plating: pictures.hull.heights,
    release() {
      for (const { colors, heights } of Object.values(pictures)) {
        colors.dispose();
        heights.dispose();
      }
    },
  };
}

/** The loaded picture itself and a copy, which share its pixels. */
function finish(colors: Texture, anisotropy: number) {
  Object.assign(colors, { wrapS: RepeatWrapping, wrapT: RepeatWrapping, anisotropy });
  const heights = colors.clone();
  heights.colorSpace = NoColorSpace;
  heights.needsUpdate = true;
  return { colors, heights };
}
