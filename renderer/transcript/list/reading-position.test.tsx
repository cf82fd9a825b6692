/*
 * Checks in a real browser that the transcript holds still for someone who reads further up and
 * follows along for someone at the end. A typical test notes where a row or word stands, changes
 * the rows, the size or the insets, and compares the position at the next paint, or waits with
 * `expectToReach` where a glide is allowed. Whether the list still follows its end is found out by
 * adding a row and seeing if the view goes with it. The tests with 20,000 rows cover the far ends,
 * the scroll bar and how little is drawn.
 */
import { describe, expect, test } from "vitest";
import { page, userEvent } from "vitest/browser";
import { pressMouse } from "@/renderer/design/foundation/overlays/testing/real-mouse";
import type { TranscriptRow } from "@/renderer/transcript/rows/transcript-row";
import { NOW, numberedRows, sentences, textRow } from "./testing/sample-rows";
import {
  atNextPaint,
  DOCK_PX,
  END_PX,
  expectAt,
  expectToReach,
  HEADER_PX,
  loadPictureIn,
  showTranscript,
  VIEW_PX,
} from "./testing/show-transcript";

type List = Awaited<ReturnType<typeof showTranscript>>;

const without = (key: string) => (rows: readonly TranscriptRow[]) => rows.filter((row) => row.key !== key);
/**
 * Works on numbered keys alone. `above("m120", 3)` is "m117", and a negative count goes down:
 * `above("m120", -1)` is "m121".
 */
const above = (key: string, count: number) => `m${Number(key.slice(1)) - count}`;
const returnControl = () => page.getByRole("button", { name: "Scroll to the newest message" });

/**
 * The names complete the test title. `read` is the key of the first row in view, so the changes
 * "above" are placed relative to it and hit rows that are drawn just out of sight.
 */
const CHANGES: Record<string, (list: List, read: string) => void> = {
  "older messages load": (list) => list.edit((rows) => [...numberedRows(-50, 0), ...rows]),
  "new messages come": (list) => list.edit((rows) => [...rows, ...numberedRows(200, 205)]),
  "both happen at once": (list) => list.change({ rows: numberedRows(-50, 205) }),
  "a picture arrives above": (list, read) => loadPictureIn(list.row(above(read, 3))),
  "a picture arrives in the row under the header": (list, read) => loadPictureIn(list.row(above(read, 1))),
  "a drawn row above goes": (list, read) => list.edit(without(above(read, 2))),
  "an undrawn row above goes": (list) => list.edit(without("m3")),
  "the window gets narrower": (list) => list.frame.style.setProperty("width", "340px"),
  "the window gets lower": (list) => list.frame.style.setProperty("height", "400px"),
  "the dock grows": (list) => list.insetBottom.set(200),
  "the header grows": (list) => list.change({ insetTop: 90 }),
};

