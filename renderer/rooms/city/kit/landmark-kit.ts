import { type BufferGeometry, Color } from "three";
import type { CityKit } from "./city-kit";
import { boxRing, type Ring } from "./rings";
import { type CityColour, type Corner, TriangleBuffer } from "./triangle-buffer";

/** How a wall is painted. What its `params` mean stands beside each; all are in art pixels. */
export const LandmarkFinish = {
  Plain: 0,
  /** The width of a bay, the height of a floor, and the width and height of a window. */
  Windows: 1,
  /** The width of a bay and the height of a floor. */
  Curtain: 2,
  /** How far bars stand apart, across and up, and how bright they are at night. */
  Lattice: 3,
  /** How far openings stand apart, their width and height, and the first one's offset. */
  Arcade: 4,
  /** The width of a bay, the height of a floor, and half a brace's period. */
  Brace: 5,
  /** How far flutes stand apart. */
  Flute: 6,
  /** The centre's column and row on the screen, and the radius. */
  Clock: 7,
  /** How many rows of the screen lie between two rows of seats, and the share of taken ones. */
  Seats: 8,
  Neon: 9,
  Lamp: 10,
} as const;
export type LandmarkFinish = (typeof LandmarkFinish)[keyof typeof LandmarkFinish];

/** What a shape does at night. Each is added to a finish, which is below 16. */
export const LandmarkGlow = {
  None: 0,
  /** Bulbs along its edges. */
  Outline: 16,
  /** Floodlit from its foot. */
  Uplit: 32,
  /** The openings of an arcade are lit from inside. */
  Lit: 64,
} as const;
export type LandmarkGlow = (typeof LandmarkGlow)[keyof typeof LandmarkGlow];

export type LandmarkStyle = Readonly<{
  colour: CityColour;
  /** The pattern's second colour: panes, openings, hands. */
  accent?: CityColour;
  finish?: LandmarkFinish;
  glow?: LandmarkGlow;
  params?: readonly [number, number, number, number];
  /** Where the pattern starts and ends, where that isn't the shape's own foot and top. */
  base?: number;
  top?: number;
}>;

/** The pattern's lowest and highest height, and the face's first and last column on the screen. */
export type Span = readonly [base: number, top: number, first: number, last: number];

export type PrismOptions = Readonly<{
  /** A style of its own for the roof, or false for none. */
  cap?: LandmarkStyle | false;
  shadow?: boolean;
}>;

/** Shapes whose walls a shader paints pixel by pixel. Heights are in art pixels. */
export class LandmarkKit {
  readonly #triangles = new TriangleBuffer();
  readonly #accents: number[] = [];
  readonly #finishes: number[] = [];
  readonly #params: number[] = [];
  readonly #spans: number[] = [];
  readonly #accent = new Color();
  readonly #city: Pick<CityKit, "shadows">;

  /** Only the shadows go into the city's kit. */
  constructor(city: Pick<CityKit, "shadows">) {
    this.#city = city;
  }

  triangle(points: readonly (Corner | undefined)[], style: LandmarkStyle, span: Span): this {
    const [a, b, c] = points;
    if (!a || !b || !c) return this;
    this.#triangles.add(a, b, c, style.colour);
    const accent = this.#accent.set(style.accent ?? style.colour);
    const finish = (style.finish ?? LandmarkFinish.Plain) + (style.glow ?? LandmarkGlow.None);
    for (let corner = 0; corner < 3; corner++) {
      this.#accents.push(accent.r, accent.g, accent.b);
      this.#finishes.push(finish);
      this.#params.push(...(style.params ?? DEFAULT_PARAMS));
      this.#spans.push(...span);
    }
    return this;
  }

  quad(a: Corner, b: Corner, c: Corner, d: Corner, style: LandmarkStyle): this {
    const heights = [a[1], b[1], c[1], d[1]];
    const columns = [a, b, c, d].map(([x, , z]) => screenColumn(x, z));
    const span: Span = [
      style.base ?? Math.min(...heights),
      style.top ?? Math.max(...heights),
      Math.min(...columns),
      Math.max(...columns),
    ];
    return this.triangle([a, b, c], style, span).triangle([a, c, d], style, span);
  }

  /** A flat shape without a dent. Its pattern knows no edges, so it also fits a shape of few pixels. */
  panel(outline: readonly Corner[], style: LandmarkStyle): this {
    const heights = outline.map(([, y]) => y);
    const span: Span = [Math.min(...heights), Math.max(...heights), 0, 0];
    for (let corner = 2; corner < outline.length; corner++) {
      this.triangle([outline[0], outline[corner - 1], outline[corner]], style, span);
    }
    return this;
  }

