import type { BufferGeometry, Texture } from "three";
import type { GlassMaterialSettings } from "@/renderer/glass/glass-material";
import type { GlassAppearance, LogoTile } from "@/renderer/glass/glass-tile";
import type { Ownership } from "@/renderer/glass/ownership";
import { createArtworkTexture } from "./artwork-shader";
import { drawContact, drawLogo, drawPlate, drawRounding } from "./draw-logo";
import { extrudeLogo } from "./extrude-logo";
import { loadPicture } from "./load-picture";

/** What a tile's faces are made of. */
export type TileArtwork = Readonly<{
  logo: Texture;
  /** Its width on the tile, as a share of what the picture says. */
  scale: number;
  /** How far it stands out of the face. */
  relief: number;
  /** Its opaque parts as a body, from z = 0 to 1. */
  body: BufferGeometry;
  /** Its shadow on the glass. */
  contact: Texture;
  /** Has slopes in its alpha where the logo's edges are rounded. */
  rounding: Texture;
  /** What lies behind it. */
  plate?: Texture;
}>;

type Options = Readonly<{
  settings: GlassMaterialSettings;
  appearance: GlassAppearance;
  anisotropy: number;
  ownership: Ownership;
}>;

export async function prepareArtwork(
  tile: LogoTile,
  { settings, appearance, anisotropy, ownership: { own } }: Options,
): Promise<TileArtwork> {
  const scale = settings.logoScale * (tile.artworkScale ?? 1) * (tile.scaleKey ? settings[tile.scaleKey] : 1);
  const relief = settings.relief * (tile.reliefScale ?? 1);
  const picture = await loadPicture(tile, appearance.dark);
  const logo = drawLogo(picture, tile.layout);
  const toTexture = (canvas: HTMLCanvasElement) => own(createArtworkTexture(canvas, anisotropy));
  return {
    logo: toTexture(logo.canvas),
    scale,
    relief,
    body: own(extrudeLogo(logo, tile.finish === "chrome")),
    contact: toTexture(drawContact(logo.canvas)),
    rounding: toTexture(drawRounding(logo.canvas)),
    plate: tile.background ? toTexture(drawPlate(tile.background, settings)) : undefined,
  };
}
