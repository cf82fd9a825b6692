/*
 * Checks what a person sees and keeps when something fails: a refused load, edit or delete, a
 * message that isn't delivered, an upload that takes long, a chat that disappears, a script that
 * doesn't load. Failures come in two ways. Faults make the service itself refuse or delay a
 * request, while page routes catch a request in the browser, to answer it there or to hold it
 * until the person has gone elsewhere. After a failure the tests repeat the step without it, so
 * each fault has to be used up or cleared by then.
 */
import type { Locator } from "playwright-core";
import { expect, test } from "vitest";
import { WEB_DOMAIN } from "@/packages/app-config/service-addresses";
import { chatRow } from "./harness/chat-list";
import {
  chooseInMessageMenu,
  composer,
  dropFile,
  messageRow,
  openChat,
  untilOpen,
} from "./harness/conversation";
import { button, chooseInSettings, startSignedIn } from "./harness/signed-in";

/**
 * Without a method, so that each fault below can put its own in front. The faults on loading name
 * one chat by its id instead and leave other chats alone.
 */
const MESSAGES = "api/v1/threads/:thread/messages";
type Sent = Readonly<{ client_id?: string }>;
const REFUSED = { refuse: { status: 403 } };

test("what the service refuses is said, and costs the person nothing", async () => {
  const { page, service } = await startSignedIn();
  const { chat, faults } = service;
  const thread = chat.createThread({ kind: "group", title: "Trouble", people: ["maya"] });
  /** Unless the client has done so by itself, which it also does. */
  const tryAgain = () =>
    button(page, "Messages couldn’t be loaded. Try again.").evaluateAll(([shown]) =>
      (shown as HTMLElement | undefined)?.click(),
    );
  // So many refusals outlast whatever the client tries by itself, until the faults are cleared.
  // They concern GET, so sending still works in a chat whose messages can't be loaded.
  faults.next(`GET api/v1/threads/${thread}/messages`, { ...REFUSED, times: 100 });
  const theirs = chat.write({ thread, by: "maya", text: "A question" });
  chat.write({ thread, text: "My answer" });

  await chatRow(page, thread).click();
  await page.getByRole("main").getByRole("alert").getByText("Something went wrong").waitFor();
  await composer(page).fill("Are you there?");
  await composer(page).press("Enter");
  await messageRow(page, "Are you there?").getByText("Sent", { exact: true }).waitFor({ state: "attached" });
  faults.clear();
  // The faults must be cleared first, or this would be refused as well. The helper runs on
  // whatever buttons there are, also none, where a plain click would wait for one that is gone
  // once the client has loaded by itself.
  await tryAgain();
  await messageRow(page, "A question").waitFor();
  await messageRow(page, "Are you there?").waitFor();

  const unread = chat.createThread({ kind: "group", title: "Unread", people: ["maya"] });
  faults.next(`GET api/v1/threads/${unread}/messages`, { ...REFUSED, times: 100 });
  for (let count = 1; count <= 40; count++)
    chat.write({ thread: unread, by: "maya", text: `Unread ${count}` });
  await chatRow(page, unread).click();
  await page.getByRole("main").getByRole("alert").getByText("Something went wrong").waitFor();
  // A message that arrives live is shown although the ones before it couldn't be loaded.
  chat.write({ thread: unread, by: "maya", text: "The newest" });
  await messageRow(page, "The newest").waitFor();
  faults.clear();
  await tryAgain();
  await page.getByText("Unread 1", { exact: true }).waitFor();
  // Maya wrote 40 messages and then one more. Having seen the newest must not count the unseen
  // ones before it as read, so more than 20 of the 41 are still unread.
  expect(chat.thread({ thread: unread }).unread_count).toBeGreaterThan(20);
  await openChat(page, thread);

  faults.next(`DELETE ${MESSAGES}/:message`, { ...REFUSED, delayMs: 200 });
  await chooseInMessageMenu(messageRow(page, "My answer"), "Delete");
  await page.getByRole("alertdialog").getByRole("button", { name: "Delete" }).click();
  await page.getByText("The message couldn’t be deleted").waitFor();

  // One refusal is enough for the first attempt. "Restore text" must also bring back that this is
  // an edit: the second Enter changes the old message, which then says "Edited".
  faults.next(`PATCH ${MESSAGES}/:message`, { refuse: { status: 500 } });
  await chooseInMessageMenu(messageRow(page, "My answer"), "Edit");
  await composer(page).fill("My better answer");
  await composer(page).press("Enter");
  await page.getByRole("main").getByText("Your edit wasn’t saved.").waitFor();
  await button(page, "Restore text").click();
  await composer(page).press("Enter");
  await messageRow(page, "My better answer").getByText("Edited").waitFor();

  await chooseInMessageMenu(messageRow(page, "A question"), "Reply");
  const caption = page.getByRole("main").getByText("Replying to");
  await caption.waitFor();
  await page.keyboard.type("An answer");
  // Maya deletes the message while it is being answered. The caption goes, but the text that was
  // begun must not go with it, and is offered again below.
  chat.deleteMessage({ thread, by: "maya", message: theirs.id });
  await caption.waitFor({ state: "detached" });
  const replies = page.getByRole("complementary", { name: "Replies" });
  await replies.getByText("That message is no longer there.").waitFor();
  await replies.getByRole("button", { name: "Close" }).click();
  await button(page, "Restore text").click();
  expect(await composer(page).inputValue()).toBe("An answer");

  // Ten minutes is longer than the test runs, so the message stays on its way and can still be
  // cancelled.
  faults.next(`POST ${MESSAGES}`, { delayMs: 600_000 });
  // The wait has to begin before Enter is pressed, or the request could be gone before anybody
  // looks for it.
  const posting = page.waitForRequest(/\/messages$/);
  await composer(page).fill("Lunch at oen");
  await composer(page).press("Enter");
  const { client_id: clientId }: Sent = (await posting).postDataJSON();
  await composer(page).fill("Bring a friend");
  await chooseInMessageMenu(messageRow(page, "Lunch at oen"), "Cancel sending");
  await messageRow(page, "Lunch at oen").waitFor({ state: "detached" });
  // The cancelled text comes back in front of what was written since, with an empty line between
  // them, so neither replaces the other.
  expect(await composer(page).inputValue()).toBe("Lunch at oen\n\nBring a friend");
  // That came too late.
  const late = chat.write({ thread, text: "Lunch at oen", clientId });
  await expect
    .poll(() => chat.messages({ thread }).find(({ id }) => id === late.id)?.deleted_at)
    .toBeTruthy();
  // The text came back once already, so the late arrival must not add it again.
  expect(await composer(page).inputValue()).toBe("Lunch at oen\n\nBring a friend");

  chat.write({
    thread,
    by: "maya",
    text: `[gone](https://${WEB_DOMAIN}/thread/${thread}?message_id=${"0".repeat(24)})`,
  });
  await page.getByRole("link", { name: "gone", exact: true }).click();
  await page.getByText("That message is no longer there.").waitFor();
  // A link to a message that isn't there leaves the person in the chat, with its messages still
  // shown.
  await messageRow(page, "gone").waitFor();
});

