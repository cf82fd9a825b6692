import type { Locator, Page } from "playwright-core";
import { PNG } from "pngjs";
import { expect, test } from "vitest";
import { WEB_DOMAIN } from "@/packages/app-config/service-addresses";
import { textOf } from "@/stand-ins/service/chat/records";
import { chatRow } from "./harness/chat-list";
import {
  chooseInMessageMenu,
  composer,
  dropFile,
  isInView,
  messageRow,
  openChat,
  transcript,
} from "./harness/conversation";
import { startSignedIn } from "./harness/signed-in";
import { untilFocused } from "./harness/until";

/**
 * Ten minutes, long enough for a delayed upload to be still under way when the client is
 * restarted.
 */
const FOR_EVER_MS = 600_000;

/**
 * Looking inside this region keeps a match apart from the same words in the transcript beside it.
 */
const chain = (page: Page) => page.getByRole("complementary", { name: "Replies" });
const chainMessage = (page: Page, text: string) => chain(page).getByRole("log").getByText(text);

/** A notice of unread replies repeats its words further down. */
const flat = (page: Page) =>
  transcript(page).locator("[data-message-row]").filter({ hasText: "I found a flat in Alfama" }).first();

/**
 * Goes as far as the comment field and sends nothing. The test calls it twice for the same
 * message: first to leave a text there, then after the restart to read that text back.
 */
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
  // An answer would become the newest message, and the poll below takes the newest one for the
  // question.
  chat.setAssistant({ answers: false });
  await openChat(page, lisbon);
  // Three clicks select the whole paragraph, and the button that asks about it is looked for next.
  await messageRow(page, "That’s the whole day sorted")
    .locator("[data-message-text]")
    .click({ clickCount: 3 });
  await page.getByRole("button", { name: "Ask Vesk" }).click();
  await untilFocused(page.getByRole("form", { name: "Ask Vesk" }).getByRole("textbox"));
  // The newline is pressed as Enter, which sends the question.
  await page.keyboard.type("Is it?\n");
  await page.getByText("Sent to your chat with Vesk").waitFor();
  // The selection goes out as a Markdown quote, then an empty line, then the question, all in one
  // text block.
  await expect
    .poll(() => chat.messages({ thread: main }).at(-1)?.blocks)
    .toMatchObject([{ text: "> That’s the whole day sorted\n\nIs it?" }]);

  await openChat(page, main);
  await messageRow(page, "Is it?").locator("blockquote").getByText("That’s the whole day sorted").waitFor();

  await openChat(page, lisbon);
  // This draft stays in the group's composer for the whole test. Later steps check that writing
  // replies leaves it alone, and finally continue it to "Half a thought or two".
  await composer(page).fill("Half a thought");
  const row = flat(page);
  expect(await transcript(page).getByText("Take it before").count()).toBe(0);

  // After a failure that may pass, the next read comes by itself and takes the button along.
  faults.next("GET api/v1/threads/:thread/messages/:message/replies", { refuse: { status: 403 } });
  // A 403 is not a failure that may pass, so the button stays to be pressed. The fault is for one
  // request, and the second read gets through.
  await row.getByRole("button", { name: "1 reply" }).click();
  await chain(page).getByRole("button", { name: "Try again" }).click();
  await chainMessage(page, "Take it before").waitFor();

  const field = chain(page).getByRole("textbox");
  // The driver takes the chooser over in its own time, and the key must not be quicker.
  const chooser = page.waitForEvent("filechooser");
  await field.fill("Look at those stairs");
  // Four bytes for each pixel make 320 × 200 × 4 = 256,000 bytes, and the four-byte pattern
  // repeats evenly over them.
  const picture = { width: 320, height: 200, data: Buffer.alloc(320 * 200 * 4, "28a0c8ff", "hex") };
  const file = { name: "stairs.png", mimeType: "image/png", buffer: PNG.sync.write(picture) };
  await page.keyboard.press("Meta+u");
  await (await chooser).setFiles(file);
  // The button may be disabled by the attribute or by aria-disabled, so both are ruled out before
  // Enter is pressed.
  await chain(page).locator("button[type=submit]:enabled:not([aria-disabled=true])").waitFor();
  await field.press("Enter");
  // The preview names the latest reply and not the flat message that the chain hangs on. The PNG
  // arrives under a .jpg name.
  await expect
    .poll(() => chat.messages({ thread: lisbon }).at(-1))
    .toMatchObject({
      attachments: [{ filename: "stairs.jpg" }],
      reply_to: { preview: "Take it before somebody else does" },
    });
  // Both are read before Maya writes again, because the newest message is the picture only until
  // then.
  const [first] = chat.messages({ thread: lisbon }).filter((each) => textOf(each).includes("flat in Alfama"));
  const own = chat.messages({ thread: lisbon }).at(-1);
  const { id } = chat.write({
    thread: lisbon,
    by: "maya",
    text: "I’ll take the lift",
    replyTo: first?.id,
  });
  await chainMessage(page, "I’ll take the lift").waitFor();
  // The reply that was there, the picture and Maya's answer make three.
  await row.getByRole("button", { name: "3 replies" }).waitFor();
  expect(await composer(page).inputValue()).toBe("Half a thought");
  // The picture went to the same thread, yet a reply in a group stays out of the transcript.
  expect(await transcript(page).getByText("Look at those stairs").count()).toBe(0);

  // Only what is said to the person themselves stands in the chat, too.
  chat.write({ thread: lisbon, by: "maya", text: "How many are there?", replyTo: own?.id });
  // An answer to a reply belongs to the same chain, although it doesn't point at the first
  // message.
  await chainMessage(page, "How many are there?").waitFor();
  await messageRow(page, "How many are there?").getByText("Look at those stairs").waitFor();
  // Maya's words about the lift answer the flat message, which isn't the person's own. They have
  // been in the chain for several steps, so a count without waiting is enough.
  expect(await transcript(page).getByText("I’ll take the lift").count()).toBe(0);

  // With its upload held up, list.txt is still unfinished when the pane closes and later when the
  // client quits.
  faults.next("POST api/v1/media/upload", { delayMs: FOR_EVER_MS });
  await dropFile(chainMessage(page, "I’ll take the lift"));
  await chain(page).getByText("list.txt").waitFor();
  await field.fill("And another thing");
  // Escape closes the pane but keeps what was begun. The same words are in the field again once
  // the link has opened it.
  await field.press("Escape");
  await chain(page).waitFor({ state: "detached" });
  // The id is that of a reply which the transcript doesn't show, so the link has to open the chain
  // as well as the chat.
  const link = `https://${WEB_DOMAIN}/thread/${lisbon}?message_id=${id}`;
  chat.write({ thread: lisbon, by: "maya", text: `[There](${link}) it is` });
  await page.getByRole("link", { name: "There" }).click();
  await chainMessage(page, "I’ll take the lift").waitFor();
  expect(await field.inputValue()).toBe("And another thing");

  const question = chat.write({ thread: theo, by: "theo", text: "Which bridge?" });
  // In a direct chat the answer gets its own row in the transcript, with the question quoted in
  // it.
  chat.write({ thread: theo, text: "The old one", replyTo: question.id });
  await openChat(page, theo);
  await messageRow(page, "The old one").getByText("Which bridge?").waitFor();

  // Whoever left in the middle of a reply goes on there, and not in the chat.
  await chatRow(page, lisbon).click();
  // The keys go to whatever has the focus, and nothing is clicked first. That is what shows where
  // the client put the person.
  await page.keyboard.type(" to see");
  await expect.poll(() => field.inputValue()).toBe("And another thing to see");
  expect(await composer(page).inputValue()).toBe("Half a thought");
  await page.getByRole("searchbox").click();
  await page.keyboard.press("Escape");
  await untilFocused(field);
  // Writing here makes the composer the last place used. After a visit to another chat the keys
  // should land in it, and no longer in the reply field.
  await composer(page).press("End");
  await composer(page).pressSequentially(" or");
  await openChat(page, theo);
  await chatRow(page, lisbon).click();
  await page.keyboard.type(" two");
  await expect.poll(() => composer(page).inputValue()).toBe("Half a thought or two");
  // The next two messages must come while another chat is open, so that they are announced in a
  // dialog. Clicking the reply there has to lead to both the chain and the chat around it.
  await openChat(page, theo);
  chat.write({ thread: lisbon, by: "ines", text: "Which of you has the keys?" });
  chat.write({ thread: lisbon, by: "maya", text: "Bring the keys", replyTo: first?.id });
  await page.getByRole("dialog").getByText("Bring the keys").click();
  await chainMessage(page, "Bring the keys").waitFor();
  await messageRow(page, "Which of you has the keys?").waitFor();

  await openChat(page, theo);
  chat.write({ thread: theo, by: "theo", text: "If you say so" });
  // Left unsent on purpose. The last step looks for these words after the restart.
  await (await report(page, "If you say so")).fill("He doubts me");

  const next = await client.restart();
  await openChat(next.page, lisbon);
  // To the three replies from before came "How many are there?" and "Bring the keys", which makes
  // five. The message with the link and the question about the keys answer nothing and don't
  // count.
  await flat(next.page).getByRole("button", { name: "5 replies" }).waitFor();
  const begun = next.page.getByRole("status").filter({ hasText: "Unsent reply: “And another thing to see" });
  // The button stands beside the status and not within it, hence the step up to the parent.
  await begun.locator("..").getByRole("button", { name: "Continue" }).click();
  await chain(next.page).locator("button[type=submit]:enabled:not([aria-disabled=true])").waitFor();
  await chain(next.page).getByRole("textbox").press("Enter");
  // A function, so that each poll reads the newest message afresh.
  const last = () => chat.messages({ thread: lisbon }).at(-1);
  // The file was never sent before the quit, so finding it here shows that the draft kept its
  // attachment along with its text.
  await expect.poll(() => last()?.attachments).toMatchObject([{ filename: "list.txt" }]);
  expect(last()?.blocks).toMatchObject([{ text: "And another thing to see" }]);
  await begun.waitFor({ state: "detached" });
  await openChat(next.page, theo);
  expect(await (await report(next.page, "If you say so")).inputValue()).toBe("He doubts me");
});

