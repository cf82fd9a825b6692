import { CanvasTexture, NearestFilter, SRGBColorSpace } from "three";

/** A texture with a pixel for each character of the rows, in this colour where there is an `x`. */
export function pixelSprite(rows: readonly string[], color: string): CanvasTexture {
  const canvas = document.createElement("canvas");
  canvas.width = rows[0]?.length || 1;
  canvas.height = rows.length;
  const context = canvas.getContext("2d");
  if (context) context.fillStyle = color;
  rows.forEach((row, y) => {
    for (let x = 0; x < row.length; x++) if (row[x] === "x") context?.fillRect(x, y, 1, 1);
  });
  const texture = new CanvasTexture(canvas);
  texture.minFilter = NearestFilter;
  texture.magFilter = NearestFilter;
  texture.generateMipmaps = false;
  texture.colorSpace = SRGBColorSpace;
  return texture;
}