test("a file dropped on a chat's row waits in that chat's composer, also after a look at another chat", async () => {
  const { page, service } = await startSignedIn();
  const { maya, theo } = service.chat.world.threads;
  // The file is dropped on the row in the list, while that chat isn't open.
  await dropFile(chatRow(page, theo));
  await expect.poll(() => chatRow(page, theo).textContent()).toContain("1 attachment");

  await openChat(page, maya);
  // The file belongs to Theo's chat, so Maya's composer must not show it.
  expect(await page.locator("main form").textContent()).not.toContain("list.txt");
  await openChat(page, theo);
  // Enter may come before the file is uploaded, and would then send nothing.
  await button(page, "Send").click();
  await expect
    .poll(() => service.chat.messages({ thread: theo }).at(-1)?.attachments)
    .toMatchObject([{ filename: "list.txt" }]);
});

test("what was deleted or dismissed before it was delivered can be had back with its file, also from another chat", async () => {
  const { page, service } = await startSignedIn();
  const { maya, theo } = service.chat.world.threads;
  const inForm = (text: string) => page.locator("main form").getByText(text);
  await dropFile(chatRow(page, theo));
  await openChat(page, theo);
  await inForm("list.txt").waitFor();
  await composer(page).fill("Lunch at oen");

  // Sends what is in the composer and has the browser answer with the given status, so the service
  // never gets the message. The route must be there before Enter, and goes again once the failure
  // is shown, so that later attempts do reach the service.
  async function send(status: number): Promise<void> {
    await page.route(/\/messages$/, (request) => request.fulfill({ status, body: "{}" }));
    await composer(page).press("Enter");
    await messageRow(page, "Lunch at oen").getByText("Not delivered").waitFor();
    await page.unroute(/\/messages$/);
  }
  // Nobody can tell what became of a message whose answer makes no sense.
  for (const [answer, action] of [
    [200, "It may still have been sent."],
    [422, "Delete"],
  ] as const) {
    await send(answer);
    await chooseInMessageMenu(messageRow(page, "Lunch at oen"), action);
    await messageRow(page, "Lunch at oen").waitFor({ state: "detached" });
    // Undo puts the text and the file back into the composer, which is also the state that the
    // next round and the send after the loop start from.
    await button(page, "Undo").click();
    await inForm("list.txt").waitFor();
    expect(await composer(page).inputValue()).toBe("Lunch at oen");
  }

  await send(422);
  await chooseInMessageMenu(messageRow(page, "Lunch at oen"), "Delete");
  await openChat(page, maya);
  // Undone from Maya's chat, the message must not land in her composer. It waits in Theo's chat
  // behind "Restore text".
  await button(page, "Undo").click();
  await openChat(page, theo);
  await button(page, "Restore text").click();
  await composer(page).press("Enter");
  await messageRow(page, "Lunch at oen").getByText("Sent", { exact: true }).waitFor({ state: "attached" });
  expect(service.chat.messages({ thread: theo }).at(-1)?.attachments).toMatchObject([
    { filename: "list.txt" },
  ]);
});

