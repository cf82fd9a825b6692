/*
 * Checks text fields and the form around them in a browser: how hints and errors are shown and
 * described, when an error animates, which way the text runs, what a submit does, and where the
 * focus goes once a disabled field is enabled again. Several tests render the same small tree
 * again with other props, because the behaviour lies in the change between two renders. Spies and
 * the reduced-motion setting are put back after each test, as both would otherwise reach into the
 * next.
 */
import "@/renderer/design/foundation/tokens/tokens.css";
import { afterEach, expect, onTestFinished, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { forceReducedMotion } from "@/renderer/design/foundation/motion/reduced-motion";
import { FormStack } from "./form-stack";
import { TextArea } from "./text-area";
import { TextField } from "./text-field";

const field = page.getByRole("textbox", { name: "Email" });
const alert = page.getByRole("alert");

afterEach(() => {
  vi.restoreAllMocks();
  forceReducedMotion(false);
});

test("an error takes the hint’s place, aloud and without moving anything", async () => {
  const hinted = (error?: string) => (
    <TextField size="regular" label="Email" hint="For receipts" error={error} invalid={!!error} />
  );
  const screen = await render(hinted());
  // Measured with the hint showing, so the later comparison proves that the error takes up no more
  // room than the hint did.
  const height = screen.container.offsetHeight;
  await expect.element(field).toHaveAccessibleDescription("For receipts");

  await screen.rerender(hinted("Already taken"));
  await expect.element(alert).toHaveTextContent("Already taken");
  await expect.element(field).toHaveAccessibleDescription("Already taken");
  await expect.element(field).toHaveAttribute("aria-invalid", "true");
  expect(screen.container.offsetHeight).toBe(height);

  await screen.rerender(hinted());
  await expect.element(field).toHaveAccessibleDescription("For receipts");
  await expect.element(field).not.toHaveAttribute("aria-invalid");
});

test.each(["large", "regular"] as const)(
  "a %s field’s error keeps its text while it closes, then goes",
  async (size) => {
    const screen = await render(<TextField size={size} label="Email" error="Already taken" />);
    await expect.element(field).toHaveAccessibleDescription("Already taken");
    await screen.rerender(<TextField size={size} label="Email" error="" />);
    // Read right after the render, without retrying: the old text must still be there although
    // `error` is already empty. The next check does retry, and waits for the description to go.
    expect(screen.container).toHaveTextContent("Already taken");
    await expect.element(field).not.toHaveAttribute("aria-describedby");
  },
);

test("only a new error shakes the field, and none does under reduced motion", async () => {
  // Spying on the prototype catches a call on any element. The counts below are running totals.
  const animate = vi.spyOn(Element.prototype, "animate");
  const screen = await render(<TextField label="Email" error="First" />);
  const shakes = [];
  // "First" was there from the start, so repeating it adds nothing: 0. "Second" is new: 1. Taking
  // the error away adds nothing: 1. "Second" after that gap counts as new again: 2.
  for (const error of ["First", "Second", undefined, "Second"]) {
    await screen.rerender(<TextField label="Email" error={error} />);
    shakes.push(animate.mock.calls.length);
  }
  expect(shakes).toEqual([0, 1, 1, 2]);
  // The next error is new as well and would bring the total to 3 without this.
  forceReducedMotion(true);
  await screen.rerender(<TextField label="Email" error="Third" />);
  expect(animate).toHaveBeenCalledTimes(2);
});

// Plain text follows the page, and the last row shows that an explicit `dir` wins over what the
// type suggests.
test.each([
  [{ type: "email" }, "ltr"],
  [{ inputMode: "decimal" }, "ltr"],
  [{ type: "text" }, "rtl"],
  [{ type: "url", dir: "rtl" }, "rtl"],
] as const)("on a right-to-left page %o runs %s, clear of its action", async (props, direction) => {
  await render(
    <div dir="rtl">
      <TextField size="regular" label="Email" action={<i />} {...props} />
    </div>,
  );
  // The action sits at the left end on a right-to-left page, so the room for it must be on the
  // left even when the text itself runs left to right.
  await expect.element(field).toHaveStyle({ direction, paddingLeft: "40px" });
});

test("a form stops at the first field that fails its constraints, but not at one the screen marked", async () => {
  const sent = vi.fn();
  await render(
    <FormStack
      onSubmit={(event) => {
        // Without this the browser would submit the form for real and navigate away from the test.
        event.preventDefault();
        sent(Object.fromEntries(new FormData(event.currentTarget)));
      }}
    >
      <TextField label="Name" name="name" defaultValue="Ada" invalid error="Try again" />
      <TextField label="Email" name="email" type="email" required />
      <TextArea label="Note" name="note" required />
      <button type="submit">Send</button>
    </FormStack>,
  );
  // Tab lands on Name, and Enter there submits the form. Name is marked invalid but meets its
  // constraints, so the first field to stop the form is the empty Email.
  await userEvent.keyboard("{Tab}{Enter}");
  await expect.element(field).toHaveFocus();
  await expect.element(field).toHaveAttribute("aria-invalid", "true");
  await userEvent.keyboard("ada@example.com{Enter}");
  await expect.element(page.getByRole("textbox", { name: "Note" })).toHaveFocus();
  expect(sent).not.toHaveBeenCalled();
  // Enter inside a textarea would only add a line, so Tab moves on to the button first.
  await userEvent.keyboard("Hello{Tab}{Enter}");
  expect(sent.mock.calls).toEqual([[{ name: "Ada", email: "ada@example.com", note: "Hello" }]]);
});

test("a press that React doesn't hear leaves the page where it is", async () => {
  // Cancels the navigation besides recording it, so that a failure doesn't carry off the page the
  // tests run in.
  const leave = vi.fn((event: Event) => event.preventDefault());
  navigation.addEventListener("navigate", leave);
  onTestFinished(() => navigation.removeEventListener("navigate", leave));
  await render(
    <FormStack>
      <button type="submit">Send</button>
    </FormStack>,
  );
  // React listens at the root it renders into. Stopping the event at the form keeps it from
  // bubbling up there, so an `onSubmit` handler in React would never run.
  document.querySelector("form")?.addEventListener("submit", (event) => event.stopPropagation());
  await page.getByRole("button").click();
  // Waits a frame, so that a navigation which starts just after the click is still noticed.
  await new Promise(requestAnimationFrame);
  expect(leave).not.toHaveBeenCalled();
});

test.each([
  ["gets the focus back", false],
  ["leaves the focus where the person took it", true],
])("a field that was disabled for a check %s", async (_, movesOn) => {
  const form = (disabled: boolean) => (
    <>
      <TextField label="Email" disabled={disabled} />
      <button type="button">Help</button>
    </>
  );
  const help = page.getByRole("button");
  const screen = await render(form(false));
  await field.click();
  await screen.rerender(form(true));
  await expect.element(field).not.toHaveFocus();
  // The only difference between the two cases: focus that was moved during the check must not be
  // pulled back.
  if (movesOn) await help.click();
  await screen.rerender(form(false));
  await expect.element(movesOn ? help : field).toHaveFocus();
});

test("fields that were disabled give the focus back to the one that lost it, not to one from before", async () => {
  const form = (disabled: boolean, hasCode: boolean) => (
    <>
      <TextField label="Email" disabled={disabled} />
      {hasCode && <TextField autoFocus label="Code" disabled={disabled} />}
    </>
  );
  const screen = await render(form(false, false));
  await field.click();
  // Email loses the focus here. The render that enables it again also brings in Code with
  // `autoFocus`, and the newcomer has to win.
  await screen.rerender(form(true, false));
  await screen.rerender(form(false, true));
  const code = page.getByRole("textbox", { name: "Code" });
  await expect.element(code).toHaveFocus();
  await screen.rerender(form(true, true));
  await expect.element(code).not.toHaveFocus();
  // Both fields are enabled in the same render. Code lost the focus this time and Email a round
  // earlier, so Email must have forgotten its claim by now.
  await screen.rerender(form(false, true));
  await expect.element(code).toHaveFocus();
});