test("replies open where the news begin, show and answer as one writes, let one’s own be edited and deleted, and get the keys with a notification", async () => {
  const { page, service, system } = await startSignedIn();
  const { chat, faults } = service;
  const thread = chat.createThread({ kind: "group", title: "Boat", people: ["maya", "ines"] });
  const root = chat.write({ thread, by: "maya", text: "Who is in for the boat?" });
  const early = chat.write({ thread, text: "My early reply", replyTo: root.id });
  // A hundred messages push the first message and the early reply far up, beyond what the chat
  // loads at first.
  chat.seedMessages({ thread, count: 100 });
  chat.write({ thread, text: "I stand in the chat" });
  // Has to come before the thirty replies. Everything up to here counts as read, and the news
  // begin at "Reply 1."
  chat.read({ thread });
  // The full stop keeps a search for "Reply 1." from finding "Reply 11." too.
  for (let reply = 1; reply <= 30; reply++)
    chat.write({ thread, by: "ines", text: `Reply ${reply}.`, replyTo: root.id });
  // Answers a poll without awaiting it, and the caller adds the matcher. The text must be equal,
  // so "At nnie" can't pass for "At nine".
  const stored = (text: string) =>
    expect.poll(() => chat.messages({ thread }).find((each) => textOf(each) === text));
  // Takes the last match, since a row that quotes the text could match as well.
  const inChain = (text: string) =>
    chain(page).locator("[data-message-row]").filter({ hasText: text }).last();
  const field = chain(page).getByRole("textbox");
  // The exact name keeps out buttons that carry a count, such as "32 replies".
  const openReplies = () => transcript(page).getByRole("button", { name: "Replies", exact: true }).click();
  const closeReplies = async () => {
    await chain(page).getByRole("button", { name: "Close" }).click();
    await chain(page).waitFor({ state: "detached" });
  };

  await openChat(page, thread);
  // Only the chain’s own read has its older messages.
  faults.next("GET api/v1/threads/:thread/messages/:message/replies", { delayMs: 300 });
  await openReplies();
  await expect.poll(() => isInView(inChain("Reply 1."))).toBe(true);
  // The pane opened at the first unread reply, and the newest isn't even rendered yet.
  expect(await chainMessage(page, "Reply 30.").count()).toBe(0);

  await field.pressSequentially("I will");
  chat.write({ thread, by: "maya", text: "Or shall I cancel it?", replyTo: root.id });
  // The early reply, the thirty from Ines and this one make 32. The count is awaited so that Enter
  // comes after the news.
  await chain(page).getByText("32 replies").waitFor();
  await field.press("Enter");
  // The person was still reading near the top, so the answer belongs to one of the replies "Reply
  // 1." to "Reply 9." and not to the question that just came in below.
  await stored("I will").toMatchObject({ reply_to: { preview: expect.stringMatching(/^Reply \d\.$/) } });
  await expect.poll(() => isInView(inChain("I will"))).toBe(true);
  await field.pressSequentially("At nnie\n");
  await stored("At nnie").toMatchObject({ reply_to: { preview: "Or shall I cancel it?" } });

  await inChain("At nnie").getByText("Sent").waitFor({ state: "attached" });
  // In the empty field this key takes up the person's last message for editing. That it is sent is
  // awaited first.
  await field.press("ArrowUp");
  await chain(page).getByText("Editing message").waitFor();
  await field.fill("At nine");
  await field.press("Enter");
  await stored("At nine").toBeTruthy();
  await field.press("ArrowUp");
  await field.fill("At ten");
  // Closing the pane in the middle of an edit saves nothing. A notice offers to go on, and its
  // button brings back both the pane and "At ten".
  await closeReplies();
  const edit = page.getByRole("status").filter({ hasText: "Your edit wasn’t saved." }).locator("..");
  await edit.getByRole("button", { name: "Continue" }).click();
  await expect.poll(() => field.inputValue()).toBe("At ten");
  await field.press("Escape");
  // Escape ended the edit and left the pane open. The composer now takes up the last message of
  // its own place, although "At nine" in the chain is newer.
  await composer(page).press("ArrowUp");
  await expect.poll(() => composer(page).inputValue()).toBe("I stand in the chat");

  // The way to one’s own answer led past most of the others.
  chat.write({ thread, by: "maya", text: "Bring a coat", replyTo: root.id });
  await closeReplies();
  await openReplies();
  await chain(page).getByRole("button", { name: "Scroll to the newest message" }).click();
  await expect.poll(() => isInView(inChain("Bring a coat"))).toBe(true);
  await closeReplies();
  await openReplies();
  // The newest reply has been seen by now, so nothing unread is left to open at.
  await expect.poll(() => isInView(inChain("Bring a coat"))).toBe(true);

  await system.leaveApplication();
  // Whoever is still there sees what comes first, and follows it.
  await page.waitForFunction(() => !document.hasFocus());
  // One after the other, as people write.
  for (let item = 1; item <= 20; item++) {
    chat.write({ thread, by: "maya", text: `Item ${item}.`, replyTo: root.id });
    // Being attached is enough, as later items may lie below what is in view.
    await chainMessage(page, `Item ${item}.`).waitFor({ state: "attached" });
  }
  // The 32 from before, the two own answers, "Bring a coat" and the twenty items make 55.
  await chain(page).getByText("55 replies").waitFor();
  await system.focusWindow();
  await expect.poll(() => isInView(inChain("Item 1."))).toBe(true);

  // The chat hasn’t loaded this one.
  await inChain("Item 1.").hover();
  // The wheel turns whatever is under the pointer, which is why the pointer was put over the chain
  // first.
  await page.mouse.wheel(0, -9000);
  await field.pressSequentially("Mine is");
  await chooseInMessageMenu(inChain("My early reply"), "Delete");
  await page.getByRole("alertdialog").getByRole("button", { name: "Delete" }).click();
  await chainMessage(page, "My early reply").waitFor({ state: "detached" });
  // The object that chat.write returned is the service's own record, so the deletion shows on it.
  await expect.poll(() => early.deleted_at).toBeTruthy();
  // With the message under the hands gone, the next Enter is for what was begun.
  await untilFocused(field);

  // What one answers to a notification is for the place that it tells of, wherever one wrote before.
  const openNews = async (text: string, place: Locator, replyTo?: string) => {
    // The message must come while the window is without focus, and the focus is lost a moment
    // after leaving. Hence the wait before writing.
    await system.leaveApplication();
    await page.waitForFunction(() => !document.hasFocus());
    chat.write({ thread, by: "ines", text, replyTo });
    await system.clickNotification(text);
    await untilFocused(place);
  };
  // The last words were written in the chain, but this message is no reply and the composer gets
  // the keys.
  await openNews("Where do we meet?", composer(page));
  await page.keyboard.type("At the bridge");
  // Now the other way round: the composer was used last, and a reply to the first message leads to
  // the field of the chain.
  await openNews("With a thermos?", field, root.id);
});
