/*
 * Renders bubble rows in a real browser and checks what only layout, focus and live regions can
 * show. The first tests follow a send through its captions, its retry and its receipt. The later
 * ones measure boxes: the line under the bubble, and where `ActionSlot` puts the actions for a
 * given room, writing direction and scroll position. The pixel numbers they expect depend on the
 * sizes set in the markup, so the two change together.
 */
import "@/renderer/design/foundation/tokens/tokens.css";
import { expect, onTestFinished, test, vi } from "vitest";
import { userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { forceReducedMotion } from "@/renderer/design/foundation/motion/reduced-motion";
import { IsOfflineContext } from "@/renderer/transcript/transcript-contexts";
import { BubbleRow } from "./bubble-row";
import type { FrameProps } from "./frame-props";
import { MessageBubble } from "./message-bubble";

const act = () => {};

// Being offline changes the caption only of a send still under way, and there it also replaces the
// silence of `sending`. A failure is told to whoever sent the message: with the sender `other`
// that takes `own`.
test.each<[Partial<FrameProps>, "online" | "offline", string]>([
  [{ delivery: "sending" }, "online", ""],
  [{ delivery: "slow" }, "online", "Sending…"],
  [{ delivery: "sending" }, "offline", "Waiting for the network…"],
  [{ delivery: "slow" }, "offline", "Waiting for the network…"],
  [{ delivery: "delivered" }, "offline", ""],
  [{ delivery: "failed" }, "offline", "Not delivered"],
  [{ delivery: "unconfirmed", onRetry: act }, "online", "Not delivered. Try again"],
  [{ delivery: "failed", onRetry: act, onTakeBack: act }, "online", "Not delivered. Try again · Edit"],
  [{ delivery: "failed", sender: "other" }, "online", ""],
  [{ delivery: "failed", sender: "other", own: true }, "online", "Not delivered"],
])("a send that becomes %o while %s says “%s” in its live region", async (props, network, caption) => {
  const row = (changes: Partial<FrameProps>) => (
    <IsOfflineContext value={network === "offline"}>
      <BubbleRow sender="own" {...props} {...changes} />
    </IsOfflineContext>
  );
  // It starts as slow, whatever the case, so that the case arrives as a change. The region is
  // looked up once, before that change, so the caption must appear in the element that was already
  // there.
  const { container, rerender } = await render(row({ delivery: "slow" }));
  const region = container.querySelector("[aria-live]");
  await rerender(row({}));
  await expect.poll(() => region?.textContent ?? "").toBe(caption);
});

test("a failed send is retried or taken back by keyboard, and the focus stays in its row", async () => {
  const [onRetry, onTakeBack] = [vi.fn(), vi.fn()];
  const { getByRole } = await render(
    <article tabIndex={-1}>
      <BubbleRow sender="own" delivery="failed" onRetry={onRetry} onTakeBack={onTakeBack} />
    </article>,
  );
  getByRole("article").element().focus();
  await userEvent.keyboard("{Tab}{Enter}");
  // One call without arguments, so the key event isn't handed on, and no call to take the message
  // back.
  expect([onRetry.mock.calls, onTakeBack.mock.calls]).toEqual([[[]], []]);
  await expect.element(getByRole("article")).toHaveFocus();
  // The focus is back on the article, so the first Tab reaches the retry again and the second the
  // edit.
  await userEvent.keyboard("{Tab}{Tab}{Enter}");
  expect(onTakeBack).toHaveBeenCalledOnce();
});

test("a receipt comes into the space that its send kept, and takes it along", async () => {
  // Heights are read right after each rerender, which would catch a reveal halfway through its
  // motion.
  forceReducedMotion(true);
  onTestFinished(() => forceReducedMotion(false));
  const { container, rerender } = await render(
    <BubbleRow sender="own" delivery="sending" reservesReadSpace />,
  );
  const shown = () => [container.textContent, container.offsetHeight];
  // No text yet, but the reserved space already has the 18 px that the receipt will need.
  expect(shown()).toEqual(["", 18]);
  await rerender(<BubbleRow sender="own" readState="sent" />);
  expect(shown()).toEqual(["Sent", 18]);
  await rerender(<BubbleRow sender="own" readState="read" edited />);
  expect(shown()).toEqual(["Edited·Read", 18]);
  await rerender(<BubbleRow sender="own" />);
  // The reservation went with the first rerender. Now that the receipt is gone too, nothing keeps
  // the line open.
  expect(shown()).toEqual(["", 0]);
});

test("what stands beside the replies is in line with them, also over reactions", async () => {
  // Stands for replies with reactions below them: 28 px of text box over 24 px of padding. The
  // middle of the replies lies 14 px down, while that of the whole badge would lie at 26, so
  // centring on the whole would fail.
  const badge = (
    <div data-side="own" style={{ paddingBottom: 24 }}>
      <div style={{ height: 28 }}>1 reply</div>
    </div>
  );
  const { getByText } = await render(<BubbleRow sender="own" own edited readState="read" badge={badge} />);
  const middleOf = (text: string) => {
    const { top, bottom } = getByText(text).element().getBoundingClientRect();
    return (top + bottom) / 2;
  };
  const middle = middleOf("1 reply");
  expect([middleOf("Edited"), middleOf("·")]).toEqual([middle, middle]);
});

// The actions need 104 px beside the bubble: their width of 100 and a gap of 4. In a column of
// 360, a bubble of 150 leaves up to 210, but one of 280 only 80. Above it they need 32 px, which a
// `top` of 40 gives and one of 10 doesn't. A card of 300 leaves at most 60 beside the whole frame,
// so the narrow bubble under it gets its actions beside it only because its own inset counts as
// room.
test.each([
  { place: "beside", sender: "own", dir: "ltr", bubble: 150, top: 0 },
  { place: "beside", sender: "own", dir: "rtl", bubble: 150, top: 0 },
  { place: "beside", sender: "other", dir: "rtl", bubble: 150, top: 0 },
  { place: "above", sender: "own", dir: "ltr", bubble: 280, top: 40 },
  { place: "inside", sender: "own", dir: "ltr", bubble: 280, top: 10 },
  { place: "beside", sender: "other", dir: "ltr", bubble: 100, top: 40, card: 300 },
  { place: "inside", sender: "other", dir: "ltr", bubble: 280, top: 40, card: 300 },
] as const)("actions appear $place the bubble: %o", async ({ place, sender, dir, bubble, top, ...rest }) => {
  const row = (hasAction: boolean) => (
    <div dir={dir} style={{ width: 360, overflow: "auto", containerType: "inline-size" }}>
      <div style={{ paddingTop: top }}>
        <MessageBubble
          sender={sender}
          above={"card" in rest && <div style={{ width: rest.card, height: 50 }} />}
          action={hasAction && <menu style={{ width: 100, height: 28, margin: 0 }} />}
        >
          <div style={{ width: bubble - 36, height: 40 }} />
        </MessageBubble>
      </div>
    </div>
  );
  const { container, rerender } = await render(row(false));
  // The actions join a row that already stands, and are placed in a layout effect, so they can be
  // measured at once.
  await rerender(row(true));
  const [column, body, action] = ["[dir]", "[data-look]", "menu"].map((selector) =>
    container.querySelector(selector)?.getBoundingClientRect(),
  ) as [DOMRect, DOMRect, DOMRect];

  // The actions may be on either side, and the gap on the wrong side is negative. For a bubble
  // from 210 to 360 with actions from 106 to 206, the two are 4 and -254, and the larger is the
  // real gap.
  const offsets = {
    beside: [Math.max(body.left - action.right, action.left - body.right), action.top - body.top],
    above: [body.right - action.right, body.top - action.bottom],
    inside: [body.right - action.right, action.top - body.top],
  };
  expect(offsets[place]).toEqual({ beside: [4, 14], above: [0, 4], inside: [6, 6] }[place]);
  expect(action.left >= column.left && action.right <= column.right).toBe(true);
});

// The header covers 50 px and the dock 40 of a view of 200, which leaves a band from 50 to 160. In
// the last case the bubble starts at 80 - 20 = 60, just 10 px below the header, where the actions
// would need 32.
test.each([
  { bubble: 150, height: 600, scrollTop: 0 },
  { bubble: 150, height: 600, scrollTop: 500 },
  { bubble: 280, height: 600, scrollTop: 300 },
  // Just under the header, which leaves no room above.
  { bubble: 280, height: 40, scrollTop: 20 },
])("actions keep clear of the header and the dock: %o", async ({ bubble, height, scrollTop }) => {
  const { container } = await render(
    <div style={{ width: 360, height: 200, overflow: "auto", scrollPaddingBlock: "50px 40px" }}>
      <div style={{ padding: "80px 0 300px", overflow: "clip" }}>
        <MessageBubble sender="own" action={<menu style={{ width: 100, height: 28, margin: 0 }} />}>
          <div style={{ width: bubble - 36, height }} />
        </MessageBubble>
      </div>
    </div>,
  );
  const scroller = container.firstElementChild as HTMLElement;
  scroller.scrollTop = scrollTop;
  // Scrolling changes no size that the slot watches, so the pointer's arrival is what makes it
  // measure again.
  scroller.querySelector("[data-bubble-row]")?.dispatchEvent(new PointerEvent("pointerenter"));
  const view = scroller.getBoundingClientRect();
  const actions = scroller.querySelector("menu")?.getBoundingClientRect() as DOMRect;
  expect(actions.top).toBeGreaterThanOrEqual(view.top + 50);
  expect(actions.bottom).toBeLessThanOrEqual(view.bottom - 40);
});
