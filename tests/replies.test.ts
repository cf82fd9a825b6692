import type { Locator, Page } from "playwright-core";
import { PNG } from "pngjs";
import { expect, test } from "vitest";
import { WEB_DOMAIN } from "@/packages/app-config/service-addresses";
import { textOf } from "@/stand-ins/service/chat/records";
import {
  chooseInMessageMenu,
  composer,
  dropFile,
  messageRow,
  openChat,
  transcript,
} from "./harness/conversation";
import { startSignedIn } from "./harness/signed-in";
import { untilFocused } from "./harness/until";

const FOR_EVER_MS = 600_000;

const chain = (page: Page) => page.getByRole("complementary", { name: "Replies" });
const chainMessage = (page: Page, text: string) => chain(page).getByRole("log").getByText(text);

/** A notice of unread replies repeats its words further down. */
const flat = (page: Page) =>
  transcript(page).locator("[data-message-row]").filter({ hasText: "I found a flat in Alfama" }).first();

async function report(page: Page, message: string): Promise<Locator> {
  await chooseInMessageMenu(messageRow(page, message), "Report");
  await page.getByRole("button", { name: "Something else" }).click();
  return page.getByRole("textbox", { name: "Something else" });
}

test("a selected text is asked about in the assistant's chat; a group's replies are read and answered beside it, a direct chat's in their place, and what was begun survives a quit", async () => {
  const client = await startSignedIn();
  const { page, service } = client;
  const { chat, faults } = service;
  const { lisbon, main, theo } = chat.world.threads;
  chat.setAssistant({ answers: false });
  await openChat(page, lisbon);
  await messageRow(page, "That’s the whole day sorted")
    .locator("[data-message-text]")
    .click({ clickCount: 3 });
  await page.getByRole("button", { name: "Ask Vesk" }).click();
  await untilFocused(page.getByRole("form", { name: "Ask Vesk" }).getByRole("textbox"));
  await page.keyboard.type("Is it?\n");
  await page.getByText("Sent to your chat with Vesk").waitFor();
  await expect
    .poll(() => chat.messages({ thread: main }).at(-1)?.blocks)
    .toMatchObject([{ text: "> That’s the whole day sorted\n\nIs it?" }]);

  await openChat(page, main);
  await messageRow(page, "Is it?").locator("blockquote").getByText("That’s the whole day sorted").waitFor();

  await openChat(page, lisbon);
  await composer(page).fill("Half a thought");
  const row = flat(page);
  expect(await transcript(page).getByText("Take it before").count()).toBe(0);

  // After a failure that may pass, the next read comes by itself and takes the button along.
  faults.next("GET api/v1/threads/:thread/messages/:message/replies", { refuse: { status: 403 } });
  await row.getByRole("button", { name: "1 reply" }).click();
  await chain(page).getByRole("button", { name: "Try again" }).click();
  await chainMessage(page, "Take it before").waitFor();

  const field = chain(page).getByRole("textbox");
  // The driver takes the chooser over in its own time, and the key must not be quicker.
  const chooser = page.waitForEvent("filechooser");
  await field.fill("Look at those stairs");
  const picture = { width: 320, height: 200, data: Buffer.alloc(320 * 200 * 4, "28a0c8ff", "hex") };
  const file = { name: "stairs.png", mimeType: "image/png", buffer: PNG.sync.write(picture) };
  await page.keyboard.press("Meta+u");
  await (await chooser).setFiles(file);
  await chain(page).locator("button[type=submit]:enabled:not([aria-disabled=true])").waitFor();
  await field.press("Enter");
  await expect
    .poll(() => chat.messages({ thread: lisbon }).at(-1))
    .toMatchObject({
      attachments: [{ filename: "stairs.jpg" }],
      reply_to: { preview: "Take it before somebody else does" },
    });
  const { id } = chat.write({
    thread: lisbon,
    by: "maya",
    text: "I’ll take the lift",
    replyTo: chat.messages({ thread: lisbon }).at(-1)?.id,
  });
  await chainMessage(page, "I’ll take the lift").waitFor();
  await row.getByRole("button", { name: "3 replies" }).waitFor();
  expect(await composer(page).inputValue()).toBe("Half a thought");
  expect(await transcript(page).getByText("Look at those stairs").count()).toBe(0);

  faults.next("POST api/v1/media/upload", { delayMs: FOR_EVER_MS });
  await dropFile(chainMessage(page, "I’ll take the lift"));
  await chain(page).getByText("list.txt").waitFor();
  await field.fill("And another thing");
  await field.press("Escape");
  await chain(page).waitFor({ state: "detached" });
  const link = `https://${WEB_DOMAIN}/thread/${lisbon}?message_id=${id}`;
  chat.write({ thread: lisbon, by: "maya", text: `[There](${link}) it is` });
  await page.getByRole("link", { name: "There" }).click();
  await chainMessage(page, "I’ll take the lift").waitFor();
  expect(await field.inputValue()).toBe("And another thing");

  const question = chat.write({ thread: theo, by: "theo", text: "Which bridge?" });
  chat.write({ thread: theo, text: "The old one", replyTo: question.id });
  await openChat(page, theo);
  await messageRow(page, "The old one").getByText("Which bridge?").waitFor();
  const [first] = chat.messages({ thread: lisbon }).filter((each) => textOf(each).includes("flat in Alfama"));
  chat.write({ thread: lisbon, by: "ines", text: "Which of you has the keys?" });
  chat.write({ thread: lisbon, by: "maya", text: "Bring the keys", replyTo: first?.id });
  await page.getByRole("dialog").getByText("Bring the keys").click();
  await chainMessage(page, "Bring the keys").waitFor();
  await messageRow(page, "Which of you has the keys?").waitFor();

  await openChat(page, theo);
  chat.write({ thread: theo, by: "theo", text: "If you say so" });
  await (await report(page, "If you say so")).fill("He doubts me");

  const next = await client.restart();
  await openChat(next.page, lisbon);
  await flat(next.page).getByRole("button", { name: "4 replies" }).click();
  await chain(next.page).locator("button[type=submit]:enabled:not([aria-disabled=true])").waitFor();
  await chain(next.page).getByRole("textbox").press("Enter");
  const last = () => chat.messages({ thread: lisbon }).at(-1);
  await expect.poll(() => last()?.attachments).toMatchObject([{ filename: "list.txt" }]);
  expect(last()?.blocks).toMatchObject([{ text: "And another thing" }]);
  await openChat(next.page, theo);
  expect(await (await report(next.page, "If you say so")).inputValue()).toBe("He doubts me");
});
