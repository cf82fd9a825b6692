/*
 * Swipes a chat row in a real browser and checks where it stands, which actions ran and whether
 * the wheel was used up. `list` mounts one `Row` in a scrolling box, `moveFingers` turns the wheel
 * over it, and `liftFingers` ends the gesture by running the faked timeouts. Animation frames stay
 * real, so springs move on by themselves and are waited for with `rests` or `until`. Actions land
 * in the shared `done`, which is emptied after each test.
 */
import "@/renderer/design/foundation/tokens/tokens.css";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import type { Thread } from "@/renderer/chat/model/thread";
import { centreOf, turnWheel } from "@/renderer/design/foundation/overlays/testing/real-mouse";
import { sampleThread } from "@/renderer/threads/testing/sample-threads";
import { SwipeActionButtons } from "./swipe-action-buttons";
import { useThreadSwipe } from "./use-thread-swipe";

const done: string[] = [];

function Row({ thread }: Readonly<{ thread: Thread }>) {
  const note = (action: string) => () => void done.push(`${action} ${thread.id}`);
  const actions = { onArchive: note("archive"), onMarkRead: note("read"), onMarkUnread: note("unread") };
  // `busy` stays false, so a row that has slid out comes back when its hold times out.
  const swipe = useThreadSwipe(thread, actions, { enabled: true, busy: false });
  return (
    <div ref={swipe.slot} data-testid="slot" style={{ position: "relative", overflow: "clip", width: 300 }}>
      <SwipeActionButtons swipe={swipe} busy={false} />
      <button
        type="button"
        data-thread-id={thread.id}
        onClick={note("open")}
        style={{ width: 300, height: 64 }}
      >
        {thread.title}
      </button>
    </div>
  );
}

/**
 * Another id means another key, so a rerender with it unmounts the old row and mounts a new one.
 * The tall block gives the 200 px box something to scroll.
 */
function list(id: string, members?: Partial<Thread>, dir = "ltr") {
  return (
    <div dir={dir} data-testid="list" style={{ height: 200, overflowY: "auto" }}>
      <Row key={id} thread={sampleThread(id, { lastMessageId: "m1", ...members })} />
      <div style={{ height: 1000 }} />
    </div>
  );
}

const slot = () => page.getByTestId("slot").element();
const row = () => slot().lastElementChild as HTMLElement;
const left = (element: Element) => element.getBoundingClientRect().left - slot().getBoundingClientRect().left;
/**
 * Fingers that move right give a negative wheel delta, hence the signs.
 */
const moveFingers = (x: number, y = 0) => turnWheel(centreOf(slot()), -x, -y);
const liftFingers = () => vi.advanceTimersByTime(1000);
/**
 * Exact equality works because a spring ends by setting its target, not at the last position near
 * it.
 */
const rests = (x: number) => expect.poll(() => left(row())).toBe(x);

/** Lets no time pass for the gesture, which `expect.poll` would end on a busy machine. */
async function until(isSo: () => boolean): Promise<void> {
  while (!isSo()) await new Promise(requestAnimationFrame);
}

/** As a trackpad says it. The driver says of every wheel that it turned by a notch. */
addEventListener(
  "wheel",
  (event) => event.isTrusted && Object.defineProperty(event, "wheelDeltaX", { value: -3 * event.deltaX }),
  true,
);

let wasWheelTaken = false;
// Bubbling to the window, the event gets here after the slot's own listener has decided. The
// listener must not be passive, or `preventDefault` would do nothing.
addEventListener(
  "wheel",
  (event) => {
    wasWheelTaken = event.defaultPrevented;
    // After a sideways wheel that nothing used, the test's browser scrolls no more.
    if (event.deltaY === 0) event.preventDefault();
  },
  { passive: false },
);

