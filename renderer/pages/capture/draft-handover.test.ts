/*
 * Tests that handing the panel's text to a chat's draft more than once never leaves it there
 * twice. A small fake chat holds one draft, which the handover reads, replaces and puts back.
 */
import { expect, test } from "vitest";
import { type Draft, EMPTY_DRAFT } from "@/renderer/chat/model/draft";
import { createDraftHandover } from "./draft-handover";

const draftOf = (text: string): Draft => ({ ...EMPTY_DRAFT, text });

function chatWith(threadId: string, text: string) {
  let draft = draftOf(text);
  return {
    threadId,
    getDraft: () => draft,
    setDraft(next: Draft) {
      draft = next;
    },
  };
}

// In the first three cases the draft is untouched since the first `give`, so it goes back to "Own"
// before the new text is added. In the last it was edited and stays: "Book it" is known to be
// there already, so of "Book it now" only "now" is added.
test.each<[string, (chat: ReturnType<typeof chatWith>) => void, written: string, expected: string]>([
  ["as it is, is there once", () => {}, "Book it", "Own\n\nBook it"],
  ["with more after it, is there once", () => {}, "Book it now", "Own\n\nBook it now"],
  ["written anew, takes the place of the old", () => {}, "Or not", "Own\n\nOr not"],
  [
    "whose chat has been changed, adds only what is new",
    (chat) => chat.setDraft(draftOf("Own, Book it")),
    "Book it now",
    "Own, Book it\n\nnow",
  ],
])("after an end that was called off, a text %s", (_case, meanwhile, written, expected) => {
  const { give } = createDraftHandover();
  const chat = chatWith("lisbon", "Own");
  give(chat, draftOf("Book it"));
  expect(chat.getDraft().text).toBe("Own\n\nBook it");
  meanwhile(chat);
  give(chat, draftOf(written));
  expect(chat.getDraft().text).toBe(expected);
});

test("after an end that was called off, a text that goes elsewhere or is sent leaves its chat", () => {
  const { give, takeBack } = createDraftHandover();
  const [lisbon, porto] = [chatWith("lisbon", ""), chatWith("porto", "Own")];
  give(lisbon, draftOf("Book it"));
  // Giving to another chat first restores the previous one, so lisbon is empty again.
  give(porto, draftOf("Book it"));
  expect([lisbon, porto].map((chat) => chat.getDraft().text)).toEqual(["", "Own\n\nBook it"]);
  takeBack();
  expect(porto.getDraft().text).toBe("Own");
});
