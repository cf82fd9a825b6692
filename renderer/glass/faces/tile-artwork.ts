import type { BufferGeometry, Texture } from "three";
import type { GlassMaterialSettings } from "@/renderer/glass/glass-material";
import type { GlassAppearance, LogoTile } from "@/renderer/glass/glass-tile";
import type { Ownership } from "@/renderer/glass/ownership";
import { createArtworkTexture } from "./artwork-material";
import { drawContact, drawLogo, drawPlate } from "./draw-logo";
import { extrudeLogo } from "./extrude-logo";
import { loadPicture } from "./load-picture";

/** What a tile's faces are made of. */
export type TileArtwork = Readonly<{
  logo: Texture;
  /** Its opaque parts as a body, from z = 0 to 1. */
  relief: BufferGeometry;
  /** Its shadow on the glass. */
  contact: Texture;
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
  const picture = await loadPicture(tile, appearance.dark);
  const logo = drawLogo(picture, tile.layout);
  const toTexture = (canvas: HTMLCanvasElement) => own(createArtworkTexture(canvas, anisotropy));
  return {
    logo: toTexture(logo.canvas),
    relief: own(extrudeLogo(logo, tile.finish === "chrome")),
    contact: toTexture(drawContact(logo.canvas)),
    plate: tile.background ? toTexture(drawPlate(tile.background, settings.radius)) : undefined,
  };
}
