import { BufferGeometry, Color, Float32BufferAttribute } from "three";
import { worldHeight } from "@/renderer/rooms/city/view/pixel-camera";

/** In map units, but y is a height in art pixels. */
export type Corner = readonly [x: number, y: number, z: number];

/** As on a screen, like "#5E554E" or 0x5e554e. */
export type CityColour = number | string;

/** Numbers for each corner, and how many of them belong to one. */
type CornerValues = readonly [values: readonly number[], perCorner: number];

/** Flat triangles, each in one colour. The city's kits stand on it. */
export class TriangleBuffer {
  readonly positions: number[] = [];
  readonly normals: number[] = [];
  /** In linear light. */
  readonly colours: number[] = [];
  readonly #colour = new Color();
  #isMade = false;

  /** Seen from its front, the corners run anticlockwise. */
  add(a: Corner, b: Corner, c: Corner, colour: CityColour): void {
    const [ay, by, cy] = [worldHeight(a[1]), worldHeight(b[1]), worldHeight(c[1])];
    const [ux, uy, uz] = [b[0] - a[0], by - ay, b[2] - a[2]];
    const [vx, vy, vz] = [c[0] - a[0], cy - ay, c[2] - a[2]];
    const [nx, ny, nz] = [uy * vz - uz * vy, uz * vx - ux * vz, ux * vy - uy * vx];
    const length = Math.hypot(nx, ny, nz) || 1;
    const { r, g, b: blue } = this.#colour.set(colour);
    this.positions.push(a[0], ay, a[2], b[0], by, b[2], c[0], cy, c[2]);
    for (let corner = 0; corner < 3; corner++) {
      this.normals.push(nx / length, ny / length, nz / length);
      this.colours.push(r, g, blue);
    }
  }

  /** What is handed over leaves the buffer, so this works once. */
  geometry(extra: Readonly<Record<string, CornerValues>> = {}): BufferGeometry {
    if (this.#isMade) throw new Error("A builder's triangles were made into a geometry already");
    this.#isMade = true;
    const geometry = new BufferGeometry();
    const attributes: Readonly<Record<string, CornerValues>> = {
      position: [this.positions, 3],
      normal: [this.normals, 3],
      colour: [this.colours, 3],
      ...extra,
    };
    for (const [name, [values, perCorner]] of Object.entries(attributes)) {
      geometry.setAttribute(name, new Float32BufferAttribute(values, perCorner));
    }
    this.positions.length = 0;
    this.normals.length = 0;
    this.colours.length = 0;
    return geometry;
  }
}
