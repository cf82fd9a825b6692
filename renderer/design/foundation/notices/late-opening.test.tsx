/*
 * Checks when a chat that becomes ready late opens by itself and when it waits for a click on a
 * notice. A press on one of the two buttons begins an opening and leaves its answer function in
 * `asked`, so the test can first act as the person and only then let the chat arrive. The answer
 * tells whether it opened at once; either way the heading has to show in the end.
 */
import { useState } from "react";
import { expect, test } from "vitest";
import { page, userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import "@/renderer/design/foundation/tokens/tokens.css";
import { ToastProvider } from "./toast-provider";
import { useLateOpening } from "./use-late-opening";

type Asked = { answer?: () => boolean };

function Screen({ asked }: Readonly<{ asked: Asked }>) {
  const beginOpening = useLateOpening();
  const [isOpen, setOpen] = useState(false);
  // Each press replaces the answer, so after a repeated press the test answers only the latest
  // one.
  const ask = () => {
    const openLate = beginOpening();
    asked.answer = () => openLate(() => setOpen(true));
  };
  return (
    <main>
      {isOpen && <h1>Noor</h1>}
      <textarea aria-label="Message" />
      <button type="button" onClick={ask}>
        Say hello
      </button>
      <div role="dialog" aria-label="New chat">
        <input aria-label="Search" />
        <button type="button" onClick={ask}>
          Start chat
        </button>
      </div>
    </main>
  );
}

const button = (name: string) => page.getByRole("button", { name });
const field = (name: string) => page.getByRole("textbox", { name });
const type = (keys: string) => userEvent.keyboard(keys);

test.each<[string, string, () => Promise<unknown>, "opens" | "waits"]>([
  ["has waited", "Say hello", async () => {}, "opens"],
  ["has pressed again", "Say hello", () => type("{Enter} "), "opens"],
  ["has double-clicked", "Say hello", () => button("Say hello").dblClick(), "opens"],
  ["writes to somebody else", "Say hello", () => field("Message").fill("Hi"), "waits"],
  ["has gone to another field", "Say hello", () => field("Message").click(), "waits"],
  ["types ahead, which no field takes", "Say hello", () => type("Hi"), "opens"],
  ["types on in the dialog that waits", "Start chat", () => field("Search").fill("Hi"), "opens"],
  ["writes beside that dialog", "Start chat", () => field("Message").fill("Hi"), "waits"],
])("a chat that comes late, for somebody who %s", async (_, control, act, outcome) => {
  const asked: Asked = {};
  await render(<Screen asked={asked} />, { wrapper: ToastProvider });
  await button(control).click();
  await act();
  // Without an answer the call gives `undefined`, which matches neither outcome, so a press that
  // never reached `ask` fails here.
  expect(asked.answer?.()).toBe(outcome === "opens");
  if (outcome === "waits") await button("It’s ready now. Click to open it.").click();
  await expect.element(page.getByRole("heading", { name: "Noor" })).toBeVisible();
});
