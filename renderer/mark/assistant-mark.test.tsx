/*
 * Checks in a real browser when the marks animate and that separate marks stay in phase. The tests
 * read the running Web Animations from the rendered container and count the endless ones as
 * motion. Focus is mocked and reduced motion is forced, so both can be switched at will, and
 * cleanups registered through `onTestFinished` undo them even when an assertion fails.
 */
import { StrictMode } from "react";
import { expect, onTestFinished, test, vi } from "vitest";
import { render } from "vitest-browser-react";
import { forceReducedMotion } from "@/renderer/design/foundation/motion/reduced-motion";
import { AssistantMark, WorkingMark } from "./assistant-mark";

test("a mark moves only while it types and somebody can see it move", async () => {
  const setFocus = controlFocus();
  onTestFinished(() => forceReducedMotion(false));
  const { container, rerender, unmount } = await render(<AssistantMark size={48} />, { wrapper: StrictMode });
  const loops = () => loopsIn(container).length;
  expect(container.getAnimations({ subtree: true })).toEqual([]);

  await rerender(<AssistantMark size={48} isTyping />);
  // AssistantMark renders its drawing twice, so both copies are in this count.
  expect(loops()).toBe(12);
  setFocus(false);
  expect(loops()).toBe(0);
  // Focus is still off here: a call alone must bring the motion back.
  await rerender(<AssistantMark size={48} isTyping isCall />);
  expect(loops()).toBe(12);

  // Visibility and reduced motion are polled, as the mark may react to them a little later.
  container.style.display = "none";
  await expect.poll(loops).toBe(0);
  container.style.display = "";
  await expect.poll(loops).toBe(12);
  forceReducedMotion(true);
  await expect.poll(loops).toBe(0);
  forceReducedMotion(false);
  await expect.poll(loops).toBe(12);

  // Taken before unmounting, because the container can't list the animations of removed elements;
  // a cancelled one reports idle.
  const running = loopsIn(container);
  await unmount();
  expect(running.filter(({ playState }) => playState !== "idle")).toEqual([]);
});

test("replies that began at different times move in step", async () => {
  controlFocus();
  const first = await render(<WorkingMark size={24} isWorking={false} />);
  const second = await render(<WorkingMark size={24} />);
  // Switching from work to reply gives the second mark a later start than the first.
  await second.rerender(<WorkingMark size={24} isWorking={false} />);
  const transforms = ({ container }: typeof first) =>
    [...container.querySelectorAll("circle")].map((circle) => getComputedStyle(circle).transform);
  // Waits until only the reply motion is left; WorkingMark has one drawing, hence half of the
  // twelve above.
  await expect.poll(() => second.container.getAnimations({ subtree: true })).toHaveLength(6);

  // Both marks are read without an await between them, so they're compared at the same animation
  // time.
  const earlier = transforms(first);
  expect(transforms(second)).toEqual(earlier);
  // Without this, two frozen marks would pass as being in step.
  await expect.poll(() => transforms(first)).not.toEqual(earlier);
});

/**
 * Finite animations are left out, so a short transition doesn't count as a loop.
 */
function loopsIn(container: Element): Animation[] {
  return container
    .getAnimations({ subtree: true })
    .filter(({ effect }) => effect?.getTiming().iterations === Number.POSITIVE_INFINITY);
}

function controlFocus() {
  const hasFocus = vi.spyOn(document, "hasFocus").mockReturnValue(true);
  onTestFinished(() => hasFocus.mockRestore());
  return (isFocused: boolean) => {
    hasFocus.mockReturnValue(isFocused);
    // Changing the mocked value notifies nobody, so the matching window event is sent after it,
    // when listeners already read the new value.
    dispatchEvent(new Event(isFocused ? "focus" : "blur"));
  };
}
