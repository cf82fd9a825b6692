import { AdditiveBlending, DoubleSide, MeshBasicMaterial, type Texture } from "three";
import { createCanvasTexture } from "@/renderer/rooms/engine/canvas-texture";

/** Light in the air: it is added to what lies behind, and has no front or back. */
export function lightMaterial(color: string, map: Texture): MeshBasicMaterial {
  return new MeshBasicMaterial({
    color,
    map,
    transparent: true,
    opacity: 0,
    blending: AdditiveBlending,
    depthWrite: false,
    side: DoubleSide,
    forceSinglePass: true,
  });
}

export type GradientStops = readonly (readonly [at: number, color: string])[];

/** From the top of the picture down. */
export function verticalGradient(size: number, stops: GradientStops): Texture {
  return createCanvasTexture(size, (context) => {
    const gradient = context.createLinearGradient(0, 0, 0, size);
    for (const [at, color] of stops) gradient.addColorStop(at, color);
    context.fillStyle = gradient;
    context.fillRect(0, 0, size, size);
  });
}

/** A disc in the middle of the picture, from there out to its rim. The rest has the rim's colour. */
export function radialGradient(size: number, stops: GradientStops, radius = size / 2): Texture {
  return createCanvasTexture(size, (context) => {
    const middle = size / 2;
    const gradient = context.createRadialGradient(middle, middle, 0, middle, middle, radius);
    for (const [at, color] of stops) gradient.addColorStop(at, color);
    context.fillStyle = gradient;
    context.fillRect(0, 0, size, size);
  });
}
