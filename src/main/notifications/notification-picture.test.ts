/*
 * Runs the picture code with real image decoding and a scripted fetch, from the check of the
 * address to the finished circle. Failures are told apart by their messages, so a case that stops
 * at the wrong check fails. The smooth edge is tested on round alone, with a square small enough
 * to compute by hand.
 */
import { nativeImage } from "electron";
import { expect, test, vi } from "vitest";
import { notificationPicture, round } from "./notification-picture";

/**
 * A bitmap's bytes come as blue, green, red and alpha.
 */
const RED = [0, 0, 255, 255];
const BLUE = [255, 0, 0, 255];

/** Red, with a blue square in the middle. */
function widePicture(): Buffer {
  // Columns 50 to 249 are blue, which is exactly what the centred crop keeps: its side is 200 and
  // it starts at (300 - 200) / 2 = 50. A crop off the centre would bring red to an edge.
  const pixels = Array.from({ length: 300 * 200 }, (_, at) =>
    at % 300 >= 50 && at % 300 < 250 ? BLUE : RED,
  );
  return nativeImage.createFromBitmap(Buffer.from(pixels.flat()), { width: 300, height: 200 }).toPNG();
}

const load = (address: string, answer: () => Response, fetch = vi.fn(async () => answer())) =>
  notificationPicture(address, {
    backend: "https://api.vesk.example/v1",
    fetch,
    decode: (bytes) => nativeImage.createFromBuffer(bytes),
    fromPixels: (pixels, side) => nativeImage.createFromBitmap(pixels, { width: side, height: side }),
  });

test.each(["https://api.vesk.example/people/maya.png", "https://lh3.googleusercontent.com/a/maya"])(
  "the middle of a sender's picture becomes a circle (%s)",
  async (address) => {
    const picture = await load(address, () => new Response(new Uint8Array(widePicture())));
    expect(picture.getSize()).toEqual({ width: 96, height: 96 });
    const pixels = picture.toBitmap();
    const pixel = (x: number, y: number) => [...pixels.subarray((y * 96 + x) * 4, (y * 96 + x) * 4 + 4)];
    expect(
      [pixel(0, 48), pixel(48, 48), pixel(95, 48)].map(([blue = 0, , red]) => blue > 200 && red === 0),
    ).toEqual([true, true, true]);
    // The corner lies about 67 from the centre of a circle with a radius of 48, so nothing of it
    // is left, alpha included.
    expect(pixel(0, 0)).toEqual([0, 0, 0, 0]);
  },
);

test.each([
  "http://api.vesk.example/maya.png",
  "https://api.vesk.example:8443/maya.png",
  "https://api.vesk.example.evil.example/maya.png",
  "https://googleusercontent.com.evil.example/maya.png",
  "https://evilgoogleusercontent.com/maya.png",
])("nothing is asked of another host (%s)", async (address) => {
  const fetch = vi.fn();
  await expect(load(address, Response.error, fetch)).rejects.toThrow("The picture is not on a picture host");
  expect(fetch).not.toHaveBeenCalled();
});

/**
 * Five chunks make 5,000,000 bytes, which still pass. The sixth goes over the limit and must end
 * the reading.
 */
const endless = () =>
  new ReadableStream({ pull: (controller) => controller.enqueue(new Uint8Array(1_000_000)) });

test.each<[string, answer: () => Response, failure: string]>([
  ["an error", () => new Response(null, { status: 404 }), "The picture's server answered 404"],
  [
    "a large file",
    () => new Response("", { headers: { "Content-Length": "5000001" } }),
    "The picture is too large",
  ],
  ["a file without end", () => new Response(endless()), "The picture is too large"],
  ["nothing", () => new Response(null), "The picture is not a PNG or JPEG"],
  ["a page", () => new Response("<html>"), "The picture is not a PNG or JPEG"],
])("a server that answers %s gives no picture", async (_case, answer, failure) => {
  await expect(load("https://api.vesk.example/maya.png", answer)).rejects.toThrow(failure);
});

test("the circle's edge is smooth", () => {
  const pixels = round(Buffer.alloc(4 * 4 * 4, 200), 4);
  // From a value of 200 the corner keeps 2 - 2.12 + 0.5 = 0.38, which gives 76, and the next pixel
  // 0.92, which gives 184.
  const alphas = Array.from({ length: 4 }, (_, x) => pixels.readUInt8(x * 4 + 3));
  // The corner's pixel lies 2.12 from the centre, the next one 1.58, of a radius of 2.
  expect(alphas).toEqual([76, 184, 184, 76]);
  expect(() => round(Buffer.alloc(60), 4)).toThrow("The picture's pixels are not square");
});
