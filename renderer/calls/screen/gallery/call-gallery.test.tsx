/*
 * Checks the gallery in a real browser by measuring its tiles: who is shown, who is large and what
 * happens as people come, leave or are called. Most tests force reduced motion, so that sizes are
 * final right after a render, while the first two leave motion on because they are about tiles
 * that go. Tiles are found by their `data-regroup` attributes, which the helpers at the end rely
 * on.
 */
import { act, useState } from "react";
import { flushSync } from "react-dom";
import { beforeEach, expect, onTestFinished, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import type { GroupCallState } from "@/renderer/calls/records/group-call-state";
import type { FocusedTile } from "@/renderer/calls/screen/use-call-room";
import { livelyCall, withPerson } from "@/renderer/calls/testing/lively-call";
import { forceReducedMotion } from "@/renderer/design/foundation/motion/reduced-motion";
import { nextPaint } from "@/renderer/platform/next-paint";
import type { Person } from "@/renderer/platform/people/person";
import { CallGallery } from "./call-gallery";
import "@/renderer/design/foundation/tokens/tokens.css";

/**
 * What the shared screen needs besides its source.
 */
const SHARED = { id: "screen", isMuted: false, isPaused: false };

beforeEach(async () => {
  await page.viewport(1000, 800);
  // Vitest runs the returned function after each test, so reduced motion forced by one doesn't
  // reach the next.
  return () => forceReducedMotion(false);
});

test("a face is shown alone, while the others fade where they were, and then everyone again", async () => {
  await render(<Gallery state={livelyCall(5, "off")} />);
  // From then on it knows where everybody is.
  await nextPaint();
  // Going by role leaves out tiles that are fading, as these are no longer exposed as list items.
  // `faceOf` goes by the `li` elements and still finds them.
  const names = () => page.getByRole("listitem").elements().map(nameIn);
  const everybody = names();
  expect(everybody).toHaveLength(5);
  const before = rectOf(faceOf("Maya Okafor"));

  const focus = page.getByRole("button", { name: "Focus on Priya Raman" }).element() as HTMLElement;
  // Drawn within this call, so that no time passes before the look at what fades.
  flushSync(() => focus.click());
  expect(names()).toEqual(["Priya Raman"]);
  // Holds every animation at its first frame, so that the place where a fading face starts can be
  // measured without racing the clock.
  for (const animation of document.getAnimations()) {
    animation.pause();
    animation.currentTime = 0;
  }
  expect(rectOf(faceOf("Maya Okafor"))).toEqual(before);
  // The fade has to go on, since the tile leaves the document only after it.
  for (const animation of document.getAnimations()) animation.play();
  await expect.element(page.getByText("Maya Okafor")).not.toBeInTheDocument();

  // The keyboard is used here because the test ends on where the focus goes: back to the button of
  // the face that was alone.
  (page.getByRole("button", { name: "Show everyone" }).element() as HTMLElement).focus();
  await userEvent.keyboard("{Enter}");
  expect(names()).toEqual(everybody);
  await expect.element(page.getByRole("button", { name: "Focus on Priya Raman" })).toHaveFocus();
});

test("somebody who leaves while a panel hides the gallery isn’t there when it shows again", async () => {
  const { container, rerender } = await render(<Gallery state={livelyCall(5, "off")} />);
  // A hidden container has no layout, so nothing can be measured or seen to fade while the person
  // leaves.
  container.style.display = "none";
  await rerender(<Gallery state={livelyCall(4, "off")} />);
  container.style.display = "";
  // Counts the elements themselves, so a leftover tile would be noticed even if it were hidden
  // from the accessibility tree.
  await expect.poll(() => document.querySelectorAll("li").length).toBe(4);
});

test("of two people the other one is large, until either is pressed, and a third ends that", async () => {
  forceReducedMotion(true);
  const { rerender } = await render(<Gallery state={livelyCall(2, "on")} />);
  expect(isLarger("Maya Okafor", "Robin Hale")).toBe(true);
  await page.getByRole("button", { name: "Show Robin Hale large" }).click();
  expect(isLarger("Robin Hale", "Maya Okafor")).toBe(true);
  await page.getByRole("button", { name: "Show Robin Hale small" }).click();
  // This button exists only because making Robin small has made Maya large again.
  await page.getByRole("button", { name: "Show Maya Okafor small" }).click();

  await rerender(<Gallery state={livelyCall(3, "on")} />);
  expect(rectOf(faceOf("Robin Hale")).width).toBe(rectOf(faceOf("Maya Okafor")).width);
  await rerender(<Gallery state={livelyCall(2, "on")} />);
  // Maya was made small before the third person came, yet is large now: the earlier choice doesn't
  // outlast a bigger call.
  expect(isLarger("Maya Okafor", "Robin Hale")).toBe(true);
});

test("whoever is called is large from the first ring on, and keeps their tile when they answer", async () => {
  forceReducedMotion(true);
  const callee = { id: "maya", username: "maya", displayName: "Maya Okafor" };
  const alone = livelyCall(1, "off");
  const { rerender } = await render(<Gallery state={{ ...alone, ringing: true }} callee={callee} />);
  expect(isLarger("Maya Okafor", "Robin Hale")).toBe(true);
  // Kept to compare the element itself later, which shows that the tile was not built anew.
  const tile = faceOf("Maya Okafor").closest("li");

  const otherDevice = { id: "phone", name: "Robin’s phone", isOtherDevice: true };
  // Two participants, but the second is this person's own phone, so the callee still has to be
  // pictured. Nobody can focus on the callee yet, hence no button with that name.
  const withPhone = withPerson(livelyCall(2, "off"), "1", otherDevice);
  await rerender(<Gallery state={{ ...withPhone, ringing: true }} callee={callee} />);
  await expect.element(page.getByRole("button", { name: "Focus on Robin’s phone" })).toBeVisible();
  await expect.element(page.getByRole("button", { name: /Maya/ })).not.toBeInTheDocument();

  // They have answered, and are on their way.
  await rerender(<Gallery state={alone} callee={callee} />);
  expect(isLarger("Maya Okafor", "Robin Hale")).toBe(true);
  // The participant's id is new, and only `userId` ties it to the callee.
  const answered = withPerson(livelyCall(2, "off"), "1", { id: "laptop", userId: callee.id });
  await rerender(<Gallery state={answered} callee={callee} />);
  expect(faceOf("Maya Okafor").closest("li")).toBe(tile);
  // The same state showed the callee a moment ago. Now that they have been in the call, their
  // absence means that they left.
  await rerender(<Gallery state={alone} callee={callee} />);
  await expect.element(page.getByText("Maya Okafor")).not.toBeInTheDocument();
});

test("whoever has left isn’t called again, nor is one who never comes after answering", async () => {
  forceReducedMotion(true);
  // Only these two are faked, so animation frames and the other clocks keep running for the
  // browser and the renderer.
  vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout"] });
  onTestFinished(() => void vi.useRealTimers());
  const callee = { id: "maya", username: "maya", displayName: "Maya Okafor" };
  const alone = livelyCall(1, "off");
  const ringing = { ...alone, ringing: true };
  const names = () => page.getByRole("listitem").elements().map(nameIn);

  const { rerender } = await render(<Gallery state={ringing} callee={callee} />);
  const answered = withPerson(livelyCall(2, "off"), "1", { id: "laptop", userId: callee.id });
  await rerender(<Gallery state={{ ...answered, ringing: true }} callee={callee} />);
  // The service's word that it doesn't ring any more comes later.
  await rerender(<Gallery state={ringing} callee={callee} />);
  // `ringing` is still true here, but somebody who has been in the call isn't shown as being
  // called.
  expect(names()).toEqual(["Robin Hale"]);
  await rerender(<Gallery state={alone} callee={callee} />);
  expect(names()).toEqual(["Robin Hale"]);

  // A new key mounts a fresh gallery, which knows nothing of the callee's earlier visit.
  await rerender(<Gallery key="next" state={ringing} callee={callee} />);
  await rerender(<Gallery key="next" state={alone} callee={callee} />);
  // Ringing has stopped without the callee among the participants, so their tile is held for a
  // while, though not beyond the ten seconds that pass next.
  expect(names()).toHaveLength(2);
  // `act` lets React draw what the timer changes before the names are read.
  await act(() => vi.advanceTimersByTime(10_000));
  expect(names()).toEqual(["Robin Hale"]);
});

test("a person’s own shared screen is a card with a way to stop, and can’t be shown alone", async () => {
  forceReducedMotion(true);
  const onStopSharing = vi.fn();
  const state = withPerson(livelyCall(3, "off"), "me", {
    screen: { ...SHARED, source: { id: "display", kind: "screen", name: "Studio Display" } },
  });
  await render(<Gallery state={state} onStopSharing={onStopSharing} />);
  await expect.element(page.getByText("Studio Display")).toBeVisible();
  // Neither the card nor the person's own face offers a button with their name.
  await expect.element(page.getByRole("button", { name: /Robin/ })).not.toBeInTheDocument();
  await page.getByRole("button", { name: "Stop sharing" }).click();
  expect(onStopSharing).toHaveBeenCalledOnce();
});

test("more people than fit are scrolled to", async () => {
  forceReducedMotion(true);
  await page.viewport(420, 500);
  await render(<Gallery state={livelyCall(25, "off")} />);
  const list = page.getByRole("list").first().element();
  // Nothing may spill sideways: 25 people in a narrow window make the list taller, not wider.
  expect(list.scrollWidth).toBe(list.clientWidth);
  expect(list.scrollHeight).toBeGreaterThan(list.clientHeight);
});

type Props = Readonly<{ state: GroupCallState; callee?: Person; onStopSharing?(): void }>;

/**
 * Holds the focused tile, which the gallery only reports through `onFocus`. The fixed height is
 * what makes tiles compete for room: 90vh of the usual 800 pixels is 720, and of the 500 in the
 * scrolling test 450.
 */
function Gallery({ state, callee, onStopSharing = () => {} }: Props) {
  const [focused, setFocused] = useState<FocusedTile>();
  return (
    <div style={{ display: "flex", flexDirection: "column", blockSize: "90vh" }}>
      <CallGallery {...{ state, callee, focused, onStopSharing }} onFocus={setFocused} />
    </div>
  );
}

/**
 * Reads the label alone, so that other text in a tile doesn't count as part of the name.
 */
function nameIn(item: Element): string | undefined {
  return item.querySelector("[data-regroup=pin]")?.textContent ?? undefined;
}

/** Also of somebody who is about to go. */
function faceOf(name: string): Element {
  const item = [...document.querySelectorAll("li")].find((each) => nameIn(each) === name);
  const face = item?.querySelector("[data-regroup=fit]");
  if (!face) throw new Error(`${name} isn't there`);
  return face;
}

/**
 * Asks for more than twice the width, so a small difference between tiles doesn't pass: 300 beside
 * 140 is larger, 300 beside 160 is not.
 */
function isLarger(one: string, other: string): boolean {
  return rectOf(faceOf(one)).width > 2 * rectOf(faceOf(other)).width;
}

/**
 * Copies the numbers into a plain object that `toEqual` can compare by value, and that stays as it
 * was when the element moves.
 */
function rectOf(element: Element) {
  const { left, top, width, height } = element.getBoundingClientRect();
  return { left, top, width, height };
}
