/*
 * Collects painted triangles for small models and turns them into one mesh. The shapes come down
 * to `triangle`, where corners pass through the current placement and where positions, texels,
 * styles and skins grow together, so that their entries stay aligned. Texels are worked out in the
 * model's own units, before the placement scales anything. `build` comes after the drawing: it
 * packs the pictures into an atlas and swaps picture indices for rectangles. Shadows take a path
 * of their own, as boxes in city coordinates that `castShadows` hands to the city's kit.
 */
import type { Scene } from "three";
import type { CityPlan } from "@/renderer/rooms/city/city-plan";
import type { CityLight } from "@/renderer/rooms/city/view/city-light";
import { addSceneMesh, type SceneMesh } from "@/renderer/rooms/engine/scene-mesh";
import type { CityKit, HeightStamp } from "./city-kit";
import { type DesignPlacement, IDENTITY_PLACEMENT } from "./design-placement";
import { figureMaterial, packPictures } from "./figure-mesh";
import { type Footing, measureFooting } from "./footing";
import { PaintKind, type PictureCanvas } from "./picture-canvas";
import { releaseGeometryAfterUpload } from "./release-after-upload";
import { beamQuads, domeRings } from "./shapes";
import { type Corner, TriangleBuffer } from "./triangle-buffer";

/** What covers a face: a plain colour, or a picture from the texel `at` onwards. Pictures repeat. */
export type Surface =
  | Readonly<{ colour: number; paint?: PaintKind }>
  | Readonly<{ picture: PictureCanvas; at?: readonly [columns: number, rows: number] }>;

/** `rest` covers the sides that aren't named. */
export type SurfaceSet = Readonly<{ west?: Surface; south?: Surface; top?: Surface; rest: Surface }>;

/** Where a corner lies, and which texel of the picture it shows. */
export type FigureCorner = Readonly<{ at: Corner; along: number; up: number }>;

export type CylinderOptions = Readonly<{
  sides?: number;
  /** The radius at the top, as a share of that at the foot. */
  top?: number;
  cap?: boolean;
  shadow?: boolean;
  capSurface?: Surface;
}>;

export type DomeOptions = Readonly<{ sides?: number; rings?: number; shadow?: boolean }>;

type Four = readonly [number, number, number, number];

/** Texels per unit along an edge. Up a wall there is one for each art pixel. */
const TEXELS = 8;

/** Small models of painted faces, drawn in coordinates of their own. A kit becomes one mesh. */
export class FigureKit {
  readonly triangles = new TriangleBuffer();
  /** For each corner: its texel, what its face is painted with, and which picture covers it, if any. */
  readonly faces: number[] = [];
  readonly styles: number[] = [];
  /**
   * An index into `pictures`, or -1 for a plain colour. Rectangles can't be stored yet, as they
   * are known once all pictures are packed. Nothing in `pictures` may be moved or removed
   * meanwhile.
   */
  readonly skins: number[] = [];
  readonly pictures: PictureCanvas[] = [];
  readonly shadows: HeightStamp[] = [];
  placement: DesignPlacement = IDENTITY_PLACEMENT;

  /** What `draw` draws stands where the placement puts it. */
  placed(placement: DesignPlacement, draw: (kit: this) => void): this {
    // A placement leads straight to the city, so a nested call replaces the outer one for its
    // duration and isn't combined with it.
    const before = this.placement;
    this.placement = placement;
    draw(this);
    this.placement = before;
    return this;
  }

  /**
   * Takes the model's coordinates and gives the model's heights, so `base` and `floor` can go
   * straight into `box`. At a scale of 0.5, ground at 11 in the city counts as 22 here.
   */
  footing(plan: Pick<CityPlan, "heightAt">, x0: number, z0: number, x1: number, z1: number): Footing {
    return measureFooting({ heightAt: (x, z) => this.ground(plan, x, z) }, x0, z0, x1, z1);
  }

  ground(plan: Pick<CityPlan, "heightAt">, x: number, z: number): number {
    return this.placement.ground(plan, x, z);
  }

