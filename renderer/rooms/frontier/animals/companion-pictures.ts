/*
 * Paints the animal and its sleeping sign pixel by pixel, with x counted from the middle and y
 * upwards from the ground. A picture is either the rolled-up ball, turned by its frame, or the
 * standing animal, whose pose sets the head while the frame moves legs and mouth. Parts are
 * painted from back to front, so the order of the calls decides what covers what.
 */
import { mixColour, OUTLINE, shadeColour } from "@/renderer/rooms/frontier/sprites/colours";
import { makePen, type PixelPen } from "@/renderer/rooms/frontier/sprites/pixel-pen";
import { endsAbove, insideEllipse, type Shape } from "@/renderer/rooms/frontier/sprites/shapes";

export type CompanionPicture = "trot" | "perk" | "sniff" | "look" | "dig" | "ball";

const SHELL = { base: 0xb89a8c, band: 0x7a5e6c, light: 0xeacaac };
const SKIN = { base: 0xdea898, dark: 0xa8746c };
/** The assistant's own colour. */
const KERCHIEF = { base: 0x6f8fff, dark: 0x4a62c8, tag: 0xffffff };
const DOZE = 0xefe6ff;

/** How many frames turn the ball once. */
export const BALL_FRAMES = 8;

/** A small armadillo with a neckerchief, around the ground under its middle. */
export function paintCompanion(kind: CompanionPicture, frame: number): PixelPen {
  const pen = makePen(30, 18, 13, 1);
  if (kind === "ball") drawBall(pen, (frame * 2 * Math.PI) / BALL_FRAMES);
  else drawAnimal(pen, kind, frame);
  // Comes last, so that it follows the finished silhouette.
  pen.outline(OUTLINE);
  return pen;
}

/** A Z, which rises from it as it sleeps. */
export function paintDoze(): PixelPen {
  const pen = makePen(4, 4, 0, 0);
  pen.line(0, 3, 3, 3, DOZE);
  pen.line(2, 2, 1, 1, DOZE);
  pen.line(0, 0, 3, 0, DOZE);
  return pen;
}

function drawBall(pen: PixelPen, angle: number): void {
  const [middle, radius] = [5.1, 5.2];
  const inside = insideEllipse(0, middle, radius, 5.1);
  const [cos, sin] = [Math.cos(angle), Math.sin(angle)];
  // The light upper rim is tested first and stays on top while the bands turn beneath it. Across
  // is the distance from the middle along the turned axis; the remainder keeps its sign, so taking
  // its absolute value mirrors the bands. At angle 0, x = 2 gives 2.5, remainder 0.1, a band; x =
  // 1 gives 1.5, plain shell.
  pen.fill(-6, 0, 6, 11, inside, (x, y) => {
    if (endsAbove(inside, x, y)) return SHELL.light;
    const across = (x + 0.5) * cos + (y + 0.5 - middle) * sin;
    return Math.abs(across % 2.4) < 0.9 ? SHELL.band : SHELL.base;
  });
  // What shows of the neckerchief and the legs makes the turning seen.
  for (const [at, colour] of [
    [angle + Math.PI / 3, KERCHIEF.base],
    [angle + Math.PI, SKIN.dark],
  ] as const) {
    // Subtracting 0.5 turns a position into the pixel whose centre is nearest. In frame 0 the
    // neckerchief lands on (1, 8) and the legs on (-4, 5).
    const [x, y] = [Math.round(3.4 * Math.cos(at) - 0.5), Math.round(middle + 3.4 * Math.sin(at) - 0.5)];
    pen.dot(x, y, colour);
    pen.dot(x + 1, y, colour);
  }
}

type Pose = Exclude<CompanionPicture, "ball">;

/** The height of the head's middle, and where the snout ends. */
const HEADS: Readonly<Record<Pose, readonly [height: number, snoutX: number, snoutY: number]>> = {
  trot: [4.9, 12.6, 3.8],
  perk: [6.9, 12.8, 7],
  sniff: [3.6, 12, 1],
  dig: [3.6, 12, 1],
  look: [7, 11.8, 9.8],
};