test("whoever goes to another chat too soon finds their file again, and the new text of an edit that failed, and of a chat that goes, they keep what they wrote", async () => {
  const { page, service } = await startSignedIn();
  const { chat, faults } = service;
  const { maya, theo } = chat.world.threads;
  chat.write({ thread: theo, text: "My answer" });
  await openChat(page, theo);

  // The upload takes three seconds, so it is still running when the person leaves the chat.
  faults.next("POST api/v1/media/upload", { delayMs: 3000 });
  await dropFile(chatRow(page, theo));
  await page.locator("main form").getByText("list.txt").waitFor();
  faults.next(`PATCH ${MESSAGES}/:message`, { refuse: { status: 500 } });
  // Lets the first edit alone trigger the change of chat. The repeated edit passes straight
  // through, or it would lead away from Theo's chat again.
  let hasLeft = false;
  await page.route(/\/messages\/[^/]+$/, async (route) => {
    if (route.request().method() === "PATCH" && !hasLeft) {
      hasLeft = true;
      // The chat is changed before the request goes on, so the refusal comes back when its chat is
      // no longer on the screen.
      await openChat(page, maya);
    }
    await route.continue();
  });
  await chooseInMessageMenu(messageRow(page, "My answer"), "Edit");
  await composer(page).fill("My better answer");
  await composer(page).press("Enter");
  await page.getByRole("alert").getByText("Your edit wasn’t saved.").waitFor({ state: "attached" });
  await openChat(page, theo);
  await button(page, "Restore text").click();
  await composer(page).press("Enter");
  await messageRow(page, "My better answer").getByText("Edited").waitFor();
  // The file was dropped before the edit and the change of chat, and has to outlast both without
  // being sent along with the edit.
  await page.locator("main form").getByText("list.txt").waitFor();
  await expect.poll(() => chatRow(page, theo).textContent()).toContain("1 attachment");
  // A second Enter at once would count for the edit.
  await button(page, "Send").click();
  await expect
    .poll(() => chat.messages({ thread: theo }).at(-1)?.attachments)
    .toMatchObject([{ filename: "list.txt" }]);

  await composer(page).fill("Half a novel");
  // With the chat its composer disappears, so the unsent text is offered in a notice from which it
  // can be copied.
  chat.deleteThread({ thread: theo });
  await page.getByRole("status").filter({ hasText: "Half a novel" }).getByText("Copy").click();
  await page.getByText("Copied", { exact: true }).waitFor();
});

