/*
 * These tests set a selection in a transcript drawn by a real browser, then check what a copy
 * event yields as plain text and as markup, and how the list moves while the mouse is down. Each
 * draws its own list with `showTranscript` and selects through the document's own selection. Where
 * a step moves the list, `rest()` has to follow, because rows come and go over several frames and
 * a text node can only be found while its row is drawn.
 */
import { expect, test } from "vitest";
import { page } from "vitest/browser";
import { centreOf, pressMouse } from "@/renderer/design/foundation/overlays/testing/real-mouse";
import type { TranscriptRow } from "@/renderer/transcript/rows/transcript-row";
import { NOW, numberedRows, sentences, textRow } from "./testing/sample-rows";
import { copy, expectAt, showTranscript } from "./testing/show-transcript";

type List = Awaited<ReturnType<typeof showTranscript>>;

/**
 * Works only for a row that is drawn, since `row` throws for one that isn't. Offsets count within
 * the paragraph's first text node.
 */
const textOf = (list: List, key: string) =>
  list.row(key).querySelector("[data-message-text] p")?.firstChild as Text;

test("a selection over thousands of messages is copied and dragged whole, with who wrote them", async () => {
  const COUNT = 3000;
  // These go between m1499 and m1500. The two dividers must leave no trace in the copied text,
  // while the list numbers 5 and 7 must survive as written.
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
  // The anchor stands right after "m2999", so the copy ends there, without the sentences behind
  // it. Extending to offset 1 of "m0" later makes the selection run backwards and leaves just "0"
  // of the first message.
  document.getSelection()?.collapse(textOf(list, last), last.length);
  await list.rest();
  list.handle().show("m0");
  await list.rest();
  document.getSelection()?.extend(textOf(list, "m0"), 1);
  await list.rest();
  // Fewer than 60 of 3003 rows are in the document, so the whole text can't come from the drawn
  // rows alone.
  expect(list.drawnKeys().length).toBeLessThan(60);

  const { text, markup } = copy();
  // The "m" is optional because the first message was cut to "0". "5. May" and "7. June" don't
  // count, as a full stop follows their digits.
  const numbers = [...text.matchAll(/^m?(\d+)(?: |$)/gm)].map(([, number]) => Number(number));
  expect(numbers).toEqual(Array.from({ length: COUNT }, (_, number) => number));
  expect(text.slice(0, 100)).toMatch(/^You\n0\n\nAda\nm1 The ferry/);
  // 1500 divides by 3, so m1500 is also from "You" and gets no second name. m1501 is Ada's and
  // begins a new block.
  expect(text).toContain("\n\nYou\n5. May\n7. June\nm1500\n\nAda\nm1501 ");
  expect(text.endsWith(`\n${last}`)).toBe(true);
  expect(text).not.toMatch(/New messages|3:00|March/);
  expect(markup).toContain(
    '<ol><li value="5"><p><strong>May</strong></p></li><li value="7"><p>June</p></li></ol>',
  );

  const dataTransfer = new DataTransfer();
  list.row("m0").dispatchEvent(new DragEvent("dragstart", { dataTransfer, bubbles: true }));
  expect(dataTransfer.getData("text/plain")).toBe(text);
});

const RECIPE = `## Bread
For **two loaves**, ask @ada or see [the *old* recipe](https://a.example/bread).

9. Flour
10. Water
    - warm
    - 350 ml

- [x] Oven on
- [ ] Tin out

> Was it good?
>
> Very.

| Step | Minutes | |
| --- | --- | --- |
| Mix | 10 | 🥣 |
| Rest | 60 | |

\`\`\`ts
if (warm) {
    bake();
}
\`\`\``;

// Each case gives a name, the first and last piece of text selected, and the expected text and
// markup. In "cells", the selection runs from "Minutes" to "Rest" over three rows, so each row
// keeps its full width and the cells outside the selection are empty. Within one row, only the
// selected cells are copied.
test.each([
  ["a word", "Water", "Water", "Water", "Water"],
  [
    "a part of a paragraph",
    "two loaves",
    "recipe",
    "two loaves, ask @ada or see the old recipe",
    '<strong>two loaves</strong>, ask @ada or see <a href="https://a.example/bread">the <em>old</em> recipe</a>',
  ],
  ["a heading and what follows", "Bread", "For", "Bread\n\nFor", "<h2>Bread</h2><p>For</p>"],
  [
    "items",
    "lour",
    "warm",
    "9. lour\n10. Water\n    - warm",
    '<ol><li value="9"><p>lour</p></li><li value="10"><p>Water</p><ul><li><p>warm</p></li></ul></li></ol>',
  ],
  [
    "tasks",
    "Oven",
    "Tin",
    "- [x] Oven on\n- [ ] Tin",
    "<ul><li><p><span>☑</span> Oven on</p></li><li><p><span>☐</span> Tin</p></li></ul>",
  ],
  [
    "a quote and more",
    "out",
    "Very.",
    "- [ ] out\n\n> Was it good?\n> \n> Very.",
    "<ul><li><p><span>☐</span> out</p></li></ul><blockquote><p>Was it good?</p><p>Very.</p></blockquote>",
  ],
  [
    "cells",
    "Minutes",
    "Rest",
    "\tMinutes\t\nMix\t10\t🥣\nRest\t\t",
    "<table><tr><td></td><td>Minutes</td><td></td></tr><tr><td>Mix</td><td>10</td><td>🥣</td></tr><tr><td>Rest</td><td></td><td></td></tr></table>",
  ],
  ["cells of one row", "10", "🥣", "10\t🥣", "<table><tr><td>10</td><td>🥣</td></tr></table>"],
  ["lines of code", "    bake", "}", "    bake();\n}", "<pre><code>    bake();\n}</code></pre>"],
  ["a word of code", "bake", "bake", "bake", "<code>bake</code>"],
])("a part of a message is copied as the whole is: %s", async (_, from, to, text, markup) => {
  const list = await showTranscript({ rows: [textRow("recipe", { sender: "own", text: RECIPE })] });
  select(list.row("recipe"), from, to);
  expect(copy()).toEqual({ text, markup });
});

