/*
 * Types into both phone inputs in a real browser, on a right-to-left page, to check reading
 * direction, error wiring and the return of the focus. The inputs are uncontrolled here, so their
 * text survives each new render.
 */
import "@/renderer/design/foundation/tokens/tokens.css";
import { expect, test } from "vitest";
import { page, userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { PhoneFieldParts } from "./phone-field-parts";

const callingCode = page.getByRole("textbox", { name: "Country calling code" });
const number = page.getByRole("textbox", { name: "Phone number" });

function Phone({ error, disabled }: Readonly<{ error?: string; disabled?: boolean }>) {
  return (
    <div dir="rtl">
      <PhoneFieldParts
        callingCode={{ label: "Country calling code", disabled }}
        number={{ label: "Phone number", disabled }}
        error={error}
        invalid={Boolean(error)}
      />
    </div>
  );
}

test("a number is typed and read left to right, also on a right-to-left page", async () => {
  await render(<Phone />);
  // The caret steps back before the 4, so the 3 makes "151 234" only if the arrow moves left to
  // right.
  await userEvent.keyboard("{Tab}+49{Tab}151 24{ArrowLeft}3");
  await expect.element(callingCode).toHaveValue("+49");
  await expect.element(number).toHaveValue("151 234");
  await expect.element(number).toHaveStyle({ direction: "ltr" });
  expect(callingCode.element().getBoundingClientRect().x).toBeLessThan(
    number.element().getBoundingClientRect().x,
  );
});

test("a refusal is announced for both inputs, and typing goes on where the caret was", async () => {
  const screen = await render(<Phone />);
  // Leaves the caret between 1 and 3, which the last step relies on.
  await userEvent.keyboard("{Tab}{Tab}13{ArrowLeft}");
  // Disabling stands for the time a form is being sent, and takes the focus away.
  await screen.rerender(<Phone disabled />);
  await expect.element(number).not.toHaveFocus();
  await screen.rerender(<Phone error="Too short" />);
  await expect.element(page.getByRole("alert")).toHaveTextContent("Too short");
  // One message has to describe both inputs.
  for (const input of [callingCode, number]) {
    await expect.element(input).toHaveAccessibleDescription("Too short");
    await expect.element(input).toHaveAttribute("aria-invalid", "true");
  }
  // Nothing has been clicked since, so "123" proves that focus and caret both came back.
  await userEvent.keyboard("2");
  await expect.element(number).toHaveValue("123");
});