  /** Walls between two rings of as many corners. */
  prism(
    bottom: Ring,
    top: Ring,
    y0: number,
    y1: number,
    style: LandmarkStyle,
    { cap = style, shadow = true }: PrismOptions = {},
  ): this {
    bottom.forEach(([x, z], corner) => {
      const next = (corner + 1) % bottom.length;
      const [nextX, nextZ] = bottom[next] ?? [x, z];
      const [topX, topZ] = top[corner] ?? [x, z];
      const [nextTopX, nextTopZ] = top[next] ?? [nextX, nextZ];
      this.quad([nextX, y0, nextZ], [x, y0, z], [topX, y1, topZ], [nextTopX, y1, nextTopZ], style);
    });
    if (cap) this.cap(top, y1, cap);
    if (shadow) this.shadow(bottom, y1);
    return this;
  }

  /** A flat roof. */
  cap(ring: Ring, y: number, style: LandmarkStyle): this {
    const middle: Corner = [mean(ring.map(([x]) => x)), y, mean(ring.map(([, z]) => z))];
    const finish = style.finish !== undefined && ROOF_FINISHES.has(style.finish) ? style.finish : undefined;
    const roof: LandmarkStyle = { ...style, glow: LandmarkGlow.None, finish: finish ?? LandmarkFinish.Plain };
    ring.forEach(([x, z], corner) => {
      const [nextX, nextZ] = ring[(corner + 1) % ring.length] ?? [x, z];
      this.triangle([middle, [nextX, y, nextZ], [x, y, z]], roof, [y, y, 0, 0]);
    });
    return this;
  }

  box(
    x0: number,
    z0: number,
    y0: number,
    x1: number,
    z1: number,
    y1: number,
    style: LandmarkStyle,
    options?: PrismOptions,
  ): this {
    const ring = boxRing(x0, z0, x1, z1);
    return this.prism(ring, ring, y0, y1, style, options);
  }

  /** The ridge runs along the axis. The end that nobody sees isn't drawn. */
  gable(
    x0: number,
    z0: number,
    y0: number,
    x1: number,
    z1: number,
    y1: number,
    axis: "x" | "z",
    roof: LandmarkStyle,
    end: LandmarkStyle,
  ): this {
    const [base, top] = [end.base ?? y0, end.top ?? y1];
    if (axis === "z") {
      const ridge = (x0 + x1) / 2;
      return this.quad([x0, y0, z0], [x0, y0, z1], [ridge, y1, z1], [ridge, y1, z0], roof)
        .quad([x1, y0, z1], [x1, y0, z0], [ridge, y1, z0], [ridge, y1, z1], roof)
        .triangle(
          [
            [x0, y0, z1],
            [x1, y0, z1],
            [ridge, y1, z1],
          ],
          end,
          [base, top, screenColumn(x0, z1), screenColumn(x1, z1)],
        );
    }
    const ridge = (z0 + z1) / 2;
    return this.quad([x0, y0, z1], [x1, y0, z1], [x1, y1, ridge], [x0, y1, ridge], roof)
      .quad([x1, y0, z0], [x0, y0, z0], [x0, y1, ridge], [x1, y1, ridge], roof)
      .triangle(
        [
          [x0, y0, z0],
          [x0, y0, z1],
          [x0, y1, ridge],
        ],
        end,
        [base, top, screenColumn(x0, z0), screenColumn(x0, z1)],
      );
  }

  /** The box round a ring casts a shadow on the city. */
  shadow(ring: Ring, top: number): this {
    const [xs, zs] = [ring.map(([x]) => x), ring.map(([, z]) => z)];
    const [x0, z0] = [Math.min(...xs) + SHADOW_INSET, Math.min(...zs)];
    const [x1, z1] = [Math.max(...xs), Math.max(...zs) - SHADOW_INSET];
    if (x1 - x0 >= MIN_FOOTPRINT && z1 - z0 >= MIN_FOOTPRINT) this.#city.shadows.push([x0, z0, x1, z1, top]);
    return this;
  }

  /** Once for each kit. */
  geometry(): BufferGeometry {
    return this.#triangles.geometry({
      accent: [this.#accents, 3],
      finish: [this.#finishes, 1],
      params: [this.#params, 4],
      span: [this.#spans, 4],
    });
  }
}

/** Which column of art pixels shows a place when the whole city is in view. */
export const screenColumn = (x: number, z: number): number => (x + z) * 8;

/** Which row shows it, counted upwards. */
export const screenRow = (x: number, z: number, height: number): number => (x - z) * 4 + height;

const DEFAULT_PARAMS = [3, 3, 1, 1] as const;

/** What else a wall may be painted with means nothing on a roof. */
const ROOF_FINISHES: ReadonlySet<LandmarkFinish> = new Set([
  LandmarkFinish.Seats,
  LandmarkFinish.Neon,
  LandmarkFinish.Lamp,
]);

/** The walls that face the viewer must not stand in the shadow of their own footprint, whose texels are coarse. */
const SHADOW_INSET = 1 / 16;
const MIN_FOOTPRINT = 0.05;

const mean = (values: readonly number[]): number =>
  values.reduce((sum, value) => sum + value, 0) / values.length;
