import type { ElementSize } from "@/renderer/gpu/kit/watch-size";

export type DrawingSize = Readonly<{ width: number; height: number }>;

const MOST_PIXELS = 4_000_000;
const SHARPEST_RATIO = 2;

/** How many pixels are worth drawing for a canvas: more than two for one of the page's are not. */
export function drawingSizeFor(size: ElementSize, largestTexture: number): DrawingSize {
  const [width, height] = [Math.max(1, size.pixelWidth), Math.max(1, size.pixelHeight)];
  const scale = Math.min(
    1,
    (SHARPEST_RATIO * Math.max(1, size.width)) / width,
    largestTexture / Math.max(width, height),
    Math.sqrt(MOST_PIXELS / (width * height)),
  );
  return {
    width: Math.max(1, Math.round(width * scale)),
    height: Math.max(1, Math.round(height * scale)),
  };
}
