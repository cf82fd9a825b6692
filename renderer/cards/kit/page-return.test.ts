/*
 * Drives the page return tracker with a fake window, whose blur and focus events play a person
 * leaving and coming back.
 */
import { expect, test, vi } from "vitest";
import { createPageReturnTracker } from "./page-return";

/** A window that a person leaves and comes back to. */
function createWindow() {
  let hasFocus = true;
  const page = Object.assign(new EventTarget(), { document: { hasFocus: () => hasFocus } });
  const go = (type: "blur" | "focus") => {
    // Set before the event goes out, because `opened` asks hasFocus to tell whether the person has
    // left already.
    hasFocus = type === "focus";
    page.dispatchEvent(new Event(type));
  };
  const ending = new AbortController();
  const tracker = createPageReturnTracker(ending.signal, page as unknown as Window);
  const heard = vi.fn();
  tracker.subscribe(heard);
  return { tracker, go, heard, end: () => ending.abort() };
}

test("a follow-up is due once the person has left and come back, for the first who asks", () => {
  const { tracker, go, heard } = createWindow();
  tracker.opened("a", "Flight to Lisbon");
  // A focus with no blur before it is no return, so nothing falls due and `heard` isn't called.
  go("focus");
  expect(tracker.claim("a")).toBeUndefined();
  go("blur");
  expect(tracker.claim("a")).toBeUndefined();
  go("focus");
  expect(heard).toHaveBeenCalledOnce();
  const claim = tracker.claim("a");
  expect(claim?.reference).toBe("Flight to Lisbon");
  expect(tracker.claim("a")).toBeUndefined();

  // A failure keeps the entry but takes back that it is due. It still counts as left, so the next
  // focus alone makes it due again.
  claim?.settle(false);
  expect(tracker.claim("a")).toBeUndefined();
  go("focus");
  tracker.claim("a")?.settle(true);
  go("blur");
  go("focus");
  expect(tracker.claim("a")).toBeUndefined();
});

test("a page that opened in front is left already, and one that opens again isn't settled by its first visit", () => {
  const { tracker, go } = createWindow();
  go("blur");
  tracker.opened("a", "first");
  go("focus");
  const claim = tracker.claim("a");
  // The first claim is still unsettled when the key is opened again. Its success must not delete
  // the newer entry.
  go("blur");
  tracker.opened("a", "second");
  claim?.settle(true);
  go("focus");
  expect(tracker.claim("a")?.reference).toBe("second");
});

test("nothing is due after the end", () => {
  const { tracker, go, heard, end } = createWindow();
  tracker.opened("a", "first");
  go("blur");
  end();
  tracker.opened("b", "second");
  go("focus");
  expect([tracker.claim("a"), tracker.claim("b")]).toEqual([undefined, undefined]);
  expect(heard).not.toHaveBeenCalled();
});
