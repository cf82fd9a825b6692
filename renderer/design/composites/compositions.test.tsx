/*
 * Checks in a real browser that text fields leave the keys alone while an input method composes
 * text, as when Japanese is typed. `FIELDS` draws each field over the same plain text state, and
 * one test runs through them with DevTools commands for composing, pressing keys and committing.
 * The code field has a test of its own, because it also rewrites the digits that it is given.
 */
import "@/renderer/design/foundation/tokens/tokens.css";
import { type ReactNode, useState } from "react";
import { expect, test, vi } from "vitest";
import { cdp, page, userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { CodeField } from "./fields/code-field";
import { Combobox } from "./fields/combobox";
import { TokenField } from "./fields/token-field";
import { CommandList } from "./menus/command-list";
import { SearchField } from "./menus/search-field";

type Text = Readonly<{ value: string; onValueChange(text: string): void }>;
/**
 * Whatever a field would do in answer to a key or a choice. The test wants it uncalled.
 */
type Act = () => void;

const PLACES = ["Oslo", "Osaka"];
/**
 * Lowers the place but not the text, so the tests have to type in lower case: "osa" finds Osaka
 * alone, and an empty text finds both.
 */
const matching = (text: string) => PLACES.filter((place) => place.toLowerCase().includes(text));

const FIELDS: Readonly<Record<string, (text: Text, act: Act) => ReactNode>> = {
  "a search": (text) => <SearchField label="Field" {...text} />,
  "a field for people": (text, act) => (
    <TokenField
      label="Field"
      {...text}
      tokens={[{ key: "ann", label: "Ann", removeLabel: "Remove Ann" }]}
      onRemoveToken={act}
      onKeyDown={act}
    />
  ),
  "a palette": (text, act) => (
    <CommandList.Root items={matching(text.value)} {...text}>
      <CommandList.Input label="Field" />
      <CommandList.List>
        {(place: string) => <CommandList.Item key={place} value={place} title={place} onClick={act} />}
      </CommandList.List>
    </CommandList.Root>
  ),
  "a field with suggestions": (text) => (
    <Combobox
      label="Field"
      {...text}
      groups={[{ items: PLACES }]}
      matches={(typed) => [{ items: matching(typed) }]}
      emptyLabel="None"
    />
  ),
};

function Holder({ draw, act }: Readonly<{ draw(text: Text, act: Act): ReactNode; act: Act }>) {
  const [value, onValueChange] = useState("");
  return draw({ value, onValueChange }, act);
}

/**
 * Sets the text that is still being composed, with the caret behind its last character. A further
 * call replaces that text instead of adding to it.
 */
const compose = (text: string) =>
  cdp().send("Input.imeSetComposition", { text, selectionStart: text.length, selectionEnd: text.length });
const commit = (text: string) => cdp().send("Input.insertText", { text });

/**
 * The DevTools commands write into whatever has the focus, so the input needs it before anything
 * is composed.
 */
async function focusField(draw: (text: Text, act: Act) => ReactNode, act: Act): Promise<HTMLInputElement> {
  const { container } = await render(<Holder draw={draw} act={act} />);
  const input = container.querySelector("input") as HTMLInputElement;
  input.focus();
  return input;
}

test.each(Object.entries(FIELDS))("in %s every key belongs to the composition", async (name, draw) => {
  const act = vi.fn();
  const input = await focusField(draw, act);
  await compose("osa");
  if (name !== "a search" && name !== "a field for people") {
    // What is listed is what has been written so far.
    await expect.element(page.getByRole("option", { name: "Osaka" })).toBeVisible();
    await expect.element(page.getByRole("option", { name: "Oslo" })).not.toBeInTheDocument();
  }
  for (const key of ["ArrowDown", "ArrowUp", "Home", "Backspace", "Escape", "Enter"]) {
    // 229 is the key code that browsers report for a key that the input method is handling,
    // whatever `key` says.
    await cdp().send("Input.dispatchKeyEvent", {
      type: "rawKeyDown",
      key,
      code: key,
      windowsVirtualKeyCode: 229,
    });
    // The key is part of the comparison so that a failure names it. Position 3 is the end of
    // "osa", which Home or an arrow would have left.
    expect([key, input.value, input.selectionStart]).toEqual([key, "osa", 3]);
  }
  await commit("osa");
  // The focus is checked as well, since Escape or Enter could have moved it without changing the
  // text.
  expect([input.value, document.activeElement]).toEqual(["osa", input]);
  expect(act).not.toHaveBeenCalled();
});

test("a code can be composed, too, and is complete at the end of it", async () => {
  const done = vi.fn();
  const input = await focusField(
    (text) => <CodeField label="Field" {...text} onValueComplete={done} />,
    vi.fn(),
  );
  await compose("１");
  await compose("１２３４５６");
  // Six full-width digits are there, but they stay as composed and nothing is reported until the
  // commit.
  expect([input.value, done.mock.calls]).toEqual(["１２３４５６", []]);
  await commit("１２３４５６");
  expect([input.value, done.mock.calls]).toEqual(["123456", [["123456"]]]);
  // Backspace takes the 6 away, and the Arabic-Indic seven arrives as a plain 7, so digits are
  // converted without a composition, too.
  await userEvent.keyboard("{Backspace}٧");
  expect(input.value).toBe("123457");
});
