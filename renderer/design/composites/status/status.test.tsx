/*
 * Tests the status components in a real browser, because the results depend on layout, hit testing
 * and running animations. The avatar's mark is measured against its computed geometry, the shimmer
 * is scrolled into view, and a held value is taken through leaving and coming back.
 */
import "@/renderer/design/foundation/tokens/tokens.css";
import { describe, expect, test } from "vitest";
import { page } from "vitest/browser";
import { render } from "vitest-browser-react";
import { PresenceAvatar } from "./presence-avatar";
import { ShimmerText } from "./shimmer-text";
import { ValueHold } from "./value-hold";

// For 40 px the inner radius is round(17.33) = 17, so the centre lies at round(20 + 17 / √2) = 32,
// and the side, 34 / 5, is raised to 10. From right to left x is mirrored: 60 − 48 = 12.
test.for([
  { size: 40, dir: "ltr", x: 32, y: 32, side: 10 },
  { size: 80, dir: "ltr", x: 65, y: 65, side: 12 },
  { size: 60, dir: "rtl", x: 12, y: 48, side: 10 },
])("the presence dot of $size px, $dir, lies in a hole at $x, $y", async ({ size, dir, x, y, side }) => {
  await render(
    <div dir={dir}>
      <PresenceAvatar size={size} online>
        <div data-testid="picture" style={{ width: size, height: size }} />
      </PresenceAvatar>
    </div>,
  );
  const picture = page.getByTestId("picture").element();
  const dot = document.querySelector<HTMLElement>("[data-mark] > [aria-hidden]");
  expect([dot?.offsetLeft, dot?.offsetTop, dot?.offsetWidth]).toEqual([x - side / 2, y - side / 2, side]);
  const { left, top } = picture.getBoundingClientRect();
  // True where the picture itself is the topmost element at that point, on the dot's horizontal
  // centre line.
  const isPainted = (offset: number) => document.elementFromPoint(left + x + offset, top + y) === picture;
  expect([-side / 2 - 4, -side / 2, 0, side / 2].map(isPainted)).toEqual([true, false, false, false]);
});

test("a shimmer rests while it is out of view", async () => {
  await render(
    <div style={{ marginBlockStart: "200vh" }}>
      <ShimmerText>Reading…</ShimmerText>
    </div>,
  );
  const text = page.getByText("Reading…").element();
  // Polled, as the pause follows only after the element has been observed and rendered again.
  await expect.poll(() => text.getAnimations()[0]?.playState).toBe("paused");
  text.scrollIntoView();
  await expect.poll(() => text.getAnimations()[0]?.playState).toBe("running");
});

describe("a held value", () => {
  const hold = (value: number | undefined, instant = false) => (
    <ValueHold value={value} instant={instant}>
      {(shown, { props, style }) => (
        // Paused, so that the test says when an animation ends.
        <p {...props} style={{ ...style, animationPlayState: "paused" }}>
          <b>{shown}</b>
        </p>
      )}
    </ValueHold>
  );
  const view = () => document.querySelector("p");

  test("stays, inert, until its own animation has ended, and may come back before", async () => {
    // 0 is a value like any other; only null and undefined make the view leave.
    const { rerender } = await render(hold(0));
    await rerender(hold(undefined));
    // This event bubbles up from the child, so its target isn't the held element and it must not
    // end the hold.
    view()?.firstChild?.dispatchEvent(new AnimationEvent("animationend", { bubbles: true }));
    await rerender(hold(undefined));
    expect(view()).toMatchObject({ textContent: "0", inert: true });
    await rerender(hold(2));
    expect(view()).toMatchObject({ textContent: "2", inert: false });
    await rerender(hold(undefined));
    // Finishing the paused animation makes the browser send `animationend` from the paragraph
    // itself, a little later, hence the poll.
    view()?.getAnimations()[0]?.finish();
    await expect.poll(view).toBeNull();
  });

  test("goes at once when it is told to", async () => {
    const { rerender } = await render(hold(1));
    await rerender(hold(undefined, true));
    // No poll here: the value is dropped during the render itself, without waiting for an event.
    expect(view()).toBeNull();
  });
});