describe("someone who has scrolled up", () => {
  test.each(Object.entries(CHANGES))("keeps their place in every frame when %s", async (_, change) => {
    const list = await showTranscript({ rows: numberedRows(0, 200) });
    await list.wheel(-1500);
    const read = list.firstInView();
    const top = list.topOf(read);
    change(list, read);
    // Looks at twelve paints in a row, because a jump that is put right one frame later would
    // still be seen as a flicker.
    for (let frame = 0; frame < 12; frame++) expectAt(await atNextPaint(() => list.topOf(read)), top);
  });

  test("keeps their place when the very row that held it goes", async () => {
    const list = await showTranscript({ rows: numberedRows(0, 200) });
    await list.wheel(-1500);
    // The row that goes can't be measured afterwards, so the one below it is. `prepareMove` tries
    // the drawn rows below the lost anchor first, each at the place where it already stands.
    const next = above(list.firstInView(), -1);
    const top = list.topOf(next);
    list.edit(without(list.firstInView()));
    expectAt(await atNextPaint(() => list.topOf(next)), top);
  });

  test("keeps their place at the very top, where an older page also takes the separator and the first gap", async () => {
    const separator: TranscriptRow = { kind: "dateSeparator", key: "day", at: NOW };
    const rest = numberedRows(1, 100);
    const list = await showTranscript({
      rows: [separator, textRow("m0", { belowSeparator: true }), ...rest],
    });
    list.scroller.focus();
    await userEvent.keyboard("{Home}");
    await list.rest();
    expect(list.scroller.scrollTop).toBe(0);
    // Measures the bottom, since "m0" loses `belowSeparator` in the change and with it some height
    // at its top. What must stay still is its text, not its upper edge.
    const bottom = list.bottomOf("m0");
    list.change({ rows: [separator, ...numberedRows(-50, 0), textRow("m0"), ...rest] });
    expectAt(await atNextPaint(() => list.bottomOf("m0")), bottom);
  });

  test.each([
    ["many paragraphs", "\n\n"],
    ["one paragraph", " "],
  ])("keeps their line inside a very tall row of %s", async (_, joint) => {
    // The joint decides whether the same 120 parts become separate paragraphs or one long text, in
    // which the place can only be held by a character.
    const text = Array.from({ length: 120 }, (_, index) => `Part${index} ${sentences(3)}`).join(joint);
    const list = await showTranscript({
      rows: [...numberedRows(0, 5), textRow("tall", { text }), textRow("last")],
    });
    await list.wheel(-2500);
    const word = firstWordInView(list.row("tall"));
    // The range stays on its text node, so this follows the same word however the text wraps.
    const wordTop = () => word.getBoundingClientRect().top;
    const top = wordTop();

    loadPictureIn(list.row("tall"));
    expectAt(await atNextPaint(wordTop), top);
    // Each width wraps the text anew and moves the word inside its row. All are compared with the
    // first `top`, so small errors can't add up unnoticed.
    for (const width of [600, 480, 350, 760]) {
      list.frame.style.width = `${width}px`;
      expectAt(await atNextPaint(wordTop), top);
    }
  });

  test("gets the whole of each key scroll, although rows are measured and loaded on the way", async () => {
    const list = await showTranscript({ rows: numberedRows(0, 300) });
    list.scroller.focus();
    const pageUp = async () => {
      const read = list.firstInView();
      const top = list.topOf(read);
      await userEvent.keyboard("{PageUp}");
      // Waiting for the first movement makes sure that the key's scroll has begun before
      // `list.rest()` waits for it to end.
      await expect.poll(() => list.topOf(read)).toBeGreaterThan(top);
      await list.rest();
      return list.topOf(read) - top;
    };
    await list.rest();
    const distance = await pageUp();
    expect(distance).toBeGreaterThan(300);

    let oldest = 0;
    let loadsLeft = 0;
    list.scroller.addEventListener("scroll", () => {
      // The first three scroll events of a press each put ten older rows on top, in the middle of
      // the movement. `oldest` goes down with every event, even one that loads nothing, so numbers
      // may be skipped but no key comes twice.
      if (loadsLeft-- > 0) list.edit((rows) => [...numberedRows(oldest - 10, oldest), ...rows]);
      oldest -= 10;
    });
    for (let count = 0; count < 4; count++) {
      loadsLeft = 3;
      // `distance` was measured without loading, so rows that arrive on the way must neither
      // shorten nor lengthen the page.
      expectAt(await pageUp(), distance);
    }
  });
});

test("every press of a page key turns a whole page, even while the last one glides", async () => {
  const list = await showTranscript({ rows: numberedRows(0, 300) });
  // A page is seven eighths of the clear height between header and dock, which leaves an eighth of
  // it in view as a link to what was read before.
  const page = ((VIEW_PX - HEADER_PX - DOCK_PX) * 7) / 8;
  const message = list.row("m299").querySelector<HTMLElement>("[data-message-row]");
  await list.rest();
  // Positive distances mean that the rows move down, as with PageUp. Space turns the other way,
  // hence the minus. The key has to work the same from a message and from the scroller.
  for (const [focused, key, distance] of [
    [message, "{PageUp}", page],
    [list.scroller, "{PageUp}", page],
    [list.scroller, " ", -page],
  ] as const) {
    // Focusing would otherwise scroll the message into view and spoil the measurement.
    focused?.focus({ preventScroll: true });
    const read = list.firstInView();
    const top = list.topOf(read);
    await userEvent.keyboard(key);
    // Presses again once the rows have moved 20 pixels, while the first turn still glides. The
    // second must count from where the first was going, so the sum is two whole pages.
    while (Math.abs(list.topOf(read) - top) < 20) await atNextPaint(() => undefined);
    await userEvent.keyboard(key);
    await list.rest();
    expect(Math.abs(list.topOf(read) - top - 2 * distance)).toBeLessThan(3);
  }
  // The loop ended two pages above where it began: four up and two down. Four pages down therefore
  // run into the end, and reaching it that way must start the following again.
  await userEvent.keyboard("{PageDown>4/}");
  await list.rest();
  list.edit((rows) => [...rows, textRow("new")]);
  await expectToReach(() => list.bottomOf("new"), END_PX);
});

