import type { Page } from "playwright-core";
import { expect, test } from "vitest";
import { composer, openChat, transcript } from "./harness/conversation";
import { button, startSignedIn } from "./harness/signed-in";

test("an email goes out as it was last edited, and a purchase ends with its receipt", async () => {
  const { page, service, system } = await startSignedIn();
  const { threads } = service.chat.world;
  const thread = service.chat.createThread({ kind: "private", title: "Weekend" });
  const approvals = () => service.requests.filter(({ path }) => path.endsWith("/approve"));

  await openChat(page, thread);
  await ask(page, "card email open");
  await button(page, "Review").click();
  await page.getByRole("textbox", { name: "To", exact: true }).fill("noor@example.com");
  await page.getByRole("textbox", { name: "Subject" }).fill("Keys and cake");
  await button(page, "Close").last().click();
  await openChat(page, threads.main);
  await openChat(page, thread);
  await button(page, "Review").click();
  // They push the card far out of view, and its sheet stays.
  for (let number = 1; number <= 50; number++)
    service.chat.post({ thread, blocks: [{ type: "text", text: `News ${number}` }] });
  await transcript(page).getByText("News 50").waitFor();
  await button(page, "Send").dblclick();
  await page.getByRole("dialog").waitFor({ state: "detached" });
  await transcript(page).focus();
  await page.keyboard.press("Home");
  await page.getByText("Sent", { exact: true }).waitFor();
  const email = { to: ["Maya Lindqvist <maya@example.com>", "noor@example.com"], subject: "Keys and cake" };
  expect(approvals()).toMatchObject([{ body: { email } }]);

  await ask(page, "card purchase open");
  await button(page, "Review").click();
  await button(page, "Confirm purchase").click();
  // The account has no passkey yet, so the first sheet makes one.
  await system.answerSheet("confirm");
  await system.answerSheet("confirm");
  await button(page, "Receipt").click();
  await page.getByText("A receipt is on its way to you").waitFor();
  expect(approvals()).toHaveLength(2);
});

async function ask(page: Page, text: string): Promise<void> {
  await composer(page).fill(text);
  await composer(page).press("Enter");
}