  /**
   * A stamp lies along the axes, so a turned rectangle casts the shadow of the box round it: at a
   * scale of 1, a unit square turned by 45 degrees gets one about 1.41 wide.
   */
  pushShadow(x0: number, z0: number, x1: number, z1: number, height: number): this {
    const box = this.placement.rect(x0, z0, x1, z1);
    this.shadows.push([box.x0, box.z0, box.x1, box.z1, height * this.placement.scale]);
    return this;
  }

  /**
   * Compares by identity: two canvases with equal content take two places in the atlas. `push`
   * returns the new length, hence the -1.
   */
  pictureIndex(picture: PictureCanvas): number {
    const known = this.pictures.indexOf(picture);
    return known < 0 ? this.pictures.push(picture) - 1 : known;
  }

  /**
   * Each call adds three entries to `skins` and three pairs to `faces` and `styles`, to go with
   * the buffer's three corners. One left out would shift the attributes of all later faces.
   */
  triangle(corners: readonly [FigureCorner, FigureCorner, FigureCorner], surface: Surface): this {
    const [a, b, c] = corners;
    const isPlain = "colour" in surface;
    this.triangles.add(
      this.#place(a.at),
      this.#place(b.at),
      this.#place(c.at),
      isPlain ? surface.colour : WHITE,
    );
    // `at` only moves the texels: with `at` [16, 0], columns 0 to 8 of a wall show 16 to 24. Going
    // past the picture's edge is fine, as the shader wraps them.
    const [columns, rows] = (isPlain ? undefined : surface.at) ?? [0, 0];
    // For a picture this stays `Solid`, because the shader reads the paint from the alpha of each
    // texel.
    const paint = (isPlain ? surface.paint : undefined) ?? PaintKind.Solid;
    const skin = isPlain ? -1 : this.pictureIndex(surface.picture);
    // Taken from the corner before it is placed, so copies of a model share their seeds wherever
    // they stand.
    const seed = seedAt(a.at);
    for (const { along, up } of corners) {
      this.faces.push(along + columns, up + rows);
      this.styles.push(paint, seed);
      this.skins.push(skin);
    }
    return this;
  }

  /**
   * Splits along the diagonal from `a` to `c`. Both halves begin with `a`, which gives them the
   * same seed; otherwise a window across the diagonal could be lit in one half and dark in the
   * other. Left at zero, `along` and `up` make a picture show a single texel over the whole face.
   */
  quad(
    a: Corner,
    b: Corner,
    c: Corner,
    d: Corner,
    surface: Surface,
    along: Four = ZEROS,
    up: Four = ZEROS,
  ): this {
    const first = { at: a, along: along[0], up: up[0] };
    const third = { at: c, along: along[2], up: up[2] };
    return this.triangle([first, { at: b, along: along[1], up: up[1] }, third], surface).triangle(
      [first, third, { at: d, along: along[3], up: up[3] }],
      surface,
    );
  }

  /**
   * Runs from north to south, which is from left to right for a viewer outside, so the picture
   * isn't mirrored.
   */
  west(x: number, z0: number, z1: number, y0: number, y1: number, surface: Surface): this {
    return this.#wall([x, z0], [x, z1], y0, y1, surface);
  }

  south(z: number, x0: number, x1: number, y0: number, y1: number, surface: Surface): this {
    return this.#wall([x0, z], [x1, z], y0, y1, surface);
  }

  /**
   * Columns run east from `x0` and rows run south from `z0`, both at 8 texels a unit. The corners
   * go round so that the face looks upwards.
   */
  level(x0: number, z0: number, x1: number, z1: number, y: number, surface: Surface): this {
    const [width, depth] = [(x1 - x0) * TEXELS, (z1 - z0) * TEXELS];
    return this.quad(
      [x0, y, z1],
      [x1, y, z1],
      [x1, y, z0],
      [x0, y, z0],
      surface,
      [0, width, width, 0],
      [depth, depth, 0, 0],
    );
  }