describe("someone at the end", () => {
  // Replaces the last row under its old key, so the list sees a message that grows and not a new
  // one.
  const lastGrows = (list: List) =>
    list.edit((rows) => rows.with(-1, textRow("m199", { text: sentences(12) })));

  // The number is where the bottom of the last row belongs after the change. A dock that is 100
  // pixels higher lifts it by 100; a window of 400 pixels lifts it by 200 and one of 680 lowers it
  // by 80, both counted from a height of 600.
  test.each<[string, (list: List) => void, number]>([
    ["the last message grows", lastGrows, END_PX],
    ["a picture arrives", (list) => loadPictureIn(list.row("m198")), END_PX],
    ["a row above goes", (list) => list.edit(without("m197")), END_PX],
    ["the dock grows", (list) => list.insetBottom.set(DOCK_PX + 100), END_PX - 100],
    ["the window gets narrower", (list) => list.frame.style.setProperty("width", "340px"), END_PX],
    ["the window gets lower", (list) => list.frame.style.setProperty("height", "400px"), END_PX - 200],
    ["the window gets higher", (list) => list.frame.style.setProperty("height", "680px"), END_PX + 80],
  ])("stays there and goes on following when %s", async (_, change, end) => {
    const list = await showTranscript({ rows: numberedRows(0, 200) });
    await list.rest();
    change(list);
    // The correction must be there at the very next paint. The new row afterwards shows that the
    // change wasn't taken for somebody scrolling away.
    expectAt(await atNextPaint(() => list.bottomOf("m199")), end);
    list.edit((rows) => [...rows, textRow("new")]);
    await expectToReach(() => list.bottomOf("new"), end);
  });

  test.each([
    ["long chat", 200],
    ["chat that sits at the bottom", 2],
  ])("is carried to a new message without a jump in a %s", async (_, count) => {
    const last = `m${count - 1}`;
    const list = await showTranscript({ rows: numberedRows(0, count) });
    await list.rest();
    expectAt(list.bottomOf(last), END_PX);
    list.edit((rows) => [...rows, textRow("new", { text: sentences(6) })]);
    // Checked right after the edit: the last message hasn't moved yet, and the new one is then
    // brought in by a glide. Two rows don't fill the view, so that case has no scroll offset to
    // start from.
    expectAt(list.bottomOf(last), END_PX);
    await expectToReach(() => list.bottomOf("new"), END_PX);
  });

  test("gives the room of an emptied composer to the sent message, and else closes it", async () => {
    const list = await showTranscript({ rows: numberedRows(0, 200) });
    list.insetBottom.set(DOCK_PX + 100);
    await list.rest();
    list.insetBottom.set(DOCK_PX);
    // The dock has shrunk by 100 pixels, but the room stays open at first, so the messages don't
    // sink just before the sent one pushes them up.
    expectAt(list.bottomOf("m199"), END_PX - 100);
    list.edit((rows) => [...rows, textRow("new", { text: sentences(8) })]);
    // Checks each paint until the new message has arrived. The old one may only rise from where it
    // stood, with one pixel of tolerance.
    do expect(await atNextPaint(() => list.bottomOf("m199"))).toBeLessThanOrEqual(END_PX - 99);
    while (list.bottomOf("new") > END_PX + 1);

    // No message follows this time, so the list has to close the 40 pixels by itself.
    list.insetBottom.set(DOCK_PX - 40);
    await expectToReach(() => list.bottomOf("new"), END_PX + 40);
  });

  test("never moves backwards when more messages come than the view holds", async () => {
    const list = await showTranscript({ rows: numberedRows(0, 200) });
    await list.rest();
    list.change({ rows: numberedRows(0, 400) });
    expect(list.drawnKeys().length).toBeLessThan(60);
    // How many pixels are left to scroll. Between two paints this may shrink or stay, but not grow
    // by more than a pixel, even while newly drawn rows replace estimated heights.
    const toEnd = () => list.scroller.scrollHeight - list.scroller.clientHeight - list.scroller.scrollTop;
    for (let last = await atNextPaint(toEnd); last > 1; ) {
      const left = await atNextPaint(toEnd);
      expect(left).toBeLessThanOrEqual(last + 1);
      last = left;
    }
    expectAt(list.bottomOf("m399"), END_PX);
  });

  test("stops following with the smallest turn upwards, is offered the way back, and follows again there", async () => {
    const list = await showTranscript({ rows: numberedRows(0, 200) });
    await list.wheel(-10);
    await expect.element(returnControl()).not.toBeInTheDocument();
    list.edit((rows) => [...rows, ...numberedRows(200, 204)]);
    await list.rest();
    // The turn of 10 pixels put "m199" that far under its place, and four new messages leave it
    // there.
    expectAt(list.bottomOf("m199"), END_PX + 10);
    await expect.element(returnControl()).toBeVisible();

    // Scrolls to 70 pixels before the end, where the way back is still offered. Another 55 leave
    // 15, which counts as being at the end: the control goes and the list follows again.
    await list.wheel(list.bottomOf("m203") - END_PX - 70);
    await expect.element(returnControl()).toBeVisible();
    await list.wheel(55);
    expectAt(list.bottomOf("m203"), END_PX + 15);
    await expect.element(returnControl()).not.toBeInTheDocument();
    list.edit((rows) => [...rows, textRow("new")]);
    await expectToReach(() => list.bottomOf("new"), END_PX);
  });

  test("stays at the end while a side panel leaves the list no width for some frames", async () => {
    const list = await showTranscript({ rows: numberedRows(0, 200) });
    // Without any width the rows can't be measured sensibly. What is laid out in those frames must
    // not replace the place at the end.
    for (const width of ["0px", "10px", "600px"]) {
      list.frame.style.setProperty("width", width);
      await list.rest();
    }
    expectAt(list.bottomOf("m199"), END_PX);
  });

  test("goes on following after a turn upwards that had nothing to scroll", async () => {
    const list = await showTranscript({ rows: numberedRows(0, 2) });
    // Two rows leave nothing to scroll, so the wheel can't move the view away from the end and
    // must not stop the following either.
    await list.wheel(-100);
    list.change({ rows: numberedRows(0, 40) });
    await expectToReach(() => list.bottomOf("m39"), END_PX);
  });

  test("stops following by dragging a selection upwards", async () => {
    const list = await showTranscript({ rows: numberedRows(0, 200) });
    await list.rest();
    const { left, bottom } = list.row("m199").querySelector("p")?.getBoundingClientRect() ?? new DOMRect();
    const mouse = await pressMouse({ x: left + 60, y: bottom - 8 });
    // The drag starts inside the last paragraph and goes up in three steps, as a hand would. The
    // selection it leaves must not be empty, or the check below would prove nothing about
    // selecting.
    for (const up of [20, 60, 120]) await mouse.moveBy(0, -up);
    await mouse.release();
    expect(getSelection()?.isCollapsed).toBe(false);
    list.edit((rows) => [...rows, ...numberedRows(200, 204)]);
    await list.rest();
    expectAt(list.bottomOf("m199"), END_PX);
  });
});

