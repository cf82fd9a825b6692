/** What a texel does, which is its fourth byte, or what a plain colour does. */
export const PaintKind = {
  /** See-through. */
  Hole: 0,
  /** Lights at night. Window n is this + n, up to 99. */
  Window: 100,
  /** Washed at night by lights that change their colour. */
  Floodlit: 200,
  Water: 210,
  /** A red warning light. */
  Blink: 220,
  Neon: 230,
  /** A sign that spells itself. Its letter n is this + n, up to 8. */
  Chase: 231,
  Lamp: 240,
  Solid: 255,
} as const;
export type PaintKind = number;

/** A picture for a model's face. Row 0 is a wall's foot, or a flat face's north edge. What isn't painted is a hole. */
export class PictureCanvas {
  readonly data: Uint8Array;

  constructor(
    readonly width: number,
    readonly height: number,
  ) {
    this.data = new Uint8Array(width * height * 4);
  }

  /** Does nothing outside the picture. */
  put(x: number, y: number, colour: number, paint: PaintKind = PaintKind.Solid): this {
    const [column, row] = [Math.floor(x), Math.floor(y)];
    if (column < 0 || row < 0 || column >= this.width || row >= this.height) return this;
    this.data.set([colour >> 16, (colour >> 8) & 255, colour & 255, paint], (row * this.width + column) * 4);
    return this;
  }

  /** Up to, but without, the column x1 and the row y1. */
  fill(x0: number, y0: number, x1: number, y1: number, colour: number, paint?: PaintKind): this {
    for (let y = y0; y < y1; y++) {
      for (let x = x0; x < x1; x++) this.put(x, y, colour, paint);
    }
    return this;
  }
}
