import { BRAND_LOGOS } from "@/renderer/brands/brand-logos";
import { type GlassPose, tilePose } from "@/renderer/glass/glass-pose";
import type { GlassLogo } from "@/renderer/glass/hero/glass-scene";
import productOrb from "@/renderer/mark/orb/pictures/product-orb.webp";
import productTile from "@/renderer/mark/orb/pictures/product-tile.webp";

export const PRODUCT_GLASS_TILE: GlassLogo = {
  name: "Vesk",
  art: productOrb,
  still: productTile,
  layout: "vesk-app",
  background: "#ffffff",
  scaleKey: "veskLogoScale",
  sideColor: 0x202020,
};

export const GMAIL_GLASS_TILE: GlassLogo = {
  name: "Gmail",
  art: BRAND_LOGOS.gmail,
  scaleKey: "gmailLogoScale",
  sideColor: 0xbdbdbd,
};

/** In pixels of the frame. */
export const FLAT_TILE_SIDE = 4.53 * 33;

/** A tile of that side. Unlike those of `tilePose`, nearer ones stand further out, since `x` and `y` are the scene's. */
export function flatTilePose(x: number, y: number, z: number, degrees: number): GlassPose {
  return { ...tilePose(0, 0, z, FLAT_TILE_SIDE / 33, degrees), x, y };
}
