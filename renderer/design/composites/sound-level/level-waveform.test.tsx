/*
 * Renders the strip at widths that fit a known number of bars, moves the sampling interval by hand
 * and reads the bars' heights in pixels.
 */
import { afterEach, expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { render } from "vitest-browser-react";
import { LevelWaveform } from "./level-waveform";

afterEach(() => vi.useRealTimers());

test("samples scroll in at the end, and outlast a resize and another source", async () => {
  // Frames, idle callbacks and timeouts stay real, since `heights` waits for them.
  vi.useFakeTimers({ toFake: ["setInterval", "clearInterval"] });
  const strip = (width: number, level: number) => (
    <div style={{ width }}>
      <LevelWaveform label="Microphone level" level={() => level} />
    </div>
  );
  const screen = await render(strip(17, 1));
  // A width of 17 fits (17 + 3) / 5 = 4 bars. None is sampled yet, so they stand at the idle
  // height, 3 + 25 × 0.08 = 5.
  expect(await heights()).toEqual([5, 5, 5, 5]);

  for (const level of [1, 0, 0.4]) {
    await screen.rerender(strip(17, level));
    vi.advanceTimersByTime(75);
  }
  expect(await heights()).toEqual([5, 28, 5, 13]);

  await screen.rerender(strip(7, 0));
  // Two bars fit now, and the newest samples are the ones kept. Widening again fills up with idle
  // bars at the start.
  expect(await heights()).toEqual([5, 13]);
  await screen.rerender(strip(17, 0));
  expect(await heights()).toEqual([5, 5, 5, 13]);
});

async function heights(): Promise<number[]> {
  // A resize is seen in the next frame and rendered in a task after it. Polling would move the fake clock.
  await new Promise(requestAnimationFrame);
  await new Promise((resolve) => requestIdleCallback(resolve));
  const bars = page.getByRole("img", { name: "Microphone level" }).element().children;
  // Bars change height over 75 ms, so a reading before the end would fall in between.
  for (const transition of document.getAnimations()) transition.finish();
  return Array.from(bars, (bar) => bar.clientHeight);
}
