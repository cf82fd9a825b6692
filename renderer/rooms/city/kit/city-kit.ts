import type { BufferGeometry } from "three";
import { HEIGHT_MAP_SIDE } from "@/renderer/rooms/city/view/city-light";
import { beamQuads, domeRings } from "./shapes";
import { type CityColour, type Corner, TriangleBuffer } from "./triangle-buffer";

/** How a surface behaves. The shader compares the numbers. */
export const Finish = {
  Matte: 0,
  /** A wall with windows, some of them lit at night. */
  Windows: 1,
  /** A curtain wall, tinted by the colour. */
  Glass: 2,
  Lamp: 3,
  /** A red warning light. */
  Blink: 4,
  Neon: 5,
  Water: 6,
} as const;
export type Finish = (typeof Finish)[keyof typeof Finish];

export type KitStyle = Readonly<{
  colour: CityColour;
  finish?: Finish;
  /** Art pixels from floor to floor. */
  storey?: number;
  /** Eighths of a map unit from window to window. */
  bay?: number;
}>;

/** A rectangle in map units, and the height of what stands on it in art pixels. It casts a shadow. */
export type HeightStamp = readonly [x0: number, z0: number, x1: number, z1: number, top: number];

/**
 * Solid shapes for what never moves. Places are in map units and heights in art pixels. The room turns all that its
 * features drew into one mesh; a feature whose shapes move, or are lit in their own way, fills a kit of its own.
 */
export class CityKit {
  readonly triangles = new TriangleBuffer();
  /** For each corner: how far along its wall, how far up, storey and bay. */
  readonly patterns: number[] = [];
  readonly finishes: number[] = [];
  readonly shadows: HeightStamp[] = [];

  /** Windows follow from how far `along` its wall (in eighths of a map unit) and how far `up` each corner lies. */
  triangle(
    [a, b, c]: readonly (Corner | undefined)[],
    along: readonly number[],
    up: readonly number[],
    { colour, finish = Finish.Matte, storey = 5, bay = 3 }: KitStyle,
  ): this {
    if (!a || !b || !c) return this;
    this.triangles.add(a, b, c, colour);
    for (let corner = 0; corner < 3; corner++) {
      this.patterns.push(along[corner] ?? 0, up[corner] ?? 0, storey, bay);
      this.finishes.push(finish);
    }
    return this;
  }

  quad(
    a: Corner,
    b: Corner,
    c: Corner,
    d: Corner,
    style: KitStyle,
    [a0 = 0, a1 = 0, a2 = 0, a3 = 0]: readonly number[] = [],
    [u0 = 0, u1 = 0, u2 = 0, u3 = 0]: readonly number[] = [],
  ): this {
    return this.triangle([a, b, c], [a0, a1, a2], [u0, u1, u2], style).triangle(
      [a, c, d],
      [a0, a2, a3],
      [u0, u2, u3],
      style,
    );
  }

  /** It has no bottom. */
  box(
    x0: number,
    z0: number,
    y0: number,
    x1: number,
    z1: number,
    y1: number,
    style: KitStyle,
    shadow = true,
  ): this {
    const [deep, wide, tall] = [(z1 - z0) * 8, (x1 - x0) * 8, y1 - y0];
    const wall = (fromX: number, fromZ: number, toX: number, toZ: number, length: number): void => {
      this.quad(
        [fromX, y0, fromZ],
        [toX, y0, toZ],
        [toX, y1, toZ],
        [fromX, y1, fromZ],
        style,
        [0, length, length, 0],
        [0, 0, tall, tall],
      );
    };
    wall(x0, z0, x0, z1, deep);
    wall(x0, z1, x1, z1, wide);
    wall(x1, z1, x1, z0, deep);
    wall(x1, z0, x0, z0, wide);
    this.quad(
      [x0, y1, z1],
      [x1, y1, z1],
      [x1, y1, z0],
      [x0, y1, z0],
      { ...style, finish: topFinish(style) },
      [0, wide, wide, 0],
      [0, 0, deep, deep],
    );
    if (shadow) this.shadows.push([x0, z0, x1, z1, y1]);
    return this;
  }

  /** A roof with eaves at y0 and its ridge at y1. Only the ends that the viewer sees carry a pattern. */
  gable(
    x0: number,
    z0: number,
    y0: number,
    x1: number,
    z1: number,
    y1: number,
    axis: "x" | "z",
    roof: KitStyle,
    end: KitStyle = roof,
  ): this {
    const seen = (from: Corner, to: Corner, apex: Corner, length: number): this =>
      this.triangle([from, to, apex], [0, length, length / 2], [0, 0, y1 - y0], end);
    const unseen = (from: Corner, to: Corner, apex: Corner): this =>
      this.triangle([from, to, apex], [], [], end);
    if (axis === "z") {
      const ridge = (x0 + x1) / 2;
      this.quad([x0, y0, z1], [ridge, y1, z1], [ridge, y1, z0], [x0, y0, z0], roof);
      this.quad([ridge, y1, z1], [x1, y0, z1], [x1, y0, z0], [ridge, y1, z0], roof);
      seen([x0, y0, z1], [x1, y0, z1], [ridge, y1, z1], (x1 - x0) * 8);
      return unseen([x1, y0, z0], [x0, y0, z0], [ridge, y1, z0]);
    }
    const ridge = (z0 + z1) / 2;
    this.quad([x0, y0, z1], [x1, y0, z1], [x1, y1, ridge], [x0, y1, ridge], roof);
    this.quad([x0, y1, ridge], [x1, y1, ridge], [x1, y0, z0], [x0, y0, z0], roof);
    seen([x0, y0, z0], [x0, y0, z1], [x0, y1, ridge], (z1 - z0) * 8);
    return unseen([x1, y0, z1], [x1, y0, z0], [x1, y1, ridge]);
  }

