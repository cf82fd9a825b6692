import type { NativeImage } from "electron";

type Host = Readonly<{
  /** The address of the API, which serves people's pictures. */
  backend: string;
  fetch(address: string, options: RequestInit): Promise<Response>;
  decode(bytes: Buffer): NativeImage;
  fromPixels(pixels: Buffer, side: number): NativeImage;
}>;

/** Whoever signed in with Google has the picture of that account. */
const GOOGLE_PHOTOS = ".googleusercontent.com";
const PICTURE_TIMEOUT_MS = 2000;
const MAX_BYTES = 5_000_000;
const PICTURE_SIDE = 96;

/** Loads a sender's picture as a circle. Windows would show a square. */
export async function notificationPicture(address: string, host: Host): Promise<NativeImage> {
  if (!isPictureAddress(new URL(address), host.backend)) {
    throw new Error("The picture is not on a picture host");
  }
  const response = await host.fetch(address, {
    redirect: "error",
    signal: AbortSignal.timeout(PICTURE_TIMEOUT_MS),
  });
  if (!response.ok) throw new Error(`The picture's server answered ${response.status}`);
  if (Number(response.headers.get("Content-Length")) > MAX_BYTES) throw tooLarge();
  const picture = host.decode(await readAtMost(response, MAX_BYTES));
  if (picture.isEmpty()) throw new Error("The picture is not a PNG or JPEG");

  const { width, height } = picture.getSize();
  const side = Math.min(width, height);
  const square = {
    x: Math.floor((width - side) / 2),
    y: Math.floor((height - side) / 2),
    width: side,
    height: side,
  };
  const small = picture.crop(square).resize({ width: PICTURE_SIDE, height: PICTURE_SIDE, quality: "best" });
  return host.fromPixels(round(small.toBitmap(), PICTURE_SIDE), PICTURE_SIDE);
}

function isPictureAddress({ protocol, origin, hostname }: URL, backend: string): boolean {
  return protocol === "https:" && (origin === new URL(backend).origin || hostname.endsWith(GOOGLE_PHOTOS));
}

const tooLarge = () => new Error("The picture is too large");

async function readAtMost(response: Response, limit: number): Promise<Buffer> {
  const chunks: Uint8Array[] = [];
  let length = 0;
  // Leaving the loop cancels the body.
  for await (const chunk of response.body ?? []) {
    length += chunk.byteLength;
    if (length > limit) throw tooLarge();
    chunks.push(chunk);
  }
  return Buffer.concat(chunks);
}

/** Fades a square's pixels out along the circle in it. Their colours are multiplied by the alpha already. */
export function round(pixels: Uint8Array, side: number): Buffer {
  if (pixels.length !== side * side * 4) throw new Error("The picture's pixels are not square");
  const rounded = Buffer.from(pixels);
  const radius = side / 2;
  for (let y = 0; y < side; y++) {
    for (let x = 0; x < side; x++) {
      const distance = Math.hypot(x + 0.5 - radius, y + 0.5 - radius);
      const coverage = Math.min(1, Math.max(0, radius - distance + 0.5));
      if (coverage === 1) continue;
      const start = (y * side + x) * 4;
      for (let at = start; at < start + 4; at++) rounded[at] = Math.round(rounded.readUInt8(at) * coverage);
    }
  }
  return rounded;
}
