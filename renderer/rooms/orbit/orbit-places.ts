/** A place as the screen has it. */
export type OrbitSpot = Readonly<{
  /** From -1 at the left edge of the view to 1 at the right one. */
  across: number;
  /** From 0 at the top of the free band to 1 at its bottom. */
  down: number;
  /** In front of the camera, in the room's units. */
  depth: number;
}>;

/** More than two rows hold without one helmet before another. */
const CROWD = 12;

/**
 * Where a crew of so many floats. The first half of a large one is an arc farther back, and the others fill its gaps. A
 * crowd, or a narrow window, has more rows.
 */
export function orbitPlaces(count: number, isNarrow: boolean): OrbitSpot[] {
  if (count <= 0) return [];
  if (isNarrow) return manyRows(count, Math.ceil(Math.sqrt(0.75 * count)), 6.3, 1.8);
  if (count > CROWD) return manyRows(count, Math.ceil(count / 3), 7, 1);
  if (count === 1) return [{ across: 0, down: 0.36, depth: 17 }];
  if (count <= 3) return oneRow(count);
  const back = Math.ceil(count / 2);
  return [...backRow(back), ...frontRow(back, count - back)];
}

function oneRow(count: number): OrbitSpot[] {
  const spread = 0.32 * (count - 1);
  return Array.from({ length: count }, (_, index) => {
    const side = (2 * index) / (count - 1) - 1;
    return {
      across: side * spread,
      down: 0.34 + 0.08 * (jitter(index) - 0.5) - 0.04 * (1 - side * side),
      depth: 17.4 + 0.8 * (jitter(index + 40) - 0.5),
    };
  });
}

/** Each in a cell of its own. The more stand abreast, the farther away they are. */
function manyRows(count: number, abreast: number, nearest: number, farther: number): OrbitSpot[] {
  const rows = Math.ceil(count / abreast);
  return Array.from({ length: count }, (_, index) => {
    const row = Math.floor(index / abreast);
    const inRow = Math.min(abreast, count - row * abreast);
    const shift = inRow === abreast && rows > 1 ? (row % 2 === 0 ? -0.12 : 0.12) : 0;
    return {
      across: (2 * ((index % abreast) + 0.5 + shift - inRow / 2)) / abreast,
      down: rows === 1 ? 0.36 : 0.25 + (0.5 * row) / (rows - 1) + 0.03 * (jitter(index) - 0.5),
      depth: nearest + farther * abreast - 0.7 * row,
    };
  });
}

function backRow(count: number): OrbitSpot[] {
  const { half, gap, stray } = backSpacing(count);
  return Array.from({ length: count }, (_, index) => {
    const x = index * gap - half;
    const bulge = 1 - (x / half) ** 2;
    return {
      across: x + stray * (jitter(index + 160) - 0.5),
      down: 0.18 + 0.07 * (jitter(index) - 0.5) + 0.04 * bulge,
      depth: 18.8 + 0.5 * bulge + 0.5 * (jitter(index + 40) - 0.5),
    };
  });
}

/** In the gaps of the row behind, from the middle outward. */
function frontRow(back: number, count: number): OrbitSpot[] {
  const { half, gap, stray } = backSpacing(back);
  const gaps = Array.from({ length: back - 1 }, (_, index) => (index + 0.5) * gap - half);
  return [...gaps, -half - gap / 2, half + gap / 2]
    .map((x) => Math.min(0.9, Math.max(-0.9, x)))
    .sort((a, b) => nearness(a) - nearness(b) || a - b)
    .slice(0, count)
    .map((x, index) => ({
      across: x + stray * (jitter(index + 200) - 0.5),
      down: 0.48 + 0.08 * (jitter(index + 80) - 0.5),
      depth: 16.8 + 0.6 * (jitter(index + 120) - 0.5),
    }));
}

function backSpacing(count: number): { half: number; gap: number; stray: number } {
  const half = Math.min(0.82, 0.16 + 0.13 * count);
  const gap = (2 * half) / (count - 1);
  // In a dense row, nobody strays so far that one helmet hides the next.
  return { half, gap, stray: Math.min(0.05, 0.15 * gap) };
}

/** Both sides of the middle are equally near, however their sums were rounded. */
function nearness(x: number): number {
  return Math.round(Math.abs(x) * 1e6);
}

function jitter(key: number): number {
  const value = Math.sin(91.7 * key + 13.1) * 43_758.5453;
  return value - Math.floor(value);
}
