/*
 * Takes one signed-in person through connecting accounts in the settings, in a single run. Each
 * connection starts in the app and is answered on the provider's page, after which the app's own
 * page is checked. The steps share one set of accounts, and the list at the end is the sum of all
 * that was connected, connected again and disconnected before.
 */
import { expect, test, vi } from "vitest";
import { button, chooseInSettings, startSignedIn } from "./harness/signed-in";
import { START_WAIT } from "./harness/until";

test("a person connects accounts at their providers, connects one again, and takes a code to another's page", async () => {
  const { page, pages, answerProvider } = await startSignedIn();
  const settings = page.getByRole("dialog", { name: "Settings" });
  const waiting = page.getByText("Finish connecting iCloud Mail in your browser.");
  await chooseInSettings(page, "Connectors");

  await button(page, "Connect iCloud Mail").click();
  await answerProvider("Cancel");
  await waiting.waitFor({ state: "detached" });
  expect(await settings.getByRole("alert").count()).toBe(0);

  await button(page, "Connect iCloud Mail").click();
  // An answer with a state other than the one that was sent out doesn't end the waiting, so the
  // person has to cancel it themselves.
  await answerProvider("Answer with another state");
  await waiting.waitFor();
  await button(page, "Cancel").click();

  // The person has another mailbox there than the one that they began with.
  await button(page, "Connect iCloud Mail").click();
  await answerProvider("robin@outlook.example");
  // Begun for iCloud Mail but answered with an Outlook mailbox, the connection counts for the
  // provider that the account belongs to.
  await settings.getByRole("heading", { name: "Outlook" }).waitFor();
  await button(page, "Back").click();

  await page.getByRole("button", { name: /^Gmail/ }).click();
  await button(page, "Reconnect studio@example.com").click();
  await answerProvider("studio@example.com");
  await page.getByText("Needs to be connected again").waitFor({ state: "detached" });
  await button(page, "Disconnect studio@example.com").click();
  await page.getByRole("alertdialog").getByRole("button", { name: "Disconnect" }).click();
  // Its button has the same name, and is there until it has faded.
  await page.getByRole("alertdialog").waitFor({ state: "detached" });
  await button(page, "Disconnect studio@example.com").waitFor({ state: "detached" });
  await button(page, "Back").click();

  await page.getByRole("button", { name: /^Larkspur Code/ }).click();
  const setup = page.getByRole("dialog", { name: "Larkspur Code" });
  // The code is read before the press, which leads on to the next step.
  const code = await setup.locator("output").innerText();
  await button(page, "Copy and continue").click();
  // The provider's page opens beside the app's own, so the open pages are asked again until one
  // has the address.
  const device = await vi.waitUntil(
    () => pages().find((each) => each.url().includes("/provider/device")),
    START_WAIT,
  );
  await device.getByRole("textbox").fill(code);
  await device.getByRole("button", { name: "Continue" }).click();
  await button(page, "Done").click();
  const connected = page.getByRole("region", { name: "Connected", exact: true }).getByRole("button");
  await expect
    .poll(() => connected.allInnerTexts())
    .toEqual([
      "Gmail\nrobin@example.com",
      "Outlook\nrobin@outlook.example",
      "Google Drive\nrobin@example.com",
      "Slack\nFern Studio",
      "Notion\nRobin Ellery",
      "Larkspur Code\nConnected",
    ]);
});
