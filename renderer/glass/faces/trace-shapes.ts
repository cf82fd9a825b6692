export type Point = Readonly<{ x: number; y: number }>;

/** An outline clockwise, and its holes against the clock, with y upwards. */
export type TracedShape = Readonly<{ outline: readonly Point[]; holes: readonly (readonly Point[])[] }>;

type Crossing = Point & Readonly<{ neighbours: Crossing[] }>;

/** Halfway between transparent and opaque. */
const LEVEL = 127.5;

/**
 * Which edges of a cell a border joins, by which of its corners are inside: bit k for corner k. Corners and edges count
 * clockwise from the top left, and edge k leads from corner k. The two saddles are missing here.
 */
const BORDERS: Readonly<Record<number, readonly [from: number, to: number]>> = {
  1: [3, 0],
  2: [0, 1],
  3: [3, 1],
  4: [1, 2],
  6: [0, 2],
  7: [3, 2],
  8: [2, 3],
  9: [0, 2],
  11: [1, 2],
  12: [1, 3],
  13: [0, 1],
  14: [3, 0],
};

/**
 * The shapes of a square picture's opaque parts, from its RGBA bytes. The picture is one unit wide, with its middle at
 * the origin. Straight lines keep a point for each pixel, which tells how the outline runs there.
 */
export function traceShapes(pixels: Uint8ClampedArray, side: number): readonly TracedShape[] {
  return nest(traceLoops(findCrossings(pixels, side)));
}

/** Where the border of the opaque parts crosses the lines between pixel centres, joined to what follows on it. */
function findCrossings(pixels: Uint8ClampedArray, side: number): Iterable<Crossing> {
  const crossings = new Map<number, Crossing>();
  const bounds = findBounds(pixels, side);
  for (let y = bounds.top - 1; y <= bounds.bottom; y++) {
    for (let x = bounds.left - 1; x <= bounds.right; x++) {
      const corners = [alphaAt(x, y), alphaAt(x + 1, y), alphaAt(x + 1, y + 1), alphaAt(x, y + 1)];
      for (const [from, to] of bordersIn(corners)) {
        const [start, end] = [crossingAt(x, y, from, corners), crossingAt(x, y, to, corners)];
        start.neighbours.push(end);
        end.neighbours.push(start);
      }
    }
  }
  return crossings.values();

  function alphaAt(x: number, y: number): number {
    return x < 0 || y < 0 || x >= side || y >= side ? 0 : (pixels[4 * (y * side + x) + 3] ?? 0);
  }

  /** The cells on both sides of an edge share its crossing. */
  function crossingAt(x: number, y: number, edge: number, corners: readonly number[]): Crossing {
    const isLevel = edge % 2 === 0;
    const [left, top] = [edge === 1 ? x + 1 : x, edge === 2 ? y + 1 : y];
    const key = 2 * ((top + 1) * (side + 2) + left + 1) + (isLevel ? 0 : 1);
    const known = crossings.get(key);
    if (known) return known;
    // From the edge's left or upper end.
    const ends = [corners[edge] ?? 0, corners[(edge + 1) % 4] ?? 0];
    const [from = 0, to = 0] = edge < 2 ? ends : ends.reverse();
    const share = (LEVEL - from) / (to - from);
    const made = {
      x: (left + (isLevel ? share : 0)) / side - 0.5,
      y: 0.5 - (top + (isLevel ? 0 : share)) / side,
      neighbours: [],
    };
    crossings.set(key, made);
    return made;
  }
}

function findBounds(pixels: Uint8ClampedArray, side: number) {
  const bounds = { left: side, right: -1, top: side, bottom: -1 };
  for (let y = 0; y < side; y++) {
    for (let x = 0; x < side; x++) {
      if ((pixels[4 * (y * side + x) + 3] ?? 0) < LEVEL) continue;
      bounds.left = Math.min(bounds.left, x);
      bounds.right = Math.max(bounds.right, x);
      bounds.top = Math.min(bounds.top, y);
      bounds.bottom = y;
    }
  }
  return bounds;
}

function bordersIn(corners: readonly number[]): readonly (readonly [from: number, to: number])[] {
  const inside = corners.reduce((bits, alpha, corner) => bits + (alpha >= LEVEL ? 1 << corner : 0), 0);
  if (inside !== 5 && inside !== 10) {
    const border = BORDERS[inside];
    return border ? [border] : [];
  }
  // Two opposite corners are inside. The middle says whether they touch.
  const isMiddleInside = corners.reduce((sum, alpha) => sum + alpha, 0) >= 4 * LEVEL;
  const keepsFirstCorner = (inside === 5) === isMiddleInside;
  return keepsFirstCorner
    ? [
        [0, 1],
        [2, 3],
      ]
    : [
        [3, 0],
        [1, 2],
      ];
}

function traceLoops(crossings: Iterable<Crossing>): readonly (readonly Point[])[] {
  const visited = new Set<Crossing>();
  const loops: Point[][] = [];
  for (const start of crossings) {
    if (visited.has(start)) continue;
    const loop: Point[] = [];
    let last: Crossing | undefined;
    let current: Crossing | undefined = start;
    while (current && !visited.has(current)) {
      visited.add(current);
      loop.push(current);
      const next: Crossing | undefined = current.neighbours.find((neighbour) => neighbour !== last);
      last = current;
      current = next;
    }
    if (current === start && loop.length >= 3) loops.push(loop);
  }
  return loops;
}

/** Positive against the clock. */
function signedArea(points: readonly Point[]): number {
  const doubled = points.reduce((sum, point, index) => {
    const next = points[(index + 1) % points.length] ?? point;
    return sum + point.x * next.y - next.x * point.y;
  }, 0);
  return doubled / 2;
}

/** What lies in a hole is a shape of its own. */
function nest(loops: readonly (readonly Point[])[]): readonly TracedShape[] {
  const bySize = loops
    .map((points) => ({ points, area: signedArea(points) }))
    .toSorted((a, b) => Math.abs(b.area) - Math.abs(a.area));
  const placed: { points: readonly Point[]; depth: number; holes: (readonly Point[])[] }[] = [];
  for (const { points, area } of bySize) {
    const [first] = points;
    const parent = first && placed.findLast((larger) => isInside(first, larger.points));
    const depth = parent ? parent.depth + 1 : 0;
    const isHole = depth % 2 === 1;
    const turned = area > 0 === isHole ? points : points.toReversed();
    placed.push({ points: turned, depth, holes: [] });
    if (isHole) parent?.holes.push(turned);
  }
  return placed
    .filter(({ depth }) => depth % 2 === 0)
    .map(({ points, holes }) => ({ outline: points, holes }));
}

function isInside({ x, y }: Point, polygon: readonly Point[]): boolean {
  let inside = false;
  for (const [index, b] of polygon.entries()) {
    const a = polygon.at(index - 1) ?? b;
    if (a.y > y !== b.y > y && x < ((b.x - a.x) * (y - a.y)) / (b.y - a.y) + a.x) inside = !inside;
  }
  return inside;
}
