/*
 * Moves the focus through a transcript in a real browser and checks where it lands. The tests
 * mount rows with `showTranscript`, move the focus by key press or by script, and compare
 * `document.activeElement` or `list.focusedKey()` with the expected stop. The buttons "Before" and
 * "After" show the focus entering and leaving the list. `list.edit` and `list.change` alter the
 * rows or props of the mounted list, so the later expectations of a test build on the state its
 * earlier steps left.
 */
import { expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { createDepartures } from "@/renderer/transcript/motion/departures";
import type { TranscriptRow } from "@/renderer/transcript/rows/transcript-row";
import { NOW, numberedRows, textRow } from "./testing/sample-rows";
import {
  copy,
  DOCK_PX,
  END_PX,
  expectToReach,
  HEADER_PX,
  showTranscript,
  VIEW_PX,
} from "./testing/show-transcript";

const button = (name: string) => page.getByRole("button", { name }).element() as HTMLElement;
/**
 * The link's label is the key plus " link", so "b link" tells the link apart from its message "b".
 */
const linked = (key: string) => textRow(key, { text: `[${key} link](https://example.com/${key})` });

test("Tab passes the scroller, one message and that one's controls, in both directions", async () => {
  const list = await showTranscript({
    rows: [...numberedRows(0, 100), linked("a"), linked("b"), linked("c")],
  });
  // Names the focused element with one string: "list" for the scroller, the key for a message, and
  // the text content for a control or a button outside.
  const focusAfter = async (keys: string) => {
    await userEvent.keyboard(keys);
    const focused = document.activeElement;
    if (focused === list.scroller) return "list";
    return focused?.matches("[data-message-row]") ? list.focusedKey() : focused?.textContent;
  };
  const back = "{Shift>}{Tab}{/Shift}";
  button("Before").focus();
  // Each step starts where the one before it ended. ArrowUp makes "b" the message that Tab stops
  // at, so Tab goes from its link straight to "After" without touching "c", and Shift+Tab from
  // there returns to message "b", not to its link.
  const steps = [
    ["{Tab}", "list"],
    ["{Tab}", "c"],
    ["{ArrowUp}", "b"],
    ["{Tab}", "b link"],
    ["{Tab}", "After"],
    [back, "b"],
    ["{Tab}", "b link"],
    [back, "b"],
    [back, "list"],
    [back, "Before"],
  ] as const;
  for (const [keys, focused] of steps) expect(await focusAfter(keys)).toBe(focused);

  // The message that had the focus is out of view by now.
  await list.wheel(-2000);
  list.scroller.focus();
  // "b" was the last stop but has been scrolled away. Tab must pick a message in the lower half of
  // the view and above the dock instead of pulling the view back.
  const landed = (await focusAfter("{Tab}")) ?? "";
  expect(list.topOf(landed)).toBeGreaterThan(VIEW_PX / 2);
  expect(list.topOf(landed)).toBeLessThan(VIEW_PX - DOCK_PX);
});

test("a control that goes leaves the focus with its message", async () => {
  const list = await showTranscript({ rows: [linked("a"), linked("b")] });
  (page.getByRole("link", { name: "a link" }).element() as HTMLElement).focus();
  // The row keeps its key but loses the link that had the focus. A browser drops the focus to the
  // body when its element goes, so the list has to hand it to the message.
  list.edit(([, b]) => [textRow("a", { text: "Withdrawn" }), ...(b ? [b] : [])]);
  await expect.poll(list.focusedKey).toBe("a");
});

test("Tab reaches the button under a history view, and goes on from there", async () => {
  const newer = { status: "failed", load: vi.fn(), openLatest: vi.fn() } as const;
  const list = await showTranscript({ rows: numberedRows(0, 3), newer });
  list.handle().focus();
  await userEvent.tab();
  expect(document.activeElement).toBe(button("Try again"));
  await userEvent.tab();
  expect(document.activeElement).toBe(button("Go to the latest messages"));
  await userEvent.keyboard("{Enter}");
  expect(newer.openLatest).toHaveBeenCalledOnce();
  // The mock loads nothing, so the focus must reach the scroller through the button press itself,
  // not through new rows.
  expect(document.activeElement).toBe(list.scroller);
});

test("the way to one's access stands at the beginning of a chat, or with the notice of having joined", async () => {
  const joinAccess = <button type="button">Access</button>;
  const rows = numberedRows(0, 3);
  const onRetryPast = vi.fn();
  const list = await showTranscript({ rows, joinAccess, onLoadOlder: async () => {}, onRetryPast });
  button("Try again").click();
  expect(onRetryPast).toHaveBeenCalledOnce();
  // In each of these cases older messages may still exist, so the beginning of the chat isn't
  // known. The first two props are reset before each case; `hasOlder` stays true after the last
  // one and is reset below.
  for (const unknown of [{ onRetryPast }, { isLoadingOlder: true }, { hasOlder: true }]) {
    list.change({ onRetryPast: undefined, isLoadingOlder: false, ...unknown });
    expect(list.scroller.textContent).not.toContain("Access");
  }

  list.change({ hasOlder: false, isLoadingOlder: false });
  list.scroller.focus();
  await userEvent.tab();
  expect(document.activeElement).toBe(button("Access"));
  await userEvent.tab();
  expect(list.focusedKey()).toBe(rows.at(-1)?.key);

  const joined = { kind: "systemNotice", key: "joined", messageId: "joined", text: "You joined" } as const;
  // The notice itself now holds the button, so it is looked for inside that row.
  list.change({ rows: [...rows, { ...joined, ownJoin: true }] });
  expect(list.row("joined").contains(button("Access"))).toBe(true);
});

test("Tab passes through an empty list", async () => {
  const list = await showTranscript({ rows: [] });
  list.scroller.focus();
  await userEvent.tab();
  expect(document.activeElement).toBe(button("After"));
  await userEvent.tab({ shift: true });
  expect(document.activeElement).toBe(list.scroller);
});

test("the arrows, Home and End reach every message and notice clear of header and dock, and Escape leaves", async () => {
  const onLeave = vi.fn();
  // The arrows stop at the notice but skip the separator and the divider. From "m0", two presses
  // down pass "m1" and reach "notice"; twenty more go from "m2" to "m21".
  const between: TranscriptRow[] = [
    { kind: "dateSeparator", key: "day", at: NOW },
    { kind: "systemNotice", key: "notice", messageId: "notice", text: "Ada joined" },
    { kind: "unreadDivider", key: "unread" },
  ];
  const rows = [...numberedRows(0, 2), ...between, ...numberedRows(2, 5000)];
  const list = await showTranscript({ rows, opensAtEnd: true, onLeave });
  const press = async (keys: string, key: string) => {
    await userEvent.keyboard(keys);
    await list.rest();
    expect(list.focusedKey()).toBe(key);
    // One pixel of tolerance on both edges allows for fractional positions.
    expect(list.topOf(key)).toBeGreaterThanOrEqual(HEADER_PX - 1);
    expect(list.bottomOf(key)).toBeLessThanOrEqual(VIEW_PX - DOCK_PX + 1);
  };
  list.handle().focus();
  await press("{ArrowUp>20/}", "m4979");
  await press("{Home}", "m0");
  await press("{ArrowUp}", "m0");
  await press("{ArrowDown>2/}", "notice");
  await press("{ArrowDown>20/}", "m21");
  await press("{End}", "m4999");
  // End also makes the list follow its end again, so a new row is brought into view without a key
  // press.
  list.edit((before) => [...before, textRow("new")]);
  await expectToReach(() => list.bottomOf("new"), END_PX);

  await userEvent.keyboard("{Escape}");
  expect(onLeave).toHaveBeenCalledOnce();
});

test("rows with the focus, an open menu or an end of the selection stay when they are far out of view", async () => {
  const onLeave = vi.fn();
  const list = await showTranscript({ rows: numberedRows(0, 1000), actions: { onReact: vi.fn() }, onLeave });
  const scrollTo = async (top: number) => {
    list.scroller.scrollTop = top;
    await list.rest();
  };
  list.handle().focus();
  await userEvent.keyboard("{Enter}");
  await expect.element(page.getByRole("menu")).toBeVisible();
  await scrollTo(30_000);
  // This Escape belongs to the menu: it closes it and gives the focus back to "m999", which works
  // because that row stayed in the page. `onLeave` must not hear of it.
  await userEvent.keyboard("{Escape}");
  await expect.poll(list.focusedKey).toBe("m999");
  expect(onLeave).not.toHaveBeenCalled();

  await scrollTo(0);
  getSelection()?.setBaseAndExtent(list.row("m1"), 0, list.row("m4"), 1);
  const selected = copy();
  expect(selected.text).toMatch(/^Ada\nm1 .*\nm2 .*\nm3 .*\nm4/s);
  await list.rest();
  await scrollTo(20_000);
  // "m2" and "m3" are no longer drawn between the two ends, yet the copy must still contain them,
  // so their text can't come from the page's elements.
  expect(list.drawnKeys().slice(0, 2)).toEqual(["m1", "m4"]);
  expect(copy()).toEqual(selected);
});

test.each([
  ["just goes", false],
  ["fades", true],
])("when the focused message %s, its neighbour takes the focus", async (_, fades) => {
  const departures = createDepartures();
  const list = await showTranscript({ rows: numberedRows(0, 50), departures });
  const remove = (key: string) => {
    // For a fading row, `departures` gets the key before the row leaves the list.
    if (fades) departures.pop(key);
    list.edit((rows) => rows.filter((row) => row.key !== key));
  };
  list.handle().focus();
  await userEvent.keyboard("{ArrowUp}");
  // The focus is on "m48", so its next neighbour "m49" takes it. When "m49" goes, nothing follows
  // it and the one before, "m47", takes over. Both are checked at once, without waiting for a
  // frame.
  remove("m48");
  expect(list.focusedKey()).toBe("m49");
  remove("m49");
  expect(list.focusedKey()).toBe("m47");

  button("After").focus();
  // "m47" was the last message with the focus, but the focus is outside by now and must not be
  // drawn back in.
  remove("m47");
  expect(document.activeElement).toBe(button("After"));
});