describe("with 20,000 rows", () => {
  test("Home, End and the return control reach the very ends, and little is drawn", async () => {
    const list = await showTranscript({ rows: numberedRows(0, 20_000) });
    list.scroller.focus();
    await userEvent.keyboard("{Home}");
    await list.rest();
    expectAt(list.topOf("m0"), HEADER_PX);
    await userEvent.keyboard("{End}");
    await list.rest();
    expectAt(list.bottomOf("m19999"), END_PX);
    await userEvent.keyboard("{Home}");
    await returnControl().click();
    await expectToReach(() => list.bottomOf("m19999"), END_PX);
    await list.rest();
    // The number of drawn rows has to depend on the view and not on the length of the chat, also
    // after leaps between both ends.
    expect(list.drawnKeys().length).toBeLessThan(60);
  });

  // The test browser draws no scroll bars, so this plays what the page hears of one.
  test("a held scroll bar keeps its length, reaches both ends, and is let go without a jump", async () => {
    const list = await showTranscript({ rows: numberedRows(0, 20_000) });
    const { scroller } = list;
    await list.rest();
    // Taken before the press. If rows measured during the drag changed this length, the thumb
    // would slip away from under the pointer.
    const length = scroller.scrollHeight;
    // `share` is a part of the scrollable distance: 0 is the top and 1 the end, so both have to
    // show the real first and last rows although the length is held.
    const dragTo = async (share: number) => {
      scroller.scrollTop = share * (length - scroller.clientHeight);
      await list.rest();
      expect(scroller.scrollHeight).toBe(length);
    };
    scroller.dispatchEvent(new PointerEvent("pointerdown", { bubbles: true }));
    for (const share of [0.7, 0.3, 0]) await dragTo(share);
    expectAt(list.topOf("m0"), HEADER_PX);
    for (const share of [0.5, 1]) await dragTo(share);
    expectAt(list.bottomOf("m19999"), END_PX);

    await dragTo(0.6);
    const read = list.firstInView();
    const top = list.topOf(read);
    // Fifty older rows come while the bar is held. The row that is read stays in place at once,
    // and the length takes them in after the release, again without moving that row.
    list.edit((rows) => [...numberedRows(-50, 0), ...rows]);
    expectAt(await atNextPaint(() => list.topOf(read)), top);
    scroller.dispatchEvent(new PointerEvent("pointerup", { bubbles: true }));
    await list.rest();
    expectAt(list.topOf(read), top);
    expect(scroller.scrollHeight).toBeGreaterThan(length);
  });

  test("no frame is blank however far the scroll bar leaps, and its ends are the list's", async () => {
    const list = await showTranscript({ rows: numberedRows(0, 20_000) });
    const { scroller } = list;
    const leapTo = async (top: number) => {
      scroller.scrollTop = top;
      expect(await atNextPaint(list.isFilled)).toBe(true);
    };
    // Leaps across thousands of rows land where nothing has been drawn. The steps after them are
    // partly shorter than the view, so drawn rows and new ones have to meet without a gap.
    for (const share of [0.9, 0.5, 0.51, 0.2]) await leapTo(scroller.scrollHeight * share);
    for (const step of [-200, -500, -900, -1400, 700, 2000]) await leapTo(scroller.scrollTop + step);
    await leapTo(0);
    await list.rest();
    expectAt(list.topOf("m0"), HEADER_PX);
    // The browser cuts this down to the greatest possible offset, which must be the true end of
    // the list.
    await leapTo(scroller.scrollHeight);
    await list.rest();
    expectAt(list.bottomOf("m19999"), END_PX);
  });
});

/**
 * Goes through the row's words in reading order and marks the first letter of the first one that
 * isn't under the header. One letter is enough and stays on one line, so its box has a clear top.
 * The comparison uses page coordinates and so relies on the list beginning at the top of the page.
 */
function firstWordInView(row: Element): Range {
  const texts = document.createTreeWalker(row, NodeFilter.SHOW_TEXT);
  const word = new Range();
  for (let text = texts.nextNode(); text; text = texts.nextNode()) {
    for (const { index } of (text.textContent ?? "").matchAll(/\S+/g)) {
      word.setStart(text, index);
      word.setEnd(text, index + 1);
      if (word.getBoundingClientRect().top >= HEADER_PX) return word;
    }
  }
  throw new Error("No word of the row is in view");
}
