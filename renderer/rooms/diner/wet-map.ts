/*
 * The wetness is painted once, as greys on a canvas of 560 by 320 pixels, and handed out as a
 * texture. Shapes are given in ground units and turned into pixels on the way. They are opaque, so
 * order counts: faint stains first, then the trickle, and the full puddles on top. A seeded random
 * source makes the picture come out the same each time.
 */
import { LinearFilter, NoColorSpace, type Texture } from "three";
import { seededRandom } from "@/renderer/gpu/kit/seeded-random";
import { createCanvasTexture } from "@/renderer/rooms/engine/canvas-texture";
import { DINER_LAYOUT } from "./layout";

/** The part of the ground that the map covers, and its pixels per unit. */
export const WET_AREA = { x: -7, z: -2, width: 14, depth: 8 } as const;
const SCALE = 40;

/** How wet the ground is: black is dry, and white a full puddle. The first row lies along the wall. */
export function drawWetMap(): Texture {
  const map = createCanvasTexture(1, (context) => {
    // Setting the size clears a canvas and resets its drawing state, so it has to come before the
    // painting.
    context.canvas.width = WET_AREA.width * SCALE;
    context.canvas.height = WET_AREA.depth * SCALE;
    drawWetness(context);
  });
  // The greys are amounts, not colours. Read as sRGB, a half-wet 0.5 would arrive as about 0.21.
  map.colorSpace = NoColorSpace;
  // Keeps the first row at v = 0, so v grows with z, away from the wall.
  map.flipY = false;
  // The default minifying filter needs mipmaps, so the linear one has to go with this.
  map.generateMipmaps = false;
  map.minFilter = LinearFilter;
  return map;
}

function drawWetness(context: CanvasRenderingContext2D): void {
  // The order of calls is part of the picture. A stain uses eight numbers, so one more or one
  // fewer changes what is drawn after it.
  const random = seededRandom(11);
  const { width } = context.canvas;
  const { dumpster, puddle, door } = DINER_LAYOUT;
  context.fillStyle = "#000";
  context.fillRect(0, 0, width, context.canvas.height);

  context.filter = "blur(10px)";
  // 36 pixels are 0.9 units: damp along the foot of the wall that fades out toward the yard.
  const foot = context.createLinearGradient(0, 0, 0, 36);
  foot.addColorStop(0, "rgb(120,120,120)");
  foot.addColorStop(1, "rgba(0,0,0,0)");
  context.fillStyle = foot;
  context.fillRect(0, 0, width, 36);
  for (let stain = 0; stain < 26; stain++) {
    const [x, z] = [-7 + 14 * random(), -1.6 + 7 * random()];
    const [rx, rz] = [0.2 + 0.6 * random(), 0.1 + 0.3 * random()];
    drawBlob(context, random, { x, z, rx, rz, level: 0.25 + 0.3 * random() });
  }
  drawBlob(context, random, { x: dumpster.x, z: dumpster.z + 0.3, rx: 1.1, rz: 0.6, level: 0.5 });

  // What runs from the drainpipe into the puddle.
  context.filter = "blur(4px)";
  context.strokeStyle = "rgb(150,150,150)";
  context.lineWidth = 3.6;
  context.lineCap = "round";
  // The start has the same x as `PIPE_X` in yard-props.ts, so the two have to move together.
  const [fromX, fromZ, toX, toZ] = [-0.62, -1.75, puddle.x - 0.2, puddle.z - 0.3];
  context.beginPath();
  context.moveTo(...pixelAt(fromX, fromZ));
  context.bezierCurveTo(
    ...pixelAt(fromX + 0.3, fromZ + 1.2),
    ...pixelAt(toX - 0.4, toZ - 1.2),
    ...pixelAt(toX, toZ),
  );
  context.stroke();

  // The blur shrinks from 10 to 3 pixels, a quarter of a unit to less than a tenth, which gives
  // standing water a clearer edge than damp.
  context.filter = "blur(3px)";
  drawBlob(context, random, { ...puddle, rx: 0.78, rz: 0.36, level: 1 });
  drawBlob(context, random, { x: 1.43, z: 0.7, rx: 0.28, rz: 0.14, level: 1 });
  drawBlob(context, random, { x: door.x + 0.55, z: -0.95, rx: 0.32, rz: 0.13, level: 0.95 });
  drawBlob(context, random, { x: -3.6, z: -0.5, rx: 0.45, rz: 0.18, level: 0.9 });
}

type Blob = Readonly<{ x: number; z: number; rx: number; rz: number; level: number }>;

/**
 * Draws an uneven ellipse. Three waves push the edge in and out, between 0.66 and 1.34 of the
 * radius, and fit a whole number of times into the circle, so the outline closes without a jump.
 */
function drawBlob(
  context: CanvasRenderingContext2D,
  random: () => number,
  { x, z, rx, rz, level }: Blob,
): void {
  const phases = [random(), random(), random()].map((share) => share * 2 * Math.PI);
  const [first = 0, second = 0, third = 0] = phases;
  const [middleX, middleY] = pixelAt(x, z);
  context.beginPath();
  for (let corner = 0; corner <= 48; corner++) {
    const a = (corner / 48) * 2 * Math.PI;
    const far =
      1 + 0.18 * Math.sin(2 * a + first) + 0.1 * Math.sin(3 * a + second) + 0.06 * Math.sin(5 * a + third);
    context.lineTo(middleX + Math.cos(a) * rx * SCALE * far, middleY + Math.sin(a) * rz * SCALE * far);
  }
  const grey = Math.round(255 * level);
  context.fillStyle = `rgb(${grey},${grey},${grey})`;
  context.fill();
}

/**
 * The area's corner is pixel 0, 0. The spot x = 0, z = 0 becomes 280, 80.
 */
function pixelAt(x: number, z: number): [x: number, y: number] {
  return [(x - WET_AREA.x) * SCALE, (z - WET_AREA.z) * SCALE];
}