  box(
    x0: number,
    z0: number,
    y0: number,
    x1: number,
    z1: number,
    y1: number,
    surface: Surface | SurfaceSet,
    shadow = true,
  ): this {
    const sides: SurfaceSet = "rest" in surface ? surface : { rest: surface };
    const { rest, west = rest, south = rest, top = rest } = sides;
    this.west(x0, z0, z1, y0, y1, west)
      .south(z1, x0, x1, y0, y1, south)
      .#wall([x1, z1], [x1, z0], y0, y1, rest)
      .#wall([x1, z0], [x0, z0], y0, y1, rest)
      .level(x0, z0, x1, z1, y1, top);
    return shadow ? this.pushShadow(x0, z0, x1, z1, y1) : this;
  }

  /** The ridge runs along the axis. With `endRows` an end goes on with the picture of the wall below it. */
  gable(
    x0: number,
    z0: number,
    y0: number,
    x1: number,
    z1: number,
    y1: number,
    axis: "x" | "z",
    roof: Surface,
    end: Surface,
    endRows = 0,
  ): this {
    const [width, depth] = [(x1 - x0) * TEXELS, (z1 - z0) * TEXELS];
    // Rows start at `endRows` at the eaves: above a wall of 22 rows, an end 6 high shows rows 22
    // to 28.
    const gableEnd = (from: Corner, to: Corner, apex: Corner, length: number): this =>
      this.triangle(
        [
          { at: from, along: 0, up: endRows },
          { at: to, along: length, up: endRows },
          { at: apex, along: length / 2, up: endRows + y1 - y0 },
        ],
        end,
      );
    if (axis === "x") {
      // For either axis, columns follow x and rows follow z, measured on the map and not along the
      // slope. A roof 4 deep has 32 texels, so both slopes reach row 16 at the ridge and meet
      // there without a break.
      const [ridge, up] = [(z0 + z1) / 2, depth / 2];
      this.quad(
        [x0, y0, z1],
        [x1, y0, z1],
        [x1, y1, ridge],
        [x0, y1, ridge],
        roof,
        [0, width, width, 0],
        [0, 0, up, up],
      ).quad(
        [x0, y1, ridge],
        [x1, y1, ridge],
        [x1, y0, z0],
        [x0, y0, z0],
        roof,
        [0, width, width, 0],
        [up, up, 0, 0],
      );
      gableEnd([x0, y0, z0], [x0, y0, z1], [x0, y1, ridge], depth);
      gableEnd([x1, y0, z1], [x1, y0, z0], [x1, y1, ridge], depth);
    } else {
      const [ridge, along] = [(x0 + x1) / 2, width / 2];
      this.quad(
        [x0, y0, z0],
        [x0, y0, z1],
        [ridge, y1, z1],
        [ridge, y1, z0],
        roof,
        [0, 0, along, along],
        [0, depth, depth, 0],
      ).quad(
        [ridge, y1, z0],
        [ridge, y1, z1],
        [x1, y0, z1],
        [x1, y0, z0],
        roof,
        [along, along, 0, 0],
        [0, depth, depth, 0],
      );
      gableEnd([x0, y0, z1], [x1, y0, z1], [ridge, y1, z1], width);
      gableEnd([x1, y0, z0], [x0, y0, z0], [ridge, y1, z0], width);
    }
    // A stamp has one height, so the roof counts as a box up to halfway between eaves and ridge.
    return this.pushShadow(x0, z0, x1, z1, (y0 + y1) / 2);
  }

  /** A roof that slopes to all sides. Its top is the box without `inset` all round; none is left of a pyramid's. */
  hip(
    x0: number,
    z0: number,
    y0: number,
    x1: number,
    z1: number,
    y1: number,
    inset: number,
    surface: Surface,
  ): this {
    // The inset stops at half of each side, so that opposite slopes meet and don't cross. On a
    // roof of 2 by 1, an inset of 1 becomes 1 and 0.5, which is a pyramid; 0.5 leaves a ridge 1
    // long.
    const [insetX, insetZ] = [Math.min((x1 - x0) / 2, inset), Math.min((z1 - z0) / 2, inset)];
    const [left, right, far, near] = [x0 + insetX, x1 - insetX, z0 + insetZ, z1 - insetZ];
    const slope = (from: Corner, to: Corner, above: Corner, back: Corner, length: number): this =>
      this.quad(
        from,
        to,
        above,
        back,
        surface,
        [0, length * TEXELS, (length - inset) * TEXELS, inset * TEXELS],
        [0, 0, y1 - y0, y1 - y0],
      );
    slope([x0, y0, z1], [x1, y0, z1], [right, y1, near], [left, y1, near], x1 - x0);
    slope([x0, y0, z0], [x0, y0, z1], [left, y1, near], [left, y1, far], z1 - z0);
    slope([x1, y0, z1], [x1, y0, z0], [right, y1, far], [right, y1, near], z1 - z0);
    slope([x1, y0, z0], [x0, y0, z0], [left, y1, far], [right, y1, far], x1 - x0);
    if (right > left && near > far) this.level(left, far, right, near, y1, surface);
    return this.pushShadow(x0, z0, x1, z1, (y0 + y1) / 2);
  }

