/*
 * Checks the drop-down in a browser: choosing by keyboard, a value without an option, and Escape
 * inside a dialog. The tests share one option list and one trigger locator, which is resolved anew
 * at each use and can therefore be made before anything is rendered.
 */
import "@/renderer/design/foundation/tokens/tokens.css";
import { expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { Sheet } from "@/renderer/design/composites/dialogs/sheet";
import { Select } from "./select";

const OPTIONS = [
  { value: "a", label: "Rarely" },
  { value: "b", label: "Often" },
];
const trigger = page.getByRole("combobox", { name: "Suggestions" });

test("an option is chosen by keyboard, and the focus comes back", async () => {
  const onValueChange = vi.fn();
  await render(<Select label="Suggestions" options={OPTIONS} value="a" onValueChange={onValueChange} />);
  await expect.element(trigger).toHaveTextContent("Rarely");
  // Enter on the trigger opens the list with the focus on the chosen option, so a single ArrowDown
  // then lands on "Often".
  await userEvent.keyboard("{Tab}{Enter}");
  await expect.element(page.getByRole("option", { name: "Rarely", selected: true })).toHaveFocus();
  await userEvent.keyboard("{ArrowDown}");
  await expect.element(page.getByRole("option", { name: "Often" })).toHaveFocus();
  await userEvent.keyboard("{Enter}");
  // Exactly one call with one argument: the option's value, without the event details that the
  // library passes along.
  expect(onValueChange.mock.calls).toEqual([["b"]]);
  await expect.element(trigger).toHaveFocus();
});

test("a value that matches no option shows the placeholder", async () => {
  await render(
    <Select
      label="Suggestions"
      options={OPTIONS}
      value="gone"
      placeholder="Choose"
      onValueChange={vi.fn()}
    />,
  );
  await expect.element(trigger).toHaveTextContent("Choose");
});

test("Escape closes the list, not the dialog around it", async () => {
  const onOpenChange = vi.fn();
  await render(
    <Sheet open onOpenChange={onOpenChange} title="Thread" closeLabel="Close">
      <Select label="Suggestions" options={OPTIONS} value="a" onValueChange={vi.fn()} />
    </Sheet>,
  );
  await trigger.click();
  await expect.element(page.getByRole("option", { name: "Rarely" })).toHaveFocus();
  await userEvent.keyboard("{Escape}");
  await expect.element(trigger).toHaveFocus();
  // The sheet stays open whatever its callback hears, so an Escape that got through to it would
  // show only as a call here.
  expect(onOpenChange).not.toHaveBeenCalled();
});
