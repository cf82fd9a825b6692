/*
 * Runs the real blur on a drawn person in a browser and measures the picture that comes out. A
 * canvas stream plays the camera, passes through the processor and is shown in a video element,
 * where contrast tells sharp areas from blurred ones. The loaded resources are checked last, once
 * the blur has fetched what it needs.
 */
import { LocalVideoTrack } from "livekit-client";
import { expect, onTestFinished, test, vi } from "vitest";
import { createBlurProcessor } from "./blur-processor";

const [WIDTH, HEIGHT] = [320, 180];

/** Somebody in front of a wall of small squares. */
function drawPerson(pen: CanvasRenderingContext2D): void {
  for (let x = 0; x < WIDTH; x += 8) {
    for (let y = 0; y < HEIGHT; y += 8) {
      // Neighbouring squares differ by 8 in `x + y`, which gives a checkerboard. Its greens are 85
      // and 221, a contrast of 136 while it is sharp.
      pen.fillStyle = (x + y) % 16 ? "#456" : "#cdb";
      pen.fillRect(x, y, 8, 8);
    }
  }
  // `x` counts from the middle of the picture, `y` from its top.
  const ellipse = (color: string, ...[x, y, width, height]: [number, number, number, number]) => {
    pen.fillStyle = color;
    pen.beginPath();
    pen.ellipse(WIDTH / 2 + x, y, width, height, 0, 0, 2 * Math.PI);
    pen.fill();
  };
  ellipse("#2c4470", 0, 180, 85, 58);
  ellipse("#c58f6e", 0, 112, 15, 24);
  ellipse("#2d1c12", 0, 63, 38, 46);
  ellipse("#e3b08c", 0, 73, 29, 38);
  ellipse("#2d1c12", 0, 41, 31, 17);
  for (const side of [-11, 11]) {
    ellipse("#fff", side, 69, 5, 3);
    ellipse("#2a1a10", side, 69, 2.5, 2.5);
  }
  ellipse("#a4463f", 0, 94, 9, 3);
}

/** The difference between the lightest and the darkest point of an area, from 0 to 255. */
function contrast(picture: CanvasImageSource, x: number, y: number): number {
  const pen = new OffscreenCanvas(WIDTH, HEIGHT).getContext("2d");
  pen?.drawImage(picture, 0, 0, WIDTH, HEIGHT);
  const { data } = pen?.getImageData(x, y, 24, 24) ?? { data: [] };
  // Pixels are stored as red, green, blue and alpha, so every fourth value from index 1 is a green
  // one.
  const greens = [...data].filter((_, index) => index % 4 === 1);
  return Math.max(...greens) - Math.min(...greens);
}

test("the person stays sharp before a blurred background, with nothing but the client's own files", async () => {
  const canvas = document.createElement("canvas");
  Object.assign(canvas, { width: WIDTH, height: HEIGHT });
  const pen = canvas.getContext("2d") as CanvasRenderingContext2D;
  // A canvas stream yields a new frame only when the canvas is painted, so one drawing wouldn't
  // keep the camera going.
  const timer = setInterval(drawPerson, 100, pen);
  onTestFinished(() => clearInterval(timer));
  // Without a graphics card the first pictures take longer than the watchdog waits.
  const wait = setTimeout;
  // `wait` was taken before the spy, or the replacement would call itself.
  vi.spyOn(window, "setTimeout").mockImplementation(((run: () => void, ms: number) =>
    wait(run, ms === 5000 ? 50_000 : ms)) as typeof setTimeout);

  const [capture] = canvas.captureStream().getVideoTracks() as [MediaStreamTrack];
  const camera = new LocalVideoTrack(capture);
  onTestFinished(() => camera.stop());
  const onFailure = vi.fn();
  await camera.setProcessor(createBlurProcessor(onFailure));
  const video = document.createElement("video");
  camera.attach(video);
  // Corners of areas 24 pixels wide: the first spans 148 to 172 and holds both eyes, the second
  // lies on the wall far from the person.
  const [eyes, wall] = [[148, 57] as const, [20, 60] as const];
  await expect.poll(() => contrast(video, ...eyes)).toBeGreaterThan(100);
  expect(contrast(video, ...wall)).toBeLessThan(30);
  // The source is still sharp there, so the low contrast in the video comes from the blur.
  expect(contrast(canvas, ...wall)).toBeGreaterThan(100);
  expect(onFailure).not.toHaveBeenCalled();
  const origins = performance.getEntriesByType("resource").map(({ name }) => new URL(name).origin);
  expect(new Set(origins)).toEqual(new Set([location.origin]));
});
