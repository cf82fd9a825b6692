import "@/renderer/design/foundation/tokens/tokens.css";
import { useRef, useState } from "react";
import { beforeAll, expect, onTestFinished, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { Menu } from "@/renderer/design/composites/menus/menu";
import { MenuItem } from "@/renderer/design/composites/menus/menu-items";
import { loadPickerEmojiData } from "./emoji-data";
import type { EmojiChoice } from "./emoji-picker";
import { EmojiPickerPopover } from "./emoji-picker-popover";
import { EmojiUsageContext } from "./emoji-usage-context";
import { newestEmojiVersion } from "./newest-emoji-version";

const trigger = page.getByRole("button", { name: "React" });
const search = page.getByRole("combobox", { name: "Search emoji" });
const grid = page.getByRole("grid", { name: "Emoji" });
const cell = (name: string) => page.getByRole("gridcell", { name, exact: true });
const activeCell = () =>
  document.getElementById(search.element().getAttribute("aria-activedescendant") ?? "");

beforeAll(async () => void (await loadPickerEmojiData({})));

function Reactions(choice: EmojiChoice) {
  const [open, setOpen] = useState(false);
  return (
    <EmojiPickerPopover
      label="Reactions"
      open={open}
      onOpenChange={setOpen}
      trigger={<button type="button">React</button>}
      {...choice}
    />
  );
}

async function openPicker(value?: string) {
  const changed = vi.fn();
  const usage = { getSnapshot: () => ({}), record: vi.fn(async () => {}) };
  await render(
    <EmojiUsageContext value={usage}>
      <Reactions value={value} onValueChange={changed} />
    </EmojiUsageContext>,
  );
  trigger.element().focus();
  await userEvent.keyboard("{Enter}");
  await expect.element(search).toHaveFocus();
  await expect.element(grid).toBeVisible();
  return { changed, record: usage.record };
}

test("a search and Enter pick an emoji, count it without its selector, and give the focus back", async () => {
  const { changed, record } = await openPicker();
  await userEvent.keyboard("red heart{Enter}");
  expect(changed.mock.calls).toEqual([["❤️"]]);
  expect(record.mock.calls).toEqual([["❤"]]);
  await expect.element(trigger).toHaveFocus();
});

test("picking the current emoji, however it is written, clears it and counts nothing", async () => {
  const { changed, record } = await openPicker("❤");
  await expect.element(cell("Red heart")).toHaveAttribute("aria-selected", "true");
  await cell("Red heart").click();
  expect(changed.mock.calls).toEqual([[undefined]]);
  expect(record).not.toHaveBeenCalled();
  await expect.element(trigger).toHaveFocus();
});

test("the arrow keys steer across rows and categories, and the grid follows", async () => {
  await openPicker();
  for (const [keys, name] of [
    ["{ArrowDown}", "Red heart"],
    ["{ArrowLeft}{ArrowUp}", "Red heart"],
    ["{ArrowDown}{ArrowLeft}", "Thumbs up"],
    ["{ArrowDown}{ArrowRight}", "Grinning face"],
  ] as const) {
    await userEvent.keyboard(keys);
    expect(activeCell()?.ariaLabel).toBe(name);
  }
  for (const keys of ["{PageDown}{PageDown}{PageDown}", "{PageUp}{PageUp}"]) {
    await userEvent.keyboard(keys);
    const { left, top, bottom } = activeCell()?.getBoundingClientRect() ?? new DOMRect();
    // Neither beyond the grid's edge nor under its heading.
    expect([top + 3, bottom - 3].map((y) => document.elementFromPoint(left + 16, y))).toEqual([
      activeCell(),
      activeCell(),
    ]);
  }
});

test("only the rows in view are drawn, down to the last", async () => {
  await openPicker();
  grid.element().scrollTop = grid.element().scrollHeight;
  await expect.element(cell("Flag: Wales")).toBeInViewport();
  expect(page.getByRole("gridcell").elements().length).toBeLessThan(120);
});

test("right to left, it offers the same emoji and the arrows are mirrored", async () => {
  const leftToRight = newestEmojiVersion();
  document.documentElement.dir = "rtl";
  onTestFinished(() => document.documentElement.removeAttribute("dir"));
  expect(newestEmojiVersion()).toBe(leftToRight);
  await openPicker();
  await userEvent.keyboard("{ArrowDown}{ArrowLeft}");
  expect(activeCell()?.ariaLabel).toBe("Face with tears of joy");
});

test("a search without a result says so, and Escape clears it before it closes the picker", async () => {
  const { changed } = await openPicker();
  await userEvent.keyboard("zzzq{Enter}");
  await expect.element(page.getByRole("status")).toHaveTextContent("No emoji found");
  await userEvent.keyboard("{Escape}");
  await expect.element(cell("Red heart")).toBeVisible();
  await expect.element(trigger).toHaveAttribute("aria-expanded", "true");
  await userEvent.keyboard("{Escape}");
  await expect.element(trigger).toHaveFocus();
  expect(changed).not.toHaveBeenCalled();
});

function ReactionsFromMenu() {
  const anchor = useRef<HTMLDivElement>(null);
  const [open, setOpen] = useState(false);
  return (
    <div ref={anchor}>
      <Menu menu={<MenuItem onClick={() => setOpen(true)}>More</MenuItem>}>
        <button type="button">React</button>
      </Menu>
      <EmojiPickerPopover
        label="Reactions"
        open={open}
        onOpenChange={setOpen}
        anchor={anchor}
        onValueChange={() => {}}
      />
    </div>
  );
}

test("opened from a menu, it keeps the focus, and gives it to the menu's trigger afterwards", async () => {
  await render(<ReactionsFromMenu />);
  trigger.element().focus();
  await userEvent.keyboard("{Enter}");
  await expect.element(page.getByRole("menuitem")).toHaveFocus();
  await userEvent.keyboard("{Enter}");
  await expect.poll(() => document.querySelector('[role="menu"]')).toBeNull();
  await expect.element(grid).toBeVisible();
  await expect.element(search).toHaveFocus();
  await userEvent.keyboard("fire{Enter}");
  await expect.element(trigger).toHaveFocus();
});
