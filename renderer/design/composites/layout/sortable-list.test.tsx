/*
 * Runs the sortable list in a browser with real keys and mouse moves, as a column and as a grid of
 * three. Orders are written as strings with one letter per entry, so "bcad" means that a went to
 * third place. The tests read three things: the order on the page, the order reported to the
 * owner, and the text announced to screen readers. Waiting for an announcement also paces them, as
 * it shows that the list has taken in the last step. The owner here ignores what it is told, which
 * exposes how long the list holds a dropped order by itself.
 */
import "@/renderer/design/foundation/tokens/tokens.css";
import { Dialog } from "@base-ui/react/dialog";
import { useRef } from "react";
import { afterEach, describe, expect, onTestFinished, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { centreOf, pressMouse } from "@/renderer/design/foundation/overlays/testing/real-mouse";
import { SortableItem } from "./sortable-item";
import { SortableList } from "./sortable-list";

/**
 * Heights and pointer distances are built from this, so a move of 2 rows ends exactly on another
 * entry's place.
 */
const ROW_PX = 40;
const entry = (id: string) => page.getByRole("link", { name: id, exact: true }).element();
const shownOrder = () => [...document.querySelectorAll("li")].map((each) => each.dataset.id).join("");
/** How far the entry sticks out of the list's view. An observer would wait for a frame, which a page at rest may not draw. */
const hiddenPx = (id: string) => {
  const { top, bottom } = entry(id).getBoundingClientRect();
  const view = entry(id).closest("ul")?.getBoundingClientRect() ?? new DOMRect();
  return Math.round(Math.max(view.top - top, bottom - view.bottom, 0));
};
/**
 * The live region holds only the latest message, so each one has to be awaited before the next
 * action replaces it.
 */
const expectSaid = (text: string) =>
  expect.poll(() => document.querySelector('[aria-live="assertive"]')?.textContent).toBe(text);

type Props = Readonly<{
  ids?: string;
  tall?: string;
  isGrid?: boolean;
  onReorder?(order: string): void;
  onRender?(): void;
}>;

/** Three entries a row. */
const GRID = { display: "grid", gridTemplateColumns: "1fr 1fr 1fr" };

/** Its owner never takes a new order over. */
function List({ ids = "abcd", tall, isGrid, onReorder, onRender }: Props) {
  // The list measures and scrolls through this ref, so it must sit on the element that overflows:
  // at most 6 rows, 240 px, are in view.
  const scroller = useRef<HTMLUListElement>(null);
  return (
    <SortableList
      ids={[...ids]}
      scroller={scroller}
      isGrid={isGrid}
      onReorder={(order) => onReorder?.(order.join(""))}
    >
      {(order) => (
        <ul
          ref={scroller}
          style={{
            width: 200,
            maxHeight: 6 * ROW_PX,
            margin: 0,
            padding: 0,
            overflowY: "auto",
            ...(isGrid && GRID),
          }}
        >
          {order.map((id) => (
            <SortableItem key={id} id={id} title={id === "a" ? "Anna" : undefined} isMovable>
              {({ handle }) => {
                // Counts renders of an entry's content, not of the `li` around it, which renders
                // with every move while it is lifted.
                onRender?.();
                return (
                  <a
                    ref={handle?.ref}
                    href="#followed"
                    aria-describedby={handle?.describedBy}
                    style={{ display: "block", height: id === tall ? 3 * ROW_PX : ROW_PX }}
                  >
                    {id}
                  </a>
                );
              }}
            </SortableItem>
          ))}
        </ul>
      )}
    </SortableList>
  );
}

// A followed link leaves its hash in the address and fake timers stay installed, so either would
// leak into the next test.
afterEach(() => {
  vi.useRealTimers();
  history.replaceState(null, "", location.pathname + location.search);
});

/**
 * Returns only once the lift is announced, so that the keys that follow move the entry.
 */
async function liftByKeyboard(id: string) {
  entry(id).focus();
  await userEvent.keyboard(" ");
  await expectSaid(`Picked up ${id === "a" ? "Anna" : id}.`);
}

/**
 * The first 14 px are there to start the drag, as a slip of 10 still counts as a click. The
 * offsets that follow count from the press and not from those 14 px, so `y` is the whole distance.
 */
async function dragBy(id: string, x: number, y: number) {
  const mouse = await pressMouse(centreOf(entry(id)));
  await mouse.moveBy(0, 14);
  await expectSaid(`Picked up ${id === "a" ? "Anna" : id}.`);
  await mouse.moveBy(x, y);
  return mouse;
}

describe("by keyboard", () => {
  test("an entry is moved, announced, and held for a while by an owner that doesn't answer", async () => {
    const onReorder = vi.fn();
    await render(<List onReorder={onReorder} />);
    expect(entry("a")).toHaveAccessibleDescription(/^Press Space to move it/);
    await liftByKeyboard("a");
    // The first key has no effect, as the entry is already at the top; the other two take it from
    // place 1 to 3.
    await userEvent.keyboard("{ArrowUp}{ArrowDown}{ArrowDown}");
    await expectSaid("Anna is at place 3 of 4.");
    // Installed just before the drop, so that the timer which the drop starts is a fake one and
    // can be skipped ahead.
    vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout"] });
    await userEvent.keyboard(" ");
    expect([onReorder.mock.calls, shownOrder()]).toEqual([[["bcad"]], "bcad"]);
    expect(entry("a")).toHaveFocus();
    vi.advanceTimersByTime(2000);
    // Polling waits on timers itself, so the real ones must be back before the next expectation.
    vi.useRealTimers();
    await expectSaid("Anna dropped at place 3 of 4.");
    await expect.poll(shownOrder).toBe("abcd");
  });

  test("a tall entry passes one place a key, and the list scrolls along", async () => {
    const onReorder = vi.fn();
    await render(<List ids="abcdefghij" tall="b" onReorder={onReorder} />);
    await liftByKeyboard("b");
    // One key held down for nine presses. Eight take b from place 2 to 10, and the ninth finds
    // nowhere further to go.
    await userEvent.keyboard("{ArrowDown>9/}");
    await expectSaid("b is at place 10 of 10.");
    // The entries are 480 px high in a view of 240, so b at the end is visible only if the list
    // has scrolled.
    await expect.poll(() => hiddenPx("b")).toBe(0);
    await userEvent.keyboard("{ArrowUp}");
    await expectSaid("b is at place 9 of 10.");
    await userEvent.keyboard("{Enter}");
    expect(onReorder.mock.calls).toEqual([["acdefghibj"]]);
  });

  test("keys that come faster than anything renders all count", async () => {
    const onReorder = vi.fn();
    await render(<List onReorder={onReorder} />);
    entry("a").focus();
    // As from a busy page, which hears them one right after the other.
    for (const key of [" ", "ArrowDown", "ArrowDown", "ArrowDown", "ArrowUp", "Enter"]) {
      const code = key === " " ? "Space" : key;
      entry("a").dispatchEvent(new KeyboardEvent("keydown", { key, code, bubbles: true, cancelable: true }));
      // Yields for a microtask only, which leaves the browser no frame between the keys. Three
      // steps down and one up still have to add up to place 3.
      await Promise.resolve();
    }
    await expectSaid("Anna dropped at place 3 of 4.");
    expect(onReorder.mock.calls).toEqual([["bcad"]]);
  });

  test("in a dialog the arrows arrive, and Escape puts the entry back without closing it", async () => {
    // One spy serves both the dialog and the list, so a single check shows that neither closing
    // nor reordering was asked for.
    const changed = vi.fn();
    await render(
      <Dialog.Root open onOpenChange={changed}>
        <Dialog.Portal>
          <Dialog.Popup>
            <List onReorder={changed} />
          </Dialog.Popup>
        </Dialog.Portal>
      </Dialog.Root>,
    );
    // The dialog moves the focus on opening. Waiting for that keeps it from taking the focus off b
    // later.
    await expect.element(entry("a")).toHaveFocus();
    await liftByKeyboard("b");
    await userEvent.keyboard("{ArrowDown}");
    await expectSaid("b is at place 3 of 4.");
    await userEvent.keyboard("{Escape}");
    await expectSaid("b is back in its place.");
    expect(changed).not.toHaveBeenCalled();
  });

  test("a drop is cancelled when the ids changed under it, and a drag doesn't outlive its list", async () => {
    const onReorder = vi.fn();
    const { rerender, unmount } = await render(<List onReorder={onReorder} />);
    await liftByKeyboard("a");
    await userEvent.keyboard("{ArrowDown}");
    // The new id arrives while a is lifted. The order under the drag no longer matches the owner's
    // ids, so the drop reports nothing.
    await rerender(<List ids="abcde" onReorder={onReorder} />);
    await userEvent.keyboard(" ");
    await expectSaid("Anna is back in its place.");

    await liftByKeyboard("b");
    await unmount();
    // `dispatchEvent` returns false if a listener prevented the default. True shows that no key
    // listener of the drag is left to swallow the arrow.
    expect(
      document.body.dispatchEvent(
        new KeyboardEvent("keydown", { key: "ArrowDown", bubbles: true, cancelable: true }),
      ),
    ).toBe(true);
    expect(onReorder).not.toHaveBeenCalled();
  });

  // With nowhere to go the entry gets no handle, and so no description that promises it can be
  // moved.
  test("a single entry can't be lifted", async () => {
    await render(<List ids="a" />);
    entry("a").focus();
    await userEvent.keyboard(" ");
    expect(entry("a")).not.toHaveAttribute("aria-describedby");
    expect(document.querySelector("[data-lifted]")).toBeNull();
  });
});

describe("by pointer", () => {
  test("an entry follows without anything rendering, and its drop follows no link", async () => {
    const onReorder = vi.fn();
    const onRender = vi.fn();
    const { rerender } = await render(<List onReorder={onReorder} onRender={onRender} />);
    const start = centreOf(entry("a")).y;
    const mouse = await dragBy("a", 0, 10);
    // Lifting renders the content once, as `isLifted` changes. Only renders after that count.
    onRender.mockClear();
    // At 72 px the entry is 8 px short of c's place and 32 past b's, so c's is the nearest.
    await mouse.moveBy(0, 2 * ROW_PX - 8);
    await expectSaid("Anna is at place 3 of 4.");
    expect(centreOf(entry("a")).y).toBeCloseTo(start + 2 * ROW_PX - 8, 0);
    expect(onRender).not.toHaveBeenCalled();
    // The order is held for two seconds, and a busy machine may report the release only after them.
    const isReleased = mouse.release();
    await expect.poll(shownOrder).toBe("bcad");
    // The empty hash shows that the click which ends a drag didn't follow the entry's link.
    expect([onReorder.mock.calls, location.hash]).toEqual([[["bcad"]], ""]);

    // The same ids in a new array are no answer from the owner, so the held order stays. Different
    // ids, as in the next step, replace it at once.
    await rerender(<List />);
    expect(shownOrder()).toBe("bcad");
    await rerender(<List ids="dcba" />);
    expect(shownOrder()).toBe("dcba");
    await isReleased;
  });

  test("a press that slips by 10 px is a click", async () => {
    await render(<List />);
    const mouse = await pressMouse(centreOf(entry("a")));
    await mouse.moveBy(0, 10);
    await mouse.release();
    await expect.poll(() => location.hash).toBe("#followed");
  });

  test("a drop outside the list puts the entry back", async () => {
    const onReorder = vi.fn();
    await render(<List onReorder={onReorder} />);
    // 200 px from the middle of a list 200 wide ends 100 px beyond its side, well over the 32 px
    // of slack.
    await (await dragBy("a", 200, 2 * ROW_PX)).release();
    await expectSaid("Anna is back in its place.");
    expect([onReorder.mock.calls, shownOrder()]).toEqual([[], "abcd"]);
  });

  test("at its edge the list scrolls to its end and no further", async () => {
    const onReorder = vi.fn();
    await render(<List ids="abcdefghij" onReorder={onReorder} />);
    // The pointer goes from the first row's middle, at 20 px, to the view's lower edge at 240, and
    // resting there scrolls the list.
    const mouse = await dragBy("a", 0, 5.5 * ROW_PX);
    await expectSaid("Anna is at place 10 of 10.");
    // Now 10 px below the edge, still within the slack. Unless the entry is kept inside, it would
    // stretch the scroll height beyond its 400 px.
    await mouse.moveBy(0, 5.5 * ROW_PX + 10);
    expect(page.getByRole("list").element().scrollHeight).toBe(10 * ROW_PX);
    await mouse.release();
    await expect.poll(() => onReorder.mock.calls).toEqual([["bcdefghija"]]);
  });
});

describe("in a grid", () => {
  // The rows are abc, def and gh. Down adds three places, so a goes from 1 to 4. In the third case
  // it goes to 4 and 7, stays there for lack of a row below, steps left across the row's start to
  // 6, and up to 3. In right-to-left, Left leads forward, and Up does nothing in the first row.
  test.each([
    ["{ArrowRight}{ArrowRight}", "bcadefgh", "ltr"],
    ["{ArrowDown}", "bcdaefgh", "ltr"],
    ["{ArrowDown}{ArrowDown}{ArrowDown}{ArrowLeft}{ArrowUp}", "bcadefgh", "ltr"],
    ["{ArrowUp}{ArrowLeft}{ArrowLeft}", "bcadefgh", "rtl"],
  ])("the keys %s lead to %s (%s)", async (keys, order, direction) => {
    document.documentElement.dir = direction;
    onTestFinished(() => document.documentElement.removeAttribute("dir"));
    const onReorder = vi.fn();
    await render(<List ids="abcdefgh" isGrid onReorder={onReorder} />);
    await liftByKeyboard("a");
    await userEvent.keyboard(keys);
    await userEvent.keyboard(" ");
    expect(onReorder.mock.calls).toEqual([[order]]);
  });

  test("an entry is dragged across its row and to another", async () => {
    const onReorder = vi.fn();
    await render(<List ids="abcdefgh" isGrid onReorder={onReorder} />);
    // A column is about 67 px wide, so this ends some 6 px from e's place, while b's, in the row
    // above, is 34 away.
    const mouse = await dragBy("a", 66, ROW_PX - 6);
    await expectSaid("Anna is at place 5 of 8.");
    await mouse.release();
    await expect.poll(() => onReorder.mock.calls).toEqual([["bcdeafgh"]]);
  });
});
