/*
 * Runs the popup sign-in from reservation to outcome. Each test goes through `start`, which
 * reserves a window, presents an address in it and returns the popup beside the pending promise,
 * so that a test can act on the window while the presenter waits. The wait then ends by a posted
 * callback, a closed window, an abort or a refused address.
 */
import { expect, onTestFinished, test, vi } from "vitest";
import { NEVER_ABORTED } from "@/renderer/platform/async/abort";
import { postOAuthCallback, reserveOAuthWindow } from "./oauth-window";

function start({ url = `${location.origin}/favicon.ico`, signal = NEVER_ABORTED } = {}) {
  // The spy still calls the real `open`. Its recorded result is how the test reaches the popup,
  // which the presenter keeps to itself.
  const open = vi.spyOn(window, "open");
  const presenter = reserveOAuthWindow(location.href);
  const popup = open.mock.results[0]?.value as Window;
  open.mockRestore();
  onTestFinished(presenter.close);
  const accept = (callback: string) => callback.includes("ours");
  return {
    presenter,
    popup,
    callback: presenter.present(url, { accept, signal }),
  };
}

test("a provider's answer comes back over the result page, also from a window that is closing", async () => {
  vi.useFakeTimers({ toFake: ["setInterval", "clearInterval", "setTimeout", "clearTimeout"] });
  onTestFinished(() => void vi.useRealTimers());
  const { popup, callback } = start();
  // Neither of these two settles the wait: the first fails `accept`, and the empty one fails the
  // schema's minimum length.
  postOAuthCallback("https://vesk.example/?state=theirs");
  postOAuthCallback("");
  popup.close();
  // The check at 250 ms sees the closed window and starts the 500 ms grace. The faked clock then
  // stands at 300, so the next callback arrives before the null would at 750.
  vi.advanceTimersByTime(300);
  postOAuthCallback("https://vesk.example/?state=ours");
  expect(await callback).toBe("https://vesk.example/?state=ours");
});

test("a closed window cancels, a blocked one can't start, and an abort ends the wait", async () => {
  const closed = start();
  closed.popup.close();
  expect(await closed.callback).toBeNull();
  // A presenter has one window for its whole life, so presenting again after it closed fails
  // instead of opening another.
  const again = closed.presenter.present("https://example.com/", {
    accept: () => true,
    signal: NEVER_ABORTED,
  });
  await expect(again).rejects.toMatchObject({ failure: "could-not-start" });

  const leaving = new AbortController();
  const aborted = start({ signal: leaving.signal });
  leaving.abort();
  await expect(aborted.callback).rejects.toBe(leaving.signal.reason);
  // The abort only ends the wait and leaves the window open; closing it is a separate call.
  aborted.presenter.close();
  expect(aborted.popup.closed).toBe(true);
});

// The blob address has this page's own origin and so counts as a consent page; only the http(s)
// test in `show` stops it. The plain http address is the reverse: `show` would take it, but its
// origin isn't the service's.
test.each([
  "javascript:opener.steal()",
  "data:text/html,steal",
  "http://example.com/",
  `blob:${location.origin}/b6b6f1c0`,
])("the window, which is the page's own until it leads elsewhere, never shows %s", async (url) => {
  const { popup, callback } = start({ url });
  await expect(callback).rejects.toMatchObject({ failure: "could-not-start" });
  expect(popup.location.href).toBe("about:blank");
});
