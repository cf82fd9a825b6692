import type { GlassMaterialSettings } from "@/renderer/glass/glass-material";
import { openCanvas, traceRoundedSquare } from "@/renderer/glass/open-canvas";

export type ShadowShape = Readonly<{
  /** Of what casts the shadow, as a share of its width. */
  radius: number;
  /** How high it lies over the page. */
  elevation: number;
  /** Glass shows what lies under it, and its own shadow would darken that. */
  see: "through" | "opaque";
}>;

type ShadowSettings = Pick<GlassMaterialSettings, "shadowX" | "shadowY" | "shadowBlur" | "shadowSpread">;

const CANVAS_PX = 512;
/** The width of the tile in whose pixels a shadow's lengths are told. */
const TILE_PX = 180;

/** A white drop shadow, and how many times as wide as the tile its picture is. */
export function paintShadow(
  { shadowX, shadowY, shadowBlur, shadowSpread }: ShadowSettings,
  { radius, elevation, see }: ShadowShape,
): Readonly<{ canvas: HTMLCanvasElement; scale: number }> {
  const context = openCanvas(CANVAS_PX, "Glass shadows need a 2D canvas.");
  const blur = shadowBlur * elevation;
  const dropY = shadowY * elevation;
  const margin = Math.max(Math.abs(shadowX), Math.abs(dropY)) + Math.max(0, shadowSpread) + 2 * blur + 2;
  const span = TILE_PX + 2 * margin;
  const pixel = CANVAS_PX / span;

  const side = Math.max(0, TILE_PX + 2 * shadowSpread) * pixel;
  const corner = Math.min(side / 2, Math.max(0, (radius * TILE_PX + shadowSpread) * pixel));
  // What casts the shadow stands beside the canvas, so that the shadow alone lands on it.
  const aside = 2 * CANVAS_PX;
  context.save();
  context.translate(-aside, 0);
  context.shadowColor = "#ffffff";
  context.shadowBlur = blur * pixel;
  context.shadowOffsetX = aside + shadowX * pixel;
  context.shadowOffsetY = dropY * pixel;
  context.fillStyle = "#ffffff";
  traceRoundedSquare(context, (CANVAS_PX - side) / 2, side, corner);
  context.fill();
  context.restore();

  if (see === "through") {
    context.globalCompositeOperation = "destination-out";
    traceRoundedSquare(context, margin * pixel, TILE_PX * pixel, radius * TILE_PX * pixel);
    context.fill();
  }
  return { canvas: context.canvas, scale: span / TILE_PX };
}
