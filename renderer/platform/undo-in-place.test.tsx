/*
 * Types into two fields that share the browser's undo history, then presses Undo from different
 * places and reads both values after each step.
 */
import { beforeEach, expect, test } from "vitest";
import { userEvent } from "vitest/browser";

const undo = /Mac/.test(navigator.platform) ? "{Meta>}z{/Meta}" : "{Control>}z{/Control}";

let [message, name, button]: HTMLElement[] = [];

beforeEach(() => {
  document.body.innerHTML = "<main><textarea></textarea><input><button>Go</button></main>";
  [message, name, button] = document.querySelectorAll<HTMLElement>("textarea, input, button");
});

async function press(place: HTMLElement | undefined, keys: string) {
  place?.focus();
  await userEvent.keyboard(keys);
  return [message, name].map((field) => (field as HTMLInputElement).value);
}

test("an Undo too many changes no other field, and leaves that its own", async () => {
  await press(message, "a draft");
  // The draft is the latest entry in the history, but the focus is on the button, so Undo must
  // leave it alone.
  expect(await press(button, undo)).toEqual(["a draft", ""]);
  expect(button).toHaveFocus();
  await press(name, "Trip");
  // The presses left over once "Trip" is gone would reach the draft.
  expect(await press(name, undo.repeat(3))).toEqual(["a draft", ""]);
  expect(name).toHaveFocus();
  expect(await press(message, undo)).toEqual(["", ""]);
});

test("Undo reaches what was written in a field before another one", async () => {
  await press(name, "Trip");
  await press(message, "a draft");
  // The first Undo meets the newer draft: it is cancelled and the draft's history dropped. The
  // second then reaches "Trip".
  expect(await press(name, undo.repeat(2))).toEqual(["a draft", ""]);
});
