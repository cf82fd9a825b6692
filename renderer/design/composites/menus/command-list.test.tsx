/*
 * Tests the command list and the search field in a real browser, with real key presses and clicks,
 * inside the dialog they share. Two small components hold the state that a caller would: one opens
 * a list from a button, the other starts with an open dialog around a filled field. What matters
 * throughout is where the focus is, since typed keys go there, and whether an Escape is used up by
 * the field or closes the dialog.
 */
import "@/renderer/design/foundation/tokens/tokens.css";
import { useState } from "react";
import { flushSync } from "react-dom";
import { describe, expect, onTestFinished, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { CommandList } from "./command-list";
import { SearchField } from "./search-field";

const opener = page.getByRole("button", { name: "Open" });
const input = page.getByRole("combobox", { name: "Find" });
const dialog = page.getByRole("dialog", { name: "Commands" });
/**
 * The focus stays in the input, which names the highlighted option by id. Without one this gives
 * undefined, so it can be polled until an option is highlighted.
 */
const highlighted = () =>
  document.getElementById(input.element().getAttribute("aria-activedescendant") ?? "")?.textContent;

type PaletteProps = Readonly<{
  itemsFor?(query: string): string[];
  onRun?(item: string): void;
  onVisible?(item: string): void;
  onClosed?(): void;
}>;

/**
 * The items depend on `itemsFor` alone: by default the same three stay listed whatever is typed,
 * so a test of the query needn't care about matches.
 */
function Palette({
  itemsFor = () => ["Archive", "Pin", "Settings"],
  onRun,
  onVisible,
  onClosed,
}: PaletteProps) {
  const [open, setOpen] = useState(false);
  const [query, setQuery] = useState("");
  return (
    <>
      <button type="button" onClick={() => setOpen(true)}>
        Open
      </button>
      <CommandList.Dialog label="Commands" open={open} onOpenChange={setOpen} onClosed={onClosed}>
        <CommandList.Root items={itemsFor(query)} value={query} onValueChange={setQuery}>
          <CommandList.Input label="Find" />
          <CommandList.Empty>Nothing found</CommandList.Empty>
          <CommandList.List>
            {(item: string) => (
              <CommandList.Item
                key={item}
                value={item}
                title={item}
                onClick={() => onRun?.(item)}
                onVisible={() => onVisible?.(item)}
              />
            )}
          </CommandList.List>
        </CommandList.Root>
      </CommandList.Dialog>
    </>
  );
}

/**
 * Opens from the focused button by keyboard, which gives the dialog an opener to return the focus
 * to. It waits for the input to have the focus, or the first keys of a test would go to the
 * button.
 */
async function openPalette(props: PaletteProps = {}) {
  const screen = await render(<Palette {...props} />);
  opener.element().focus();
  await userEvent.keyboard("{Enter}");
  await expect.element(input).toHaveFocus();
  return screen;
}

describe("a command list", () => {
  test("lists what its caller gives, keeps an item highlighted, and runs it without touching the query", async () => {
    const onRun = vi.fn();
    // Neither "Mute" nor "Leave" contains an x, so the list would be empty if it filtered the
    // items itself. "xx" has no entry and gives the empty state.
    const lists: Record<string, string[]> = { "": ["Archive", "Pin"], x: ["Mute", "Leave"] };
    await openPalette({ onRun, itemsFor: (query) => lists[query] ?? [] });
    await expect.poll(highlighted).toBe("Archive");
    await userEvent.keyboard("xx");
    await expect.element(page.getByRole("status").filter({ hasText: "Nothing found" })).toBeVisible();
    await userEvent.keyboard("{Backspace}");
    await expect.poll(highlighted).toBe("Mute");
    // Home and End belong to the caret in the field. Had End moved the highlight, it would now be
    // on "Leave".
    await userEvent.keyboard("{Home}{End}");
    expect(highlighted()).toBe("Mute");
    // One step down from "Mute" is "Leave", which Enter runs. The click then finds "Mute" still
    // listed, so running an item neither closed the list nor changed the query.
    await userEvent.keyboard("{ArrowDown}{Enter}");
    await page.getByRole("option", { name: "Mute" }).click();
    expect(onRun.mock.calls).toEqual([["Leave"], ["Mute"]]);
    await expect.element(input).toHaveValue("x");
  });

  test("takes one Escape to clear the query and a second to close, then reports that it is gone", async () => {
    // Records what the dialog query finds at the moment of the call. A single null at the end
    // proves both that it was called once and that the dialog had already left the document.
    const onClosed = vi.fn(() => dialog.query());
    await openPalette({ onClosed });
    await userEvent.keyboard("pin");
    // An Escape during composition belongs to the input method, which uses it to drop its
    // candidates, so the query must stay. It is dispatched by hand to carry `isComposing`.
    input
      .element()
      .dispatchEvent(new KeyboardEvent("keydown", { key: "Escape", isComposing: true, bubbles: true }));
    await expect.element(input).toHaveValue("pin");
    await userEvent.keyboard("{Escape}");
    await expect.element(input).toHaveValue("");
    await expect.element(dialog).toHaveAttribute("data-open");
    await userEvent.keyboard("{Escape}");
    await expect.element(opener).toHaveFocus();
    await expect.poll(() => onClosed.mock.results.map(({ value }) => value)).toEqual([null]);
  });

  test("leaves the focus to what the person has opened while it faded", async () => {
    const { style } = document.documentElement;
    // A fade of a minute can't end by itself during the test, which leaves time to move the focus
    // while the dialog is closing.
    style.setProperty("--duration-fast", "60s");
    onTestFinished(() => void style.removeProperty("--duration-fast"));
    await render(<input aria-label="Name" />);
    await openPalette();
    await userEvent.keyboard("{Escape}");
    const field = page.getByLabelText("Name", { exact: true });
    (field.element() as HTMLElement).focus();
    // Finishing the animations lets the dialog unmount now. That is when the focus would go back
    // to the button if nothing else had taken it.
    for (const animation of document.getAnimations()) animation.finish();
    await expect.element(dialog).not.toBeInTheDocument();
    await expect.element(field).toHaveFocus();
  });

  test("has the keyboard as soon as it opens, before any frame is painted", async () => {
    await render(<Palette />);
    // React answers a press within its event.
    flushSync(() => (opener.element() as HTMLElement).click());
    // Nothing is awaited between the click and this check, so focus that came in a later frame or
    // timer would fail it.
    expect(input.query()).toBe(document.activeElement);
  });

  test("keeps the keyboard when something beside its field is pressed", async () => {
    await openPalette({ itemsFor: () => [] });
    await page.getByText("Nothing found").click();
    // Presses the corner of the page, beside the dialog. `force` skips the check that the root
    // element itself would receive the press, as other layers may lie over it.
    await page
      .elementLocator(document.documentElement)
      .click({ button: "right", position: { x: 2, y: 2 }, force: true });
    await userEvent.keyboard("pin");
    await expect.element(input).toHaveValue("pin");
  });

  test("doesn't report a closing when it is removed while open", async () => {
    const onClosed = vi.fn();
    // Unmounting takes the whole tree away with `open` still true, unlike a closing, where it is
    // false by then.
    await (await openPalette({ onClosed })).unmount();
    expect(onClosed).not.toHaveBeenCalled();
  });

  test("tells of an item when the keyboard scrolls it into view", async () => {
    const onVisible = vi.fn();
    await openPalette({
      onVisible,
      itemsFor: () => Array.from({ length: 40 }, (_, index) => `Chat ${index}`),
    });
    await expect.poll(() => onVisible).toHaveBeenCalledWith("Chat 0");
    // Shows that 40 items don't fit in view at once; otherwise the last one would be reported
    // without any scrolling.
    expect(onVisible).not.toHaveBeenCalledWith("Chat 39");
    // From the first item, ArrowUp goes round to the last, which has to be scrolled into view.
    await userEvent.keyboard("{ArrowUp}");
    await expect.poll(() => onVisible).toHaveBeenCalledWith("Chat 39");
  });
});

/**
 * Starts open and filled, so the first Escape has text to clear. `onKey` records what the field
 * passes on to its caller.
 */
function SearchInDialog({ onKey }: Readonly<{ onKey?(key: string): void }>) {
  const [open, setOpen] = useState(true);
  const [text, setText] = useState("Porto");
  return (
    <CommandList.Dialog label="Commands" open={open} onOpenChange={setOpen}>
      <SearchField
        label="Search"
        value={text}
        onValueChange={setText}
        onKeyDown={({ key }) => onKey?.(key)}
      />
    </CommandList.Dialog>
  );
}

describe("a search field", () => {
  const field = page.getByRole("searchbox", { name: "Search" });

  test("keeps the Escape that empties it from the dialog around it", async () => {
    const onKey = vi.fn();
    await render(<SearchInDialog onKey={onKey} />);
    await expect.element(field).toHaveFocus();
    await userEvent.keyboard("{Escape}");
    await expect.element(field).toHaveValue("");
    await expect.element(dialog).toHaveAttribute("data-open");
    await userEvent.keyboard("{Escape}");
    await expect.element(dialog).not.toBeInTheDocument();
    // The caller hears both presses, including the one that the field used to empty itself.
    expect(onKey.mock.calls).toEqual([["Escape"], ["Escape"]]);
  });

  test("selects what was looked for before only for the click that leads there", async () => {
    await render(<SearchField label="Search" value="Porto" onValueChange={() => {}} />);
    // Empty when there is only a caret, so it tells a selected value from a merely focused field.
    const selected = () => getSelection()?.toString();
    await field.click();
    expect(selected()).toBe("Porto");
    await field.click();
    expect(selected()).toBe("");
    // Without the focus, the field is again as before the first click. The right button then
    // brings the focus but selects nothing, and the left click after it finds the field already
    // focused, so it only places the caret.
    (field.element() as HTMLElement).blur();
    await field.click({ button: "right" });
    await field.click();
    expect(selected()).toBe("");
  });

  test("takes the focus back from its clear button, which then goes", async () => {
    await render(<SearchInDialog />);
    await expect.element(field).toHaveFocus();
    // The button has the press but is removed once the field is empty. Unless the field takes the
    // focus, it would fall to the page.
    await page.getByRole("button", { name: "Clear" }).click();
    await expect.element(field).toHaveValue("");
    await expect.element(field).toHaveFocus();
  });
});
