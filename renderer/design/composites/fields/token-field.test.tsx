/*
 * Checks the field of chips and text in a browser: which keys it handles itself, which ones reach
 * the screen or the dialog around it, and where the focus goes when something disappears. A small
 * stateful wrapper plays the parent, because names and text must really change for the next key
 * press to meet the right state.
 */
import "@/renderer/design/foundation/tokens/tokens.css";
import { type ComponentProps, useState } from "react";
import { expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { Sheet } from "@/renderer/design/composites/dialogs/sheet";
import { TokenField } from "./token-field";

const input = page.getByRole("searchbox", { name: "People" });
/**
 * Reads the chips as they are at that moment, without retrying. They are found by their accessible
 * name, such as "Remove Ada", but the result holds their visible text, "Ada".
 */
const chips = () =>
  page
    .getByRole("button", { name: "Remove" })
    .elements()
    .map((chip) => chip.textContent);

/**
 * The wrapper's own props come after the spread, so a test can add props such as `tokensDisabled`
 * but can't replace the state handling.
 */
function People({
  initial = ["Ada", "Mina", "Jonas"],
  ...props
}: Partial<ComponentProps<typeof TokenField>> & { initial?: string[] }) {
  const [names, setNames] = useState(initial);
  const [text, setText] = useState("");
  return (
    <TokenField
      {...props}
      label="People"
      tokens={names.map((name) => ({ key: name, label: name, removeLabel: `Remove ${name}` }))}
      onRemoveToken={(key) => setNames(names.filter((name) => name !== key))}
      value={text}
      onValueChange={setText}
    />
  );
}

test("Backspace takes the text first, then one chip however long it is held", async () => {
  await render(<People />);
  await input.click();
  await userEvent.keyboard("x{Backspace}");
  expect(chips()).toHaveLength(3);
  // Holds the key for three keydowns. Only the first may remove a chip, so Jonas goes and Mina
  // stays.
  await userEvent.keyboard("{Backspace>3/}");
  expect(chips()).toEqual(["Ada", "Mina"]);
});

test("disabled chips stay, and the screen gets the key", async () => {
  const onKeyDown = vi.fn();
  await render(<People tokensDisabled onKeyDown={onKeyDown} />);
  await userEvent.keyboard("{Tab}{Backspace}");
  expect(chips()).toHaveLength(3);
  expect(onKeyDown).toHaveBeenCalledOnce();
});

test("keys of an input method reach nobody", async () => {
  const onKeyDown = vi.fn();
  await render(<People onKeyDown={onKeyDown} />);
  // `isComposing` marks a key press that belongs to the input method, where Enter confirms the
  // composed text.
  input
    .element()
    .dispatchEvent(new KeyboardEvent("keydown", { key: "Enter", isComposing: true, bubbles: true }));
  expect(onKeyDown).not.toHaveBeenCalled();
});

test("a chip or the clear button that goes away leaves the focus in the input", async () => {
  await render(<People />);
  // Enter on the first chip removes Ada along with the focused element. The keys typed next reach
  // the input only if the focus was moved there.
  await userEvent.keyboard("{Tab}{Enter}");
  expect(chips()).toEqual(["Mina", "Jonas"]);
  await userEvent.keyboard("x");
  await page.getByRole("button", { name: "Clear" }).click();
  await userEvent.keyboard("y");
  await expect.element(input).toHaveValue("y");
});

test("Escape clears the text, and only the next one closes the dialog", async () => {
  const onOpenChange = vi.fn();
  await render(
    <Sheet open onOpenChange={onOpenChange} title="New chat" closeLabel="Close">
      <People />
    </Sheet>,
  );
  await input.fill("x");
  await userEvent.keyboard("{Escape}");
  await expect.element(input).toHaveValue("");
  expect(onOpenChange).not.toHaveBeenCalled();
  // The text is empty by now, so this Escape is left to the dialog.
  await userEvent.keyboard("{Escape}");
  expect(onOpenChange).toHaveBeenCalledWith(false);
});

test("many chips scroll inside the field, with the input in sight", async () => {
  const { container } = await render(
    <People initial={Array.from({ length: 30 }, (_, n) => `Person ${n}`)} />,
  );
  // Thirty chips would make the field far taller if it grew with them.
  expect(container.offsetHeight).toBe(74);
  await expect.element(input).toBeInViewport();
});
