import { beforeEach, expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { currentOpener } from "@/renderer/design/composites/dialogs/focus";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { openScope } from "@/renderer/design/foundation/shortcuts/scope-stack";
import { useKeysForMessage } from "./use-keys-for-message";

beforeEach(async () => {
  location.hash = "#theo";
  await render(<Screen />);
});

function Screen() {
  useKeysForMessage();
  return (
    <>
      <nav>
        <a href="#theo">Theo</a>
      </nav>
      <section>
        <div role="log">
          <article data-message-row tabIndex={-1}>
            Coffee?
          </article>
          <article data-message-row tabIndex={-1} aria-busy>
            Well
          </article>
          <section tabIndex={-1}>When?</section>
          <Button loading>Send</Button>
        </div>
        <button type="button">Details</button>
        <textarea data-message-field aria-label="Message" defaultValue="So" />
      </section>
      <section data-keeps-keys>
        <button type="button">Back</button>
        <textarea data-message-field aria-label="Reply" />
      </section>
      <form>
        <input type="password" aria-label="Password" disabled />
        <button type="button">Show</button>
        <p>At least eight letters</p>
      </form>
      <aside data-keeps-keys>
        <p>Vault</p>
      </aside>
      <label>
        Wide <input type="checkbox" />
      </label>
      <select aria-label="Size" />
      <textarea aria-label="Name" />
    </>
  );
}

const message = () => page.getByRole("textbox", { name: "Message" });
const button = (name: string) => page.getByRole("button", { name });

test.each([
  ["an empty spot", () => userEvent.click(document.body, { position: { x: 1, y: 1 } })],
  ["a message", () => page.getByText("Coffee?").click()],
  ["an answer that is being written", () => page.getByText("Well").click()],
  ["a poll", () => page.getByText("When?").click()],
  ["a button", () => button("Details").click()],
  ["a button that is busy", () => button("Send").click({ force: true })],
  ["a switch", () => page.getByRole("checkbox").click()],
  ["the open chat in the list", () => page.getByRole("link").click()],
])("the keys stay with a begun message after a click on %s", async (_, click) => {
  await message().click();
  await userEvent.keyboard("{End}");
  await click();
  await expect.element(message()).toHaveFocus();
  await userEvent.keyboard(" at 8");
  await expect.element(message()).toHaveValue("So at 8");
});

test("selected text keeps the keys until one goes on writing", async () => {
  const select = () => page.getByText("Coffee?").dblClick({ position: { x: 10, y: 8 } });
  await message().click();
  await userEvent.keyboard("{End}{Shift>}{ArrowLeft}{/Shift}");
  await select();
  expect(getSelection()?.toString().trim()).toBe("Coffee");
  await userEvent.keyboard(" at");
  await select();
  await userEvent.keyboard("{Backspace}");
  await expect.element(message()).toHaveValue("So a");
  await select();
  const onEnter = vi.fn((event: Event) => event.preventDefault());
  message().element().addEventListener("keydown", onEnter);
  await userEvent.keyboard("{Enter}");
  expect(onEnter).toHaveBeenCalledOnce();

  await page.getByText("Coffee?").click({ position: { x: 1, y: 8 } });
  await expect.element(message()).toHaveFocus();
  await page.getByText("Coffee?").click({ position: { x: 200, y: 8 }, modifiers: ["Shift"] });
  expect(getSelection()?.toString().trim()).toBe("Coffee?");
});

test("the field that had the keys is meant, and beside replies only theirs", async () => {
  await message().click();
  await userEvent.keyboard("{End}");
  await button("Back").click();
  await userEvent.keyboard("Yes");
  await button("Details").click();
  await userEvent.keyboard(" at 8");
  await expect.element(page.getByRole("textbox", { name: "Reply" })).toHaveValue("Yes at 8");
  await expect.element(message()).toHaveValue("So");
});

test("letters stay with what takes them, with a row reached by keys, and with a field that has left under the hands", async () => {
  await message().click();
  await userEvent.keyboard("{End}{Tab}");
  await page.getByRole("combobox").click();
  await userEvent.keyboard("a{Escape}");
  await button("Back").click();
  await userEvent.keyboard("b");
  await expect.element(page.getByRole("textbox", { name: "Reply" })).toHaveValue("b");
  await userEvent.keyboard("{Backspace}");

  await message().click();
  await userEvent.keyboard("{Shift>}{Tab}{Tab}{Tab}{/Shift}c");
  expect(document.activeElement?.localName).toBe("a");

  const closeDialog = openScope({ around: undefined });
  await button("Details").click();
  await userEvent.keyboard("d");
  closeDialog();

  const name = page.getByRole("textbox", { name: "Name" });
  await name.click();
  await button("Details").click();
  await new Promise((resolve) => setTimeout(resolve, 50));
  await expect.element(button("Details")).toHaveFocus();
  await name.click();
  await userEvent.keyboard("e");
  name.element().setAttribute("hidden", "");
  await userEvent.keyboard("{Shift>}F{/Shift} {Backspace}g");
  await expect.element(message()).toHaveValue("So");
  await button("Details").click();
  await userEvent.keyboard("h");
  await expect.element(message()).toHaveValue("Soh");
});

test.each([
  ["in a form that saves", () => button("Show").click()],
  ["beside its fields", () => page.getByText("At least eight letters").click()],
  ["beside the chat", () => page.getByText("Vault").click()],
])("a message gets nothing of what is written after a click %s", async (_, click) => {
  await message().click();
  await userEvent.keyboard("{End}");
  await click();
  await new Promise((resolve) => setTimeout(resolve, 50));
  const onKey = vi.fn();
  message().element().addEventListener("keydown", onKey);
  await userEvent.keyboard("Secret 1{Enter}");
  expect(onKey).not.toHaveBeenCalled();
});

test("what a press by mouse has opened gives the keys back to the message that one was writing", async () => {
  await message().click();
  await userEvent.keyboard("{Control>}a{/Control}{Delete}");
  await button("Details").click();
  expect(currentOpener(document)).toBe(message().element());
  await userEvent.keyboard("{Tab}{Shift>}{Tab}{/Shift}{Shift>}{Tab}{/Shift}");
  expect(currentOpener(document)).toBe(document.activeElement);
});
