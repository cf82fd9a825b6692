import type { Colour } from "@/renderer/rooms/frontier/sprites/colours";
import { makePen, type PixelPen } from "@/renderer/rooms/frontier/sprites/pixel-pen";
import { mulberry32 } from "@/renderer/rooms/frontier/sprites/random";

type Ink = Readonly<{ light: Colour; dark: Colour }>;
type Draw = () => number;

const LIT: Ink = { light: 0xfac898, dark: 0xb06456 };
const SHADED: Ink = { light: 0xd08a6e, dark: 0x6e3e4c };

/** What wind, drought and feet have left in the sand. */
const MARKS = {
  ripples(pen: PixelPen, { light, dark }: Ink) {
    for (let wave = 0; wave < 3; wave++) {
      for (let x = 2 * wave - 10; x <= 10 - 2 * wave; x++) {
        const swell = Math.sin(0.55 * x + 1.7 * wave);
        if (swell > 0.35) pen.dot(x, 2 * wave, light);
        else if (swell < -0.55) pen.dot(x, 2 * wave, dark);
      }
    }
  },
  ridge(pen: PixelPen, { light, dark }: Ink) {
    for (let x = -16; x <= 16; x++) {
      const rise = Math.round(1.4 * Math.sin(0.12 * (x + 16)));
      if (Math.abs(x) < 15 || x % 2 === 0) pen.dot(x, 2 + rise, light);
      if (Math.abs(x) < 13 && x % 3 !== 0) pen.dot(x, 1 + rise, dark);
    }
  },
  cracks(pen: PixelPen, { dark }: Ink, draw: Draw) {
    let y = 2;
    for (let x = -9; x < 9; ) {
      pen.dot(x, y, dark);
      x++;
      if (draw() < 0.35) y = Math.min(4, Math.max(0, y + (draw() < 0.5 ? -1 : 1)));
      if (draw() >= 0.18) continue;
      pen.dot(x, Math.min(5, y + 1), dark);
      pen.dot(x, Math.min(5, y + 2), dark);
    }
  },
  tracks(pen: PixelPen, { dark }: Ink) {
    for (let x = -10; x <= 8; x += 3) {
      const y = x % 2 === 0 ? 0 : 2;
      pen.dot(x, y, dark);
      pen.dot(x + 1, y, dark);
    }
  },
  scatter(pen: PixelPen, { light, dark }: Ink, draw: Draw) {
    for (let count = 0; count < 6; count++) {
      const x = Math.round(16 * (draw() - 0.5));
      const y = Math.round(3 * draw());
      pen.dot(x, y, dark);
      pen.dot(x, y + 1, light);
    }
  },
  hollow(pen: PixelPen, { dark }: Ink) {
    pen.ellipse(0, 1.5, 10, 2, (x, y) => ((x + y) % 2 === 0 ? dark : undefined));
  },
} as const;

export type SandMark = keyof typeof MARKS;
export const SAND_MARKS = Object.keys(MARKS) as SandMark[];

export function paintSandMark(kind: SandMark, isShaded: boolean): PixelPen {
  const pen = makePen(36, 7, 18, 1);
  const draw = mulberry32(kind.length * 31 + (isShaded ? 7 : 3));
  MARKS[kind](pen, isShaded ? SHADED : LIT, draw);
  return pen;
}
