import { expect, test } from "vitest";
import { page } from "vitest/browser";
import { pressMouse } from "@/renderer/design/composites/testing/real-mouse";
import type { TranscriptRow } from "@/renderer/transcript/rows/transcript-row";
import { NOW, numberedRows, sentences, textRow } from "./testing/sample-rows";
import { copy, expectAt, showTranscript } from "./testing/show-transcript";

type List = Awaited<ReturnType<typeof showTranscript>>;

const textOf = (list: List, key: string) =>
  list.row(key).querySelector("[data-message-text] p")?.firstChild as Text;

test("a selection over thousands of messages is copied whole, with who wrote them", async () => {
  const COUNT = 3000;
  const others: TranscriptRow[] = [
    { kind: "dateSeparator", key: "day", at: NOW },
    { kind: "unreadDivider", key: "unread" },
    textRow("list", { sender: "own", author: "me", text: "5. **May**\n7. June" }),
  ];
  const rows = numberedRows(0, COUNT);
  const list = await showTranscript({
    rows: [...rows.slice(0, 1500), ...others, ...rows.slice(1500)],
    opensAtEnd: true,
  });
  const last = `m${COUNT - 1}`;
  document.getSelection()?.collapse(textOf(list, last), last.length);
  await list.rest();
  list.handle().show("m0");
  await list.rest();
  document.getSelection()?.extend(textOf(list, "m0"), 1);
  await list.rest();
  expect(list.drawnKeys().length).toBeLessThan(60);

  const { text, markup } = copy();
  const numbers = [...text.matchAll(/^m?(\d+)(?: |$)/gm)].map(([, number]) => Number(number));
  expect(numbers).toEqual(Array.from({ length: COUNT }, (_, number) => number));
  expect(text.slice(0, 100)).toMatch(/^You\n0\n\nAda\nm1 The ferry/);
  expect(text).toContain("\n\nYou\n5. May\n7. June\nm1500\n\nAda\nm1501 ");
  expect(text.endsWith(`\n${last}`)).toBe(true);
  expect(text).not.toMatch(/New messages|3:00|March/);
  expect(markup).toContain(
    '<ol><li value="5"><p><strong>May</strong></p></li><li value="7"><p>June</p></li></ol>',
  );
});

test("what is selected within one message, or above them all, is left to the browser", async () => {
  const list = await showTranscript({ rows: numberedRows(0, 20), joinAccess: "Access" });
  const text = textOf(list, "m18");
  document.getSelection()?.setBaseAndExtent(text, 0, text, 2);
  expect(copy().text).toBe("");
  getSelection()?.selectAllChildren(page.getByText("You joined").element());
  expect(copy().text).toBe("");
  // As three clicks do.
  document.getSelection()?.setBaseAndExtent(text, 0, textOf(list, "m19"), 0);
  expect(copy().text).toBe("");
});

test("a selection that is dragged out of the list ends at the last message in sight, and stays there", async () => {
  const list = await showTranscript({ rows: numberedRows(0, 400) });
  await list.wheel(-3000);
  const first = list.firstInView();
  const outside = page.getByRole("button", { name: "After" }).element();
  getSelection()?.setBaseAndExtent(textOf(list, first), 0, outside, 1);
  document.dispatchEvent(new PointerEvent("pointerup"));
  await list.rest();
  const { text } = copy();
  expect(text).toContain(first);
  expect(text.match(/^m\d+/gm)?.length).toBeLessThan(20);
  await list.wheel(5000);
  expect(copy().text).toBe(text);
});

test("an answer that streams stands still under a press, and is followed again unless it selects", async () => {
  const answer = (count: number) => textRow("answer", { text: `${sentences(count)} `, isStreaming: true });
  const list = await showTranscript({ rows: [...numberedRows(0, 40), answer(40)] });
  await list.rest();
  const grow = (count: number) => list.edit((rows) => [...rows.slice(0, -1), answer(count)]);
  const lineAt = () => {
    const { left, bottom } = list.row("answer").getBoundingClientRect();
    return { x: left + 60, y: bottom - 60 };
  };
  const press = async () => ({ mouse: await pressMouse(lineAt()), top: list.topOf("answer") });

  const click = await press();
  grow(60);
  await list.rest();
  expectAt(list.topOf("answer"), click.top);
  await click.mouse.release();
  await list.rest();
  expect(list.topOf("answer")).toBeLessThan(click.top - 50);

  const drag = await press();
  await drag.mouse.moveBy(80, 0);
  const selected = String(getSelection());
  expect(selected).not.toBe("");
  grow(80);
  await list.rest();
  await drag.mouse.release();
  grow(100);
  await list.rest();
  expectAt(list.topOf("answer"), drag.top);
  expect(String(getSelection())).toBe(selected);
});
