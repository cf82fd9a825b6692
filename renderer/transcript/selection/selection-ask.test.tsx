/*
 * Runs the selection popover in a real browser page, on a transcript of numbered rows with the
 * `send` or `quote` mode under test. Each test selects text by mouse or through the selection API,
 * works the pill and form by their accessible names, and checks what reached the callback. `show`
 * waits for the transcript to rest before anything is selected.
 */
import { expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { numberedRows, textRow } from "@/renderer/transcript/list/testing/sample-rows";
import { showTranscript } from "@/renderer/transcript/list/testing/show-transcript";
import type { TranscriptRow } from "@/renderer/transcript/rows/transcript-row";
import type { AskMode } from "./selection-ask";

const pill = page.getByRole("button", { name: "Ask Vesk" });
const question = page.getByRole("textbox", { name: "Ask about this…" });

async function show(ask: AskMode, last: readonly TranscriptRow[] = []) {
  const shown = await showTranscript({ rows: [...numberedRows(0, 40), ...last], ask });
  await shown.rest();
  const textOf = (key: string) => shown.row(key).querySelector("[data-message-text]") as Element;
  // Offsets in an element count child nodes, so 0 to 1 spans the first child and not one
  // character.
  const select = (from: string, to = from) =>
    document.getSelection()?.setBaseAndExtent(textOf(from), 0, textOf(to), 1);
  return { ...shown, select };
}

test("a question goes out with the selected text, and stays for another try when that fails", async () => {
  // Only the first call rejects. Later ones return undefined, which `await` takes as success.
  const send = vi.fn<(text: string) => Promise<void>>().mockRejectedValueOnce(new Error("offline"));
  const { select, wheel } = await show({ kind: "send", send });
  // A selection across two messages gets no pill.
  select("m36", "m37");
  await expect.element(pill).not.toBeInTheDocument();
  await userEvent.tripleClick(page.getByText("m36", { exact: true }));
  await pill.click();
  await question.fill("Is there a later one?");
  // A press on another message would drop an offer, but not while the form holds a question.
  await page.getByText(/^m37 /).click();
  await question.click();
  await userEvent.keyboard("{Escape}");
  await page.getByRole("button", { name: "Keep editing" }).click();
  await expect.element(question).toHaveFocus();

  const topBefore = question.element().getBoundingClientRect().top;
  await wheel(-60);
  // Scrolling up by 60 moves the content down by 60, and the form has to go with its text.
  expect(Math.round(question.element().getBoundingClientRect().top - topBefore)).toBe(60);

  await userEvent.keyboard("{End}{Shift>}{Enter}{/Shift}Or tea?{Enter}");
  await expect.element(page.getByText("Not delivered")).toBeVisible();
  const form = question.element().closest("form");
  // Both submits happen before React draws again, so only the `hasSent` ref can stop the second.
  for (const _ of ["press", "press again before anything is drawn"]) form?.requestSubmit();
  await expect.element(question).not.toBeInTheDocument();
  const asked = "> m36\n\nIs there a later one?\nOr tea?";
  // Two calls in all: the failed one, and one for the double press. The retry carries the same
  // text.
  expect(send.mock.calls).toEqual([[asked], [asked]]);
});

test("a question that fails once the person has closed its form is given back", async () => {
  // Held open by hand, so that the failure can arrive after the form has gone.
  const sending = Promise.withResolvers<void>();
  const { rest } = await show({ kind: "send", send: () => sending.promise });
  await userEvent.tripleClick(page.getByText("m36", { exact: true }));
  await pill.click();
  await question.fill("Is there a later one?");
  // Escape closes without a confirmation here, because a question being sent no longer counts as
  // unsaved.
  await userEvent.keyboard("{Enter}{Escape}");
  await expect.element(question).not.toBeInTheDocument();
  await rest();
  sending.reject(new Error("No room"));
  await expect
    .element(page.getByRole("alert"))
    .toHaveTextContent("Not delivered> m36 Is there a later one?Copy");
});

test("a part of a list is quoted with its numbers", async () => {
  const quote = vi.fn();
  const { row } = await show({ kind: "quote", quote }, [
    textRow("list", { text: "1. Tea\n2. Cake\n3. Jam" }),
  ]);
  const [, cake, jam] = row("list").querySelectorAll("li p");
  // Starts at the second item, so the quotation must keep the number 2 and not count from 1.
  getSelection()?.setBaseAndExtent(cake as Element, 0, jam as Element, 1);
  await pill.click();
  expect(quote).toHaveBeenCalledExactlyOnceWith("2. Cake\n3. Jam");
});

test("nothing is offered for a text that header or dock cover, and a quote ends its selection", async () => {
  const quote = vi.fn();
  const { select, wheel } = await show({ kind: "quote", quote });
  select("m36");
  await expect.element(pill).toBeVisible();
  await wheel(-2000);
  await expect.element(pill).not.toBeInTheDocument();

  // The selection outlives the scrolling, so coming back offers it again without selecting anew.
  await wheel(5000);
  await pill.click();
  expect(quote).toHaveBeenCalledExactlyOnceWith("m36");
  expect(document.getSelection()?.isCollapsed).toBe(true);
});
