import { existsSync, readFileSync } from "node:fs";
import type {
  CreateFromBitmapOptions,
  NativeImage as DesktopImage,
  Rectangle,
  ResizeOptions,
} from "electron";
import { PNG } from "pngjs";

/** Blue, green, red and alpha of every pixel, row by row, the colours already multiplied by the alpha. */
type Bitmap = Readonly<{ width: number; height: number; data: Buffer }>;

const NOTHING: Bitmap = { width: 0, height: 0, data: Buffer.alloc(0) };
const JPEG_SIGNATURE = Buffer.from([0xff, 0xd8, 0xff]);

/** A picture that is decoded and encoded only when somebody asks for what that gives. */
export class NativeImage
  implements Pick<DesktopImage, "isEmpty" | "getSize" | "toPNG" | "toDataURL" | "toBitmap">
{
  #png: Buffer | undefined;
  #bitmap: Bitmap | undefined;

  private constructor(source: Readonly<{ png: Buffer } | { bitmap: Bitmap }>) {
    if ("png" in source) this.#png = source.png;
    else this.#bitmap = source.bitmap;
  }

  static createEmpty = () => new NativeImage({ bitmap: NOTHING });

  static createFromPath(path: string): NativeImage {
    return existsSync(path) ? NativeImage.createFromBuffer(readFileSync(path)) : NativeImage.createEmpty();
  }

  static createFromBuffer(file: Buffer): NativeImage {
    if (file.subarray(0, JPEG_SIGNATURE.length).equals(JPEG_SIGNATURE)) {
      throw new Error("The desktop stand-in reads no JPEG pictures");
    }
    return new NativeImage({ png: file });
  }

  static createFromDataURL(address: string): NativeImage {
    return NativeImage.createFromBuffer(Buffer.from(address.slice(address.indexOf(",") + 1), "base64"));
  }

  static createFromBitmap(data: Buffer, { width, height }: CreateFromBitmapOptions): NativeImage {
    return new NativeImage({ bitmap: { width, height, data: Buffer.from(data) } });
  }

  isEmpty = () => this.#read().width === 0;

  getSize() {
    const { width, height } = this.#read();
    return { width, height };
  }

  toBitmap = () => Buffer.from(this.#read().data);

  toPNG(): Buffer {
    if (this.isEmpty()) return Buffer.alloc(0);
    this.#png ??= encode(this.#read());
    return this.#png;
  }

  toDataURL = () => `data:image/png;base64,${this.toPNG().toString("base64")}`;

  crop({ x, y, width, height }: Rectangle): NativeImage {
    const source = this.#read();
    const rows = Array.from({ length: height }, (_, row) => {
      const start = ((y + row) * source.width + x) * 4;
      return source.data.subarray(start, start + width * 4);
    });
    return new NativeImage({ bitmap: { width, height, data: Buffer.concat(rows) } });
  }

  /** One given side keeps the shape. */
  resize({ width, height }: ResizeOptions): NativeImage {
    const source = this.#read();
    const ratio = source.width / source.height;
    const newWidth = width ?? (height === undefined ? source.width : Math.round(height * ratio));
    const newHeight = height ?? Math.round(newWidth / ratio);
    return new NativeImage({ bitmap: scale(source, newWidth, newHeight) });
  }

  #read(): Bitmap {
    this.#bitmap ??= this.#png ? decode(this.#png) : NOTHING;
    return this.#bitmap;
  }
}

export const nativeImage = NativeImage;

/** The runtime throws for a picture that it is named but can't read, where it takes an empty one. */
export function requirePicture(file: string): void {
  if (NativeImage.createFromPath(file).isEmpty()) throw new Error(`No picture can be read from ${file}`);
}

/** The runtime takes a file that is no picture for an empty one. */
function decode(png: Buffer): Bitmap {
  try {
    const { width, height, data } = PNG.sync.read(png);
    return { width, height, data: swapColours(data, (colour, alpha) => (colour * alpha) / 255) };
  } catch {
    return NOTHING;
  }
}

function encode({ width, height, data }: Bitmap): Buffer {
  const pixels = swapColours(data, (colour, alpha) => (alpha === 0 ? 0 : (colour * 255) / alpha));
  return PNG.sync.write({ width, height, data: pixels });
}

/** Between the order of files and that of bitmaps, which differ in who comes first, red or blue. */
function swapColours(data: Buffer, convert: (colour: number, alpha: number) => number): Buffer {
  const result = Buffer.alloc(data.length);
  for (let at = 0; at < data.length; at += 4) {
    const alpha = data.readUInt8(at + 3);
    for (let colour = 0; colour < 3; colour++) {
      result.writeUInt8(Math.round(convert(data.readUInt8(at + colour), alpha)), at + 2 - colour);
    }
    result.writeUInt8(alpha, at + 3);
  }
  return result;
}

/** Every new pixel is the mean of the area that it covers. */
function scale(source: Bitmap, width: number, height: number): Bitmap {
  const columns = coveredParts(source.width, width);
  const rows = coveredParts(source.height, height);
  const data = Buffer.alloc(width * height * 4);
  let at = 0;
  for (const row of rows) {
    for (const column of columns) {
      for (let channel = 0; channel < 4; channel++, at++) {
        let sum = 0;
        for (const { index: y, share: rowShare } of row) {
          for (const { index: x, share } of column) {
            sum += rowShare * share * source.data.readUInt8((y * source.width + x) * 4 + channel);
          }
        }
        data.writeUInt8(Math.round(sum), at);
      }
    }
  }
  return { width, height, data };
}

/** For every new pixel along one side, the old ones under it and how much of it each fills. */
function coveredParts(oldLength: number, newLength: number) {
  const step = oldLength / newLength;
  return Array.from({ length: newLength }, (_, position) => {
    const start = position * step;
    const end = Math.min(start + step, oldLength);
    const parts: { index: number; share: number }[] = [];
    for (let index = Math.floor(start); index < end; index++) {
      parts.push({ index, share: (Math.min(index + 1, end) - Math.max(index, start)) / step });
    }
    return parts;
  });
}
