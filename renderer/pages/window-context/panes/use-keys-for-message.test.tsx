import { beforeEach, expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { currentOpener } from "@/renderer/design/composites/dialogs/focus";
import { openScope } from "@/renderer/design/foundation/shortcuts/scope-stack";
import { useKeysForMessage } from "./use-keys-for-message";

beforeEach(async () => {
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
        <article data-message-row tabIndex={-1}>
          Coffee?
        </article>
        <button type="button">Details</button>
        <textarea data-message-field aria-label="Message" defaultValue="So " />
      </section>
      <section>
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
  ["a button", () => button("Details").click()],
  ["a switch", () => page.getByRole("checkbox").click()],
  ["a chat in the list", () => page.getByRole("link").click()],
])("a sentence begun after a click on %s goes to the message, beside what stands there", async (_, click) => {
  await message().click();
  await userEvent.keyboard("{Control>}a{/Control}{ArrowRight}{Shift>}{ArrowLeft}{/Shift}");
  await click();
  await userEvent.keyboard("Yes, at 8");
  await expect.element(message()).toHaveValue("So Yes, at 8");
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

  await button("Details").click();
  await userEvent.keyboard("{Shift>}{Tab}{/Shift}c");
  expect(document.activeElement?.localName).toBe("a");

  await button("Details").click();
  const closeDialog = openScope({ around: undefined });
  await userEvent.keyboard("d");
  closeDialog();

  const name = page.getByRole("textbox", { name: "Name" });
  await name.click();
  await userEvent.keyboard("e");
  name.element().setAttribute("hidden", "");
  await userEvent.keyboard("{Shift>}F{/Shift} {Backspace}g");
  await expect.element(message()).toHaveValue("So ");
  await button("Details").click();
  await userEvent.keyboard("h");
  await expect.element(message()).toHaveValue("So h");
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
  await userEvent.keyboard("Secret 1");
  await expect.element(message()).toHaveValue("So ");
});

test("what a press by mouse has opened gives the keys back to the message that one was writing", async () => {
  await message().click();
  await userEvent.keyboard("{Control>}a{/Control}{Delete}");
  await button("Details").click();
  expect(currentOpener(document)).toBe(message().element());
  await userEvent.keyboard("{Tab}{Shift>}{Tab}{/Shift}{Shift>}{Tab}{/Shift}");
  expect(currentOpener(document)).toBe(document.activeElement);
});

test("in the middle of a message, the keys stay with it when something else is clicked, unless that takes them", async () => {
  await message().click();
  await button("Details").click();
  await expect.element(message()).toHaveFocus();
  const onEnter = vi.fn((event: Event) => event.preventDefault());
  message().element().addEventListener("keydown", onEnter);
  await page.getByText("Coffee?").dblClick({ position: { x: 10, y: 8 } });
  expect(getSelection()?.toString().trim()).toBe("Coffee");
  await userEvent.keyboard("{Enter}");
  expect(onEnter).toHaveBeenCalledOnce();
  await expect.element(message()).toHaveFocus();
  await page.getByRole("textbox", { name: "Name" }).click();
  await userEvent.keyboard("Maya");
  await button("Details").click();
  await new Promise((resolve) => setTimeout(resolve, 50));
  await expect.element(button("Details")).toHaveFocus();
});
