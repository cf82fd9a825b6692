/*
 * Paints the 2D pictures that a tile's faces are textured with. The logo comes first, centred or
 * as the app's windows; its contact shadow and its rounding are then blurred copies of that
 * finished canvas, so they follow its outline whatever the layout. The plate depends only on its
 * colour and the glass's rim.
 */
import type { GlassMaterialSettings } from "@/renderer/glass/glass-material";
import type { LogoTile } from "@/renderer/glass/glass-tile";
import { openCanvas, traceRoundedSquare } from "@/renderer/glass/open-canvas";

const ARTWORK_PX = 1024;

const NO_CANVAS = "Glass artwork needs a 2D canvas.";
const ROUNDING_PX = 256;
/**
 * A centred logo leaves at least 192 pixels free on each side, which gives the blurs room to run
 * out.
 */
const LOGO_PX = 640;
const CONTACT_BLUR_PX = ARTWORK_PX / 220;

/** The app tile's windows, in the units of its own drawing: five round views of the same picture. */
const APP_TILE_SIDE = 373;
const APP_WINDOW = { side: 90.864, picture: 91.148, overscan: 0.125, zoom: 1.2461, ground: "#191919" };
/**
 * Neighbours' centres are a little over 91 units apart and each window is 90.864 wide, so the
 * circles just miss one another.
 */
const APP_WINDOWS = [
  { x: 49.09, y: 100.93, pictureX: 49.13, pictureY: 100.97 },
  { x: 94.7, y: 180.71, pictureX: 94.72, pictureY: 180.75 },
  { x: 140.29, y: 100.93, pictureX: 140.32, pictureY: 100.97 },
  { x: 185.88, y: 180.71, pictureX: 185.91, pictureY: 180.75 },
  { x: 231.48, y: 100.93, pictureX: 231.5, pictureY: 100.97 },
];

export function drawLogo(picture: HTMLImageElement, layout: LogoTile["layout"]): CanvasRenderingContext2D {
  const context = openCanvas(ARTWORK_PX, NO_CANVAS);
  context.imageSmoothingQuality = "high";
  if (layout === "vesk-app") drawAppWindows(context, picture);
  else drawCentred(context, picture);
  return context;
}

/** The shadow that a raised logo casts on the face right under it. */
export function drawContact(logo: HTMLCanvasElement): HTMLCanvasElement {
  const context = openCanvas(ARTWORK_PX, NO_CANVAS);
  // Brightness 0 blackens the colours but keeps the alpha, so only the silhouette is blurred.
  context.filter = `brightness(0) blur(${CONTACT_BLUR_PX}px)`;
  context.drawImage(logo, 0, 0);
  return context.canvas;
}

/** The logo's outline, so soft that its slopes tell how light falls on rounded edges. */
export function drawRounding(logo: HTMLCanvasElement): HTMLCanvasElement {
  const context = openCanvas(ROUNDING_PX, NO_CANVAS);
  // About 2.3 pixels here, which relative to the canvas is twice the contact shadow's blur.
  context.filter = `blur(${ROUNDING_PX / 110}px)`;
  context.drawImage(logo, 0, 0, ROUNDING_PX, ROUNDING_PX);
  return context.canvas;
}

type Rim = Pick<GlassMaterialSettings, "radius" | "rail">;

/** The plate behind a logo. It ends where the glass's rim begins to round, or it would hide that. */
export function drawPlate(color: string, { radius, rail }: Rim): HTMLCanvasElement {
  const context = openCanvas(ARTWORK_PX, NO_CANVAS);
  const side = ARTWORK_PX * (1 - 2 * rail);
  context.fillStyle = color;
  // Inset by the rail on every side, with a radius smaller by as much, so its corners stay
  // concentric with the tile's. A rail of 0.05 starts the plate at 51.2 and makes it 921.6 wide.
  traceRoundedSquare(context, ARTWORK_PX * rail, side, ARTWORK_PX * (radius - rail));
  context.fill();
  return context.canvas;
}

function drawCentred(context: CanvasRenderingContext2D, picture: HTMLImageElement): void {
  // The longer side becomes 640, also for smaller pictures: 1280 by 320 is drawn as 640 by 160 at
  // (192, 432).
  const scale = Math.min(LOGO_PX / picture.naturalWidth, LOGO_PX / picture.naturalHeight);
  const [width, height] = [picture.naturalWidth * scale, picture.naturalHeight * scale];
  context.drawImage(picture, (ARTWORK_PX - width) / 2, (ARTWORK_PX - height) / 2, width, height);
}

function drawAppWindows(context: CanvasRenderingContext2D, image: HTMLImageElement): void {
  const { side, picture, overscan, zoom, ground } = APP_WINDOW;
  context.scale(ARTWORK_PX / APP_TILE_SIDE, ARTWORK_PX / APP_TILE_SIDE);
  for (const { x, y, pictureX, pictureY } of APP_WINDOWS) {
    // A clip can only shrink, so without save and restore the second window would be cut to its
    // overlap with the first. Restoring also ends the "screen" mode before the next ground is
    // filled.
    context.save();
    context.beginPath();
    context.arc(x + side / 2, y + side / 2, side / 2, 0, 2 * Math.PI);
    context.clip();
    context.fillStyle = ground;
    context.fillRect(x, y, side, side);
    // Set after the ground is filled: the picture can only lighten it, and its black parts show
    // the ground.
    context.globalCompositeOperation = "screen";
    // The picture is drawn larger than its window: about 113.6 units, starting 11.4 before its
    // nominal corner, so it reaches past the circle all around.
    const pictureSide = zoom * picture;
    context.drawImage(
      image,
      pictureX - overscan * picture,
      pictureY - overscan * picture,
      pictureSide,
      pictureSide,
    );
    context.restore();
  }
}
