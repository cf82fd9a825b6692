/*
 * Renders the floating call into an iframe that plays the host's window, and checks what it tells
 * that host. The sizes and click areas it reports pile up in two arrays, and the iframe takes on
 * the newest size unless a test holds it back. That closes the loop: a reported size resizes the
 * window, which is then measured again. Reports come from observers after the render, so the tests
 * poll for them.
 */
import { type ReactNode, StrictMode } from "react";
import { expect, onTestFinished, test } from "vitest";
import { userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import type { CallWindowClickArea, CallWindowSize } from "@/packages/desktop-contract/call-window";
import type { GroupCallState } from "@/renderer/calls/records/group-call-state";
import {
  connectedCall,
  createFakeGroupCall,
  DARK_VIDEO,
  sampleParticipant,
} from "@/renderer/calls/testing/fake-group-call";
import { ChildWindowPortal } from "@/renderer/design/foundation/overlays/child-window-portal";
import { FloatingCall } from "./floating-call";
import "@/renderer/design/foundation/tokens/tokens.css";

const MARGIN_PX = 28;
const CARD_PX = 304;
const SELF = sampleParticipant({ id: "me", userId: "me", isLocal: true });
/**
 * Nobody has video here, which gives the capsule, while the camera picture in CAMERAS gives the
 * card.
 */
const VOICES = { participants: [SELF, sampleParticipant()] };
const CAMERAS = { participants: [SELF, sampleParticipant({ video: DARK_VIDEO })] };
const RINGING = {
  threadId: "maya",
  title: "Maya",
  picture: null,
  isDirect: true,
  line: "Incoming call",
  onAnswer() {},
  onDecline() {},
};

test("the host learns the window's size and where it takes clicks: everywhere while a menu is open", async () => {
  const { call, sizes, areas, surface, button } = await openWindow(CAMERAS);
  // 304 + 2 × 28 = 360: the reported width includes the see-through margin on both sides.
  await expect.poll(() => sizes.at(-1)?.width).toBe(CARD_PX + 2 * MARGIN_PX);
  const height = Math.round(surface().getBoundingClientRect().height);
  const area = { x: MARGIN_PX, y: MARGIN_PX, width: CARD_PX, height };
  await expect.poll(() => areas.at(-1)).toEqual(area);

  // Emptied in place, because onClickArea keeps pushing into this same array. From here on the
  // whole history counts, not just the last entry.
  areas.length = 0;
  button("More").click();
  await expect.poll(() => areas).toEqual([null]);
  // A change of the call while the menu is open must not repeat the null. Closing then adds
  // exactly one entry, the old area.
  call.set({ muted: true });
  await userEvent.keyboard("{Escape}");
  await expect.poll(() => areas).toEqual([null, area]);
});

test.each<[string, (view: Window) => unknown]>([
  ["the pointer leaves", ({ document: page }) => page.documentElement.dispatchEvent(new Event("mouseleave"))],
  ["a finger presses in the application's window", () => dispatchEvent(new Event("pointerdown"))],
])("a menu ends when %s, since the window never has a focus to lose", async (_case, end) => {
  const { areas, view, button } = await openWindow(CAMERAS);
  button("More").click();
  // The listeners that end the menu exist only while it is open, so it has to be seen open first.
  await expect.poll(() => areas.at(-1)).toBeNull();
  end(view);
  await expect.poll(() => areas.at(-1)).not.toBeNull();
});

test("what is drawn keeps its corner while it changes shape, whenever the window follows", async () => {
  const { call, sizes, surface, view, hold } = await openWindow(VOICES, { isRight: true });
  await expect.poll(() => sizes.at(-1)?.width === view.innerWidth).toBe(true);
  const capsule = sizes.at(-1);
  const distance = () => Math.round(view.innerWidth - surface().getBoundingClientRect().right);

  hold(true);
  call.set(CAMERAS);
  // At first there is room for both shapes.
  const larger = () => sizes.find(({ height }) => height > (capsule?.height ?? 0));
  await expect.poll(larger).toBeDefined();
  // The height has grown but the width is still the capsule's, so neither shape is cut off during
  // the change.
  expect(larger()?.width).toBe(capsule?.width);
  expect(distance()).toBe(MARGIN_PX);
  hold(false);
  // Another change comes before the first has ended.
  call.set(VOICES);
  // Waits until the capsule is drawn again, or the two changes could fall together and cancel out.
  await expect.poll(() => surface().dataset.kind).toBe("capsule");
  call.set(CAMERAS);
  await expect.poll(() => view.innerWidth).toBe(CARD_PX + 2 * MARGIN_PX);
  expect(distance()).toBe(MARGIN_PX);

  call.set(VOICES);
  await expect.poll(() => sizes.at(-1)).toEqual(capsule);
});

test("however many guests wait, a laptop’s screen has room for the call’s controls below them", async () => {
  const { sizes, button } = await openWindow(CAMERAS, { guests: <div style={{ blockSize: 2000 }} /> });
  await expect.poll(() => sizes.at(-1)?.height).toBeGreaterThan(400);
  expect(sizes.at(-1)?.height).toBeLessThan(700);
  expect(button("Leave call").getBoundingClientRect().bottom).toBeLessThan(700);
});

test("a ringing call comes first, and a double click on it ends nothing that shows after it", async () => {
  const { call, ring, button } = await openWindow(VOICES);
  await ring(true);
  await expect.poll(() => button("Answer")).not.toBeNull();
  // Looks the button up anew each time, and sends the raw events so that detail, the count of
  // clicks in a row, can be chosen.
  const click = (name: string, detail: number) => {
    const pressed = button(name);
    for (const type of ["pointerdown", "mousedown", "click"]) {
      const event = new MouseEvent(type, { bubbles: true, cancelable: true, detail });
      // However long a busy computer takes in between.
      Object.defineProperty(event, "timeStamp", { value: 0 });
      pressed.dispatchEvent(event);
    }
  };
  click("Answer", 1);
  await ring(false);
  await expect.poll(() => button("Leave call")).not.toBeNull();
  // The second half of the double click lands on the button that shows after Answer has gone, and
  // asks nothing of the call. The single click after it does count.
  click("Leave call", 2);
  expect(call.asked).toEqual([]);
  click("Leave call", 1);
  expect(call.asked).toEqual([["leave"]]);
});

/** A frame stands in for the window. */
async function openWindow(
  state: Partial<GroupCallState>,
  { isRight = false, guests }: { isRight?: boolean; guests?: ReactNode } = {},
) {
  const call = createFakeGroupCall(connectedCall(state));
  const sizes: CallWindowSize[] = [];
  const areas: CallWindowClickArea[] = [];
  const frame = document.body.appendChild(document.createElement("iframe"));
  frame.style.border = "0";
  onTestFinished(() => frame.remove());
  const view = frame.contentWindow as typeof window;
  // The window's middle then lies right of the screen's, so the drawing is pinned to the right. It
  // must be set before the first render, which is measured soon after.
  if (isRight) Object.defineProperty(view, "screenX", { value: 10_000 });
  let isHeld = false;
  const follow = () => {
    const size = sizes.at(-1);
    if (size && !isHeld) Object.assign(frame, size);
  };

  const content = (isRinging: boolean) => (
    <ChildWindowPortal window={view}>
      <FloatingCall
        call={call}
        title="Lisbon weekend"
        picture={null}
        audioDevices={undefined}
        ringing={isRinging ? RINGING : undefined}
        guestRequests={guests}
        onExpand={() => {}}
        onShareScreen={() => {}}
        onFit={(size) => {
          sizes.push(size);
          follow();
        }}
        onClickArea={(area) => areas.push(area)}
      />
    </ChildWindowPortal>
  );
  const { rerender } = await render(content(false), { wrapper: StrictMode });
  const surface = () => view.document.querySelector("[data-kind]") as HTMLElement;
  await expect.poll(surface).not.toBeNull();
  return {
    call,
    sizes,
    areas,
    view,
    surface,
    // Gives null at run time when no such control is shown, despite the cast, which is why tests
    // poll for some of them first.
    button: (label: string) => view.document.querySelector(`[aria-label="${label}"]`) as HTMLElement,
    ring: (isRinging: boolean) => rerender(content(isRinging)),
    /** Lets the window wait with its new size. */
    hold(holds: boolean) {
      // Letting go applies the newest size at once; those in between are skipped.
      isHeld = holds;
      follow();
    },
  };
}
