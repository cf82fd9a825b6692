/*
 * Turns objects into rectangles on the canvas and compares, joins or converts these to pixels.
 * Cards are batched and scissored by them, so a rectangle may be too large but must not cut off
 * what is drawn.
 */
import { Box3, type Camera, type Object3D, Vector3 } from "three";

/** A rectangle on the canvas, from -1 to 1 both ways, with y upwards. */
export type ScreenArea = Readonly<{ left: number; right: number; bottom: number; top: number }>;

export type PixelArea = Readonly<{ x: number; y: number; width: number; height: number }>;

/**
 * Added on each side: 0.012 of a range of 2 is 0.6% of the canvas.
 */
const MARGIN = 0.012;

export function areaOf(object: Object3D, camera: Camera): ScreenArea {
  // The box follows the world's axes, so a turned object gets a looser one. All eight corners are
  // projected, since perspective can make any of them the outermost.
  const { min, max } = new Box3().setFromObject(object);
  const corners = [min.x, max.x].flatMap((x) =>
    [min.y, max.y].flatMap((y) => [min.z, max.z].map((z) => new Vector3(x, y, z).project(camera))),
  );
  const [across, up] = [corners.map(({ x }) => x), corners.map(({ y }) => y)];
  return {
    left: Math.min(...across) - MARGIN,
    right: Math.max(...across) + MARGIN,
    bottom: Math.min(...up) - MARGIN,
    top: Math.max(...up) + MARGIN,
  };
}

export function joinAreas(a: ScreenArea, b: ScreenArea): ScreenArea {
  return {
    left: Math.min(a.left, b.left),
    right: Math.max(a.right, b.right),
    bottom: Math.min(a.bottom, b.bottom),
    top: Math.max(a.top, b.top),
  };
}

export function doOverlap(a: ScreenArea, b: ScreenArea): boolean {
  // Strict, so areas that merely share an edge don't overlap.
  return a.left < b.right && b.left < a.right && a.bottom < b.top && b.bottom < a.top;
}

export const CANVAS_AREA: ScreenArea = { left: -1, right: 1, bottom: -1, top: 1 };

/** The whole pixels that an area touches of a picture that is so large. */
export function pixelsIn(area: ScreenArea, width: number, height: number): PixelArea {
  // Rounds outwards and clamps, so pixels covered in part are kept.
  const x = Math.max(0, Math.floor((area.left * 0.5 + 0.5) * width));
  const y = Math.max(0, Math.floor((area.bottom * 0.5 + 0.5) * height));
  return {
    x,
    y,
    width: Math.max(1, Math.min(width, Math.ceil((area.right * 0.5 + 0.5) * width)) - x),
    height: Math.max(1, Math.min(height, Math.ceil((area.top * 0.5 + 0.5) * height)) - y),
  };
}
