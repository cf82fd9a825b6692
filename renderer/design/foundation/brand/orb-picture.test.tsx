import "@/renderer/design/foundation/tokens/tokens.css";
import { expect, onTestFinished, test, vi } from "vitest";
import { render } from "vitest-browser-react";
import { forceReducedMotion } from "@/renderer/design/foundation/motion/reduced-motion";
import { OrbPicture } from "./orb-picture";

const PICTURE = 'data:image/svg+xml,<svg xmlns="http://www.w3.org/2000/svg" width="1" height="1"/>';

test.each([
  ["a picture", PICTURE, 1],
  ["a broken picture", "data:image/png,broken", 0],
  ["no picture", undefined, 0],
])("an orb that ends its forming with %s comes to rest", async (_, src, pictures) => {
  forceReducedMotion(true);
  onTestFinished(() => forceReducedMotion(false));
  const { container, rerender } = await render(
    <OrbPicture size={48} hasShadow={false} src={src} isForming />,
  );
  const look = () => [
    container.firstElementChild?.getAttribute("data-phase"),
    container.querySelectorAll("img").length,
  ];
  expect(look()).toEqual(["gathering", 0]);
  await rerender(<OrbPicture size={48} hasShadow={false} src={src} />);
  await expect.poll(look).toEqual(["none", pictures]);
});

test("a picture that failed is fetched again once the network is back", async () => {
  const fetched = vi.spyOn(HTMLImageElement.prototype, "src", "set");
  onTestFinished(() => fetched.mockRestore());
  await render(<OrbPicture size={48} src="data:image/png,broken" />);
  await expect
    .poll(() => {
      // It may not have failed yet.
      dispatchEvent(new Event("online"));
      return fetched.mock.calls.length;
    })
    .toBeGreaterThan(0);
});

test("a picture that was shown before stands there at once", async () => {
  const src = `${PICTURE}<!-- again -->`;
  const first = await render(<OrbPicture size={48} src={src} />);
  const picture = () => document.querySelector<HTMLImageElement>("img:not([hidden])");
  expect(picture()).toBeNull();
  await expect.poll(picture).not.toBeNull();
  await first.unmount();
  await render(<OrbPicture size={48} src={src} />);
  expect(getComputedStyle(picture() as Element).opacity).toBe("1");
});
