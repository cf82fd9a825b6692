/*
 * Renders small components in a real browser to check the defaults of the query client: how soon a
 * mutation shows as pending, and when a window's focus leads to another read.
 */
import { QueryClientProvider, useMutation, useQuery } from "@tanstack/react-query";
import { expect, onTestFinished, test, vi } from "vitest";
import { page } from "vitest/browser";
import { render } from "vitest-browser-react";
import { createQueryClient } from "./query-client";

function Create({ run }: Readonly<{ run(): Promise<void> }>) {
  const { mutate, isPending } = useMutation({ mutationFn: run });
  return (
    <button type="button" disabled={isPending} onClick={() => mutate()}>
      Create
    </button>
  );
}

test("a button shows that its mutation runs before it can be pressed again", async () => {
  // Never settles, so the button stays disabled once the first click has been rendered. If that
  // came late, the second click would run the mutation again.
  const run = vi.fn(() => new Promise<void>(() => {}));
  await render(
    <QueryClientProvider client={createQueryClient()}>
      <Create run={run} />
    </QueryClientProvider>,
  );
  await page.getByRole("button").dblClick();
  expect(run).toHaveBeenCalledOnce();
});

function Reader({ read }: Readonly<{ read(): Promise<string> }>) {
  useQuery({ queryKey: ["usual"], queryFn: read });
  useQuery({ queryKey: ["always"], queryFn: read, staleTime: 0 });
  return null;
}

test("a window that gets the focus back reads what is old, and nothing twice in a row", async () => {
  // Just the date is faked, because polling and rendering still need real timers.
  vi.useFakeTimers({ toFake: ["Date"] });
  onTestFinished(() => void vi.useRealTimers());
  const read = vi.fn(async () => "");
  await render(
    <QueryClientProvider client={createQueryClient()}>
      <Reader read={read} />
    </QueryClientProvider>,
  );
  const counts: number[] = [];
  for (const passedMs of [31_000, 1000, 28_000, 2000]) {
    vi.setSystemTime(Date.now() + passedMs);
    window.dispatchEvent(new Event("focus"));
    // Waits until no read is open, so that the next step starts from settled data.
    await expect.poll(() => read.mock.settledResults.every(({ type }) => type === "fulfilled")).toBe(true);
    counts.push(read.mock.calls.length);
  }
  // Two reads on mounting, then two more after 31 s. The next focuses come 1 s and 29 s after
  // those and read nothing, not even for the query with a `staleTime` of 0. At 31 s both read
  // again.
  expect(counts).toEqual([4, 4, 4, 6]);
});
