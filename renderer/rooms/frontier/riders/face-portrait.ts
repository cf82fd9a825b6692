import type { DataTexture, Texture } from "three";
import type { RoomFaces, RoomPerson } from "@/renderer/rooms/engine/room";
import { type Colour, mixColour, OUTLINE, SHADE, WARM } from "@/renderer/rooms/frontier/sprites/colours";
import { PixelRaster, pixelTexture } from "@/renderer/rooms/frontier/sprites/pixel-raster";

export const PORTRAIT_SIZE = 16;
/** The picture within the rim. */
const SIZE = PORTRAIT_SIZE - 2;
const VIDEO_INTERVAL_S = 1 / 12;

/** Somebody's face in few pixels, in place of a rider's head. */
export type FacePortrait = Readonly<{
  texture: DataTexture;
  /** Keeps up with a video. */
  tick(time: number): void;
  update(person: RoomPerson): void;
  release(): void;
}>;

type Picture = HTMLCanvasElement | HTMLImageElement | HTMLVideoElement;

export function createFacePortrait(faces: RoomFaces, person: RoomPerson): FacePortrait {
  const raster = new PixelRaster(PORTRAIT_SIZE, PORTRAIT_SIZE);
  const texture = pixelTexture(raster);
  const canvas = document.createElement("canvas");
  canvas.width = SIZE;
  canvas.height = SIZE;
  const context = canvas.getContext("2d", { willReadFrequently: true });
  let picture: Picture | undefined;
  let drawnAt = Number.NEGATIVE_INFINITY;

  const redraw = () => {
    const { width, height } = picture ? naturalSize(picture) : { width: 0, height: 0 };
    const side = Math.min(width, height);
    if (!picture || !context || side === 0) return;
    context.clearRect(0, 0, SIZE, SIZE);
    context.imageSmoothingQuality = "high";
    context.drawImage(picture, (width - side) / 2, (height - side) / 2, side, side, 0, 0, SIZE, SIZE);
    paintPortrait(raster, context.getImageData(0, 0, SIZE, SIZE).data);
    texture.needsUpdate = true;
  };
  const face = faces.show(
    person,
    ({ image }: Texture) => {
      picture = image as Picture;
      redraw();
    },
    { flipY: false },
  );
  return {
    texture,
    tick(time) {
      if (!(picture instanceof HTMLVideoElement) || time - drawnAt < VIDEO_INTERVAL_S) return;
      drawnAt = time;
      redraw();
    },
    update: face.update,
    release() {
      face.release();
      texture.dispose();
    },
  };
}

function naturalSize(picture: Picture): Readonly<{ width: number; height: number }> {
  if (picture instanceof HTMLVideoElement) return { width: picture.videoWidth, height: picture.videoHeight };
  if (picture instanceof HTMLImageElement) {
    return { width: picture.naturalWidth, height: picture.naturalHeight };
  }
  return picture;
}

/** In a round rim, in the evening's light. `pixels` are those of the picture. */
function paintPortrait(raster: PixelRaster, pixels: Uint8ClampedArray): void {
  const middle = PORTRAIT_SIZE / 2;
  for (let y = 0; y < PORTRAIT_SIZE; y++) {
    for (let x = 0; x < PORTRAIT_SIZE; x++) {
      const [awayX, awayY] = [x + 0.5 - middle, y + 0.5 - middle];
      const away = Math.hypot(awayX, awayY);
      if (away > middle) continue;
      if (away > middle - 1) {
        raster.put(x, y, OUTLINE);
        continue;
      }
      const lit = mixColour(sharpened(pixels, x - 1, y - 1), WARM, 0.07);
      const isShaded = Math.hypot(awayX - 1.2, awayY - 1.2) > middle - 1;
      raster.put(x, y, isShaded ? mixColour(lit, SHADE, 0.2) : lit);
    }
  }
}

/** So small a picture needs clearer edges than it has. */
function sharpened(pixels: Uint8ClampedArray, x: number, y: number): Colour {
  const last = SIZE - 1;
  const [left, right] = [Math.max(0, x - 1), Math.min(last, x + 1)];
  const [above, below] = [Math.max(0, y - 1), Math.min(last, y + 1)];
  let colour = 0;
  for (let channel = 0; channel < 3; channel++) {
    const at = (column: number, row: number) => pixels[(row * SIZE + column) * 4 + channel] as number;
    const own = at(x, y);
    const around = at(left, y) + at(right, y) + at(x, above) + at(x, below);
    const sharp = Math.round((own + (4 * own - around) * 0.16 - 128) * 1.08 + 128);
    colour = (colour << 8) | Math.min(255, Math.max(0, sharp));
  }
  return colour;
}