test("three clicks copy a message without its sender, and what stands above them all is left to the browser", async () => {
  const list = await showTranscript({ rows: numberedRows(0, 20), joinAccess: "Access" });
  // A triple click can end a selection at offset 0 of the next paragraph. Nothing of m17 is
  // selected then, so the copy counts as one message and names nobody.
  getSelection()?.setBaseAndExtent(textOf(list, "m16"), 0, textOf(list, "m17"), 0);
  expect(copy()).toEqual({ text: "m16", markup: "m16" });
  getSelection()?.selectAllChildren(page.getByText("You joined").element());
  expect(copy().text).toBe("");
});

test("a selection that is dragged out of the list ends at the last message in sight, and stays there", async () => {
  const list = await showTranscript({ rows: numberedRows(0, 400) });
  await list.wheel(-3000);
  const first = list.firstInView();
  const outside = page.getByRole("button", { name: "After" }).element();
  // The button follows the list in the document, so this range covers every later row down to m399
  // until the press ends.
  getSelection()?.setBaseAndExtent(textOf(list, first), 0, outside, 1);
  document.dispatchEvent(new PointerEvent("pointerup"));
  await list.rest();
  const { text } = copy();
  expect(text).toContain(first);
  expect(text.match(/^m\d+/gm)?.length).toBeLessThan(20);
  // Other messages are in sight after this, but the end was settled at `pointerup` and must not
  // move with the view.
  await list.wheel(5000);
  expect(copy().text).toBe(text);
});

/** From the first letter of one piece of text to the last one of another. */
function select(row: Element, from: string, to: string): void {
  const texts: Text[] = [];
  const walker = document.createTreeWalker(row, NodeFilter.SHOW_TEXT);
  while (walker.nextNode()) texts.push(walker.currentNode as Text);
  // Takes the first text node that contains the piece, so a piece has to be unique or come first
  // in the row. From "lour" to "warm" starts at offset 1 of "Flour" and ends at offset 4 of
  // "warm".
  const textWith = (piece: string) => texts.find(({ data }) => data.includes(piece)) as Text;
  const [start, end] = [textWith(from), textWith(to)];
  getSelection()?.setBaseAndExtent(start, start.data.indexOf(from), end, end.data.indexOf(to) + to.length);
}

test("an answer that streams stands still under a press, and is followed again unless it selects", async () => {
  const answer = (count: number) => textRow("answer", { text: `${sentences(count)} `, isStreaming: true });
  const list = await showTranscript({ rows: [...numberedRows(0, 40), answer(40)] });
  await list.rest();
  const grow = (count: number) => list.edit((rows) => [...rows.slice(0, -1), answer(count)]);
  const lineAt = () => {
    const { left, bottom } = list.row("answer").getBoundingClientRect();
    return { x: left + 60, y: bottom - 60 };
  };
  // The top is read after the press has taken hold, so it is the position that the list has to
  // keep.
  const press = async () => ({ mouse: await pressMouse(lineAt()), top: list.topOf("answer") });

  const click = await press();
  grow(60);
  await list.rest();
  expectAt(list.topOf("answer"), click.top);
  // Released without a selection, so the list goes to its end again and the 20 added sentences
  // push the answer's top up.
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
  // Growth after the release must not move the list either, because the selected text is still
  // there.
  grow(100);
  await list.rest();
  expectAt(list.topOf("answer"), drag.top);
  expect(String(getSelection())).toBe(selected);
});

test("in a chat that doesn’t fill the view, a link is pressed also when an answer moves it up meanwhile", async () => {
  const asked = textRow("asked", { text: "[Menu](https://example.com/menu)" });
  const list = await showTranscript({ rows: [asked] });
  await list.rest();
  const link = page.getByRole("link", { name: "Menu" }).element();
  // Without `preventDefault` the click would lead the test page away. If no click comes, the
  // promise stays pending and the test fails by its timeout.
  const pressed = new Promise<void>((resolve) =>
    link.addEventListener("click", (event) => {
      event.preventDefault();
      resolve();
    }),
  );
  const at = centreOf(link);
  const mouse = await pressMouse(at);
  list.edit((rows) => [...rows, textRow("answer", { text: sentences(4) })]);
  // The link has to be clear of the pointer before the release, which then happens where the link
  // no longer is.
  await expect.poll(() => centreOf(link).y).toBeLessThan(at.y - 20);
  await mouse.release();
  await pressed;
});
