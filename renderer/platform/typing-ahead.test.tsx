/*
 * Runs typing ahead with real key presses and input-method events in a browser. Each test starts
 * with the focus on a button, types before a field exists, then shows a field and checks where the
 * text and the focus went. The hidden field is itself a textarea in the document, so counting
 * textareas also tells whether one was left over.
 */
import { beforeEach, expect, onTestFinished, test, vi } from "vitest";
import { cdp, userEvent } from "vitest/browser";
import { leadTypingTo, takeTypingAhead, typeAhead, typeToComingField, typeToNextField } from "./typing-ahead";

/**
 * Compositions go through the DevTools protocol: this sets the unfinished text with the caret at
 * its end, and commit then puts the final text in its place.
 */
const compose = (text: string) =>
  cdp().send("Input.imeSetComposition", { text, selectionStart: text.length, selectionEnd: text.length });
const commit = (text: string) => cdp().send("Input.insertText", { text });

let button: HTMLButtonElement;

beforeEach(() => {
  button = show("button");
  button.focus();
});

function show<Tag extends "button" | "textarea">(tag: Tag): HTMLElementTagNameMap[Tag] {
  const element = document.createElement(tag);
  document.body.append(element);
  onTestFinished(() => element.remove());
  return element;
}

/**
 * Plays a chat's composer: it takes the focus and inserts at the caret. Text already waiting for
 * this thread arrives before the function returns, so a test can read the value at once.
 */
function showChat(threadId: string): HTMLTextAreaElement {
  const field = show("textarea");
  const stop = takeTypingAhead(threadId, (typed) => {
    field.focus();
    document.execCommand("insertText", false, typed);
  });
  onTestFinished(stop);
  return field;
}

test("what is typed ahead is for the chat that was asked for, also for somebody who has been elsewhere", async () => {
  using ahead = typeAhead();
  await userEvent.keyboard("Caf");
  await compose("´");
  await commit("é");
  await userEvent.keyboard("??{Backspace}{Enter}");

  // The first field loses the focus here and leaves the page, but its object keeps the text. It
  // holds "Café?" and the line break from Enter, which is cut off at the handover.
  leadTypingTo("theo");
  await userEvent.keyboard("Hi");
  const theo = showChat("theo");
  expect([theo.value, document.activeElement]).toEqual(["Hi", theo]);

  // Puts the first field back in the page, since it holds text. It waits there until the chat for
  // "noor" registers.
  ahead.leadTo("noor");
  const noor = showChat("noor");
  await userEvent.keyboard(" Noor");
  expect([theo.value, noor.value]).toEqual(["Hi", "Café? Noor"]);
});

test("a syllable that is being composed goes to the chat whole", async () => {
  using ahead = typeAhead();
  await compose("하");
  ahead.leadTo("noor");
  // The chat registers in the middle of a composition, so the handover is put off until the
  // composition ends. "한" then arrives whole, and "국" is composed in the chat's own field.
  const noor = showChat("noor");
  await compose("한");
  await commit("한");
  await compose("구");
  await commit("국");
  expect(noor.value).toBe("한국");
});

test("without a chat the focus is back where it was, and other keys never leave there", async () => {
  let presses = 0;
  button.addEventListener("click", () => presses++);
  {
    using _ahead = typeAhead();
    await userEvent.keyboard("Hi");
  }
  expect(document.activeElement).toBe(button);

  using _again = typeAhead();
  // The hidden field is still empty and a button had the focus before, so keydown gives the focus
  // back early enough for the same Enter to press the button, once.
  await userEvent.keyboard("{Enter}");
  expect([presses, document.activeElement]).toEqual([1, button]);
  expect(document.querySelectorAll("textarea")).toHaveLength(0);
});

test("where nobody could write, what is typed from the press that changes it waits for the field", async () => {
  onTestFinished(takeTypingAhead("noor", () => {}));
  // Called off at once, which returns the focus to the button.
  typeToComingField("noor")();
  expect(document.activeElement).toBe(button);
  typeToComingField("noor");
  await userEvent.keyboard("Hi");
  const noor = showChat("noor");
  await userEvent.keyboard(" Noor");
  expect(noor.value).toBe("Hi Noor");
});

test("the field that somebody has left hears no Enter, which would send what it holds", async () => {
  const draft = show("textarea");
  draft.focus();
  using _ahead = typeAhead();
  // The field left behind is writable, so Enter stays in the hidden field instead of going back to
  // the draft.
  await userEvent.keyboard("{Enter}Hi");
  expect(draft.value).toBe("");
});

test.each([
  [true, "Hi there"],
  [false, " there"],
])("what is typed for a field that still loads goes to no other: %j", async (hasLoaded, expected) => {
  typeToNextField(() => hasLoaded);
  await userEvent.keyboard("Hi");
  const next = show("textarea");
  // Moving the focus blurs the hidden field, which decides here: if loading is done, "Hi" is
  // inserted as the next field gets the focus, otherwise it is dropped.
  next.focus();
  await userEvent.keyboard(" there");
  expect(next.value).toBe(expected);
});

test("a chat that opens while the window is in the back gets what was typed once, and no field stays behind", async () => {
  using ahead = typeAhead();
  await userEvent.keyboard("Hi");
  // With the window in the back, blur doesn't end typing ahead. The handover has to remove the
  // field itself, or the second chat would get "Hi" again.
  const hasFocus = vi.spyOn(document, "hasFocus").mockReturnValue(false);
  onTestFinished(() => hasFocus.mockRestore());
  ahead.leadTo("maya");
  const first = showChat("maya");
  const next = showChat("maya");
  expect([first.value, next.value]).toEqual(["Hi", ""]);
  expect([...document.querySelectorAll("textarea")]).toEqual([first, next]);
});
