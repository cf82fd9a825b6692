/*
 * Mounts the transcript in a browser with `showTranscript` and checks, in pixels and by its
 * callbacks, where the list stands, what it draws and what it reports. A test gives rows and
 * props, alters them with `list.change` or `list.edit`, as the screen would, and then compares a
 * row's edge with `HEADER_PX`, `MIDDLE_PX` or `END_PX`. `expectToReach` waits for a place that the
 * list is still to reach, while `rest` comes before a check that nothing more has moved or been
 * called. Tests share constants and sample rows but mount their own list, and within a test the
 * order of steps counts, since later checks build on where earlier ones left the list.
 */
import { describe, expect, onTestFinished, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { createObservableValue } from "@/renderer/platform/state/observable";
import { useStore } from "@/renderer/platform/state/use-store";
import type { Sight } from "./list/sight";
import { NOW, numberedRows, sentences, textRow } from "./list/testing/sample-rows";
import {
  atNextPaint,
  DOCK_PX,
  END_PX,
  expectAt,
  expectToReach,
  HEADER_PX,
  showTranscript,
  VIEW_PX,
} from "./list/testing/show-transcript";
import { sampleToolUse } from "./rows/testing/sample-messages";
import type { CallTranscriptRow, ToolRow, TranscriptRow } from "./rows/transcript-row";
import type { ToolCardContext, ToolCardRegistry, ToolInvocation } from "./tools/tool-card";
import { createToolCardRegistry } from "./tools/tool-card-registry";

type List = Awaited<ReturnType<typeof showTranscript>>;

const DAY_MS = 86_400_000;
/**
 * Halfway between the header's lower edge and the dock's upper one, not halfway down the view.
 * With a header of 50, a view of 650 and a dock of 100 it would be (50 + 650 - 100) / 2 = 300.
 */
const MIDDLE_PX = (HEADER_PX + VIEW_PX - DOCK_PX) / 2;
/**
 * Measures at the moment of the call, so a row that may still move has to be measured anew inside
 * a callback, as `expectToReach` gets it.
 */
const middleOf = (list: List, key: string) => (list.topOf(key) + list.bottomOf(key)) / 2;
/**
 * Puts the divider before the row at `index`, so that many rows count as read: 298 leaves m298 and
 * m299 below it, and 300 puts it after the last row.
 */
const withDivider = (index: number) =>
  (numberedRows(0, 300) as TranscriptRow[]).toSpliced(index, 0, { kind: "unreadDivider", key: "unread" });
/**
 * Knows the mark by a CSS animation on the row or inside it; transitions and animations started by
 * script don't count. One that has run out is normally no longer listed, so ask soon after the
 * mark is due, or poll.
 */
const isMarked = (list: List, key: string) =>
  list
    .row(key)
    .getAnimations({ subtree: true })
    .some((animation) => animation instanceof CSSAnimation);

describe("opening", () => {
  test("draws only what is in view at first, and says once that it is placed", async () => {
    const drawnWhenShown: number[] = [];
    const onPlaced = vi.fn();
    // Counts the rows in the document at the very moment of the call. Counting after
    // `showTranscript` returns could include rows that were added later.
    const onShown = () => drawnWhenShown.push(document.querySelectorAll("[data-row-key]").length);
    const list = await showTranscript({ rows: numberedRows(0, 5000), onShown, onPlaced });
    expectAt(list.bottomOf("m4999"), END_PX);
    // Checked before `rest`, so the few rows of the first drawing must fill the view by
    // themselves. The rows beyond it come afterwards, which the last counts show: fewer than 15 at
    // first, more than 18 in the end.
    expect(list.isFilled()).toBe(true);
    await list.rest();
    expect(drawnWhenShown).toHaveLength(1);
    expect(drawnWhenShown[0]).toBeLessThan(15);
    expect(list.drawnKeys().length).toBeGreaterThan(18);
    expect(onPlaced).toHaveBeenCalledOnce();
  });

  test("the scroll bar’s gutter is part of the margin that the composer has, too", async () => {
    const list = await showTranscript({ rows: numberedRows(0, 50) });
    list.frame.style.width = "500px";
    // Both margins are 16 in a frame of 500, as 500 - 16 = 484. A gutter added to the margin would
    // move the right edge further in.
    expect(list.row("m49").getBoundingClientRect()).toMatchObject({ left: 16, right: 484 });
  });

  test("stands at the unread divider, and stays there", async () => {
    const list = await showTranscript({ rows: withDivider(100) });
    expectAt(list.topOf("unread"), HEADER_PX);
    list.edit((rows) => [...rows, textRow("new")]);
    // Without this wait the next check would pass even if the list were just about to leave for
    // the new row.
    await list.rest();
    expectAt(list.topOf("unread"), HEADER_PX);
  });

  // In each case something else could have decided the place: a divider with 200 rows below it,
  // one with just two rows below it, and an id that no row has. The row added later shows that the
  // list follows its end and didn't merely open there.
  test.each([
    ["when asked to", { rows: withDivider(100), opensAtEnd: true }],
    ["when all that is unread fits", { rows: withDivider(298) }],
    ["when no row has the message to open on", { rows: numberedRows(0, 300), focusMessageId: "gone" }],
  ])("follows the end %s", async (_, setting) => {
    const list = await showTranscript(setting);
    expectAt(list.bottomOf("m299"), END_PX);
    list.edit((rows) => [...rows, textRow("new")]);
    await expectToReach(() => list.bottomOf("new"), END_PX);
  });

  test("centres and marks a message, before the divider", async () => {
    // Both could claim the opening place: m42 lies 58 rows above the divider, so the two can't be
    // confused in the check.
    const list = await showTranscript({ rows: withDivider(100), focusMessageId: "m42" });
    expectAt(middleOf(list, "m42"), MIDDLE_PX);
    expect(isMarked(list, "m42")).toBe(true);
  });

  test("goes to a message that the cached rows lacked when it comes, and only that once", async () => {
    const list = await showTranscript({ rows: numberedRows(0, 50), focusMessageId: "m60" });
    list.change({ rows: numberedRows(0, 100) });
    await expect.poll(() => isMarked(list, "m60")).toBe(true);
    await expectToReach(() => middleOf(list, "m60"), MIDDLE_PX);
    // m60 is still among the rows at the next change. A list that went to it a second time would
    // leave the end, and m100 would not arrive there.
    list.handle().returnToEnd();
    list.change({ rows: numberedRows(0, 101) });
    await expectToReach(() => list.bottomOf("m100"), END_PX);
  });

  test("an empty chat is placed at once, and follows what comes", async () => {
    const onPlaced = vi.fn();
    const list = await showTranscript({ rows: [], onPlaced });
    expect(onPlaced).toHaveBeenCalledOnce();
    list.change({ rows: numberedRows(0, 50) });
    // Looks at the next paint instead of polling, so the rows must be at the end at once and not
    // by way of a visible ride.
    expectAt(await atNextPaint(() => list.bottomOf("m49")), END_PX);
  });
});

describe("while nobody looks", () => {
  // Leaves the list out of sight and at its end, with m0 to m299 read, then the divider, then the
  // unread row `one`. That is still too little below the divider to bring it to the top.
  async function leaveAtEnd() {
    const isInSight = createObservableValue(false);
    const list = await showTranscript({ rows: numberedRows(0, 300), isInSight });
    list.change({ unreadId: "one" });
    list.change({ rows: withDivider(300).concat(textRow("one")) });
    await expectToReach(() => list.bottomOf("one"), END_PX);
    // Adds 40 rows numbered from `from`, so consecutive calls go up in steps of 40: 300 ends with
    // m339, 340 with m379.
    const write = (from: number) => list.edit((rows) => [...rows, ...numberedRows(from, from + 40)]);
    return { ...list, isInSight, write };
  }

  test("the list follows its end until the unread divider is at the top, and stays there for who comes back", async () => {
    const { isInSight, write, topOf, rest } = await leaveAtEnd();
    write(300);
    await expectToReach(() => topOf("unread"), HEADER_PX);
    // The person comes back only after the divider has reached the top. The 40 rows written next
    // must then leave it there.
    isInSight.set(true);
    write(340);
    await rest();
    expectAt(topOf("unread"), HEADER_PX);
  });

  test("the list goes on to its end for somebody who has seen all", async () => {
    const { isInSight, write, bottomOf } = await leaveAtEnd();
    // Here the person is back while all rows are still in view, before more is written. The
    // divider therefore no longer stops the list, though the same 40 rows follow.
    isInSight.set(true);
    write(300);
    await expectToReach(() => bottomOf("m339"), END_PX);
  });

  test("an answer that is being written goes on only until its reader’s place is in the middle, and isn’t passed", async () => {
    const onSight = vi.fn<(sight: Sight | undefined) => void>();
    const isInSight = createObservableValue(true);
    const list = await showTranscript({ rows: numberedRows(1000, 1020), isInSight, onSight });
    // Replaces m1020 instead of adding a row, so the answer grows under one key. By default it is
    // still being written; `false` completes it.
    const write = (count: number, isInProgress = true) =>
      list.edit((rows) => [
        ...rows.filter(({ key }) => key !== "m1020"),
        textRow("m1020", { text: sentences(count), isInProgress }),
      ]);
    const passed = () => onSight.mock.lastCall?.[0]?.passed.to;
    write(60, false);
    await list.rest();
    expect(passed()).toBe("m1020");
    write(60);
    await list.rest();
    // The text is as long as before and stands in the same place. Only being in progress takes the
    // row out of what is passed.
    expect(passed()).toBe("m1019");
    // The row's height at 60 sentences, which is how far down the answer its reader has come. It
    // must be measured before the text grows.
    const place = list.bottomOf("m1020") - list.topOf("m1020");
    isInSight.set(false);
    write(62);
    await expectToReach(() => list.bottomOf("m1020"), END_PX);
    write(200);
    write(200, false);
    await list.rest();
    isInSight.set(true);
    await list.rest();
    // The row's top plus the old height is where the reader's place now stands. With a height of
    // 900 and a top at -600 that is 300, to be compared with the middle; 30 px of difference are
    // allowed.
    expect(Math.abs(list.topOf("m1020") + place - MIDDLE_PX)).toBeLessThan(30);
    expect(passed()).toBe("m1019");
    // More than is left to scroll, so it ends at the bottom. Only this move of the person's own
    // makes the completed answer passed.
    await list.wheel(10_000);
    expect(passed()).toBe("m1020");
  });

  test("the list goes on to its end for somebody who scrolled there from another window", async () => {
    const { write, bottomOf, wheel } = await leaveAtEnd();
    write(300);
    // `isInSight` stays false throughout this test, so the scrolling alone has to show that
    // somebody has seen the rows.
    await wheel(10_000);
    write(340);
    await expectToReach(() => bottomOf("m379"), END_PX);
  });
});

test("whoever scrolls has passed all that lies between, and whoever was led only what they see", async () => {
  const onSight = vi.fn<(sight: Sight | undefined) => void>();
  const rows: readonly TranscriptRow[] = numberedRows(1000, 1300);
  const divider = { kind: "unreadDivider", key: "unread" } as const;
  const list = await showTranscript({ rows: rows.toSpliced(100, 0, divider), onSight });
  // Turns the last report into places in `rows`: m1200 becomes 200. `above` is the row before the
  // passed range, hence the 1 added: m1099 above gives 100, the first row under the divider.
  const seen = () => {
    const { passed, isAtEnd } = onSight.mock.lastCall?.[0] ?? {};
    const numberOf = (id = "m0") => Number(id.slice(1)) - 1000;
    return { from: numberOf(passed?.above) + 1, to: numberOf(passed?.to), isAtEnd };
  };
  const opened = seen();
  expect(opened).toMatchObject({ from: 100, isAtEnd: false });
  // A move by the person stretches the range: its start stays at 100 while its end goes on.
  await list.wheel(1500);
  expect(seen().from).toBe(100);
  expect(seen().to).toBeGreaterThan(opened.to + 10);

  // Drops the reports made so far, so that those counted below belong to the jump alone.
  onSight.mockClear();
  list.handle().show("m1200");
  await list.rest();
  expectAt(middleOf(list, "m1200"), MIDDLE_PX);
  // The range starts anew around row 200. Had the jump counted as reading, it would still start at
  // 100.
  expect(seen().from).toBeGreaterThan(190);
  expect(seen().to).toBeLessThan(210);
  // Nothing on the way there.
  const ends = onSight.mock.calls.map(([sight]) => sight?.passed.to);
  // Leaves room for one end from before the jump and one on arrival. Reports from rows in between
  // would add more.
  expect(new Set(ends).size).toBeLessThanOrEqual(2);
  list.scroller.focus();
  // Taken before the key is pressed, because End counts as the person's own scrolling and must
  // extend the range from here to 299.
  const { from } = seen();
  await userEvent.keyboard("{End}");
  await list.rest();
  expect(seen()).toEqual({ from, to: 299, isAtEnd: true });
  list.edit((rows) => [...rows, textRow("m1300", { messageId: "m1300", text: sentences(80) })]);
  await list.rest();
  expect(seen()).toEqual({ from, to: 300, isAtEnd: true });
});

test("what comes counts as seen only when it has stood in view for a moment, not in the frame that brings it", async () => {
  const onSight = vi.fn<(sight: Sight | undefined) => void>();
  const list = await showTranscript({ rows: numberedRows(1000, 1020), onSight });
  const passed = () => onSight.mock.lastCall?.[0]?.passed.to;
  await list.rest();
  list.edit((rows) => [...rows, textRow("m1020", { text: sentences(80) })]);
  // As where a busy page draws none of the way.
  for (const ride of list.scroller.getAnimations()) ride.finish();
  expectAt(await atNextPaint(() => list.bottomOf("m1020")), END_PX);
  // The row is already in place, as the line above has checked, so only the time in view is
  // lacking. After `rest` it counts.
  expect(passed()).toBe("m1019");
  await list.rest();
  expect(passed()).toBe("m1020");
});

describe("showing a message", () => {
  test("centres it from near and far, shows the beginning of a tall one, and marks it only when asked", async () => {
    // Replaces m70, so the number of rows and the places of the others stay the same.
    const rows = numberedRows(0, 3000).with(70, textRow("tall", { text: sentences(80) }));
    const list = await showTranscript({ rows });
    list.handle().show("m1500");
    await expectToReach(() => middleOf(list, "m1500"), MIDDLE_PX);
    // Only five rows from where the list stands, thus the near case, and asked for by a prop
    // instead of the handle.
    list.change({ focusMessageId: "m1505", marksFocus: false });
    await expectToReach(() => middleOf(list, "m1505"), MIDDLE_PX);
    expect(isMarked(list, "m1505")).toBe(false);
    list.handle().show("gone");
    await list.rest();
    // An id that no row has must leave the list where it was, so the row shown before is still
    // drawn.
    expect(list.drawnKeys()).toContain("m1505");
    list.handle().show("tall");
    await expect.poll(() => isMarked(list, "tall")).toBe(true);
    // A row taller than the space would have its beginning hidden above the header if it were
    // centred.
    await expectToReach(() => list.topOf("tall"), HEADER_PX);
  });

  test("a quote shows a loaded message in place, or asks the screen if that has more", async () => {
    const onOpenMessage = vi.fn();
    const quoting = (messageId: string) =>
      textRow(`re-${messageId}`, { quote: { messageId, kind: "text", preview: `Quoted ${messageId}` } });
    const list = await showTranscript({
      rows: [...numberedRows(0, 200), quoting("old"), quoting("m20")],
      onOpenMessage,
    });
    await page.getByText("Quoted old").click();
    // With the callback gone, only the list itself can lead to m20, some 180 rows further up.
    list.change({ onOpenMessage: undefined });
    await page.getByText("Quoted m20").click();
    await expectToReach(() => middleOf(list, "m20"), MIDDLE_PX);
    expect(onOpenMessage.mock.calls).toEqual([["old"]]);
  });
});

describe("a folded call", () => {
  const lines = numberedRows(1000, 1030);
  // `lineIds` are the keys m1000 to m1029. They tie a line to its call while the line has no row
  // of its own.
  const call: CallTranscriptRow = {
    kind: "callTranscript",
    key: "call",
    callId: "c",
    lineIds: lines.map((line) => line.key),
    lineTexts: lines.map((line) => line.text),
    expanded: false,
  };
  const folded = [...numberedRows(0, 100), call];
  // The call keeps its key and only `expanded` differs, so it stays the same row while its 30
  // lines come in below it.
  const unfolded = [...numberedRows(0, 100), { ...call, expanded: true }, ...lines];

  test("opens for one of its lines, which is then centred", async () => {
    const calls = { expand: vi.fn(), toggle: vi.fn() };
    const list = await showTranscript({ rows: folded, calls, focusMessageId: "m1015" });
    // m1015 has no row yet, so the list can only ask for the call to be opened. The test then
    // plays the screen's part and supplies the lines, and only after that can the row be centred.
    expect(calls.expand).toHaveBeenCalledWith("c");
    list.change({ rows: unfolded });
    await expectToReach(() => middleOf(list, "m1015"), MIDDLE_PX);
  });

  test("opens under its button without pulling a follower along", async () => {
    // May refer to `list` before it is declared, since it runs only on the click, when the list
    // exists.
    const toggle = () => list.change({ rows: unfolded });
    const list = await showTranscript({ rows: folded, calls: { expand: vi.fn(), toggle } });
    const top = list.topOf("call");
    const row = page.elementLocator(list.row("call"));
    await expect.element(row.getByRole("article")).toHaveAccessibleName();
    await row.getByRole("button").click();
    await list.rest();
    expect(list.drawnKeys()).toContain("m1000");
    expectAt(list.topOf("call"), top);
  });
});

describe("paging", () => {
  test("older pages load one at a time until the top is far, and after a failure only on a move upwards", async () => {
    // Keeps the ends of each promise, so that the test decides when a page arrives or fails.
    const loads: Readonly<{ resolve(): void; reject(error: Error): void }>[] = [];
    const onLoadOlder = () => new Promise<void>((resolve, reject) => loads.push({ resolve, reject }));
    const list = await showTranscript({ rows: numberedRows(0, 15), hasOlder: true, onLoadOlder });
    await list.wheel(-20);
    expect(loads).toHaveLength(1);
    // The rows come before the promise settles, as a page would bring them. Five more aren't
    // enough to put the top far away, so the second load starts without another move.
    list.change({ rows: numberedRows(-5, 15) });
    loads[0]?.resolve();
    await expect.poll(() => loads.length).toBe(2);

    loads[1]?.reject(new Error("No network"));
    await list.rest();
    // The top is as near as before, yet the failed load isn't repeated by itself. The next wheel
    // upwards starts the third.
    expect(loads).toHaveLength(2);
    await list.wheel(-20);
    expect(loads).toHaveLength(3);
    // A hundred older rows put the top far enough away that no fourth load follows.
    list.change({ rows: numberedRows(-100, 15) });
    loads[2]?.resolve();
    await list.rest();
    expect(loads).toHaveLength(3);
  });

  test("a history view loads newer pages near its end, never follows, and leads back to the latest", async () => {
    const newer = { status: "idle", load: vi.fn(), openLatest: vi.fn() } as const;
    const list = await showTranscript({ rows: numberedRows(0, 100), focusMessageId: "m20", newer });
    await list.rest();
    // m20 has 79 rows below it, which is too far from the end to need a newer page.
    expect(newer.load).not.toHaveBeenCalled();
    await list.wheel(20_000);
    await expect.poll(() => newer.load).toHaveBeenCalledOnce();

    // The spread keeps the same mocks, so the counts go on: one load from scrolling and one from
    // the button make two.
    list.change({ newer: { ...newer, status: "failed" } });
    await page.getByRole("button", { name: /couldn’t be loaded/ }).click();
    expect(newer.load).toHaveBeenCalledTimes(2);
    const top = list.topOf("m99");
    list.change({ rows: numberedRows(0, 150), newer });
    await list.rest();
    expectAt(list.topOf("m99"), top);
    // The 50 added rows lie between the view and the new end, so no third load is due although the
    // status is idle again.
    expect(newer.load).toHaveBeenCalledTimes(2);
    await page.getByRole("button", { name: "Go to the latest messages" }).click();
    expect(newer.openLatest).toHaveBeenCalledOnce();
  });
});

test("a streamed delta and the screen's new closures draw no other row, and a change of what is offered draws all", async () => {
  const contexts: ToolCardContext[] = [];
  // `push` returns the new length, so the card shows how often it has been drawn, and `contexts`
  // keeps what each drawing was given.
  const render: ToolCardRegistry["render"] = (_, context) => String(contexts.push(context));
  const registry = { render } as ToolCardRegistry;
  const { text: _, ...fields } = textRow("card");
  const invocation = { messageId: "card", use: { id: "use", name: "weather" } } as ToolInvocation;
  const card: ToolRow = { ...fields, kind: "tool", isInLatestMessage: false, invocation };
  const sent: string[] = [];
  // Makes new closures at each call, as a screen does when it draws again. `send` records the turn
  // it was made in, which tells later whose closure ran.
  const actionsOf = (turn: number, canSend = true) => ({
    onReply: () => {},
    toolCards: {
      registry,
      context: { viewerId: "me", threadId: "t", canSend, send: async () => sent.push(`turn ${turn}`) > 0 },
    },
  });
  const list = await showTranscript({ rows: [card, textRow("answer")], actions: actionsOf(0) });
  await list.rest();
  // Taken after `rest`, so drawings that belong to the opening aren't held against the changes
  // below.
  const drawings = contexts.length;
  for (let turn = 1; turn <= 5; turn++)
    list.change({
      rows: [card, textRow("answer", { text: sentences(turn) })],
      actions: actionsOf(turn),
      now: NOW + turn,
    });
  await list.rest();
  expect(contexts).toHaveLength(drawings);
  // The context from the first drawing must still reach the newest `send`. As the card wasn't
  // drawn again, a context that kept its own closure would record turn 0.
  await contexts[0]?.send("Yes");
  expect(sent).toEqual(["turn 5"]);
  // Unlike a closure, `canSend` changes what the card may offer, so this time it must be drawn
  // again.
  list.change({ actions: actionsOf(6, false) });
  expect(contexts.at(-1)?.canSend).toBe(false);
});

test("a row that fails is replaced by a notice until it changes, and the others stay", async () => {
  // React reports an error caught in drawing to the console, which would clutter the output. The
  // spy is undone when the test finishes, also when it fails.
  const quiet = vi.spyOn(console, "error").mockImplementation(() => {});
  onTestFinished(() => quiet.mockRestore());
  const rowsAt = (at: number): TranscriptRow[] => [
    { kind: "dateSeparator", key: "day", at },
    textRow("fine"),
  ];
  // NaN as the time is what makes the separator fail. The later change keeps the key `day` and
  // gives a valid time, so the same row has to recover.
  const list = await showTranscript({ rows: rowsAt(Number.NaN) });
  expect(list.row("day")).toHaveTextContent("This message can’t be shown");
  expect(list.row("fine")).toHaveTextContent("fine");
  list.change({ rows: rowsAt(NOW) });
  expect(list.row("day")).toHaveTextContent("Today");
});

test("the day shows while the person scrolls, gives way to the next one, and not when the list scrolls itself", async () => {
  // A separator and 15 rows sent at the same time: yesterday has m0 to m14, today m15 to m29.
  const day = (key: string, at: number, start: number): TranscriptRow[] => [
    { kind: "dateSeparator", key, at },
    ...numberedRows(start, start + 15).map((row) => ({ ...row, sentAt: at })),
  ];
  const list = await showTranscript({
    rows: [...day("yesterday", NOW - DAY_MS, 0), ...day("today", NOW, 15)],
  });
  const pill = list.container.querySelector("[data-day-label]") as HTMLElement;
  let shown: string[] = [];
  // Notes the label at each change while it is shown, so a brief appearance is caught too. The
  // callback reads `shown` anew each time, which is why the variable can be given an empty array
  // further down.
  new MutationObserver(() => pill.dataset.dayLabel === "shown" && shown.push(pill.innerHTML)).observe(pill, {
    attributes: true,
    characterData: true,
    subtree: true,
  });
  // The top of the text in today's separator, not of the whole row. If the row isn't drawn this is
  // NaN, with which the comparison below fails.
  const dayText = () =>
    list.row("today").querySelector("time > *")?.getBoundingClientRect().top ?? Number.NaN;

  await list.wheel(-100);
  expect(shown.at(-1)).toBe("Today");
  // Brings that text to 30 px below the header: from 200 with a header of 50 it scrolls by 120, to
  // 80. Yesterday's label then has little room left and must end above the text.
  await list.wheel(dayText() - HEADER_PX - 30);
  expect(shown.at(-1)).toBe("Yesterday");
  expect(pill.getBoundingClientRect().bottom).toBeLessThan(dayText());
  await expect.element(pill).not.toBeVisible();

  shown = [];
  await page.getByRole("button", { name: "Scroll to the newest message" }).click();
  await expectToReach(() => list.bottomOf("m29"), END_PX);
  expect(shown).toEqual([]);
});

test("a screen reader hears another's message once it is complete, in plain words and shortened", async () => {
  const list = await showTranscript({ rows: numberedRows(0, 20) });
  const announcer = list.container.querySelector("[data-announcer]");
  const answer = (text: string, isInProgress: boolean) =>
    list.change({
      rows: [...numberedRows(0, 20), textRow("answer", { text, isInProgress, sentAt: Date.now() })],
    });
  answer("# Fer", true);
  await list.rest();
  expect(announcer?.textContent).toBe("");
  answer(`# Ferries\n\n**Yes.** ${sentences(40)}`, false);
  // The heading sign and the asterisks are gone, and the line breaks have become a space. Of the
  // 40 sentences only some 250 to 290 characters are left before the ellipsis.
  await expect.poll(() => announcer?.textContent).toMatch(/^Ada: Ferries Yes\. The ferry .{250,290}…$/);
  // Once it is deleted, nobody finds it there either.
  await list.change({ rows: numberedRows(0, 20) });
  expect(announcer?.textContent).toBe("");
});

test("a screen reader hears a card that waits for somebody, also one that takes its time to draw", async () => {
  // Holds back the question's card: it draws nothing until this is set, and then draws again by
  // itself without any change to the rows.
  const isDrawn = createObservableValue(false);
  const registry = createToolCardRegistry([
    {
      toolNames: ["question"],
      Card() {
        if (!useStore(isDrawn)) return null;
        return (
          <p>
            Which ferry? <button type="button">The early one</button>
          </p>
        );
      },
    },
    { toolNames: ["weather"], Card: () => "Sunny" },
  ]);
  const context: ToolCardContext = { viewerId: "me", threadId: "t", canSend: true, send: async () => true };
  const cardRow = (name: string): ToolRow => ({
    ...textRow(name, { sentAt: Date.now() }),
    kind: "tool",
    isInLatestMessage: true,
    invocation: { messageId: name, use: sampleToolUse(name, { name }), phase: "succeeded" },
  });
  const list = await showTranscript({
    rows: numberedRows(0, 5),
    actions: { toolCards: { registry, context } },
  });
  const announcer = list.container.querySelector("[data-announcer]");
  // Both cards come at once, but only the question has a button to press. `Sunny` must therefore
  // be missing from what is announced.
  list.edit((rows) => [...rows, cardRow("weather"), cardRow("question")]);
  // Lets the list settle while the question is still empty, so the announcement has to come from
  // the later drawing.
  await list.rest();
  isDrawn.set(true);
  await expect.poll(() => announcer?.textContent).toBe("Ada: Which ferry? The early one");
});
