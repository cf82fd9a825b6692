/*
 * Checks which button a message box reports when nobody controls the system, and that a controlled
 * one stays open until it is answered or its signal aborts.
 */
import { expect, test } from "vitest";
import { dialog, frontMessageBox } from "./dialog";
import { takeControl } from "./system-record";

// These cases must run before the test below takes control, or their boxes would wait forever. The
// second finds “Cancel” at index 1; the third has no buttons and falls back to 0.
test.each([
  [{ message: "Stuck", buttons: ["Wait", "Reload"], cancelId: 1 }, 1],
  [{ message: "Sure?", buttons: ["Delete", "Cancel"] }, 1],
  [{ message: "Done" }, 0],
])("a message box that nobody can answer is cancelled: %j", async (options, response) => {
  expect(await dialog.showMessageBox(options)).toMatchObject({ response });
});

test("a message box waits for the person until the client takes it back", async () => {
  takeControl();
  const closing = new AbortController();
  const options = { message: "Stuck", buttons: ["Reload", "Wait"], cancelId: 1, signal: closing.signal };
  const answered = dialog.showMessageBox(options);
  frontMessageBox()?.answer(0);
  expect(await answered).toMatchObject({ response: 0 });

  const takenBack = dialog.showMessageBox(options);
  expect(frontMessageBox()).toBeDefined();
  closing.abort();
  expect(await takenBack).toMatchObject({ response: 1 });
  expect(frontMessageBox()).toBeUndefined();
});
