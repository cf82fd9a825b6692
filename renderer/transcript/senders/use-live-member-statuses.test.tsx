/*
 * Runs the hook on a faked clock with two statuses, which expire after one and five seconds, and
 * checks that the map keeps its identity until the first expiry and which labels are left after
 * each.
 */
import { expect, onTestFinished, test, vi } from "vitest";
import { renderHook } from "vitest-browser-react";
import { useLiveMemberStatuses } from "./use-live-member-statuses";

test("each status goes when it expires, and until then the map is the same", async () => {
  vi.useFakeTimers({ toFake: ["Date", "setTimeout", "clearTimeout"] });
  onTestFinished(() => void vi.useRealTimers());
  const members = new Map(
    [1000, 5000].map((inMs) => {
      const status = { label: "Away", expiresAt: new Date(Date.now() + inMs) };
      return [`${inMs}`, { id: `${inMs}`, username: "ann", status }];
    }),
  );
  const { result, act } = await renderHook(() => useLiveMemberStatuses(members));
  const labels = () => [...result.current.values()].map((member) => member.status?.label);
  expect(result.current).toBe(members);

  // This lands exactly on the first expiry, so the moment itself counts as passed.
  await act(() => vi.advanceTimersByTime(1000));
  expect(labels()).toEqual([undefined, "Away"]);
  await act(() => vi.advanceTimersByTime(4000));
  expect(labels()).toEqual([undefined, undefined]);
});
