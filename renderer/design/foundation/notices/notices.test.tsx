/*
 * Exercises toasts, notice bars and undo toasts in a browser, through what stands in the page and
 * who has the focus. The tests of timing begin with `startClock`, which replaces the timers and
 * the page's answer about its focus, and hands back `show`, `pass` and `setFocus`; `staying` then
 * lists the toasts that aren't leaving, the front one first. Other tests mount small screens and
 * raise their toasts through `Start`. What a test replaces for the whole page is put back in
 * `onTestFinished`, so it is undone after a failed check too.
 */
import { type ReactNode, StrictMode, useEffect, useLayoutEffect, useState } from "react";
import { expect, onTestFinished, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { render, renderHook } from "vitest-browser-react";
import { forceReducedMotion } from "@/renderer/design/foundation/motion/reduced-motion";
import { useCoversPage } from "@/renderer/design/foundation/overlays/page-covers";
import "@/renderer/design/foundation/tokens/tokens.css";
import { ApiStatusError } from "@/renderer/platform/api/api-errors";
import { screenIsWatched } from "@/renderer/platform/watched-screen";
import { NoticeBar } from "./notice-bar";
import { ToastProvider, ToastScope, useToast, useToastAnchor } from "./toast-provider";
import type { ToastRequest } from "./toast-request";
import { useUndoToast } from "./use-undo-toast";
// Loaded ahead, so that no test waits for the development server.
import "./toast-stack";

const action = { label: "Undo", onClick() {} };

test("a toast needs a provider", async () => {
  await expect(renderHook(useToast)).rejects.toThrow("A toast needs a ToastProvider above it");
});

test("a toast raised as the page starts shows once; a failure is urgent, and its action closes it", async () => {
  const onClick = vi.fn();
  const requests: ToastRequest[] = [
    { message: "Not sent", failed: true, action: { label: "Try again", onClick } },
  ];
  await render(
    <StrictMode>
      <ToastProvider>
        <Start requests={requests} />
      </ToastProvider>
    </StrictMode>,
  );
  await expect.element(page.getByRole("alert")).toHaveTextContent("Not sent");
  // The alert lies inside the toast's own dialog. That must not be modal, as the page behind it
  // stays in use.
  await expect.element(page.getByRole("dialog", { name: "Not sent" })).toHaveAttribute("aria-modal", "false");
  await page.getByRole("button", { name: "Try again" }).click();
  expect(onClick).toHaveBeenCalledOnce();
  await expect.element(page.getByRole("dialog")).not.toBeInTheDocument();
});

test("a toast leads to its place once what covers that has left", async () => {
  const [onSelect, leave] = [vi.fn(), vi.fn()];
  const requests = [{ message: "Coffee at nine?", onSelect }];
  const screen = (cover: ReactNode) => (
    <ToastProvider>
      <Start requests={requests} />
      {cover}
    </ToastProvider>
  );
  const { rerender } = await render(screen(<Cover leave={leave} />));
  await page.getByRole("button", { name: "Coffee at nine?" }).click();
  // The press only asks the cover to leave. `onSelect` has to wait until the cover has really
  // unmounted, which the rerender without it brings about.
  expect([leave.mock.calls.length, onSelect.mock.calls.length]).toEqual([1, 0]);
  await rerender(screen(null));
  await expect.poll(() => onSelect).toHaveBeenCalledOnce();
});

test.each<[ToastRequest, number]>([
  [{ message: "Plain" }, 3000],
  [{ message: "Pressable", onSelect() {} }, 4000],
  [{ message: "Failed", failed: true }, 4000],
  [{ message: "Failed with an action", failed: true, action }, 5000],
])("toast %# stays for its time, while somebody is there", async (request, durationMs) => {
  const { show, pass, setFocus } = await startClock();
  await setFocus(false);
  await show(request);
  await pass(600_000);
  await setFocus(true);
  await pass(400);
  await setFocus(false);
  await pass(600_000);
  await setFocus(true);
  // For the plain toast this makes 400 + 2500 = 2900 ms with the focus, and the 100 after the
  // check complete its 3000. The two stretches of 600,000 ms without the focus count for nothing.
  await pass(durationMs - 500);
  expect(staying()).toHaveLength(1);
  await pass(100);
  expect(staying()).toEqual([]);
});

test("whoever leaves meets only what they haven’t seen or can still do something about", async () => {
  const { show, pass, setFocus } = await startClock();
  await show({ message: "Not sent", failed: true });
  await pass(1000);
  await show({ message: "Link copied" });
  await pass(1000);
  await setFocus(false);
  await show({ message: "Downloaded" });
  await pass(600_000);
  // "Link copied" had been up for 1000 ms and asks nothing, so it went during the absence. "Not
  // sent" had been up for 2000, but something can still be done about a failure, and "Downloaded"
  // came when nobody was there to see it.
  expect(staying()).toEqual(["Downloaded", "Not sent"]);
  await setFocus(true);
  // Enough for the whole 3000 ms of "Downloaded" and for what "Not sent" has left of its 4000, so
  // neither turns up in the lists below.
  await pass(4000);

  // In the evening, what they have seen would pass for news. What came just as they left still is.
  await show({ message: "Lunch?", onSelect() {} });
  await pass(500);
  await show({ message: "Coffee?", onSelect() {} });
  await pass(100);
  await setFocus(false);
  await pass(3300);
  await setFocus(true);
  expect(staying()).toEqual(["Coffee?", "Lunch?"]);
  await setFocus(false);
  await pass(600_000);
  // When they first left, "Lunch?" had been up for 600 ms and "Coffee?" for 100. The long absence
  // ends the first as seen and keeps the second.
  expect(staying()).toEqual(["Coffee?"]);
});

test("a toast ends also for somebody who works in an embedded frame", async () => {
  const { show, pass } = await startClock();
  await render(<iframe title="Tea timer" style={{ marginTop: 100 }} />);
  await show({ message: "Saved" });
  // The window loses the focus to the frame while `hasFocus` goes on answering true, so the time
  // must run on although a blur came. The listener is added before the click, or it could miss the
  // event.
  const hasBlurred = new Promise((resolve) => addEventListener("blur", resolve, { once: true }));
  // If the window didn't have the focus to begin with, the click on the frame would bring no blur,
  // and the test would wait for good.
  window.focus();
  await userEvent.click(page.getByTitle("Tea timer"));
  await hasBlurred;
  await pass(3000);
  expect(staying()).toEqual([]);
});

test("toasts stay for whoever points at them or has the keys there, and no longer", async () => {
  const { show, pass } = await startClock();
  const scope = new AbortController();
  await show({ message: "Below" });
  await show({ message: "Above", signal: scope.signal });
  await userEvent.hover(page.getByText("Above"));
  // The pointer on one toast stops the time for both.
  await pass(600_000);
  expect(staying()).toEqual(["Above", "Below"]);
  // The other one comes under the pointer, which rests.
  scope.abort();
  await expect.element(page.getByText("Above")).not.toBeInTheDocument();
  // A pointer that hasn't moved must not hold the toast that slid under it, so the plain 3000 ms
  // are enough.
  await pass(3000);
  expect(staying()).toEqual([]);

  const readOut = new AbortController();
  await show({ message: "Read out", signal: readOut.signal });
  await userEvent.keyboard("{F6}");
  await pass(600_000);
  expect(staying()).toEqual(["Read out"]);
  readOut.abort();
  await show({ message: "Next" });
  // The keys were on the toast that was ended from outside. Had that left the time stopped, "Next"
  // would never go.
  await pass(3000);
  expect(staying()).toEqual([]);

  await show({ message: "Reached by Tab" });
  await userEvent.keyboard("{Tab}");
  await pass(600_000);
  expect(staying()).toEqual(["Reached by Tab"]);
});

test("whoever gets several toasts at once can read each, and those of one person together", async () => {
  const { show, pass } = await startClock();
  const tell = (message: string, detail?: string) => show({ message, detail, onSelect() {} });
  for (const name of ["Theo", "Inês", "Noor"]) await tell(name);
  await show({ message: "Link copied" });
  for (const detail of [": Hello", ": Are you there?"]) await tell("Maya", detail);
  // A confirmation waits for no turn.
  await pass(3000);
  expect(staying()).toEqual(["Maya: Are you there?", "Maya: Hello", "Noor", "Inês", "Theo"]);
  await pass(1000);
  // The 3000 + 1000 ms make one turn of 4000, and both "Maya" toasts end with it. The three others
  // have only waited behind them so far.
  expect(staying()).toEqual(["Noor", "Inês", "Theo"]);
  // None loses its height while those before it leave.
  const noor = page.getByText("Noor").element().closest("[role=dialog]");
  // Finished by hand, because a height read in the middle of a transition wouldn't tell where it
  // settles.
  for (const animation of noor?.getAnimations() ?? []) animation.finish();
  expect(noor?.clientHeight).toBeGreaterThan(30);
  // What has been seen runs on behind what is new.
  await pass(1000);
  await tell("Priya");
  await pass(3000);
  // "Noor" had the front for 1000 ms and went on for 3000 behind "Priya", which completes its
  // 4000. "Inês" has had no turn yet: its 4000 ms begin once "Priya" has gone, and those of "Theo"
  // after that.
  expect(staying()).toEqual(["Priya", "Inês", "Theo"]);
  await pass(1000);
  expect(staying()).toEqual(["Inês", "Theo"]);
  await pass(4000);
  expect(staying()).toEqual(["Theo"]);
  await pass(4000);
  expect(staying()).toEqual([]);
});

test("whoever calls can be answered, however many toasts come after theirs", async () => {
  const { show } = await startClock();
  const answer = { label: "Answer", onClick: vi.fn() };
  await show({ message: "Maya", stays: true, keepsFront: true, action: answer });
  for (const message of ["One", "Two", "Three"]) await show({ message, onSelect() {} });
  // `textContent` runs the message and the button's label together, hence "MayaAnswer". "One" is
  // fourth and so beyond the limit, but it is listed all the same: such a toast is made inert, not
  // taken out of the page.
  expect(staying()).toEqual(["MayaAnswer", "Three", "Two", "One"]);
  await page.getByRole("button", { name: "Answer" }).click();
  expect(answer.onClick).toHaveBeenCalledOnce();
});

test("a toast with what somebody has written stays until they have copied it, and shows it to nobody else", async () => {
  // The mock resolves, because only a copy that has succeeded closes the toast.
  const written = vi.spyOn(navigator.clipboard, "writeText").mockResolvedValue();
  onTestFinished(() => written.mockRestore());
  // The value belongs to the module, not to a provider, and would stay true for the tests that
  // follow.
  onTestFinished(() => screenIsWatched.set(false));
  const { show, pass } = await startClock();
  await show({ message: "Not sent", typed: "Rude to everybody", failed: true });
  await pass(600_000);
  expect(staying()).toEqual(["Not sentRude to everybodyCopy"]);
  screenIsWatched.set(true);
  // Only the text goes from the screen. The button stays, and still copies what is no longer
  // shown.
  await expect.poll(staying).toEqual(["Not sentCopy"]);
  await page.getByRole("button", { name: "Copy" }).click();
  expect(written).toHaveBeenCalledExactlyOnceWith("Rude to everybody");
  await expect.element(page.getByRole("dialog")).not.toBeInTheDocument();
});

test("a scope's toasts end with it, also a late one, while the others stay", async () => {
  const scope = new AbortController();
  const { result, act } = await renderHook(useToast, {
    wrapper: ({ children }) => (
      <ToastProvider>
        <Start requests={[{ message: "Outside", action }]} />
        <ToastScope signal={scope.signal}>{children}</ToastScope>
      </ToastProvider>
    ),
  });
  await act(() => result.current.show({ message: "Inside" }));
  await expect.poll(staying).toEqual(["Inside", "OutsideUndo"]);
  await act(() => scope.abort());
  // This request carries a signal that has already ended, so the stack drops it instead of adding
  // a toast.
  await act(() => result.current.show({ message: "Late" }));
  expect(staying()).toEqual(["OutsideUndo"]);
});

test("toasts stand 12 px below the latest anchor that is visible", async () => {
  await render(
    <ToastProvider>
      <AnchoredScreen />
    </ToastProvider>,
  );
  await page.getByRole("button").click();
  // The visible anchors are 40 and 60 px high, so the later one ends at 100, and 100 + 12 = 112.
  // The two after it are passed over, one as hidden and one as covered; the covered one would give
  // 120 + 12 = 132.
  await expect.poll(() => page.getByRole("region").element().getBoundingClientRect().top).toBe(112);
});

test.each([false, true])(
  "a dismissed notice bar goes and hands the focus back (reduced motion: %s)",
  async (isStill) => {
    forceReducedMotion(isStill);
    onTestFinished(() => forceReducedMotion(false));
    await render(<OfflineScreen />);
    await expect.element(page.getByRole("status")).toHaveTextContent("You’re offline");
    await expect.element(page.getByRole("button", { name: "Dismiss" })).toBeVisible();
    await page.getByRole("textbox").click();
    // Tab leads from the field to the Dismiss button, so the field is where the focus came from
    // and where it has to return when the button goes.
    await userEvent.keyboard("{Tab}{Enter}");
    await expect.element(page.getByRole("textbox")).toHaveFocus();
    await expect.element(page.getByText("You’re offline")).not.toBeInTheDocument();
  },
);

test("a toast hands the focus back to where it came from, before its action leads on, and over other toasts", async () => {
  const field = page.getByRole("textbox");
  // The check sits inside the handler, since only during the press can it show that the focus is
  // back before the action runs.
  const onClick = vi.fn(() => expect(field.element()).toBe(document.activeElement));
  await render(
    <ToastProvider>
      <input aria-label="Message" />
      <Start
        requests={[{ message: "Copied" }, { message: "Archived", action: { label: "Undo", onClick } }]}
      />
    </ToastProvider>,
  );
  (field.element() as HTMLElement).focus();
  await page.getByRole("button", { name: "Undo" }).click();
  // React doesn't pass an error from a handler on to the click, so a failed check in there shows
  // here, as a call that didn't return.
  expect(onClick).toHaveReturned();
  await expect.element(field).toHaveFocus();
});

test("an undo is offered again until it has worked, unless it is refused for good", async () => {
  const run = vi.fn(async () => {});
  // The first press meets an error that may pass, the second a 404, which no repeat would change.
  // So the first failure offers Undo again and the second doesn't.
  run.mockRejectedValueOnce(new Error("Offline")).mockRejectedValueOnce(new ApiStatusError(404));
  const undo = page.getByRole("button", { name: "Undo" });
  const failure = page.getByRole("alert");
  const { result } = await renderHook(useUndoToast, { wrapper: ToastProvider });
  result.current({ message: "Unpinned" }, { action: "undo", run, failure: "Not pinned" });
  await undo.click();
  // Looked for inside the alert, so that it can't be the button of the first toast, which may
  // still be on its way out.
  await failure.getByRole("button", { name: "Undo" }).click();
  await expect.poll(() => run.mock.calls.length).toBe(2);
  await expect.element(undo).not.toBeInTheDocument();
  await expect.element(failure).toHaveTextContent("Not pinned");
});

/** Time passes only as told, for somebody whose pointer is elsewhere. */
async function startClock() {
  const hasFocus = vi.spyOn(document, "hasFocus").mockReturnValue(true);
  // An earlier test may have left the pointer where toasts come up, and there it would stop their
  // time.
  await userEvent.hover(document.documentElement, { position: { x: 1, y: 1 }, force: true });
  const { result, act } = await renderHook(useToast, { wrapper: ToastProvider });
  await expect.element(page.getByRole("region")).toBeInTheDocument();
  // Faked only once the region stands: the stack loads on demand, and a wait that needs a timer
  // would hang as soon as time stands still.
  vi.useFakeTimers({ toFake: ["setInterval", "clearInterval", "setTimeout", "clearTimeout", "Date"] });
  onTestFinished(() => {
    vi.useRealTimers();
    hasFocus.mockRestore();
  });
  return {
    show: (request: ToastRequest) => act(() => result.current.show(request)),
    pass: (ms: number) => act(() => vi.advanceTimersByTime(ms)),
    setFocus: (isThere: boolean) =>
      act(() => {
        // The answer changes before the event goes out, so that a listener that asks
        // `document.hasFocus()` gets the new one.
        hasFocus.mockReturnValue(isThere);
        window.dispatchEvent(new Event(isThere ? "focus" : "blur"));
      }),
  };
}

/** The texts of those that aren't on their way out. */
const staying = () =>
  [...document.querySelectorAll("[role=dialog]:not([data-ending-style])")].map((toast) => toast.textContent);

function Start({ requests }: Readonly<{ requests: ToastRequest[] }>) {
  const { show } = useToast();
  // `splice(0)` empties the caller's array, so the second run of the effect under `StrictMode`
  // finds nothing left to show.
  useEffect(() => requests.splice(0).forEach(show), [requests, show]);
  return null;
}

/**
 * Never leaves by itself: it reports the wish through `leave`, and the test decides when to take
 * it away.
 */
function Cover({ leave }: Readonly<{ leave(): void }>) {
  useCoversPage(true, leave);
  return null;
}

function AnchoredScreen() {
  // One ref serves all four elements. Each call adds its element, in the order of the page, and
  // the cleanup it returns takes away only that one.
  const ref = useToastAnchor();
  const { show } = useToast();
  return (
    <>
      <div ref={ref} style={{ height: 40 }} />
      <div ref={ref} style={{ height: 60 }} />
      <div ref={ref} hidden />
      <div ref={ref} aria-hidden style={{ height: 20 }} />
      <button type="button" onClick={() => show({ message: "Saved" })}>
        Save
      </button>
    </>
  );
}

/**
 * The content goes together with `open`, so the bar itself has to keep the last text while it
 * closes.
 */
function OfflineScreen() {
  const [open, setOpen] = useState(true);
  const dismiss = { label: "Dismiss", onClick: () => setOpen(false) };
  return (
    <>
      <input aria-label="Message" />
      <NoticeBar open={open} content={open ? { message: "You’re offline", dismiss } : undefined} />
    </>
  );
}

test("a bar that closes before it has begun to open lets go of its content", async () => {
  const { container } = await render(<Blink />);
  await page.getByRole("button", { name: "Blink" }).click();
  // The button has a label but no text, so whatever is left here could only come from the bar.
  await expect.poll(() => container.textContent).toBe("");
});

function Blink() {
  const [open, setOpen] = useState(false);
  // A layout effect runs before the browser paints, so `open` is true for one commit and false
  // again before an opening transition could start. A bar that let go of its content only at the
  // end of a transition would keep it for good.
  useLayoutEffect(() => {
    if (open) setOpen(false);
  }, [open]);
  return (
    <>
      <button type="button" aria-label="Blink" onClick={() => setOpen(true)} />
      <NoticeBar open={open} content={{ message: "You’re offline" }} />
    </>
  );
}
