/*
 * Shows the hook's value in a small component and moves a fake clock through the end of a call,
 * checking the text at each stop.
 */
import { afterEach, expect, test, vi } from "vitest";
import { render } from "vitest-browser-react";
import { useMinutesLeft } from "./use-minutes-left";

afterEach(() => vi.useRealTimers());

test("counts the last minutes of a call, and stays away before", async () => {
  // Only these are faked; other timers, such as intervals, stay real.
  vi.useFakeTimers({ toFake: ["Date", "setTimeout", "clearTimeout"] });
  const screen = await render(<Minutes />);
  const shows = (text: string) => expect.element(screen.getByRole("status")).toHaveTextContent(text);
  await shows("none");
  await screen.rerender(<Minutes endsAt={Date.now() + 6.5 * 60_000} />);
  await shows("none");
  // 6.5 minutes less 90.1 s is just under five, where the countdown begins.
  vi.advanceTimersByTime(90_100);
  await shows("5");
  vi.advanceTimersByTime(60_000);
  await shows("4");
  vi.advanceTimersByTime(10 * 60_000);
  await shows("0");
  // Once the call is over, no timeout may be left running.
  expect(vi.getTimerCount()).toBe(0);
});

function Minutes({ endsAt }: Readonly<{ endsAt?: number }>) {
  return <output>{useMinutesLeft(endsAt) ?? "none"}</output>;
}