// A pause ends a gesture, and a busy machine must not make one.
beforeEach(() => void vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout"] }));
afterEach(() => {
  // Runs what is left while the timeouts are still fake and before `done` is emptied, so that a
  // late action can't show up in the next test.
  liftFingers();
  vi.useRealTimers();
  done.length = 0;
});

test.each([
  { dir: "ltr", toStart: -1, buttonLeft: 236 },
  { dir: "rtl", toStart: 1, buttonLeft: 0 },
])("$dir: a short swipe uncovers a button, and a long one acts", async ({ dir, toStart, buttonLeft }) => {
  await render(list("ada", { unreadCount: 2 }, dir));
  expect(slot().querySelector("svg")).toBeNull();

  // Short of the commit distance, min(120, 0.4 × 300) = 120, the row follows exactly. Let go at
  // 50, which is past half of 72, it opens to 72.
  await moveFingers(50 * toStart);
  expect([left(row()), wasWheelTaken]).toEqual([50 * toStart, true]);
  liftFingers();
  await rests(72 * toStart);
  const archive = page.getByRole("button", { name: "Archive" });
  expect([left(archive.element()), archive.element().clientWidth]).toEqual([buttonLeft, 64]);
  await archive.click();
  await expect.poll(() => done).toEqual(["archive ada"]);
  // Nothing turns busy after the archiving, so the row waits for this timeout to send it back.
  vi.runOnlyPendingTimers();
  await rests(0);

  // 130 is past 120, so the leading side is armed. It acts on release without waiting for the
  // slide, which is why `done` can be checked at once.
  await moveFingers(-130 * toStart);
  await until(() => slot().querySelector("[data-armed]")?.ariaLabel === "Mark as read");
  liftFingers();
  expect(done).toEqual(["archive ada", "read ada"]);
  await expect.poll(() => slot().querySelector("svg")).toBeNull();
});

test("an open row closes on a click without opening its chat, on Escape, and on a click elsewhere", async () => {
  await render(list("ada"));
  const dismissals = [
    () => page.getByTestId("slot").click(),
    async () => {
      page.getByRole("button", { name: "Unread" }).element().focus();
      await userEvent.keyboard("{Escape}");
      expect(document.activeElement).toBe(row());
    },
    () => page.getByTestId("list").click({ position: { x: 20, y: 150 } }),
  ];
  for (const dismiss of dismissals) {
    await moveFingers(50);
    liftFingers();
    await rests(72);
    await dismiss();
    await rests(0);
  }
  expect(done).toEqual([]);
  await page.getByTestId("slot").click();
  expect(done).toEqual(["open ada"]);
});

test.each([
  ["Windows and Linux count", 100, -120],
  ["a Mac counts", 4.000244140625, -12],
])("a mouse's wheel, as %s, closes an open row and moves none", async (_, deltaX, wheelDeltaX) => {
  await render(list("ada"));
  await moveFingers(-50);
  liftFingers();
  await rests(-72);
  // Three notches of 100, or 75 of about 4. The first kind is known by -120, a multiple of 120.
  // -12 is none, but 4.000244 misses a whole pixel by 0.000244, which lies between 0.0001 and
  // 0.01.
  for (let turned = 0; turned < 300; turned += deltaX) {
    const notch = new WheelEvent("wheel", { bubbles: true, cancelable: true, deltaX });
    row().dispatchEvent(Object.defineProperty(notch, "wheelDeltaX", { value: wheelDeltaX }));
  }
  liftFingers();
  await rests(0);
  expect(done).toEqual([]);
});

test("the main chat, a modified wheel and a gesture that began vertical move no row", async () => {
  const screen = await render(list("main", { kind: "main_agent" }));
  await moveFingers(-150);
  expect([left(row()), wasWheelTaken]).toEqual([0, false]);
  liftFingers();

  await screen.rerender(list("ada"));
  for (const init of [{ shiftKey: true }, { ctrlKey: true }, { deltaMode: WheelEvent.DOM_DELTA_LINE }]) {
    row().dispatchEvent(new WheelEvent("wheel", { bubbles: true, deltaX: 150, ...init }));
  }
  // The fingers aren't lifted after this, so the -150 below belongs to the same gesture, which its
  // vertical start has left to the list.
  await moveFingers(-2, -10);
  await until(() => page.getByTestId("list").element().scrollTop === 10);
  await moveFingers(-150);
  expect([left(row()), wasWheelTaken]).toEqual([0, false]);
});

test("a row that goes during its slide is still archived, and the rest of a swipe leaves its successor alone", async () => {
  const screen = await render(list("ada"));
  await moveFingers(-130);
  liftFingers();
  // Unmounts the row while it slides out, and `dispose` then runs the archiving that is still
  // owed.
  await screen.rerender(list("bo"));
  expect(done).toEqual(["archive ada"]);

  await moveFingers(-50);
  expect(left(row())).toBe(-50);
  // At -50 nothing was committed, so this row owes no action when it goes.
  await screen.rerender(list("cy"));
  await moveFingers(-200);
  expect(left(row())).toBe(0);
  liftFingers();
  await screen.unmount();
  expect(done).toEqual(["archive ada"]);
});
