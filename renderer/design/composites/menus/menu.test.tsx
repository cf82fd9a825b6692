import "@/renderer/design/foundation/tokens/tokens.css";
import { DirectionProvider } from "@base-ui/react/direction-provider";
import type { ReactNode } from "react";
import { createPortal } from "react-dom";
import { afterEach, describe, expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { centreOf, clickMouse } from "@/renderer/design/foundation/overlays/testing/real-mouse";
import { useHotkey } from "@/renderer/design/foundation/shortcuts/use-hotkeys";
import { ContextMenu } from "./context-menu";
import { HoverCard } from "./hover-card";
import { Menu } from "./menu";
import { MenuCheckboxItem, MenuItem, MenuRadioGroup, Submenu } from "./menu-items";
import { MenuOptionPicker } from "./menu-option-picker";

const trigger = page.getByRole("button", { name: "Actions" });
const menu = page.getByRole("menu");
const item = (name: string) => page.getByRole("menuitem", { name, exact: true });

afterEach(() => document.documentElement.removeAttribute("dir"));

function Shortcut({ onPress }: Readonly<{ onPress(): void }>) {
  useHotkey("F2", onPress);
  return null;
}

async function openByKeyboard(
  rows: ReactNode,
  { direction = "ltr" as "ltr" | "rtl", onShortcut = () => {} } = {},
) {
  document.documentElement.dir = direction;
  await render(
    <DirectionProvider direction={direction}>
      <Shortcut onPress={onShortcut} />
      <Menu menu={rows}>
        <button type="button">Actions</button>
      </Menu>
    </DirectionProvider>,
  );
  trigger.element().focus();
  await userEvent.keyboard("{Enter}");
  await expect.poll(() => document.activeElement?.role).toMatch(/^menuitem/);
}

describe("a menu", () => {
  test("is walked by keyboard into a submenu, and gives the focus back", async () => {
    const move = vi.fn();
    await openByKeyboard(
      <>
        <MenuItem shortcut="⌘P">Pin</MenuItem>
        <Submenu label="Move to">
          <MenuItem onClick={move}>Work</MenuItem>
        </Submenu>
      </>,
    );
    await expect.element(item("Pin")).toHaveFocus();
    await userEvent.keyboard("{ArrowDown}{ArrowRight}");
    await expect.element(item("Work")).toHaveFocus();
    await userEvent.keyboard("{Enter}");
    expect(move).toHaveBeenCalledOnce();
    await expect.element(trigger).toHaveFocus();
    await expect.poll(() => menu.elements()).toEqual([]);
  });

  test("silences the window's shortcuts only while it is open", async () => {
    const onShortcut = vi.fn();
    await openByKeyboard(<MenuItem>Pin</MenuItem>, { onShortcut });
    await userEvent.keyboard("{F2}");
    expect(onShortcut).not.toHaveBeenCalled();
    await userEvent.keyboard("{Escape}{F2}");
    expect(onShortcut).toHaveBeenCalledOnce();
  });

  test("stays open for a checkbox and a choice, unless the choice closes it", async () => {
    const changed = vi.fn();
    await openByKeyboard(
      <>
        <MenuCheckboxItem checked={false} onCheckedChange={(checked) => changed(checked)}>
          Mute
        </MenuCheckboxItem>
        <MenuRadioGroup
          label="Sort"
          options={[{ value: "name", label: "Name" }]}
          value={undefined}
          onValueChange={changed}
        />
        <MenuRadioGroup
          options={[{ value: "all", label: "All" }]}
          value={undefined}
          onValueChange={changed}
          closesOnPick
        />
      </>,
    );
    await userEvent.keyboard("{Enter}{ArrowDown}{Enter}");
    await expect.element(trigger).toHaveAttribute("aria-expanded", "true");
    // Its owner didn't take the choice over, so it isn't shown as made.
    await expect
      .element(page.getByRole("group", { name: "Sort" }).getByRole("menuitemradio"))
      .not.toBeChecked();
    await userEvent.keyboard("{ArrowDown}{Enter}");
    await expect.element(trigger).toHaveFocus();
    expect(changed.mock.calls).toEqual([[true], ["name"], ["all"]]);
  });
});

test("a press that only closed a menu isn't the first of a double one", async () => {
  const open = vi.fn();
  await render(
    <>
      <Menu menu={<MenuItem>Pin</MenuItem>}>
        <button type="button">Actions</button>
      </Menu>
      <button type="button" style={{ marginInlineStart: 300 }} onClick={open}>
        Theo
      </button>
    </>,
  );
  const theo = centreOf(page.getByRole("button", { name: "Theo" }).element());
  await trigger.click();
  await expect.element(menu).toBeVisible();
  await clickMouse(theo, "left");
  await expect.element(menu).not.toBeInTheDocument();
  expect(open).not.toHaveBeenCalled();
  await clickMouse(theo, "left", 2);
  expect(open).toHaveBeenCalledOnce();
});

describe("an option row", () => {
  const options = [
    { value: "❤️", label: "Heart" },
    { value: "👍", label: "Thumb" },
  ];
  const rows = (onValueChange = () => {}) => (
    <>
      <MenuOptionPicker
        label="Reactions"
        options={options}
        value="❤️"
        onValueChange={onValueChange}
        more={{ label: "More", onClick() {} }}
      />
      <MenuItem>Reply</MenuItem>
      <MenuItem>Copy</MenuItem>
    </>
  );

  test.for([
    ["ltr", "{ArrowRight}", "Thumb"],
    ["ltr", "{ArrowLeft}", "More"],
    ["ltr", "{ArrowRight}{ArrowRight}{ArrowRight}", "Heart"],
    ["rtl", "{ArrowLeft}", "Thumb"],
    ["ltr", "{ArrowDown}", "Reply"],
    ["ltr", "{ArrowRight}{ArrowDown}{ArrowDown}", "Copy"],
    ["ltr", "{ArrowRight}{ArrowUp}", "Copy"],
  ] as const)("%s: %s from the first option reaches %s", async ([direction, keys, name]) => {
    await openByKeyboard(rows(), { direction });
    await userEvent.keyboard(keys);
    await expect.poll(() => document.querySelector(":focus[data-highlighted]")).toHaveAccessibleName(name);
  });

  test.for([
    ["{Enter}", undefined],
    ["{ArrowRight}{Enter}", "👍"],
  ] as const)("%s reports %s and closes the menu", async ([keys, value]) => {
    const changed = vi.fn();
    await openByKeyboard(rows(changed));
    await userEvent.keyboard(keys);
    expect(changed.mock.calls).toEqual([[value]]);
    await expect.element(trigger).toHaveFocus();
  });
});

describe("a context menu", () => {
  const renderTarget = (content: ReactNode) =>
    render(
      <ContextMenu menu={<MenuItem>Outer</MenuItem>}>
        <div>
          <ContextMenu menu={<MenuItem>Reply</MenuItem>}>
            <div>{content}</div>
          </ContextMenu>
        </div>
      </ContextMenu>,
    );

  /** Whether the system would go on to show its own menu. */
  function rightClick(text: string): boolean {
    const target = page.getByText(text).element();
    const { left, top, width, height } = target.getBoundingClientRect();
    const at = { clientX: left + width / 2, clientY: top + height / 2 };
    return target.dispatchEvent(
      new MouseEvent("contextmenu", { bubbles: true, cancelable: true, button: 2, ...at }),
    );
  }

  test.for([
    [{ href: "https://example.com/" }, true],
    [{ href: "mailto:maya@example.com" }, true],
    [{ href: "https://example.com/", "data-opens-here": "" }, false],
    [{ href: "/threads/1" }, false],
    [{ href: "ftp://example.com/" }, false],
  ] as const)("on a link %o is the system's: %s", async ([link, isNative]) => {
    await renderTarget(
      <a {...link}>
        <b>Target</b>
      </a>,
    );
    expect(rightClick("Target")).toBe(isNative);
    await expect
      .poll(() => menu.elements().map((each) => each.textContent))
      .toEqual(isNative ? [] : ["Reply"]);
  });

  test("leaves selected text to the system, and opens beside it", async () => {
    await renderTarget(
      <>
        <span>Selected</span> and <span>Plain</span>
      </>,
    );
    getSelection()?.selectAllChildren(page.getByText("Selected").element());
    expect(rightClick("Selected")).toBe(true);
    expect(rightClick("Plain")).toBe(false);
    await expect.element(item("Reply")).toBeVisible();
  });

  test("doesn't open for a popup that is declared in its target", async () => {
    await renderTarget(createPortal(<p>Elsewhere</p>, document.body));
    expect(rightClick("Elsewhere")).toBe(true);
  });

  test("takes a hover card's trigger as its target", async () => {
    await render(
      <ContextMenu menu={<MenuItem>Reply</MenuItem>}>
        <HoverCard card="Details">
          <a href="/threads/1">Target</a>
        </HoverCard>
      </ContextMenu>,
    );
    expect(rightClick("Target")).toBe(false);
    await expect.element(item("Reply")).toBeVisible();
  });

  test("stays when the button comes up late", async () => {
    const reply = vi.fn();
    await render(
      <ContextMenu menu={<MenuItem onClick={reply}>Reply</MenuItem>}>
        <p>Target</p>
      </ContextMenu>,
    );
    rightClick("Target");
    await expect.element(item("Reply")).toBeVisible();
    await new Promise((resolve) => setTimeout(resolve, 600));
    page
      .getByText("Target")
      .element()
      .dispatchEvent(new MouseEvent("mouseup", { bubbles: true, button: 2 }));
    await item("Reply").click();
    expect(reply).toHaveBeenCalledOnce();
  });

  test("opens by keyboard and gives the focus back", async () => {
    await renderTarget(<button type="button">Actions</button>);
    trigger.element().focus();
    await userEvent.keyboard("{ContextMenu}");
    await expect.poll(() => menu.query()?.contains(document.activeElement)).toBe(true);
    await userEvent.keyboard("{ArrowDown}");
    await expect.element(item("Reply")).toHaveFocus();
    await userEvent.keyboard("{Escape}");
    await expect.element(trigger).toHaveFocus();
  });
});
