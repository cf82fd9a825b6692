import { CanvasTexture, SRGBColorSpace } from "three";

type Draw = (context: CanvasRenderingContext2D) => void;

/** A square picture, this many pixels wide. */
export function createCanvasTexture(size: number, draw: Draw): CanvasTexture {
  const texture = new CanvasTexture(drawSquare(size, draw));
  texture.colorSpace = SRGBColorSpace;
  return texture;
}

/** The same, drawn again for each smaller size down to `least`. `draw` is given a context of the full size, and the scale. */
export function createSizedTexture(
  size: number,
  least: number,
  draw: (context: CanvasRenderingContext2D, scale: number) => void,
): CanvasTexture {
  const sizes = Array.from({ length: Math.log2(size / least) + 1 }, (_, level) => size / 2 ** level);
  const pictures = sizes.map((side) =>
    drawSquare(side, (context) => {
      context.scale(side / size, side / size);
      draw(context, side / size);
    }),
  );
  const texture = new CanvasTexture(pictures[0] as HTMLCanvasElement);
  texture.colorSpace = SRGBColorSpace;
  texture.mipmaps = pictures;
  texture.generateMipmaps = false;
  return texture;
}

function drawSquare(size: number, draw: Draw): HTMLCanvasElement {
  const canvas = document.createElement("canvas");
  canvas.width = size;
  canvas.height = size;
  // A canvas that lies on the card would have to come back from it for a room that draws faces in few pixels.
  const context = canvas.getContext("2d", { willReadFrequently: true });
  if (context) draw(context);
  return canvas;
}
