/*
 * Types into the combobox and picks from it in a browser, alone and inside a sheet, and follows
 * the list, the text and the focus. `City` keeps the text in state and supplies the filter, as a
 * screen would.
 */
import "@/renderer/design/foundation/tokens/tokens.css";
import { useState } from "react";
import { expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { Sheet } from "@/renderer/design/composites/dialogs/sheet";
import { Combobox } from "./combobox";

const GROUPS = [
  { label: "Saved", items: ["Lisbon", "Oslo"] },
  { label: "Nearby", items: ["Bergen"] },
];
const input = page.getByRole("combobox", { name: "City" });
const list = page.getByRole("listbox");
/**
 * Headings aren't options, so the items of all groups come out as one flat list in the order
 * shown.
 */
const options = () =>
  page
    .getByRole("option")
    .elements()
    .map((option) => option.textContent);

function City({ error }: Readonly<{ error?: string }>) {
  const [city, setCity] = useState("");
  // A group without a match stays in the result with no items. It is the combobox that has to drop
  // it along with its heading.
  const matches = (text: string) =>
    GROUPS.map((group) => ({ ...group, items: group.items.filter((item) => item.includes(text)) }));
  return (
    <Combobox
      label="City"
      value={city}
      onValueChange={setCity}
      groups={GROUPS}
      matches={matches}
      emptyLabel="No suggestions"
      error={error}
      invalid={Boolean(error)}
    />
  );
}

test("typing narrows the list, a suggestion fills the field, and a reopened list is whole", async () => {
  await render(<City />);
  await userEvent.keyboard("{Tab}Ber");
  await expect.poll(options).toEqual(["Bergen"]);
  await expect.element(page.getByText("Saved")).not.toBeInTheDocument();
  await userEvent.keyboard("{ArrowDown}{Enter}");
  await expect.element(input).toHaveValue("Bergen");
  await expect.element(list).not.toBeInTheDocument();
  await userEvent.keyboard("{ArrowDown}");
  // The text is still "Bergen", which would leave one option if opening by key didn't bring back
  // all groups.
  await expect.poll(options).toEqual(["Lisbon", "Oslo", "Bergen"]);
  await expect.element(input).toHaveFocus();
});

test("a text that matches nothing says so, and stays the value", async () => {
  await render(<City />);
  await userEvent.keyboard("{Tab}Rome");
  await expect.element(page.getByRole("status")).toHaveTextContent("No suggestions");
  // Leaving the field must not swap the text for a suggestion or empty it.
  await userEvent.keyboard("{Tab}");
  await expect.element(input).toHaveValue("Rome");
});

test("Escape closes the list, then the dialog, and never costs the text", async () => {
  const onOpenChange = vi.fn();
  await render(
    <Sheet open onOpenChange={onOpenChange} title="Address" closeLabel="Close">
      <City />
    </Sheet>,
  );
  await input.fill("Os");
  // Escape means something else while the list is closed, so the test waits until it is open.
  await expect.element(list).toBeVisible();
  await userEvent.keyboard("{Escape}");
  await expect.element(list).not.toBeInTheDocument();
  expect(onOpenChange).not.toHaveBeenCalled();
  // Now the list is closed: the key must pass the field without emptying it and reach the sheet.
  await userEvent.keyboard("{Escape}");
  await expect.element(input).toHaveValue("Os");
  expect(onOpenChange).toHaveBeenCalledWith(false);
});

test("an error describes and marks the input", async () => {
  await render(<City error="Enter a city" />);
  await expect.element(input).toHaveAccessibleDescription("Enter a city");
  await expect.element(input).toHaveAttribute("aria-invalid", "true");
});