  cylinder(
    centreX: number,
    centreZ: number,
    radius: number,
    y0: number,
    y1: number,
    surface: Surface,
    { sides = 12, top = 1, cap = true, shadow = true, capSurface = surface }: CylinderOptions = {},
  ): this {
    const cornerAt = (side: number, reach: number, y: number): Corner => {
      // Side 0 begins in the west and goes on by the south, the order of the box's walls, so the
      // faces look outwards.
      const angle = Math.PI * (1 + (2 * side) / sides);
      return [centreX + Math.cos(angle) * reach, y, centreZ - Math.sin(angle) * reach];
    };
    const [texelsRound, up] = [2 * Math.PI * radius * TEXELS, y1 - y0];
    for (let side = 0; side < sides; side++) {
      const [near, next] = [(texelsRound * side) / sides, (texelsRound * (side + 1)) / sides];
      const [topNear, topNext] = [
        cornerAt(side, radius * top, y1),
        cornerAt(side + 1, radius * top, y1),
      ] as const;
      this.quad(
        cornerAt(side, radius, y0),
        cornerAt(side + 1, radius, y0),
        topNext,
        topNear,
        surface,
        [near, next, next, near],
        [0, 0, up, up],
      );
      if (cap && top > 0) this.#plainTriangle([centreX, y1, centreZ], topNear, topNext, capSurface);
    }
    if (!shadow) return this;
    // Half the side of a square stamp, between the one inside the circle (0.71) and the one round
    // it (1).
    const reach = 0.8 * radius;
    const height = top === 0 ? (y0 + y1) / 2 : y1;
    return this.pushShadow(centreX - reach, centreZ - reach, centreX + reach, centreZ + reach, height);
  }

  dome(
    centreX: number,
    centreZ: number,
    radius: number,
    y0: number,
    height: number,
    surface: Surface,
    { sides = 16, rings = 5, shadow = true }: DomeOptions = {},
  ): this {
    const texelsRound = 2 * Math.PI * radius * TEXELS;
    for (const { ring, side, foot, top } of domeRings(centreX, centreZ, radius, y0, height, rings, sides, {
      fromWest: true,
    })) {
      const [near, next] = [(texelsRound * side) / sides, (texelsRound * (side + 1)) / sides];
      const [low, high] = [(height * ring) / rings, (height * (ring + 1)) / rings];
      this.quad(foot[0], foot[1], top[1], top[0], surface, [near, next, next, near], [low, low, high, high]);
    }
    if (!shadow) return this;
    const reach = 0.7 * radius;
    return this.pushShadow(
      centreX - reach,
      centreZ - reach,
      centreX + reach,
      centreZ + reach,
      y0 + 0.8 * height,
    );
  }

  /** A girder, `width` eighths of a unit wide and `width` art pixels tall. */
  beam(a: Corner, b: Corner, width: number, surface: Surface): this {
    for (const corners of beamQuads(a, b, width)) this.quad(...corners, surface);
    return this;
  }