  pyramid(
    x0: number,
    z0: number,
    y0: number,
    x1: number,
    z1: number,
    y1: number,
    style: KitStyle,
    [apexX, apexZ]: readonly [x: number, z: number] = [(x0 + x1) / 2, (z0 + z1) / 2],
  ): this {
    const apex: Corner = [apexX, y1, apexZ];
    const tall = [0, 0, y1 - y0];
    this.shadows.push([x0, z0, x1, z1, (y0 + y1) / 2]);
    return this.triangle(
      [[x0, y0, z0], [x0, y0, z1], apex],
      [0, (z1 - z0) * 8, (apexZ - z0) * 8],
      tall,
      style,
    )
      .triangle([[x0, y0, z1], [x1, y0, z1], apex], [0, (x1 - x0) * 8, (apexX - x0) * 8], tall, style)
      .triangle([[x1, y0, z1], [x1, y0, z0], apex], [], [], style)
      .triangle([[x1, y0, z0], [x0, y0, z0], apex], [], [], style);
  }

  /** `top` is the upper radius beside the lower one: 0 makes a cone. */
  cylinder(
    centreX: number,
    centreZ: number,
    radius: number,
    y0: number,
    y1: number,
    style: KitStyle,
    {
      sides = 12,
      top = 1,
      cap = true,
      shadow = true,
    }: Readonly<{ sides?: number; top?: number; cap?: boolean; shadow?: boolean }> = {},
  ): this {
    const capStyle = { ...style, finish: topFinish(style) };
    const around = 2 * Math.PI * radius * 8;
    const tall = [0, 0, y1 - y0, y1 - y0];
    const pointAt = (side: number, reach: number, y: number): Corner => {
      const angle = (side / sides) * 2 * Math.PI;
      return [centreX + Math.cos(angle) * reach, y, centreZ + Math.sin(angle) * reach];
    };
    for (let side = 0; side < sides; side++) {
      const [near, far] = [(around * side) / sides, (around * (side + 1)) / sides];
      const [topNear, topFar] = [pointAt(side, radius * top, y1), pointAt(side + 1, radius * top, y1)];
      this.quad(
        pointAt(side + 1, radius, y0),
        pointAt(side, radius, y0),
        topNear,
        topFar,
        style,
        [far, near, near, far],
        tall,
      );
      if (cap && top > 0) this.triangle([[centreX, y1, centreZ], topFar, topNear], [], [], capStyle);
    }
    if (shadow) this.#stampAround(centreX, centreZ, radius * 0.8, top === 0 ? (y0 + y1) / 2 : y1);
    return this;
  }

  dome(
    centreX: number,
    centreZ: number,
    radius: number,
    y0: number,
    height: number,
    style: KitStyle,
    { sides = 14, rings = 4 }: Readonly<{ sides?: number; rings?: number }> = {},
  ): this {
    for (const { foot, top } of domeRings(centreX, centreZ, radius, y0, height, rings, sides)) {
      this.quad(foot[1], foot[0], top[0], top[1], style);
    }
    this.#stampAround(centreX, centreZ, radius * 0.7, y0 + height * 0.8);
    return this;
  }

  /** A square girder, `size` art pixels thick. */
  beam(a: Corner, b: Corner, size: number, style: KitStyle): this {
    for (const [p, q, r, s] of beamQuads(a, b, size)) this.quad(p, q, r, s, style);
    return this;
  }

  /** What is handed over leaves the kit, so this works once. The shadows stay. */
  geometry(): BufferGeometry {
    const geometry = this.triangles.geometry({ pattern: [this.patterns, 4], finish: [this.finishes, 1] });
    this.patterns.length = 0;
    this.finishes.length = 0;
    return geometry;
  }

  /** Raises the room's height map under everything that casts a shadow. It never lowers it. */
  stampShadows(heights: Uint8Array): void {
    for (const [x0, z0, x1, z1, top] of this.shadows) {
      const value = Math.min(255, Math.max(0, Math.round(top)));
      const [firstColumn, lastColumn] = texelsBetween(x0, x1);
      const [firstRow, lastRow] = texelsBetween(z0, z1);
      for (let row = firstRow; row < lastRow; row++) {
        for (let column = firstColumn; column < lastColumn; column++) {
          const index = row * HEIGHT_MAP_SIDE + column;
          heights[index] = Math.max(heights[index] ?? 0, value);
        }
      }
    }
  }

  #stampAround(x: number, z: number, reach: number, top: number): void {
    this.shadows.push([x - reach, z - reach, x + reach, z + reach, top]);
  }
}

/** Roofs have no windows. */
function topFinish({ finish = Finish.Matte }: KitStyle): Finish {
  return finish === Finish.Windows || finish === Finish.Glass ? Finish.Matte : finish;
}

/** The texels of the height map that a stretch touches, up to but without the second. */
function texelsBetween(from: number, to: number): readonly [number, number] {
  return [
    Math.max(0, Math.floor(Math.min(from, to) * 8)),
    Math.min(HEIGHT_MAP_SIDE, Math.ceil(Math.max(from, to) * 8)),
  ];
}
