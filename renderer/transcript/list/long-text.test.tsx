import { expect, test } from "vitest";
import { findPattern } from "@/renderer/transcript/find/find-pattern";
import type { TextRow } from "@/renderer/transcript/rows/transcript-row";
import { numberedRows, sentences, textRow } from "./testing/sample-rows";
import { atNextPaint, expectAt, HEADER_PX, showTranscript } from "./testing/show-transcript";

const CHAPTERS = 120;
const chapter = (number: number) =>
  `## Chapter ${number}\n\n${sentences(2)}\n\n- **One** thing\n- Another\n\n| A | B |\n| - | - |\n| 1 | 2 |`;
const text = (last: string) =>
  [...Array.from({ length: CHAPTERS }, (_, at) => chapter(at)), last].join("\n\n");
const rowsWith = (last: string) => [...numberedRows(0, 5), textRow("long", { text: text(last) })];

const headingsIn = (row: Element) => [...row.querySelectorAll("h2")];

const TABLE_ROWS = 600;
const table = ["| Name |", "| - |", ...Array.from({ length: TABLE_ROWS }, (_, at) => `| Row ${at} |`)].join(
  "\n",
);

test.each([
  { kind: "text", long: text("Read"), pieces: "h2", name: "Chapter", count: CHAPTERS, read: -4 },
  { kind: "table", long: table, pieces: "td", name: "Row", count: TABLE_ROWS, read: -40 },
])("a long $kind shows its end at once, and the rest comes without moving what is read", async (given) => {
  const { long, pieces, name, count } = given;
  const piecesIn = (row: Element) => [...row.querySelectorAll(pieces)];
  const list = await showTranscript({ rows: [] });
  // Drawn within this call, so that no frame comes before the look at it.
  list.change({ rows: [...numberedRows(0, 5), textRow("long", { text: long })] });
  const row = list.row("long");
  expect(row.textContent).toContain(`${name} ${count - 1}`);
  expect(piecesIn(row).length).toBeLessThan(count / 2);

  await atNextPaint(() => undefined);
  // Under the middle, so that what is missing lies above it.
  const read = piecesIn(row).at(given.read);
  read?.scrollIntoView();
  const readTop = () => read?.getBoundingClientRect().top ?? Number.NaN;
  expectAt(await atNextPaint(readTop), HEADER_PX);
  expect(piecesIn(row).length).toBeLessThan(count);
  while (piecesIn(row).length < count) expectAt(await atNextPaint(readTop), HEADER_PX);

  // No seam shows where it was cut.
  const drawn = piecesIn(row);
  expect(drawn.map(({ textContent }) => textContent)).toEqual(drawn.map((_, at) => `${name} ${at}`));
  const tops = drawn.map((piece) => piece.getBoundingClientRect().top);
  const distances = tops.slice(1).map((top, at) => top - (tops[at] ?? 0));
  expectAt(Math.max(...distances), Math.min(...distances));
});

const DEEP = `Chapter ${CHAPTERS / 2}`;

test.each<[string, string, number?]>([
  ["", "Read"],
  [" in a narrower window", "Read", 480],
  [" after it was written on", `Read\n\n${text("More")}`],
])("whoever left a long text in its middle finds their line again%s", async (_, last, width = 760) => {
  const first = await showTranscript({ rows: [...rowsWith("Read"), textRow("next")] });
  const deepIn = ({ row }: typeof first) =>
    headingsIn(row("long")).find(({ textContent }) => textContent === DEEP);
  const topIn = (list: typeof first) => deepIn(list)?.getBoundingClientRect().top ?? Number.NaN;
  await expect.poll(() => headingsIn(first.row("long")).length).toBe(CHAPTERS);
  deepIn(first)?.scrollIntoView();
  await first.rest();
  await first.wheel(-30);
  const top = topIn(first);
  const focusPlace = first.handle().place();

  const list = await showTranscript({ rows: [] });
  list.frame.style.width = `${width}px`;
  const rows = [...numberedRows(-50, 5), textRow("long", { text: text(last) }), textRow("next")];
  list.change({ rows, focusMessageId: "long", focusPlace, marksFocus: false });
  for (let frame = 0; frame < 20; frame++) expectAt(await atNextPaint(() => topIn(list)), top);
  list.frame.style.width = "600px";
  expectAt(await atNextPaint(() => topIn(list)), top);
});

test("whoever leaves while an answer is written finds their line again when it has gone on in other bubbles", async () => {
  const answerRow = (part: number, members: Partial<TextRow> = {}) =>
    textRow(`answer:${part}`, { messageId: "answer", text: text("Read"), ...members });
  const topIn = ({ row }: Awaited<ReturnType<typeof showTranscript>>) =>
    headingsIn(row("answer:0")).at(-2)?.getBoundingClientRect().top ?? Number.NaN;
  const first = await showTranscript({ rows: [...numberedRows(0, 5), answerRow(0, { isInProgress: true })] });
  await first.rest();
  expect(first.handle().place()).toBeUndefined();
  const focusPlace = first.handle().place(true);

  const list = await showTranscript({ rows: [] });
  const rows = [...numberedRows(0, 5), answerRow(0), answerRow(1)];
  list.change({ rows, focusMessageId: "answer", focusPlace, marksFocus: false });
  expectAt(await atNextPaint(() => topIn(list)), topIn(first));
});

test("a search marks all of a long text, also when it comes back parsed", async () => {
  const pattern = findPattern("chapter");
  const rows = rowsWith("Searched");
  const list = await showTranscript({ rows, find: pattern && { pattern } });
  const expectAllMarked = async () => {
    // A section a frame, and a busy machine draws few of them.
    while (headingsIn(list.row("long")).length < CHAPTERS) await atNextPaint(() => undefined);
    await expect.poll(() => CSS.highlights.get("chat-find")?.size).toBe(CHAPTERS);
  };
  await expectAllMarked();
  list.change({ rows: [] });
  await expect.poll(list.drawnKeys).toEqual([]);
  list.change({ rows });
  await expectAllMarked();
});

test("a streaming answer stays drawn while the reader is far above it, and goes once it has settled", async () => {
  const withAnswer = (isStreaming: boolean) => [...numberedRows(0, 200), textRow("answer", { isStreaming })];
  const list = await showTranscript({ rows: withAnswer(true) });
  list.handle().show("m20");
  await list.rest();
  expect(list.drawnKeys()).toContain("answer");
  expect(list.drawnKeys()).not.toContain("m199");

  list.change({ rows: withAnswer(false) });
  await expect.poll(list.drawnKeys).not.toContain("answer");
});
