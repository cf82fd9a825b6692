import type { BufferGeometry } from "three";
import { type CityColour, type Corner, TriangleBuffer } from "./triangle-buffer";

/** Whose colour a part has: the copy's first or second, or its own. */
export const BodyRole = { Own: 0, Primary: 1, Secondary: 2 } as const;
export type BodyRole = (typeof BodyRole)[keyof typeof BodyRole];

/** What a part does in the dark. */
export const BodyShine = { None: 0, Lamp: 1, Window: 2, Port: 3, Starboard: 4, Strobe: 5 } as const;
export type BodyShine = (typeof BodyShine)[keyof typeof BodyShine];

export type BodyStyle = Readonly<{ colour: CityColour; role: BodyRole; shine: BodyShine }>;

export const bodyStyle = (colour: CityColour, shine: BodyShine = BodyShine.None): BodyStyle => ({
  colour,
  role: BodyRole.Own,
  shine,
});

export const primaryStyle = (): BodyStyle => ({
  colour: 0xffffff,
  role: BodyRole.Primary,
  shine: BodyShine.None,
});

export const secondaryStyle = (): BodyStyle => ({
  colour: 0xffffff,
  role: BodyRole.Secondary,
  shine: BodyShine.None,
});

/**
 * The shape of something that moves: x runs along it with the front at +x, z across it, both in map units, and y upwards in
 * art pixels.
 */
export class BodyKit {
  readonly #triangles = new TriangleBuffer();
  /** Each corner's role and shine. */
  readonly roles: number[] = [];

  triangle(a: Corner, b: Corner, c: Corner, { colour, role, shine }: BodyStyle): this {
    this.#triangles.add(a, b, c, colour);
    this.roles.push(role, shine, role, shine, role, shine);
    return this;
  }

  quad(a: Corner, b: Corner, c: Corner, d: Corner, style: BodyStyle): this {
    // Both end with the same corner, from which a window takes whether it's lit.
    return this.triangle(a, b, c, style).triangle(d, a, c, style);
  }

  box(x0: number, z0: number, y0: number, x1: number, z1: number, y1: number, style: BodyStyle): this {
    return this.quad([x0, y0, z1], [x1, y0, z1], [x1, y1, z1], [x0, y1, z1], style)
      .quad([x1, y0, z0], [x0, y0, z0], [x0, y1, z0], [x1, y1, z0], style)
      .quad([x1, y0, z1], [x1, y0, z0], [x1, y1, z0], [x1, y1, z1], style)
      .quad([x0, y0, z0], [x0, y0, z1], [x0, y1, z1], [x0, y1, z0], style)
      .quad([x0, y1, z1], [x1, y1, z1], [x1, y1, z0], [x0, y1, z0], style)
      .quad([x0, y0, z0], [x1, y0, z0], [x1, y0, z1], [x0, y0, z1], style);
  }

  /** A boat's, open below. It narrows from `bowStart` to its tip. */
  hull(
    stern: number,
    tip: number,
    bowStart: number,
    halfBeam: number,
    bottom: number,
    deck: number,
    sideStyle: BodyStyle,
    deckStyle = sideStyle,
  ): this {
    const forefoot: Corner = [tip - 0.35 * (tip - bowStart), bottom, 0];
    const stem: Corner = [tip, deck, 0];
    const [left, right] = [-halfBeam, halfBeam];
    return this.quad(
      [stern, bottom, right],
      [bowStart, bottom, right],
      [bowStart, deck, right],
      [stern, deck, right],
      sideStyle,
    )
      .quad(
        [bowStart, bottom, left],
        [stern, bottom, left],
        [stern, deck, left],
        [bowStart, deck, left],
        sideStyle,
      )
      .quad(
        [stern, bottom, left],
        [stern, bottom, right],
        [stern, deck, right],
        [stern, deck, left],
        sideStyle,
      )
      .quad([bowStart, bottom, right], forefoot, stem, [bowStart, deck, right], sideStyle)
      .quad(forefoot, [bowStart, bottom, left], [bowStart, deck, left], stem, sideStyle)
      .quad(
        [stern, deck, right],
        [bowStart, deck, right],
        [bowStart, deck, left],
        [stern, deck, left],
        deckStyle,
      )
      .triangle([bowStart, deck, right], stem, [bowStart, deck, left], deckStyle);
  }

  /** Can be made once. */
  geometry(): BufferGeometry {
    return this.#triangles.geometry({ role: [this.roles, 2] });
  }
}