  fan(
    centre: readonly [x: number, z: number],
    ring: readonly (readonly [x: number, z: number])[],
    y: number,
    surface: Surface,
  ): this {
    // Texels come from the coordinates themselves, so a picture lies fixed on the model's ground
    // and runs on across neighbouring fans.
    const cornerAt = ([x, z]: readonly [number, number]): FigureCorner => ({
      at: [x, y, z],
      along: x * TEXELS,
      up: z * TEXELS,
    });
    ring.forEach((point, index) => {
      const next = ring[(index + 1) % ring.length] ?? point;
      this.triangle([cornerAt(centre), cornerAt(point), cornerAt(next)], surface);
    });
    return this;
  }

  /** For a shape that casts none itself. */
  shade(x0: number, z0: number, x1: number, z1: number, height: number): this {
    return this.pushShadow(x0, z0, x1, z1, height);
  }

  /**
   * Copies what is there now, so it comes after the drawing, and a second call would add the same
   * shadows again.
   */
  castShadows(city: Pick<CityKit, "shadows">): this {
    city.shadows.push(...this.shadows);
    return this;
  }

  /** Once for each kit. */
  build(scene: Scene, light: CityLight): SceneMesh {
    const { texture, rects } = packPictures(this.pictures);
    // Index -1 finds no rectangle and gets zeros; a width of 0 tells the shader that the face is
    // plain.
    const geometry = this.triangles.geometry({
      face: [this.faces, 2],
      style: [this.styles, 2],
      skin: [this.skins.flatMap((skin) => rects[skin] ?? ZEROS), 4],
    });
    const { mesh, dispose } = addSceneMesh(
      scene,
      releaseGeometryAfterUpload(geometry),
      figureMaterial(light, texture),
    );
    return {
      mesh,
      // Disposing of a material leaves its textures alone, so the atlas is released here.
      dispose() {
        dispose();
        texture.dispose();
      },
    };
  }

  /** Its picture runs from the first corner to the second. */
  #wall(
    from: readonly [x: number, z: number],
    to: readonly [x: number, z: number],
    y0: number,
    y1: number,
    surface: Surface,
  ): this {
    // Along the wall a texel is an eighth of a unit, up the wall it is one unit of height. Row 0
    // is at the foot.
    const along = Math.hypot(to[0] - from[0], to[1] - from[1]) * TEXELS;
    return this.quad(
      [from[0], y0, from[1]],
      [to[0], y0, to[1]],
      [to[0], y1, to[1]],
      [from[0], y1, from[1]],
      surface,
      [0, along, along, 0],
      [0, 0, y1 - y0, y1 - y0],
    );
  }

  #plainTriangle(a: Corner, b: Corner, c: Corner, surface: Surface): this {
    return this.triangle(
      [
        { at: a, along: 0, up: 0 },
        { at: b, along: 0, up: 0 },
        { at: c, along: 0, up: 0 },
      ],
      surface,
    );
  }

  #place([x, y, z]: Corner): Corner {
    // Height is scaled but never shifted, so a model's 0 is the city's 0.
    const place = this.placement.point(x, z);
    return [place.x, y * this.placement.scale, place.z];
  }
}

export const solidSurface = (colour: number, paint: PaintKind = PaintKind.Solid): Surface => ({
  colour,
  paint,
});

/** Towards black for negative amounts, towards white for others; -1 and 1 reach them. */
export function shadeColour(colour: number, amount: number): number {
  // Clamped, so that an amount beyond -1 or 1 can't spill into the neighbouring channel. 0x80 by
  // 0.5 becomes 128 + 63.5, rounded to 192.
  const shade = (shift: number): number => {
    const channel = (colour >> shift) & 255;
    const shaded = amount < 0 ? channel * (1 + amount) : channel + (255 - channel) * amount;
    return Math.min(255, Math.max(0, Math.round(shaded))) << shift;
  };
  return shade(16) | shade(8) | shade(0);
}

const WHITE = 0xffffff;
const ZEROS: Four = [0, 0, 0, 0];

/** Faces of the same kind don't all light up alike. */
function seedAt([x, y, z]: Corner): number {
  // A hash from 0 up to but not including 1. The same corner gives the same value, so a rebuilt
  // model keeps its seeds.
  const value = Math.abs(Math.sin(x * 12.9898 + z * 78.233 + y * 3.17) * 43758.5453);
  return value - Math.floor(value);
}
