/*
 * Draws a transcript in a fixed frame of a real page and returns the tools that tests use to
 * change, scroll and measure it. What a test sets lives in one observable that `Screen` reads, so
 * `change` and `edit` replace that value and the list renders again in place, keeping its scroll
 * position and state. Positions are read from the page itself, and `rest` waits until they have
 * stopped changing. Copying and growing a row are imitated by dispatched events and inserted
 * elements.
 */
import "@/renderer/design/foundation/tokens/tokens.css";
import { createRef, type ReactNode, type Ref, StrictMode } from "react";
import { flushSync } from "react-dom";
import { expect, vi } from "vitest";
import { page } from "vitest/browser";
import { render } from "vitest-browser-react";
import { ToastProvider } from "@/renderer/design/foundation/notices/toast-provider";
import { centreOf, turnWheel } from "@/renderer/design/foundation/overlays/testing/real-mouse";
import { createObservableValue, type Observable } from "@/renderer/platform/state/observable";
import { useStore } from "@/renderer/platform/state/use-store";
import type { TranscriptRow } from "@/renderer/transcript/rows/transcript-row";
import type { ThreadPeople } from "@/renderer/transcript/senders/thread-people";
import { Transcript, type TranscriptHandle, type TranscriptProps } from "@/renderer/transcript/transcript";
import {
  type ExpandedCalls,
  ExpandedCallsContext,
  JoinAccessContext,
} from "@/renderer/transcript/transcript-contexts";
import { NOW } from "./sample-rows";

type Setting = Partial<TranscriptProps> &
  Readonly<{ rows: readonly TranscriptRow[]; calls?: ExpandedCalls; joinAccess?: ReactNode }>;

/**
 * The frame stands at the top of the page, so these are also page coordinates: header and dock
 * leave 50 to 540 px clear.
 */
export const VIEW_PX = 600;
export const HEADER_PX = 50;
export const DOCK_PX = 60;
/** Where the last row ends while the list is at its end. */
export const END_PX = VIEW_PX - DOCK_PX - 16;

const PEOPLE: ThreadPeople = {
  viewerId: "me",
  members: new Map([["ada", { id: "ada", username: "ada", displayName: "Ada" }]]),
  isGroup: false,
  resolvesMentions: false,
};

/** The transcript at the top of the page, between two buttons. Changes are drawn when their call returns. */
export async function showTranscript(first: Setting) {
  const insetBottom = createObservableValue(DOCK_PX);
  // `first` is spread last, so an `insetBottom` that a test passes takes the place of the one made
  // here.
  const setting = createObservableValue<Setting>({ insetBottom, ...first });
  const handle = createRef<TranscriptHandle>();
  // Larger than the frame of 760 by 600, so that the buttons at 690 px are on the screen too.
  await page.viewport(800, 720);
  const { container } = await render(
    <ToastProvider>
      <Screen setting={setting} handle={handle} />
    </ToastProvider>,
  );

  const find = (selector: string) => {
    const element = container.querySelector<HTMLElement>(selector);
    // Throwing names the missing row in the failure. It also means that `row`, `topOf` and
    // `bottomOf` can't be used to ask whether a row is drawn; `drawnKeys` can.
    if (!element) throw new Error(`Nothing is drawn for ${selector}`);
    return element;
  };
  const scroller = find("[role=log]");
  const row = (key: string) => find(`[data-row-key="${key}"]`);
  const drawn = () => [...scroller.querySelectorAll<HTMLElement>("[data-row-key]")];
  const keyOf = (element: Element | null | undefined) =>
    element?.closest<HTMLElement>("[data-row-key]")?.dataset.rowKey;
  // `flushSync` renders before it returns, so a test can measure in its next line. Members that
  // `next` leaves out keep their value.
  const change = (next: Partial<Setting>) =>
    flushSync(() => setting.set({ ...setting.getSnapshot(), ...next }));

  /** Until nothing has scrolled or been drawn for some frames. */
  async function rest() {
    const look = () => `${scroller.scrollTop} ${scroller.scrollHeight} ${drawn().map(keyOf)}`;
    // The first reading never equals the empty `last`, so it takes nine equal readings in a row to
    // end. One difference sets the count back to 0, and a list that never settles keeps this
    // waiting until the test times out.
    for (let still = 0, last = ""; still < 8; ) {
      const now = await atNextPaint(look);
      still = now === last ? still + 1 : 0;
      last = now;
    }
  }

  return {
    container,
    scroller,
    insetBottom,
    row,
    rest,
    change,
    frame: find("[data-frame]"),
    // Read at each call, because React sets the ref anew when the component mounts again.
    handle: () => handle.current as TranscriptHandle,
    // Starts from the current rows, so that successive edits build on one another.
    edit: (edit: (rows: readonly TranscriptRow[]) => readonly TranscriptRow[]) =>
      change({ rows: edit(setting.getSnapshot().rows) }),
    drawnKeys: () => drawn().map(keyOf),
    focusedKey: () => keyOf(document.activeElement),
    topOf: (key: string) => row(key).getBoundingClientRect().top,
    bottomOf: (key: string) => row(key).getBoundingClientRect().bottom,
    /** The first row that begins under the header. */
    firstInView: () => keyOf(drawn().find((each) => each.getBoundingClientRect().top >= HEADER_PX)) ?? "",
    /** Whether rows fill all that header and dock leave clear. */
    isFilled: () =>
      [HEADER_PX + 1, VIEW_PX / 2, END_PX - 1].every((y) =>
        drawn().some(
          (each) => each.getBoundingClientRect().top <= y && each.getBoundingClientRect().bottom >= y,
        ),
      ),
    async wheel(deltaY: number) {
      await turnWheel(centreOf(scroller), 0, deltaY);
      await rest();
    },
  };
}

