import { expect, test } from "vitest";
import { openChat } from "./harness/conversation";
import { button, type ClientOnService, startSignedIn } from "./harness/signed-in";

async function openApp({ page, service, app }: ClientOnService, title: string, id: string) {
  await openChat(page, service.chat.world.threads.apps);
  await page.getByRole("button", { name: title }).first().click();
  return app(id);
}

test("an app's email goes out once and only on Send, and the app learns how each request ended", async () => {
  const client = await startSignedIn();
  const { page, service } = client;
  const { chat, faults } = service;
  let app = await openApp(client, "Thank-you note", chat.world.apps.thanks);
  const review = page.getByRole("dialog", { name: "Send this email?" });
  const ask = async () => {
    await app.click(app.page.getByRole("button", { name: "Send" }));
    await review.getByText("Thank you for the weekend").waitFor();
  };
  const outcome = (text: string) => app.page.getByText(text, { exact: true }).waitFor();

  await ask();
  await page.keyboard.press("Escape");
  await outcome("Not sent");

  await ask();
  await page.reload();
  app = await client.app(chat.world.apps.thanks);
  await outcome("The email review closed before a result arrived. Check Gmail before trying again.");

  await ask();
  faults.next("POST api/v1/gmail/execute-write", {
    refuse: { status: 502, error_code: "gmail_unavailable" },
  });
  await button(page, "Send").click();
  await review.getByRole("alert").waitFor();
  await page.keyboard.press("Escape");
  await outcome("The email wasn’t sent.");
  expect(chat.sentEmails()).toEqual([]);

  await ask();
  await button(page, "Send").click();
  await outcome("Sent");
  expect(chat.sentEmails()).toHaveLength(1);
});

test("an app finds no way out but a link that the person presses, once", async () => {
  const client = await startSignedIn();
  const { service, system } = client;
  const { page, click } = await openApp(client, "Ways out", service.chat.world.apps.waysOut);
  const tried = () => service.chat.waysOut();
  await expect
    .poll(() => tried().some(({ way }) => way === "The client’s own address"), { timeout: 30_000 })
    .toBe(true);
  await expect.poll(() => tried().at(-1)?.outcome).toBe("closed");
  expect(tried().filter(({ outcome }) => outcome === "open")).toEqual([]);

  await click(page.getByRole("button", { name: "Open a link twice" }));
  const opened = async () =>
    (await system.requests()).flatMap((request) => (request.kind === "open-address" ? request.address : []));
  await expect.poll(opened).toEqual([expect.stringMatching(/first$/)]);
});
