/*
 * Takes a client through a proxy's password question three times: with a wrong password, with the
 * right one, and again after a restart. Only then does it search the client's data folder, after
 * quitting, so that whatever is written at exit is included.
 */
import { expect, test, vi } from "vitest";
import { type Client, leaveBy } from "./harness/client";
import { filesHolding } from "./harness/files-holding";
import { askForCode, button, signedInWindow, startOnService } from "./harness/signed-in";
import { START_WAIT, untilFocused } from "./harness/until";

const PASSWORD = "harbour-42";

test("behind a proxy that wants a password the client asks for it, and is online with the right one", async () => {
  const environment = { VESK_PROXY: `robin:${PASSWORD}` };
  const client = await startOnService({ environment });
  // Not awaited yet: the request for a code can't get through before the proxy has its password.
  const sentCode = askForCode(client.page);
  const question = await askedBy(client);
  await untilFocused(question.getByLabel("Username"));
  // Typed without choosing a field, so the text lands where the focus is.
  await question.keyboard.type("robin");
  await question.keyboard.press("Tab");
  await question.keyboard.type("harbour-41");
  await leaveBy(button(question, "Sign in"));
  const second = await askedBy(client);
  await second.getByRole("alert").waitFor();
  // The focus is now on the password, and only that is typed, so the username must have been kept.
  await untilFocused(second.getByLabel("Password"));
  await second.keyboard.type(PASSWORD);
  await leaveBy(button(second, "Sign in"));
  await sentCode;
  await client.page.getByLabel("Verification code").fill("000000");
  await signedInWindow(client.page).waitFor();

  // Now the host itself is the first to be turned away, and the page waits for it.
  const next = await client.restart({ environment });
  const third = await askedBy(next);
  await third.getByLabel("Username").fill("robin");
  await third.getByLabel("Password").fill(PASSWORD);
  await leaveBy(button(third, "Sign in"));
  await expect.poll(() => next.service.events.listeners).toBe(1);
  await next.quit();
  expect(await filesHolding(next.userData, [PASSWORD])).toEqual([]);
});

/** The page with the question has no address. */
const askedBy = ({ pages }: Client) =>
  vi.waitUntil(() => pages().find((page) => page.url().startsWith("data:")), START_WAIT);