/** Reads the page as the next frame paints it: after the list's own resize observer, and before any later task. */
export function atNextPaint<Value>(read: () => Value): Promise<Value> {
  return new Promise((resolve) => {
    // An observer reports once for an element it has just begun to observe, even if its size is
    // unchanged. Begun in an animation frame, that report comes in the same frame, after layout.
    const observer = new ResizeObserver(() => {
      observer.disconnect();
      // The inner promise calls `read` at once, within the frame. If `read` throws, the promise is
      // rejected instead of the error being lost in the observer's callback.
      resolve(new Promise<Value>((answer) => answer(read())));
    });
    requestAnimationFrame(() => observer.observe(document.documentElement));
  });
}

/**
 * One pixel of tolerance allows for fractions in layout and scrolling.
 */
export function expectAt(position: number, wanted: number): void {
  expect(Math.abs(position - wanted), `${position} should be ${wanted}`).toBeLessThanOrEqual(1);
}

/** For what glides there. */
export function expectToReach(position: () => number, wanted: number): Promise<void> {
  return vi.waitFor(() => expectAt(position(), wanted), 30_000);
}

/** What the page puts on the clipboard. Empty texts are the browser's to write. */
export function copy() {
  const clipboardData = new DataTransfer();
  // Dispatching runs the listeners before it returns, so the data can be read right away. A type
  // that nobody has set reads as an empty string.
  document.body.dispatchEvent(new ClipboardEvent("copy", { clipboardData, bubbles: true, cancelable: true }));
  return { text: clipboardData.getData("text/plain"), markup: clipboardData.getData("text/html") };
}

/** As a picture does that comes without its size. */
export function loadPictureIn(element: Element, height = 240): void {
  // React knows nothing of this element and no row changes with it, so the list can notice the new
  // height only by measuring.
  const picture = document.createElement("div");
  picture.style.blockSize = `${height}px`;
  element.prepend(picture);
}

function Screen({
  setting,
  handle,
}: Readonly<{ setting: Observable<Setting>; handle: Ref<TranscriptHandle> }>) {
  // `calls` and `joinAccess` reach the transcript through contexts. The other members are spread
  // after the defaults below, so a test can replace `people`, `actions` or `insetTop`.
  const { calls, joinAccess, ...props } = useStore(setting);
  return (
    <StrictMode>
      <button type="button" style={{ position: "fixed", top: 690 }}>
        Before
      </button>
      <div data-frame style={{ position: "fixed", top: 0, left: 0, width: 760, height: VIEW_PX }}>
        <ExpandedCallsContext value={calls}>
          <JoinAccessContext value={joinAccess}>
            <Transcript ref={handle} now={NOW} people={PEOPLE} actions={{}} insetTop={HEADER_PX} {...props} />
          </JoinAccessContext>
        </ExpandedCallsContext>
      </div>
      <button type="button" style={{ position: "fixed", top: 690, left: 100 }}>
        After
      </button>
    </StrictMode>
  );
}
