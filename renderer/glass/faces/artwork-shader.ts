import { CanvasTexture, type IUniform } from "three";
import { declare, type ShaderChange } from "@/renderer/glass/change-shader";

/**
 * A picture for materials that `readArtwork` changes. Canvas pixels are premultiplied, and remain so here: filtered
 * otherwise, each border would mix in the black of the transparent pixels beside it.
 */
export function createArtworkTexture(canvas: HTMLCanvasElement, anisotropy: number): CanvasTexture {
  const texture = new CanvasTexture(canvas);
  texture.premultiplyAlpha = true;
  texture.anisotropy = anisotropy;
  return texture;
}

type Reading = Readonly<{
  name: string;
  uniforms?: Readonly<Record<string, IUniform>>;
  declarations?: string;
  /** May move `artworkUv`. */
  before?: string;
  /** May change `artwork`, the colour that was found there. */
  after?: string;
  /** Makes the picture sharper below 0. */
  mipBias?: number;
}>;

export function readArtwork({
  name,
  uniforms,
  declarations = "",
  before = "",
  after = "",
  mipBias = 0,
}: Reading): ShaderChange {
  const sharpness = (2 ** mipBias).toFixed(2);
  const reading = /* glsl */ `
    vec2 artworkUv = vMapUv;
    ${before}
    // What is moved keeps the sharpness of what lies around it, or the border between them would show.
    vec4 artwork = textureGrad(map, artworkUv, ${sharpness} * dFdx(vMapUv), ${sharpness} * dFdy(vMapUv));
    artwork = sRGBTransferEOTF(vec4(artwork.rgb / max(artwork.a, 0.0001), artwork.a));
    ${after}
    diffuseColor *= artwork;`;
  return { name, uniforms, fragment: [declare(declarations), ["#include <map_fragment>", reading]] };
}
