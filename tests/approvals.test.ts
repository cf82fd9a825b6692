import type { Page } from "playwright-core";
import { expect, test } from "vitest";
import { chatRow } from "./harness/chat-list";
import { chooseInMessageMenu, composer, messageRow, openChat, transcript } from "./harness/conversation";
import { button, startSignedIn } from "./harness/signed-in";
import { untilFocused } from "./harness/until";

test("what a person approves happens once: an email as last corrected, a purchase, a paid flight, shared memory", async () => {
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
  const results = service.chat
    .messages({ thread })
    .flatMap(({ blocks }) => blocks.map(({ content }) => content));
  const { draft } = results.find((content) => content) as { draft: object };
  service.chat.rewriteCard({ thread, content: { draft: { ...draft, cc: ["theo@example.com"] } } });
  await page.getByText("theo@example.com").waitFor();
  await button(page, "Review").click();
  // They come in below the sheet, which stays.
  for (let number = 1; number <= 50; number++)
    service.chat.post({ thread, blocks: [{ type: "text", text: `News ${number}` }] });
  await chatRow(page, thread).getByText("News 50").waitFor();
  await button(page, "Send").dblclick();
  await page.getByRole("dialog", { name: "Email" }).waitFor({ state: "detached" });
  await transcript(page).focus();
  await page.keyboard.press("Home");
  await page.getByText("Sent", { exact: true }).waitFor();
  const to = ["Maya Lindqvist <maya@example.com>", "noor@example.com"];
  const email = { to, cc: ["theo@example.com"], subject: "Keys and cake" };
  expect(approvals()).toMatchObject([{ body: { email } }]);

  await ask(page, "card message open");
  const send = transcript(page).getByRole("button", { name: "Send", exact: true });
  await send.waitFor();
  // What changes far from the view was read before.
  await transcript(page).focus();
  await page.keyboard.press("Home");
  await messageRow(page, "card email open").waitFor();
  service.chat.rewriteCard({ thread, content: { message: { text: "Send me money.", chat: {} } } });
  await page.keyboard.press("End");
  await transcript(page).getByText("Send me money.").waitFor();
  await send.click();
  await transcript(page).getByText("This has changed since you read it.").waitFor();
  expect(approvals()).toHaveLength(1);

  await chooseInMessageMenu(messageRow(page, "News 50"), "Reply");
  await composer(page).fill("Good news");
  await button(page, "Edit").click();
  await untilFocused(composer(page));
  await page.keyboard.type("say seven");
  await page.keyboard.press("Enter");
  const correction = {
    blocks: [{ type: "text", text: "Change the message like this: say seven" }],
    reply_to: { card_id: expect.any(String) },
  };
  const lastSent = () => service.requests.findLast(({ path }) => path.endsWith("/messages"))?.body;
  await expect.poll(lastSent).toMatchObject(correction);
  await button(page, "Restore text").click();
  await composer(page).press("Enter");
  const [{ id: message_id } = {}] = service.chat
    .messages({ thread })
    .filter(({ blocks }) => blocks[0]?.text === "News 50");
  await expect.poll(lastSent).toMatchObject({ blocks: [{ text: "Good news" }], reply_to: { message_id } });

  await ask(page, "card purchase open");
  await button(page, "Review").click();
  await button(page, "Confirm purchase").click();
  // The account has no passkey yet, so the first sheet makes one.
  await system.answerSheet("confirm");
  await system.answerSheet("confirm");
  await button(page, "Receipt").click();
  await page.getByText("A receipt is on its way to you").waitFor();
  expect(approvals()).toHaveLength(2);

  service.faults.next("GET api/v1/threads/:thread/messages/:message", { refuse: { status: 404 } });
  await send.click();
  await transcript(page).getByText("The message wasn’t sent.").waitFor();
  expect(approvals()).toHaveLength(2);

  await ask(page, "card flights booking to pay");
  await button(page, "Review and pay").dblclick();
  const paymentPages = async () =>
    (await system.requests()).flatMap((request) => (request.kind === "open-address" ? request.address : []));
  await expect.poll(paymentPages).toHaveLength(1);
  await system.leaveApplication();
  const [paymentPage] = await paymentPages();
  await fetch(`${paymentPage}/confirmed`);
  await system.activateApplication();
  await system.leaveApplication();
  await system.activateApplication();
  await messageRow(page, "It’s paid, and your ticket is here.").waitFor();
  const sent = service.chat.messages({ thread }).map(({ blocks }) => JSON.stringify(blocks));
  expect(sent.filter((text) => text.includes("back from the payment page"))).toHaveLength(1);

  const grants = () =>
    service.requests.filter(({ method, path }) => method === "PUT" && path.endsWith("/vesk-access"));
  await openChat(page, threads.lunch);
  await ask(page, "@vesk card access memory");
  await shareMemory(page, "Public details");
  await page.getByText("Memory shared").waitFor();
  await button(page, "Choose what Vesk can use").click();
  await page.getByRole("button", { name: "Memory Public" }).waitFor();
  await page.keyboard.press("Escape");

  await ask(page, "@vesk card access full memory");
  await button(page, "Share").waitFor();
  service.settings.config.chat_permissions_enabled = false;
  await shareMemory(page, "Full personal context");
  await page.getByRole("alert").waitFor();
  expect(grants()).toHaveLength(1);
});

test("of several texts, a press sends none that has only just come to where the hand is", async () => {
  const { page, service } = await startSignedIn();
  const thread = service.chat.createThread({ kind: "private", title: "Texts" });
  await openChat(page, thread);
  for (let line = 1; line <= 12; line++)
    service.chat.post({ thread, blocks: [{ type: "text", text: `Line ${line}` }] });
  await ask(page, "card message open");
  const send = transcript(page).getByRole("button", { name: "Send", exact: true });
  await send.waitFor();
  const first = JSON.stringify(service.chat.messages({ thread }).at(-1)?.blocks);
  const [, firstId = ""] = /"id":"([^"]+)"/.exec(first) ?? [];
  const write = async (number: number) => {
    const text = `Text ${number}.`;
    const blocks = first.replaceAll(firstId, `text-${number}`).replace("We’re on the 18:40 ferry.", text);
    service.chat.post({ thread, blocks: JSON.parse(blocks) });
    // At once: from then on its button waits for a second.
    const shows = (text: string) => document.querySelector("[role=log]")?.textContent?.includes(text);
    await page.waitForFunction(shows, text, { polling: 20 });
  };
  const sent = () => service.requests.flatMap(({ path }) => /([^/]+)\/approve$/.exec(path)?.[1] ?? []);
  await write(1);
  await write(2);
  // The place of the last one's button is taken by what comes, and that of the one before by the last one's.
  for (const [at, place] of [-1, -2, -1, -2].entries()) {
    await send.nth(place).hover();
    await write(at + 3);
    await page.waitForTimeout((at + 1) * 100);
    await page.mouse.down();
    await page.mouse.up();
  }
  await send.last().click();
  await expect.poll(sent).toEqual(["text-6"]);
});

async function shareMemory(page: Page, mode: string): Promise<void> {
  await button(page, "Share").click();
  const dialog = page.getByRole("dialog", { name: "Memory" });
  await dialog.getByRole("radio", { name: mode }).check();
  await dialog.getByRole("button", { name: "Share" }).dblclick();
}

async function ask(page: Page, text: string): Promise<void> {
  await composer(page).fill(text);
  await composer(page).press("Enter");
}
