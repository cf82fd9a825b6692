import { DataTexture, NearestFilter, RGBAFormat, SRGBColorSpace, UnsignedByteType } from "three";
import { createLogger } from "@/packages/log/logger";

const log = createLogger("group-call-room");

const COLOURS = 256;
const SLOTS_BITS = 10;
const SLOTS = 1 << SLOTS_BITS;

/** The ground's colours, of which a texel keeps only the number. Number 0 is where there is no ground. */
export class GroundPalette {
  readonly #colours = new Int32Array(COLOURS);
  readonly texture = new DataTexture(
    new Uint8Array(this.#colours.buffer),
    COLOURS,
    1,
    RGBAFormat,
    UnsignedByteType,
  );
  #count = 1;
  /** A hash table from packed colours to their numbers. */
  readonly #keys = new Int32Array(SLOTS);
  readonly #numbers = new Uint8Array(SLOTS);
  /** Colours that came too late, with the number of the nearest. */
  readonly #replaced = new Map<number, number>();

  constructor() {
    this.texture.colorSpace = SRGBColorSpace;
    this.texture.minFilter = this.texture.magFilter = NearestFilter;
    this.texture.needsUpdate = true;
  }

  /** The number of a packed colour, which joins the palette if it's new. */
  index(colour: number): number {
    if (colour === 0) return 0;
    let slot = Math.imul(colour, 2654435761) >>> (32 - SLOTS_BITS);
    for (let found = this.#keys[slot]; found !== 0; found = this.#keys[slot]) {
      if (found === colour) return this.#numbers[slot] ?? 0;
      slot = (slot + 1) % SLOTS;
    }
    if (this.#count === COLOURS) return this.#nearest(colour);
    this.#colours[this.#count] = colour;
    this.texture.needsUpdate = true;
    this.#keys[slot] = colour;
    this.#numbers[slot] = this.#count;
    return this.#count++;
  }

  /** The packed colour of a number. */
  colour(number: number): number {
    return this.#colours[number] ?? 0;
  }

  dispose(): void {
    this.texture.dispose();
  }

  #nearest(colour: number): number {
    const known = this.#replaced.get(colour);
    if (known !== undefined) return known;
    if (this.#replaced.size === 0) {
      log.error("The city's ground wears more colours than its palette holds", {
        metadata: { colours: COLOURS },
      });
    }
    let [nearest, least] = [0, Number.POSITIVE_INFINITY];
    for (const [number, other] of this.#colours.entries()) {
      const distance = distanceBetween(other, colour);
      if (distance < least) [nearest, least] = [number, distance];
    }
    this.#replaced.set(colour, nearest);
    return nearest;
  }
}

function distanceBetween(a: number, b: number): number {
  let sum = 0;
  for (let shift = 0; shift < 32; shift += 8) sum += (((a >>> shift) & 0xff) - ((b >>> shift) & 0xff)) ** 2;
  return sum;
}
