import { CanvasTexture, SRGBColorSpace } from "three";

/** A square picture, this many pixels wide. */
export function createCanvasTexture(
  size: number,
  draw: (context: CanvasRenderingContext2D) => void,
): CanvasTexture {
  const canvas = document.createElement("canvas");
  canvas.width = size;
  canvas.height = size;
  // A canvas that lies on the card would have to come back from it for a room that draws faces in few pixels.
  const context = canvas.getContext("2d", { willReadFrequently: true });
  if (context) draw(context);
  const texture = new CanvasTexture(canvas);
  texture.colorSpace = SRGBColorSpace;
  return texture;
}
