/*
 * Double-clicks a checkbox row, first on its label and then on the box itself, expects it to end
 * up checked, and takes the choice back with a single click.
 */
import { useState } from "react";
import { expect, test } from "vitest";
import { page } from "vitest/browser";
import { render } from "vitest-browser-react";
import { ChoiceRow } from "./choice-row";

function Row() {
  const [checked, setChecked] = useState(false);
  return <ChoiceRow multiple label="Maya" checked={checked} onChange={() => setChecked(!checked)} />;
}

test("a double click on one of several chooses it, and doesn't take it back", async () => {
  await render(<Row />);
  const checkbox = page.getByRole("checkbox");
  for (const pressed of [page.getByText("Maya"), checkbox]) {
    await pressed.dblClick();
    await expect.element(checkbox).toBeChecked();
    // Without the pause the next click could count as one more of the double click before it.
    await new Promise((resolve) => setTimeout(resolve, 600));
    await pressed.click();
    await expect.element(checkbox).not.toBeChecked();
    await new Promise((resolve) => setTimeout(resolve, 600));
  }
});
