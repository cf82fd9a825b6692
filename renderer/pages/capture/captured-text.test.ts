/*
 * Tests how the panel's text, its addressee and the messages waiting beside it are kept. Each
 * panel is built over a store of unfinished texts, and `reopen` builds another over the same
 * store, so only what was stored shows up again.
 */
import { expect, test } from "vitest";
import { type Draft, EMPTY_DRAFT } from "@/renderer/chat/model/draft";
import { createUnfinished } from "@/renderer/chat/outbox/unfinished";
import { createCapturedText } from "./captured-text";

const vesk = { threadId: "main", title: "Vesk" };
const theo = { threadId: "theo", title: "Theo" };
const draftOf = (text: string): Draft => ({ ...EMPTY_DRAFT, text });

function openPanel(unfinished = createUnfinished(undefined, new AbortController().signal)) {
  const text = createCapturedText(unfinished);
  const shown = () => ({ to: text.addressee.getSnapshot()?.title, text: text.draft().text });
  // The new panel starts without the old one's chosen addressee in memory and has to read it from
  // the store.
  return { ...text, shown, reopen: () => openPanel(unfinished) };
}

test("a text stays with whom the person saw, under the name that they saw last", () => {
  const { keep, choose, shown, reopen } = openPanel();
  keep(draftOf("Book it"), vesk);
  expect(shown()).toEqual({ to: "Vesk", text: "Book it" });
  choose(theo);
  // The screen still shows the assistant.
  keep(draftOf("Book it now"), vesk);
  // Same chat as the chosen one, so this time the shown name is taken: "Theo" becomes "Theo L.".
  keep(draftOf("Book it now"), { ...theo, title: "Theo L." });
  expect(reopen().shown()).toEqual({ to: "Theo L.", text: "Book it now" });

  // Blank text counts as no content and clears the stored entry, addressee included.
  keep(draftOf(" "), theo);
  expect(reopen().shown()).toEqual({ to: undefined, text: "" });
});

test("what was refused waits for its turn, before what was left, also through a restart", () => {
  const { keep, giveBack, reopen } = openPanel();
  keep(draftOf("For Vesk"), vesk);
  giveBack("0", { ...theo, ...draftOf("Running la"), isLeft: true });
  giveBack("1", { ...theo, ...draftOf("For Theo") });
  const later = reopen();
  expect(later.shown()).toEqual({ to: "Vesk", text: "For Vesk" });
  // Empties the panel's own place first, as `resume` writes over whatever is there.
  later.keep(EMPTY_DRAFT, vesk);
  // "1" comes before "0", although it was given back later, because "0" is marked as left.
  expect(later.resume()).toMatchObject(draftOf("For Theo"));
  expect(later.shown()).toEqual({ to: "Theo", text: "For Theo" });
  expect(later.resume()).toMatchObject(draftOf("Running la"));
  expect(later.resume()).toBeUndefined();
});
