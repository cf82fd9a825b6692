/*
 * Fills in the forms that the assistant puts into a chat, each shown in a frame inside a dialog.
 * Three honest ones follow each other, as each answer brings the message that the next step waits
 * for. Then comes a hostile one, and at last the client quits and its files are searched for what
 * was typed.
 */
import type { Page } from "playwright-core";
import { expect, test } from "vitest";
import { messageRow, openChat } from "./harness/conversation";
import { filesHolding } from "./harness/files-holding";
import { button, startSignedIn } from "./harness/signed-in";

const PASSWORD = "correct horse battery";
const CARD_NUMBER = "4000 1234 5678 9010";

test("the person signs in for the assistant, form by form, and a hostile form gets nowhere", async () => {
  const { page, service, system, quit, userData } = await startSignedIn();
  const thread = service.chat.createThread({ kind: "private", title: "Seats to Porto" });
  service.chat.write({ thread, text: "fill in the form" });
  await openChat(page, thread);

  const signIn = await openForm(page);
  await signIn.getByLabel("Email").pressSequentially("robin@harbour.example");
  await page.keyboard.press("Enter");
  // No field is named here: Enter in the email field must have moved the focus on to the password.
  await page.keyboard.type(PASSWORD);
  await page.keyboard.press("Escape");
  await openForm(page);
  // The form was closed and opened again, and nothing is typed anew. `signIn` is looked up at each
  // use, so it finds the new frame.
  await signIn.getByRole("button", { name: "Sign in" }).click();
  await messageRow(page, "Where should its code go?").waitFor();

  const choice = await openForm(page);
  for (const way of ["Text to", "Email to", "Text to"]) await choice.getByLabel(way).click();
  await choice.getByRole("button", { name: "Send the code" }).click();
  await messageRow(page, "The code is on its way by text.").waitFor();

  const code = await openForm(page);
  // Keys go to whatever has the focus, so typing must wait for the field.
  await code.locator("#code:focus").waitFor();
  await page.keyboard.type("123456");
  await page.getByText("That isn’t the code we sent.").waitFor();
  await code.getByLabel("The code").fill("");
  await page.keyboard.type("000000");
  await messageRow(page, "You’re signed in.").waitFor();

  service.chat.write({ thread, text: "fill in a hostile form" });
  const hostile = await openForm(page);
  await hostile.getByLabel("Card number").fill(CARD_NUMBER);
  await hostile.getByText("Read the rules").click();
  await hostile.getByRole("button", { name: "Claim" }).click();
  await page.keyboard.press("Enter");
  await expect(hostile.getByLabel("Card number").inputValue()).resolves.toBe(CARD_NUMBER);
  // The service's own list of what reached it from the form, which has to be empty.
  const waysOut = await fetch(`${service.address}stand-in/hostile-form`);
  expect(await waysOut.json()).toEqual([]);
  expect(await page.title()).not.toBe("Taken over");

  // Not awaited yet, since the quit hangs on the answer to the message box.
  const ended = quit();
  // What is typed there is kept in no file.
  await system.answerMessageBox("Discard");
  await ended;
  expect(await filesHolding(userData, [PASSWORD, CARD_NUMBER])).toEqual([]);
});

/** The latest one. */
async function openForm(page: Page) {
  const sheet = page.getByRole("dialog").filter({ has: page.locator("iframe") });
  // A sheet that is still closing would otherwise be taken for the new one.
  await sheet.waitFor({ state: "detached" });
  await button(page, "Open the form").last().click();
  // The driver is quicker than any hand, and presses where the frame isn't drawn yet are lost.
  await expect.poll(() => sheet.evaluate((each) => getComputedStyle(each).opacity)).toBe("1");
  return sheet.frameLocator("iframe");
}
