import { CanvasTexture, type IUniform, type Material } from "three";
import { replacePiece } from "@/renderer/glass/replace-piece";

/**
 * A picture for the materials of this folder. Canvas pixels are premultiplied, and remain so here: filtered otherwise,
 * each border would mix in the black of the transparent pixels beside it.
 */
export function createArtworkTexture(canvas: HTMLCanvasElement, anisotropy: number): CanvasTexture {
  const texture = new CanvasTexture(canvas);
  texture.premultiplyAlpha = true;
  texture.anisotropy = anisotropy;
  return texture;
}

type Reading = Readonly<{
  /** Names the shader: materials with the same name share it. */
  key: string;
  uniforms?: Readonly<Record<string, IUniform<number>>>;
  declarations?: string;
  /** May move `artworkUv`. */
  before?: string;
  /** May change `artwork`, the colour that was found there. */
  after?: string;
  /** Makes the picture sharper below 0. */
  mipBias?: number;
}>;

/** Lets a material take its colour from such a picture. */
export function readArtwork<Mapped extends Material>(
  material: Mapped,
  { key, uniforms = {}, declarations = "", before = "", after = "", mipBias = 0 }: Reading,
): Mapped {
  const reading = `
    vec2 artworkUv = vMapUv;
    ${before}
    vec4 artwork = texture2D(map, artworkUv, ${mipBias.toFixed(1)});
    artwork = sRGBTransferEOTF(vec4(artwork.rgb / max(artwork.a, 0.0001), artwork.a));
    ${after}
    diffuseColor *= artwork;`;
  material.customProgramCacheKey = () => key;
  material.onBeforeCompile = (shader) => {
    Object.assign(shader.uniforms, uniforms);
    shader.fragmentShader =
      declarations + replacePiece(shader.fragmentShader, "#include <map_fragment>", reading);
  };
  return material;
}