test("whoever has gone elsewhere hears there what failed, is led back to its chat, and isn't told twice", async () => {
  const { page, service } = await startSignedIn();
  const { chat, faults } = service;
  const { climbing, theo } = chat.world.threads;
  const meeting = chat.createThread({ kind: "private", title: "Meeting" });
  chat.write({ thread: meeting, text: "card polls open" });
  const main = page.getByRole("main");
  // Finds a notice by its text but yields the whole alert, so that the button inside it can be
  // pressed too.
  const toast = (text: string) => page.getByRole("alert").filter({ has: page.getByText(text) });
  const refuse = (route: string) => faults.next(route, { refuse: { status: 422 } });

  /** The service hears of the press only once the person has left. */
  async function leaveAfter(press: Locator, route: string, leave: () => Promise<void>): Promise<void> {
    // The last part of the route becomes the pattern: "PUT api/v1/polls/:poll/ballot" gives
    // /ballot$/. It must therefore be a fixed word and not a placeholder such as :poll.
    const path = new RegExp(`${route.split("/").at(-1)}$`);
    await page.route(path, (request) => leave().then(() => request.continue()), { times: 1 });
    // The refusal is set before the press. The route then holds the request until leaving is done,
    // and lets it go on to the service, which refuses it.
    refuse(route);
    await press.click();
  }

  for (const [thread, name, route, action, message, about] of [
    [
      meeting,
      "Meeting",
      "PUT api/v1/polls/:poll/ballot",
      "Tuesday",
      "That didn’t work.",
      "When shall we meet?",
    ],
    [
      climbing,
      "Tuesday climbing",
      "POST api/v1/thread-invitations/:token/accept",
      "Join",
      "Something went wrong.",
      "Join",
    ],
  ] as const) {
    // A locator looks for its button at each use, so the same one serves for the press after the
    // return too.
    const press = main.getByRole("button", { name: action }).first();
    await page.getByRole("complementary").getByText(name).first().click();
    await untilOpen(page, thread);
    await leaveAfter(press, route, () => openChat(page, theo));
    // The notice has a button named after what failed, the question of the poll or "Join", and it
    // leads back to that chat.
    await toast(message).getByRole("button", { name: about }).click();
    await untilOpen(page, thread);
    await toast(message).waitFor({ state: "detached" });

    refuse(route);
    await press.click();
    await main.getByText(message).waitFor();
    // Whoever is still in the chat reads the failure there. A count of one over the whole page
    // shows that no notice repeats it.
    expect(await page.getByText(message).count()).toBe(1);
  }

  await chooseInSettings(page, "Archived chats");
  const general = page.getByRole("navigation", { name: "Settings sections" }).getByText("General");
  // Here leaving means going to another section of the settings, and the notice must come there as
  // well.
  await leaveAfter(button(page, "Restore Moving day"), "PUT api/v1/threads/:thread/preferences", () =>
    general.click(),
  );
  await toast("The chat couldn’t be restored").waitFor();
});

test("code that doesn't load costs only what needed it", async () => {
  const { page, service } = await startSignedIn();
  // Holds the names of the pickers and not the requests, so its size tells how many different
  // pickers were refused.
  const refused = new Set<string>();
  await openChat(page, service.chat.world.threads.theo);
  const pickers = /\/(forward-picker|emoji-picker-popover)-[^/]*\.js$/;
  await page.route(pickers, (route) => {
    // One of them may be made of several scripts.
    refused.add(pickers.exec(route.request().url())?.[1] ?? "");
    return route.abort();
  });
  const row = messageRow(page, "Eight at the bridge");

  await row.locator("[data-message-text]").click({ button: "right" });
  // The refused picker must not leave its menu hanging: the menu closes, and the next one can be
  // opened.
  await page.locator("[role=menu][data-open]").getByLabel(/^More/).click();
  await expect.poll(() => refused.size).toBe(1);
  await page.locator("[role=menu]").waitFor({ state: "detached" });
  await chooseInMessageMenu(row, "Forward");
  await expect.poll(() => refused.size).toBe(2);
  await page.locator("[role=menu]").waitFor({ state: "detached" });

  // Replying needs neither picker and must still work after both have failed.
  await chooseInMessageMenu(row, "Reply");
  await page.getByRole("main").getByText("Replying to").waitFor();
});
