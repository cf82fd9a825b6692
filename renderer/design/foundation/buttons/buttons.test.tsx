import { expect, onTestFinished, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { markPlatform } from "@/renderer/design/foundation/current-platform";
import "@/renderer/design/foundation/tokens/tokens.css";
import { Button } from "./button";
import { ButtonRow } from "./button-row";
import { IconButton } from "./icon-button";
import { SegmentedControl } from "./segmented-control";

test("a loading button keeps its name, width and focus, and submits nothing", async () => {
  const onSubmit = vi.fn((event) => event.preventDefault());
  const form = (loading: boolean) => (
    <form onSubmit={onSubmit}>
      <input aria-label="Name" />
      <Button type="submit" loading={loading}>
        Save changes
      </Button>
    </form>
  );
  const screen = await render(form(false));
  const button = page.getByRole("button", { name: "Save changes" });
  await button.click();
  const { width } = button.element().getBoundingClientRect();

  await screen.rerender(form(true));
  await expect.element(button).toHaveAttribute("aria-busy", "true");
  await expect.element(button).toHaveFocus();
  expect(button.element().getBoundingClientRect().width).toBe(width);
  await userEvent.keyboard("{Enter}");
  await userEvent.type(page.getByRole("textbox"), "{Enter}");
  expect(onSubmit).toHaveBeenCalledOnce();
});

test("a label wraps for no neighbour", async () => {
  await render(
    <div style={{ display: "flex", width: 400 }}>
      <p>A long text that takes all the room it gets, and could always use some more of it.</p>
      <div>
        <Button>Turn on notifications</Button>
      </div>
    </div>,
  );
  expect(page.getByRole("button").element().clientHeight).toBe(36);
});

test.each([false, true])("a label without room for one line wraps, morphing: %s", async (morph) => {
  await render(
    <div style={{ display: "flex", width: 120 }}>
      <Button morph={morph}>Benachrichtigungen jetzt aktivieren</Button>
    </div>,
  );
  const button = page.getByRole("button").element();
  const isInside = () => {
    const { left, right, top, bottom } = button.getBoundingClientRect();
    const words = document.createRange();
    words.selectNodeContents(button.querySelector("[torph-text]") ?? button);
    return [...words.getClientRects()].every(
      (box) => box.left >= left && box.right <= right && box.top >= top && box.bottom <= bottom,
    );
  };
  await expect.poll(() => button.querySelector("[torph-root]") !== null).toBe(morph);
  await expect.poll(() => isInside() && button.clientHeight > 50).toBe(true);
});

test("an icon button shows its label and shortcut on keyboard focus, until Escape", async () => {
  await render(<IconButton label="Toggle sidebar" shortcut="⌘B" />);
  await userEvent.tab();
  await expect.element(page.getByRole("tooltip")).toHaveTextContent("Toggle sidebar⌘B");
  await userEvent.keyboard("{Escape}");
  await expect.element(page.getByRole("tooltip")).not.toBeInTheDocument();
  await expect.element(page.getByRole("button", { name: "Toggle sidebar" })).toHaveFocus();
});

test.each([
  ["windows", "Save", "solid"],
  ["mac", "Cancel", "auto"],
] as const)("on %s, Tab reaches %s first, with a ring of style %s", async (platform, name, outlineStyle) => {
  markPlatform(platform);
  onTestFinished(() => markPlatform());
  await render(
    <ButtonRow primary={<Button>Save</Button>}>
      <Button>Cancel</Button>
    </ButtonRow>,
  );
  await userEvent.tab();
  const button = page.getByRole("button", { name });
  await expect.element(button).toHaveFocus();
  expect(getComputedStyle(button.element()).outlineStyle).toBe(outlineStyle);
});

test("a segmented control can’t be left without a choice", async () => {
  const onValueChange = vi.fn();
  const options = ["Day", "Week"].map((value) => ({ value, label: value }));
  await render(
    <SegmentedControl label="Range" options={options} value="Day" onValueChange={onValueChange} />,
  );
  await page.getByRole("button", { name: "Day", pressed: true }).click();
  await userEvent.keyboard("{ArrowRight}{Enter}");
  expect(onValueChange.mock.calls).toEqual([["Week"]]);
});
