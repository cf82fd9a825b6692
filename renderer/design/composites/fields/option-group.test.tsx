/*
 * Renders groups of rows, choices and swatches in a real browser and checks what styles and markup
 * give together: focus, accessible names, column counts and arrow keys. The design tokens are
 * loaded because the column tests measure real layout.
 */
import "@/renderer/design/foundation/tokens/tokens.css";
import { expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { ChoiceRow } from "./choice-row";
import { OptionGroup } from "./option-group";
import { Row } from "./row";
import { SwatchPicker } from "./swatch-picker";

test("a busy row takes no second press, and keeps the focus", async () => {
  const onClick = vi.fn();
  // Busy and disabled are passed together, as while a press is being handled. `Row` then sets
  // `aria-disabled` and drops the handler but leaves the native `disabled` off, since that would
  // take the button out of keyboard use.
  const row = (busy: boolean) => (
    <Row title="Export" preview="2 MB" onClick={onClick} busy={busy} disabled={busy} />
  );
  const screen = await render(row(false));
  await userEvent.keyboard("{Tab}{Enter}");
  await screen.rerender(row(true));
  await userEvent.keyboard("{Enter}");
  expect(onClick).toHaveBeenCalledOnce();
  // The exact name also shows that the spinner has replaced the preview, or "2 MB" would be part
  // of it.
  const button = page.getByRole("button", { name: "Export", exact: true });
  await expect.element(button).toHaveFocus();
  await expect.element(button).toBeDisabled();
  await expect.element(button).toHaveAttribute("aria-busy", "true");
});

test("a titled group lists its rows, and only a row that is no button shows an action", async () => {
  await render(
    <OptionGroup title="Account" description="On all devices">
      <Row title="Profile" onClick={vi.fn()} action="Edit" />
      <Row title="Plan" action="Change" />
    </OptionGroup>,
  );
  // A section counts as a region for assistive technology only once it has a name, here from the
  // title.
  const group = page.getByRole("region", { name: "Account" });
  await expect.element(group).toHaveAccessibleDescription("On all devices");
  // "Edit" is missing because a row with `onClick` doesn't render its action; a control inside a
  // button would be invalid markup. "PlanChange" is the title and the action run together by
  // `textContent`.
  expect(
    group
      .getByRole("listitem")
      .elements()
      .map((item) => item.textContent),
  ).toEqual(["Profile", "PlanChange"]);
});

// The widths stand on both sides of each breakpoint: a grid gains its second column at 488 px and
// keeps two at 900, and tiles go from two to four at 472.
test.each([
  ["grid", 487, 1],
  ["grid", 488, 2],
  ["grid", 900, 2],
  ["tiles", 471, 2],
  ["tiles", 472, 4],
] as const)("a %s of %i px has %i columns", async (layout, width, columns) => {
  await render(
    <div style={{ width }}>
      <OptionGroup layout={layout}>
        {[1, 2, 3, 4, 5].map((n) => (
          <Row key={n} title="A title that is far too long for one column of this group" />
        ))}
      </OptionGroup>
    </div>,
  );
  // Rows in the same column start at the same x, so the number of distinct starts is the number of
  // columns. Five rows are enough to fill four columns and begin another line.
  const starts = page
    .getByRole("listitem")
    .elements()
    .map((item) => item.getBoundingClientRect().x);
  expect(new Set(starts).size).toBe(columns);
});

test("choice rows are one named radio group for the arrow keys", async () => {
  const chosen = vi.fn();
  await render(
    <OptionGroup label="Send with" isChoice>
      <ChoiceRow name="key" label="Enter" checked onChange={() => chosen("Enter")} />
      <ChoiceRow
        name="key"
        label="Both keys"
        detail="Enter breaks the line"
        checked={false}
        onChange={() => chosen("both")}
      />
    </OptionGroup>,
  );
  // Tab reaches the checked radio, and the arrow moves to the next one with the same `name`.
  await userEvent.keyboard("{Tab}{ArrowDown}");
  expect(chosen.mock.calls).toEqual([["both"]]);
  // An exact match on the name proves that the detail is left out of it and serves as the
  // description instead.
  const radio = page
    .getByRole("radiogroup", { name: "Send with" })
    .getByRole("radio", { name: "Both keys", exact: true });
  await expect.element(radio).toHaveAccessibleDescription("Enter breaks the line");
});

test("swatches answer the arrow keys and the pointer", async () => {
  const onValueChange = vi.fn();
  const options = ["Coral", "Teal", "Blue"].map((label) => ({ value: label, label, swatch: <i /> }));
  // The value stays "Coral" throughout, as the mock renders nothing anew, so both calls come from
  // the input alone.
  await render(<SwatchPicker options={options} value="Coral" onValueChange={onValueChange} />);
  await userEvent.keyboard("{Tab}{ArrowRight}");
  await page.getByRole("radio", { name: "Blue" }).click();
  expect(onValueChange.mock.calls).toEqual([["Teal"], ["Blue"]]);
});
