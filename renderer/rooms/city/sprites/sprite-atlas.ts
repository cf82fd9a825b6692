import { DataTexture, NearestFilter, RGBAFormat, SRGBColorSpace, UnsignedByteType } from "three";
import { releaseTextureAfterUpload } from "@/renderer/rooms/city/kit/release-after-upload";

/** A little picture in rows of characters, the top row first. */
export type PixelSprite = Readonly<{
  rows: readonly string[];
  /** What each character paints, but for the dot, which leaves a hole. */
  legend: SpriteLegend;
  /** What stands on the sprite's point, counted from the top left. The middle of the bottom row unless given. */
  foot?: readonly [column: number, row: number];
}>;

/** A lamp keeps its colour at night. */
export type SpriteLegend = Readonly<Record<string, number | Readonly<{ lamp: number }>>>;

/** Where a sprite lies in its atlas, in texels from the lower left. The foot is counted within the cell. */
export type SpriteCell = Readonly<{
  x: number;
  y: number;
  width: number;
  height: number;
  footX: number;
  footY: number;
}>;

export type SpriteAtlas<Key extends string = string> = Readonly<{
  /** Whoever had the atlas built disposes it. */
  texture: DataTexture;
  cells: Readonly<Record<Key, SpriteCell>>;
}>;

/** Texels across, unless a sprite is wider. Downwards there are as many as the table needs. */
const WIDTH = 256;
const GAP = 1;

/** Packs a table of sprites into one texture. A texel is an art pixel, or half of one when they are `fine`. */
export function buildSpriteAtlas<Key extends string>(
  sprites: Readonly<Record<Key, PixelSprite>>,
  { fine = false }: Readonly<{ fine?: boolean }> = {},
): SpriteAtlas<Key> {
  const scale = fine ? 1 : 2;
  const keys = Object.keys(sprites) as Key[];
  const across = Math.max(WIDTH, ...keys.map((key) => spriteWidth(sprites[key])));
  const cells = {} as Record<Key, SpriteCell>;
  let x = 0;
  let y = 0;
  let shelfHeight = 0;
  for (const key of keys) {
    const sprite = sprites[key];
    const width = spriteWidth(sprite);
    const height = sprite.rows.length;
    if (x + width > across) {
      x = 0;
      y += shelfHeight + GAP;
      shelfHeight = 0;
    }
    const [column, row] = spriteFoot(sprite);
    cells[key] = {
      x: x * scale,
      y: y * scale,
      width: width * scale,
      height: height * scale,
      footX: column * scale,
      footY: (height - 1 - row) * scale,
    };
    x += width + GAP;
    shelfHeight = Math.max(shelfHeight, height);
  }
  const texels = new Uint8Array(across * (y + shelfHeight) * 4);
  for (const key of keys) {
    const { x, y } = cells[key];
    writeSprite(texels, across, key, sprites[key], x / scale, y / scale);
  }
  return { texture: atlasTexture(fine ? texels : scale2x(texels, across), across * scale), cells };
}

const spriteWidth = ({ rows }: PixelSprite): number => Math.max(...rows.map((row) => row.length));

export function spriteFoot(sprite: PixelSprite): readonly [column: number, row: number] {
  return sprite.foot ?? [Math.floor(spriteWidth(sprite) / 2), sprite.rows.length - 1];
}

/** What the texels' alpha says. */
const LAMP_MARK = 200;
const PAINT_MARK = 255;

function writeSprite(
  texels: Uint8Array,
  across: number,
  name: string,
  { rows, legend }: PixelSprite,
  x: number,
  y: number,
): void {
  for (const [row, letters] of rows.entries()) {
    const start = (y + rows.length - 1 - row) * across + x;
    for (let column = 0; column < letters.length; column += 1) {
      const letter = letters.charAt(column);
      if (letter === ".") continue;
      const paint = legend[letter];
      if (paint === undefined) throw new Error(`The legend of the sprite “${name}” lacks “${letter}”`);
      const isLamp = typeof paint === "object";
      const colour = isLamp ? paint.lamp : paint;
      const mark = isLamp ? LAMP_MARK : PAINT_MARK;
      texels.set([colour >> 16, (colour >> 8) & 255, colour & 255, mark], (start + column) * 4);
    }
  }
}

/** Doubles a picture and rounds its stairs off, without a colour that it doesn't have. */
export function scale2x(texels: Uint8Array, width: number): Uint8Array {
  const from = new Int32Array(texels.buffer, texels.byteOffset, texels.length / 4);
  const to = new Int32Array(from.length * 4);
  const last = from.length / width - 1;
  for (let row = 0, middle = 0; row <= last; row += 1) {
    for (let column = 0; column < width; column += 1, middle += 1) {
      const texel = from[middle] ?? 0;
      const above = from[row === last ? middle : middle + width] ?? 0;
      const below = from[row === 0 ? middle : middle - width] ?? 0;
      const left = from[column === 0 ? middle : middle - 1] ?? 0;
      const right = from[column === width - 1 ? middle : middle + 1] ?? 0;
      const isStair = left !== right && above !== below;
      const lower = row * width * 4 + column * 2;
      const upper = lower + width * 2;
      to[upper] = isStair && left === above ? above : texel;
      to[upper + 1] = isStair && above === right ? right : texel;
      to[lower] = isStair && below === left ? left : texel;
      to[lower + 1] = isStair && right === below ? below : texel;
    }
  }
  return new Uint8Array(to.buffer);
}

function atlasTexture(texels: Uint8Array, width: number): DataTexture {
  const height = texels.length / 4 / width;
  const texture = new DataTexture(texels, width, height, RGBAFormat, UnsignedByteType);
  texture.colorSpace = SRGBColorSpace;
  texture.magFilter = NearestFilter;
  texture.minFilter = NearestFilter;
  texture.needsUpdate = true;
  releaseTextureAfterUpload(texture);
  return texture;
}
