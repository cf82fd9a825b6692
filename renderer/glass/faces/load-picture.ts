import type { LogoTile } from "@/renderer/glass/glass-tile";

type Picture = Pick<LogoTile, "name" | "art" | "darkArt" | "finish">;

/** Larger than a logo is ever drawn. Drawings without a size of their own would otherwise come out small. */
const DRAWING_PX = 1024;

/** The tile's picture, decoded, so that it can be drawn at once. */
export async function loadPicture(
  { name, art, darkArt, finish }: Picture,
  dark: boolean,
): Promise<HTMLImageElement> {
  const address = (dark && darkArt) || art;
  if (!isDrawing(address)) return decode(address);

  const text = await readDrawing(address).catch((cause: unknown) => {
    throw new Error(`Glass artwork unavailable: ${name}`, { cause });
  });
  const drawing = new Blob([prepareDrawing(text, finish === "chrome")], { type: "image/svg+xml" });
  const url = URL.createObjectURL(drawing);
  try {
    return await decode(url);
  } finally {
    URL.revokeObjectURL(url);
  }
}

/** Gives an SVG the size at which it is to be drawn. Chrome takes its light from bright strokes. */
export function prepareDrawing(text: string, isChrome: boolean): string {
  const sized = text.replace(/<svg\b[^>]*/, (tag) =>
    tag
      .replace(/\s(?:width|height)\s*=\s*(?:"[^"]*"|'[^']*')/g, "")
      .replace("<svg", `<svg width="${DRAWING_PX}" height="${DRAWING_PX}"`),
  );
  return isChrome ? sized.replace(/(stroke\s*=\s*["'])#292929(?=["'])/, "$1#ffffff") : sized;
}

function isDrawing(address: string): boolean {
  return address.startsWith("data:")
    ? address.startsWith("data:image/svg+xml")
    : new URL(address, document.baseURI).pathname.endsWith(".svg");
}

async function readDrawing(address: string): Promise<string> {
  if (address.startsWith("data:")) return readDataUrl(address);
  const response = await fetch(address);
  if (!response.ok) throw new Error(`Artwork unavailable: ${response.status}`);
  return response.text();
}

export function readDataUrl(address: string): string {
  const comma = address.indexOf(",");
  if (comma < 0) throw new Error("A data URL without a body");
  const body = address.slice(comma + 1);
  if (!address.slice(0, comma).endsWith(";base64")) return decodeURIComponent(body);
  return new TextDecoder().decode(Uint8Array.from(atob(body), (letter) => letter.charCodeAt(0)));
}

async function decode(address: string): Promise<HTMLImageElement> {
  const image = new Image();
  image.src = address;
  await image.decode();
  return image;
}
