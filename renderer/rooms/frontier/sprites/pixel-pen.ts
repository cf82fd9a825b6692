import type { Colour } from "./colours";
import { PixelRaster } from "./pixel-raster";
import { insideEllipse, insidePolygon, nearSegment, type Point, type Shape } from "./shapes";

/** One colour, or the colour of each pixel. Pixels without one stay as they are. */
export type ColourRule = Colour | ((x: number, y: number) => Colour | undefined);

/** Of a figure's origin, from the left column and the bottom row of its picture. */
export type Anchor = Readonly<{ x: number; y: number }>;

/** Paints a figure around its origin, the point on which it stands. Here y grows upwards. */
export class PixelPen {
  readonly raster: PixelRaster;
  readonly originX: number;
  /** Counted from the top. */
  readonly originY: number;

  constructor(raster: PixelRaster, originX: number, originY: number) {
    this.raster = raster;
    this.originX = originX;
    this.originY = originY;
  }

  get anchor(): Anchor {
    return { x: this.originX, y: this.raster.height - 1 - this.originY };
  }

  /** Whether the pixel of a point is painted, for a figure that is painted into the form of another. */
  readonly covers: Shape = (x, y) =>
    this.raster.has(this.originX + Math.floor(x), this.originY - Math.floor(y));

  dot(x: number, y: number, colour: Colour): void {
    this.raster.put(this.originX + Math.floor(x), this.originY - Math.floor(y), colour);
  }

  /** Paints the pixels of these columns and rows whose middle lies inside. */
  fill(x0: number, y0: number, x1: number, y1: number, inside: Shape, colour: ColourRule): void {
    for (let y = Math.floor(y0); y <= Math.ceil(y1); y++) {
      for (let x = Math.floor(x0); x <= Math.ceil(x1); x++) {
        if (!inside(x + 0.5, y + 0.5)) continue;
        const own = typeof colour === "number" ? colour : colour(x, y);
        if (own !== undefined) this.dot(x, y, own);
      }
    }
  }

  ellipse(x: number, y: number, radiusX: number, radiusY: number, colour: ColourRule): void {
    const inside = insideEllipse(x, y, radiusX, radiusY);
    this.fill(x - radiusX, y - radiusY, x + radiusX, y + radiusY, inside, colour);
  }

  polygon(points: readonly Point[], colour: ColourRule): void {
    const columns = points.map(([x]) => x);
    const rows = points.map(([, y]) => y);
    this.fill(
      Math.min(...columns),
      Math.min(...rows),
      Math.max(...columns),
      Math.max(...rows),
      insidePolygon(points),
      colour,
    );
  }

  capsule(x0: number, y0: number, x1: number, y1: number, radius: number, colour: ColourRule): void {
    this.fill(
      Math.min(x0, x1) - radius,
      Math.min(y0, y1) - radius,
      Math.max(x0, x1) + radius,
      Math.max(y0, y1) + radius,
      nearSegment(x0, y0, x1, y1, radius),
      colour,
    );
  }

  line(x0: number, y0: number, x1: number, y1: number, colour: Colour): void {
    const steps = Math.max(Math.abs(x1 - x0), Math.abs(y1 - y0), 1);
    for (let step = 0; step <= steps; step++) {
      const part = step / steps;
      this.dot(Math.round(x0 + (x1 - x0) * part), Math.round(y0 + (y1 - y0) * part), colour);
    }
  }

  /** Paints rows of signs from the top one down, the lowest on row 0. Signs without a colour leave their pixel as it is. */
  rows(left: number, rows: readonly string[], inks: Readonly<Record<string, Colour>>): void {
    rows.forEach((row, index) => {
      for (let column = 0; column < row.length; column++) {
        const ink = inks[row.charAt(column)];
        if (ink !== undefined) this.dot(left + column, rows.length - 1 - index, ink);
      }
    });
  }

  /** Around all that was painted so far. */
  outline(colour: Colour): void {
    const { raster } = this;
    const around: number[] = [];
    for (let y = 0; y < raster.height; y++) {
      for (let x = 0; x < raster.width; x++) {
        if (raster.has(x, y)) continue;
        if (raster.has(x - 1, y) || raster.has(x + 1, y) || raster.has(x, y - 1) || raster.has(x, y + 1)) {
          around.push(x, y);
        }
      }
    }
    for (let index = 0; index < around.length; index += 2) {
      raster.put(around[index] as number, around[index + 1] as number, colour);
    }
  }
}

/** The origin is counted from the left column and the bottom row, and may lie outside of the picture. */
export function makePen(width: number, height: number, originX: number, originYFromBottom: number): PixelPen {
  return new PixelPen(new PixelRaster(width, height), originX, height - 1 - originYFromBottom);
}
