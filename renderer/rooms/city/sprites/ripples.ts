import type { CityPoint } from "@/renderer/rooms/city/city-places";
import { towardViewer } from "./screen-offsets";
import type { PixelSprite } from "./sprite-atlas";

const RIPPLE_LEGEND = { w: 0xeaf6f6, f: 0xc4e4e8, s: 0xd6eef0 } as const;

/** The far half of a ring lies behind whatever stands in its middle, the near one before it. */
export type RippleHalf = "far" | "near";
export type RippleKey = `ring${0 | 1 | 2 | 3 | 4 | 5}${RippleHalf}`;

export const SPLASH_SPRITES = {
  bead: { rows: ["w"], legend: RIPPLE_LEGEND },
  pop: { rows: [".w.", "w.w"], legend: RIPPLE_LEGEND, foot: [1, 1] },
} as const satisfies Record<string, PixelSprite>;

export function rippleSprites(): Record<RippleKey, PixelSprite> {
  return Object.fromEntries(
    RIPPLE_RINGS.flatMap(({ far, near }, index) => [
      [`ring${index}far`, far],
      [`ring${index}near`, near],
    ]),
  ) as Record<RippleKey, PixelSprite>;
}

/** The ring of a ripple that widens through its life. For the near half, `point` moves to where that stands. */
export function rippleFor(
  age: number,
  life: number,
  half: RippleHalf,
  point: CityPoint,
): RippleKey | undefined {
  if (age < 0 || age >= life) return undefined;
  const index = Math.min(5, Math.floor((age / life) * 6)) as 0 | 1 | 2 | 3 | 4 | 5;
  if (half === "near") towardViewer(point, RIPPLE_RINGS[index]?.below ?? 0);
  return `ring${index}${half}`;
}

/** Two pictures of a line of foam, to be shown by turns. */
export function waveLineSprites(length: number): [PixelSprite, PixelSprite] {
  const line = (...patterns: readonly string[]): PixelSprite => ({
    rows: patterns.map((pattern) =>
      pattern.repeat(Math.ceil((length + 4) / pattern.length)).slice(0, length + 4),
    ),
    legend: RIPPLE_LEGEND,
  });
  return [line("..f..w...f.", "fwwfwwwfwwf"), line(".f...w..f..", "wwfwwfwwwfw")];
}

type RippleLetter = keyof typeof RIPPLE_LEGEND;
type Ripple = Readonly<{ far: PixelSprite; near: PixelSprite; below: number }>;

const RIPPLE_RINGS: readonly Ripple[] = [
  makeRipple(3, "w"),
  makeRipple(5, "w"),
  makeRipple(7, "f"),
  makeRipple(9, "f"),
  makeRipple(11, "s", true),
  makeRipple(13, "s", true),
];

/** The outline of a circle that lies on the water. `below` is how far it reaches below its middle. */
function makeRipple(radius: number, letter: RippleLetter, isDotted = false): Ripple {
  const below = Math.max(1, Math.round(radius / 2));
  const grid = Array.from({ length: 2 * below + 1 }, () => Array<string>(2 * radius + 1).fill("."));
  const mark = (x: number, y: number): void => {
    const [row, column] = [below + y, radius + x];
    if (!isDotted || (row + column) % 2 === 1) (grid[row] as string[])[column] = letter;
  };
  // Columns alone would leave gaps where the outline is steep, rows alone where it is flat.
  for (let x = -radius; x <= radius; x += 1) {
    const y = Math.round(below * Math.sqrt(1 - (x / radius) ** 2));
    mark(x, y);
    mark(x, -y);
  }
  for (let y = -below; y <= below; y += 1) {
    const x = Math.round(radius * Math.sqrt(1 - (y / below) ** 2));
    mark(x, y);
    mark(-x, y);
  }
  const rows = grid.map((row) => row.join(""));
  return {
    far: { rows: rows.slice(0, below + 1), legend: RIPPLE_LEGEND, foot: [radius, below] },
    near: { rows: rows.slice(below + 1), legend: RIPPLE_LEGEND, foot: [radius, below - 1] },
    below,
  };
}
