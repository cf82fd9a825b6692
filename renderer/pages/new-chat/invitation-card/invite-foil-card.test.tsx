/*
 * Checks which picture the invitation card ends up with, by the colour of one pixel and by the
 * image's source. A good photo must show its green. One that is broken, has no size or never
 * finishes decoding must give way to the initials. The steps share one rendered card, and the
 * initials found after the broken photo are the reference for the later ones.
 */
import { expect, onTestFinished, test, vi } from "vitest";
import { render } from "vitest-browser-react";
import { reduceTransparency } from "@/renderer/design/composites/testing/render-screen";
import { InviteFoilCard } from "./invite-foil-card";

const ADA = { id: "u1", username: "ada_okafor" };
/**
 * A valid image without width or height, which leaves nothing to draw.
 */
const EMPTY = "data:image/svg+xml,%3Csvg xmlns='http://www.w3.org/2000/svg' width='0' height='0'/%3E";
const GREEN = [0, 255, 0, 255];

test("an invitation shows the person's photo, or their initials when it doesn't come", async () => {
  await reduceTransparency();
  const photo = greenPicture();
  // Nobody waits long for a photo, and a busy machine would be late with it. Polling would move the fake clock.
  vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout"] });
  onTestFinished(() => void vi.useRealTimers());
  const { container, rerender } = await render(<InviteFoilCard person={{ ...ADA, avatarUrl: photo }} />);
  // Animation frames are not among the faked timers, so this waits for the picture while the clock
  // that would give up on the photo stands still.
  while (!pictureIn(container)) await new Promise(requestAnimationFrame);
  vi.useRealTimers();
  await expect.poll(() => colorIn(container)).toEqual(GREEN);

  await rerender(<InviteFoilCard person={{ ...ADA, avatarUrl: "data:image/png;base64,broken" }} />);
  await expect.poll(() => colorIn(container)).not.toEqual(GREEN);
  const initials = pictureIn(container)?.src;
  await rerender(<InviteFoilCard person={{ ...ADA, avatarUrl: EMPTY }} />);
  await expect.poll(() => pictureIn(container)?.src).toBe(initials);

  // A decode that never settles leaves only the time limit to end the wait.
  vi.spyOn(HTMLImageElement.prototype, "decode").mockReturnValue(new Promise(() => {}));
  onTestFinished(() => void vi.restoreAllMocks());
  // The fragment makes this a different address for the same picture, so the card has to load it
  // anew.
  await rerender(<InviteFoilCard person={{ ...ADA, avatarUrl: `${photo}#slow` }} />);
  // While the photo is awaited there is no picture at all; the initials come only after that.
  expect(pictureIn(container)).toBeNull();
  await expect.poll(() => pictureIn(container)?.src).toBe(initials);
});

function greenPicture(): string {
  // The canvas keeps its default size, and the fill covers all of it, so the sampled pixel is
  // green wherever the card crops the photo.
  const canvas = document.createElement("canvas");
  const context = canvas.getContext("2d") as CanvasRenderingContext2D;
  context.fillStyle = "#00ff00";
  context.fillRect(0, 0, canvas.width, canvas.height);
  return canvas.toDataURL();
}

const pictureIn = (container: Element) => container.querySelector("img");

/** At the top, above any letters. */
function colorIn(container: Element): number[] {
  const picture = pictureIn(container);
  const context = new OffscreenCanvas(9, 9).getContext("2d") as OffscreenCanvasRenderingContext2D;
  if (picture?.complete && picture.naturalWidth > 0) context.drawImage(picture, 0, 0, 9, 9);
  // One pixel from the middle column, second row of nine. Without a loaded picture it is
  // transparent black, which can't pass for green.
  return [...context.getImageData(4, 1, 1, 1).data];
}
