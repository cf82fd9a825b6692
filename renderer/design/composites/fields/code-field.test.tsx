/*
 * Drives the field in a browser with real keys and made-up paste events, and reads back its text
 * and caret. The tests mount it through `renderField`, which leaves it focused with the caret at
 * the end, and then look at the spies it returns or at the input itself.
 */
import "@/renderer/design/foundation/tokens/tokens.css";
import { type ComponentProps, useState } from "react";
import { expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { CodeField } from "./code-field";

type Props = Partial<ComponentProps<typeof CodeField>>;

test("six digits are six changes and one completion, and a seventh is nothing", async () => {
  const { changed, completed } = await renderField();
  await userEvent.keyboard("1234567");
  // The 7 finds no room, so the code that results equals the value and neither callback runs.
  expect(shown()).toBe("123456|");
  expect(changed).toHaveBeenCalledTimes(6);
  await userEvent.keyboard("{Backspace}");
  expect(changed).toHaveBeenLastCalledWith("12345");
  expect(completed.mock.calls).toEqual([["123456"]]);
});

test.each([
  ["a letter vanishes", "digits", "1256", "{ArrowLeft}{ArrowLeft}x3-4", "1234|56"],
  ["a full code takes nothing", "digits", "112233", "{Home}{ArrowRight}19", "1|12233"],
  ["a selected digit is replaced", "digits", "123456", "{ArrowLeft}{Shift>}{ArrowLeft}{/Shift}9", "12349|6"],
  ["both deleting keys work", "digits", "123456", "{ArrowLeft}{ArrowLeft}{Backspace}{Delete}", "123|6"],
  ["small letters turn into capitals", "letters-and-digits", "CD", "{Home}ab12", "AB12|CD"],
] as const)("in the middle %s, and the caret stays", async (_, characters, value, keys, result) => {
  // Keys start from the end of the value. In "1256" two arrows put the caret at 2, x and the
  // hyphen are dropped, and 3 and 4 land between 2 and 5.
  await renderField({ characters, value });
  await userEvent.keyboard(keys);
  expect(shown()).toBe(result);
});

test("a pasted message leaves its code, complete once", async () => {
  const { completed } = await renderField({ characters: "letters-and-digits", value: "99" });
  paste("Your code is AB12CD");
  await expect.poll(shown).toBe("AB12CD|");
  // The same code again changes nothing, and a completion is only reported along with a change.
  paste("AB12CD");
  expect(completed.mock.calls).toEqual([["AB12CD"]]);
});

test("a pasted piece replaces the selection", async () => {
  await renderField({ value: "12056" });
  // The selection is the 0. "3 4" loses its space, so "12", "34" and "56" make up the code, and
  // the caret stands behind the 4.
  input().setSelectionRange(2, 3);
  paste("3 4");
  await expect.poll(shown).toBe("1234|56");
});

test("a screen may take what is pasted for itself", async () => {
  const onPasteText = vi.fn();
  const { changed } = await renderField({ onPasteText });
  // The field prevents the browser's own paste before it hands the text over, so nothing gets into
  // the input either way.
  expect(paste("123456").defaultPrevented).toBe(true);
  expect(onPasteText).toHaveBeenCalledWith("123456");
  expect(changed).not.toHaveBeenCalled();
});

test.each([
  [false, ["Wrong code"]],
  [true, []],
])("with noMessage %s an error announces %j", async (noMessage, alerts) => {
  await renderField({ error: "Wrong code", invalid: true, noMessage });
  expect(
    page
      .getByRole("alert")
      .elements()
      .map((each) => each.textContent),
  ).toEqual(alerts);
  // The mark follows `invalid` and not the message, so it stays when the message is left out.
  expect(input()).toHaveAttribute("aria-invalid", "true");
});

async function renderField({ value = "", ...props }: Props = {}) {
  const changed = vi.fn();
  const completed = vi.fn();
  // The arrow keys in the cases above hold only while the code runs left to right on any page.
  await render(
    <div dir="rtl">
      <Screen {...props} value={value} onValueChange={changed} onValueComplete={completed} />
    </div>,
  );
  input().focus();
  input().setSelectionRange(value.length, value.length);
  return { changed, completed };
}

/**
 * The field shows the value that its parent passes back. Without this state each key would be
 * applied to the first value again.
 */
function Screen({ value = "", onValueChange, ...props }: Props) {
  const [code, setCode] = useState(value);
  const change = (next: string) => {
    onValueChange?.(next);
    setCode(next);
  };
  return <CodeField {...props} label="Code" value={code} onValueChange={change} />;
}

function input(): HTMLInputElement {
  return page.getByRole("textbox", { name: "Code" }).element() as HTMLInputElement;
}

/** The text, with a bar for the caret. */
function shown(): string {
  // Text inside a selection would be missing from the result, so this is meant for a plain caret.
  const { value, selectionStart, selectionEnd } = input();
  return `${value.slice(0, selectionStart ?? 0)}|${value.slice(selectionEnd ?? 0)}`;
}

/**
 * A dispatched paste inserts nothing by itself, so text that appears comes from the field's
 * handler. The event has to bubble, since React listens at the root, and be cancelable, or
 * `defaultPrevented` would stay false.
 */
function paste(text: string): Event {
  const clipboardData = new DataTransfer();
  clipboardData.setData("text/plain", text);
  const event = new ClipboardEvent("paste", { clipboardData, bubbles: true, cancelable: true });
  input().dispatchEvent(event);
  return event;
}
