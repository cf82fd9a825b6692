/**
 * Plain geometry for rounded rectangles: clipping them to an area, joining their bounds, and
 * measuring their area, centre and contents. Rectangles that share no area, and empty lists, give
 * undefined instead of an empty rectangle, so callers must check. Radii may be larger than a shape
 * allows, because they are limited wherever they are used.
 */
export type Rect = Readonly<{ x: number; y: number; width: number; height: number }>;

/** The outline of a leaving chat bubble, in CSS pixels. */
export type BubbleShape = Rect & Readonly<{ radius: number }>;

/** What the shapes cover together. */
type Measure = Readonly<{
  bounds: Rect;
  /** Where shapes overlap, it counts for each. */
  area: number;
  /** The middle of their mass. */
  centre: Readonly<{ x: number; y: number }>;
  contains(x: number, y: number): boolean;
}>;

export function measureShapes(shapes: readonly BubbleShape[]): Measure | undefined {
  const bounds = boundsOf(shapes);
  const area = shapes.reduce((sum, shape) => sum + areaOf(shape), 0);
  if (!bounds || area <= 0) return undefined;
  // Weighs each shape by its area, so a large one pulls the centre towards itself. The check above
  // keeps the divisor above zero.
  const meanOf = (middleOf: (shape: BubbleShape) => number) =>
    shapes.reduce((sum, shape) => sum + middleOf(shape) * areaOf(shape), 0) / area;
  return {
    bounds,
    area,
    centre: { x: meanOf(({ x, width }) => x + width / 2), y: meanOf(({ y, height }) => y + height / 2) },
    contains: (x, y) => shapes.some((shape) => containsPoint(shape, x, y)),
  };
}

/**
 * Keeps the full radius, so corners made by the cut are rounded like the others.
 */
export function clipShape(shape: BubbleShape, area: Rect): BubbleShape | undefined {
  const visible = intersectRects(shape, area);
  return visible && { ...visible, radius: shape.radius };
}

/** Nothing unless they share an area. */
export function intersectRects(a: Rect, b: Rect): Rect | undefined {
  const x = Math.max(a.x, b.x);
  const y = Math.max(a.y, b.y);
  const width = Math.min(a.x + a.width, b.x + b.width) - x;
  const height = Math.min(a.y + a.height, b.y + b.height) - y;
  // Rectangles that merely touch have a width or height of 0 and so count as apart.
  return width > 0 && height > 0 ? { x, y, width, height } : undefined;
}

export function boundsOf(rects: readonly Rect[]): Rect | undefined {
  // Without this, the minimum of no numbers would be Infinity.
  if (rects.length === 0) return undefined;
  const x = Math.min(...rects.map((rect) => rect.x));
  const y = Math.min(...rects.map((rect) => rect.y));
  const right = Math.max(...rects.map((rect) => rect.x + rect.width));
  const bottom = Math.max(...rects.map((rect) => rect.y + rect.height));
  return { x, y, width: right - x, height: bottom - y };
}

export function outsetRect({ x, y, width, height }: Rect, marginX: number, marginY: number): Rect {
  return { x: x - marginX, y: y - marginY, width: width + 2 * marginX, height: height + 2 * marginY };
}

function areaOf(shape: BubbleShape): number {
  // Each corner square loses what lies outside its quarter circle: 80 by 40 with radius 18 gives
  // 3200 - 0.858 * 324, about 2922.
  return shape.width * shape.height - (4 - Math.PI) * cornerRadiusOf(shape) ** 2;
}

function containsPoint(shape: BubbleShape, px: number, py: number): boolean {
  const { x, y, width, height } = shape;
  if (px < x || px > x + width || py < y || py > y + height) return false;
  const radius = cornerRadiusOf(shape);
  // How far a point lies past the straight part of a side. For 80 by 40 with radius 18, the very
  // corner is 18 past it both ways, and hypot(18, 18) is about 25.5, so it is outside.
  const intoCorner = (distance: number, size: number) =>
    Math.max(Math.abs(distance) - (size / 2 - radius), 0);
  return Math.hypot(intoCorner(px - x - width / 2, width), intoCorner(py - y - height / 2, height)) <= radius;
}

function cornerRadiusOf({ width, height, radius }: BubbleShape): number {
  // A radius of 24 on a 40 by 20 shape becomes 10, and a negative one 0.
  return Math.max(0, Math.min(radius, width / 2, height / 2));
}
