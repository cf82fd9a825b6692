import { openWindows } from "@/stand-ins/desktop/open-windows";
import type { Drawing } from "@/stand-ins/service/chat/pictures";

type Size = Readonly<{ width: number; height: number }>;

const drawn = new Map<string, Promise<Buffer>>();

type Format = "image/jpeg" | "image/png";

/** A drawing of the made-up world as a picture, which is made once a run. */
export function pictureOf(drawing: Drawing, side?: number, format: Format = "image/jpeg"): Promise<Buffer> {
  const key = `${format} ${side} ${drawing.svg}`;
  const known = drawn.get(key);
  if (known) return known;
  const picture = convert("image/svg+xml", Buffer.from(drawing.svg), drawing, side, format);
  drawn.set(key, picture);
  // The page that drew it may have gone meanwhile, and the next one can do it.
  picture.catch(() => drawn.delete(key));
  return picture;
}

/** A JPEG picture of any that a browser shows, its longest side no longer than allowed. */
export const toJpeg = (type: string, file: Buffer, size: Size, side?: number) =>
  convert(type, file, size, side, "image/jpeg");

/** Node can't do it, so a page of the client does. */
async function convert(
  type: string,
  file: Buffer,
  { width, height }: Size,
  side = Infinity,
  format: Format,
): Promise<Buffer> {
  const [window] = openWindows();
  if (!window) throw new Error("Without a window nothing can draw a picture");
  const scale = Math.min(1, side / Math.max(width, height));
  const address = `data:${type};base64,${file.toString("base64")}`;
  const values = [address, Math.round(width * scale), Math.round(height * scale), format];
  const script = `(${draw})(${values.map((value) => JSON.stringify(value)).join()})`;
  const picture = String(await window.webContents.executeJavaScript(script));
  return Buffer.from(picture.slice(picture.indexOf(",") + 1), "base64");
}

/** Runs in the page, so it uses nothing of this module. */
async function draw(address: string, width: number, height: number, format: Format): Promise<string> {
  const image = new Image();
  image.src = address;
  await image.decode();
  const canvas = Object.assign(document.createElement("canvas"), { width, height });
  canvas.getContext("2d")?.drawImage(image, 0, 0, width, height);
  return canvas.toDataURL(format, 0.85);
}
