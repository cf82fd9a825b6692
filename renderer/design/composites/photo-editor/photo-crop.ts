/*
 * Holds the arithmetic of a square photo crop and draws the result. A crop is a pan and zoom view
 * whose viewport is the square, together with the side it was made for. It starts centred at the
 * covering scale, and panning and zooming go through the shared clamping, so the square stays
 * filled. Exporting maps the square back to the picture's own pixels.
 */
import {
  clampPanZoom,
  type PanZoomBounds,
  type PanZoomView,
  type Point,
  zoomPanZoomAt,
} from "@/renderer/design/composites/pan-zoom/pan-zoom";

/**
 * Relative to the covering scale, not to the picture's natural size.
 */
export const PHOTO_MAX_ZOOM = 5;
const PHOTO_MAX_SIDE = 1024;
const PHOTO_JPEG_QUALITY = 0.9;

/** The side of the square on screen, and the picture's natural size. */
export type CropFrame = Readonly<{ side: number; width: number; height: number }>;

export type PhotoCrop = PanZoomView & Readonly<{ side: number }>;

/** The smallest scale at which the picture fills the square. */
export function coverScale({ side, width, height }: CropFrame): number {
  // The larger ratio wins: a side of 368 over 1200 by 400 gives max(0.31, 0.92) = 0.92. With the
  // smaller one the picture would leave a gap.
  return side > 0 ? Math.max(side / width, side / height) : 0;
}

export function initialCrop(frame: CropFrame): PhotoCrop | undefined {
  const { side, width, height } = frame;
  // An unmeasured side would give scale 0, by which later steps divide.
  if (side <= 0) return undefined;
  const scale = coverScale(frame);
  return { side, scale, x: (side - width * scale) / 2, y: (side - height * scale) / 2 };
}

export function panCrop(frame: CropFrame, crop: PhotoCrop, by: Point): PhotoCrop {
  const moved = { scale: crop.scale, x: crop.x + by.x, y: crop.y + by.y };
  return { ...clampPanZoom(cropBounds(frame), moved), side: frame.side };
}

/**
 * `scale` is absolute, not a factor. Without `about` the middle of the square stays in place.
 */
export function zoomCrop(frame: CropFrame, crop: PhotoCrop, scale: number, about?: Point): PhotoCrop {
  return { ...zoomPanZoomAt(cropBounds(frame), crop, scale, about), side: frame.side };
}

/** The framed square as a JPEG. Fails where the browser can't draw or encode it. */
export async function exportCrop(picture: CanvasImageSource, crop: PhotoCrop): Promise<Blob> {
  const canvas = renderCrop(picture, crop);
  const blob = await new Promise<Blob | null>((resolve) =>
    canvas.toBlob(resolve, "image/jpeg", PHOTO_JPEG_QUALITY),
  );
  if (!blob) throw new Error("The canvas gave no JPEG");
  return blob;
}

function cropBounds(frame: CropFrame): PanZoomBounds {
  const minScale = coverScale(frame);
  return {
    viewport: { width: frame.side, height: frame.side },
    content: frame,
    minScale,
    maxScale: minScale * PHOTO_MAX_ZOOM,
  };
}

function renderCrop(picture: CanvasImageSource, { side, scale, x, y }: PhotoCrop): HTMLCanvasElement {
  // Dividing by the scale leads from screen pixels to picture pixels. A side of 368 at scale 0.92
  // covers 400 of them, and at five times that scale 80.
  const sourceSide = side / scale;
  // The output is never enlarged: 80 source pixels stay 80, while 1200 shrink to 1024. The lower
  // bound keeps a tiny crop from rounding to an empty canvas.
  const outputSide = Math.max(1, Math.min(PHOTO_MAX_SIDE, Math.round(sourceSide)));
  const canvas = document.createElement("canvas");
  canvas.width = outputSide;
  canvas.height = outputSide;
  const context = canvas.getContext("2d");
  if (!context) throw new Error("The canvas gave no drawing context");
  // JPEG knows no transparency, and would turn it black.
  context.fillStyle = "white";
  // Must come before the picture is drawn, or it would cover it.
  context.fillRect(0, 0, outputSide, outputSide);
  context.imageSmoothingQuality = "high";
  // The offsets are zero or negative, as the picture starts left of and above the square, so
  // negating them gives the source corner.
  context.drawImage(picture, -x / scale, -y / scale, sourceSide, sourceSide, 0, 0, outputSide, outputSide);
  return canvas;
}
