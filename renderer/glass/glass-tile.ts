import type { GLASS_MATERIAL } from "./glass-material";

/** One thing of a scene, from the caller's catalogue. The name is for the log. */
export type GlassTile = LogoTile | PaintedTile;

/** A tile of glass that carries a logo. */
export type LogoTile = Readonly<{
  name: string;
  /** The address of a picture, also as a data URL. */
  art: string;
  /** Takes its place on a dark page. */
  darkArt?: string;
  /** Shows the picture through the five windows of the product's own app tile. */
  layout?: "vesk-app";
  /** Turns the logo into polished metal. */
  finish?: "chrome";
  /** The colour of a plate behind the logo. */
  background?: string;
  /** The colour of the raised logo's sides, as 0xRRGGBB. */
  sideColor?: number;
  shape?: "circle";
  /** Makes a round tile a thin badge. */
  lightweight?: boolean;
  artworkScale?: number;
  reliefScale?: number;
  /** A further scale of the logo, from the material's settings. */
  scaleKey?: keyof typeof GLASS_MATERIAL & `${string}LogoScale`;
  /** The logo is a face whose eyes blink. */
  faceBlink?: boolean;
  painted?: undefined;
}>;

/** A flat card without glass, which is painted anew as its light moves. */
export type PaintedTile = Readonly<{ name: string; painted: PaintedCard }>;

export type PaintedCard = Readonly<{
  /** Of its corners, as a share of its width. */
  radius: number;
  /** Prepares to paint on a square canvas of that many pixels. */
  open(size: number): Promise<CardPainter>;
}>;

export type CardPainter = Readonly<{
  /** The light comes from `x` and `y`, each from -1 to 1. */
  paint(context: CanvasRenderingContext2D, light: readonly [x: number, y: number]): void;
  release(): void;
}>;

/** The page under the glass. */
export type GlassAppearance = Readonly<{ background: string; dark: boolean }>;