function drawAnimal(pen: PixelPen, kind: Pose, frame: number): void {
  drawLegs(pen, kind === "dig", frame);
  // The tail's rings follow the columns. Negative even columns work too, as -8 % 2 is -0, which
  // equals 0.
  pen.capsule(-7.4, 5, -11.6, 2.4, 0.85, (x) => (x % 2 === 0 ? SHELL.band : SHELL.base));
  drawShell(pen);

  // Ears, eye, mouth and neckerchief are placed relative to the head's height, so a new pose needs
  // just its row in HEADS.
  const [head, snoutX, snoutY] = HEADS[kind];
  const isPerked = kind === "perk";
  // Behind the head, so that both can be seen.
  if (isPerked) pen.capsule(8.4, head + 1.5, 9.6, head + 5.6, 0.9, SKIN.base);
  pen.ellipse(8, head, 2.6, 2.2, SKIN.base);
  pen.capsule(8.8, head - 0.3, snoutX, snoutY, 0.95, SKIN.base);
  // It speaks with its mouth.
  if (isPerked && frame % 2 === 1) {
    // Odd frames open the mouth: a dark gap below the snout, and the jaw one pixel lower.
    pen.line(10, head - 1.6, 12, head - 1.6, OUTLINE);
    pen.line(9, head - 2.6, 11, head - 2.6, SKIN.base);
  }
  pen.capsule(7, head + 1.5, isPerked ? 6.4 : 5.6, head + (isPerked ? 5.6 : 4), 0.9, SKIN.dark);
  pen.polygon(
    [
      [3.6, head + 0.8],
      [7.4, head + 0.2],
      [4.6, head - 4.2],
    ],
    (_, y) => (y < head - 2 ? KERCHIEF.dark : KERCHIEF.base),
  );
  pen.dot(5, head - 0.8, KERCHIEF.tag);
  pen.dot(9, head + 0.4, OUTLINE);
}

function drawLegs(pen: PixelPen, isDigging: boolean, frame: number): void {
  // A leg's swing repeats after four frames. The far hind and near front legs take the opposite
  // sign to the other two, which gives the diagonal pairs of a trot.
  const swing = [1, 0, -1, 0][frame % 4] as number;
  const lift = frame % 2;
  const scrapes = frame % 2 === 0;
  const far = shadeColour(SKIN.dark, 0.3);
  const leg = (x: number, forward: number, footY: number, colour: number) =>
    pen.line(x, 3.4, x + forward, footY, colour);
  leg(-4, -swing, 0, far);
  // The forelegs take turns at digging: the one that reaches 3 forward has its foot on the ground,
  // while the other is drawn back and raised by 1. The next frame swaps them.
  if (isDigging) leg(4, scrapes ? 3 : -1, lift, far);
  else leg(4, swing, 0, far);
  leg(-3, swing, lift, SKIN.dark);
  if (isDigging) leg(5, scrapes ? -1 : 3, 1 - lift, SKIN.dark);
  else leg(5, -swing, lift, SKIN.dark);
}

function drawShell(pen: PixelPen): void {
  const dome = insideEllipse(-0.7, 5.4, 7.6, 5.1);
  // Cuts the ellipse off flat at the belly, above the legs.
  const inside: Shape = (x, y) => y >= 3 && dome(x, y);
  const [belly, plates] = [shadeColour(SHELL.base, 0.3), mixColour(SHELL.base, SHELL.light, 0.25)];
  // The order of the tests matters: lit rim, then the shaded lowest row, then the bands over
  // columns -3 to 2, and a chequered pattern on what is left at both ends.
  pen.fill(-9, 2, 7, 11, inside, (x, y) => {
    if (endsAbove(inside, x, y)) return SHELL.light;
    if (y < 4) return belly;
    if (x > -4 && x < 3) return x % 2 === 0 ? SHELL.band : SHELL.base;
    return (x + y) % 2 === 0 ? plates : SHELL.base;
  });
}
