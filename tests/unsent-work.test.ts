/*
 * Ends the client or its page in the middle of unfinished work, by kill, quit, shutdown, reload or
 * sign-out, and checks which drafts, sends and deletions outlast that. `compose` and `unsentWork`
 * write and read through the page's own chat engine. To be sure that work is unfinished at the
 * end, faults hold back the service and `holdBackDraftWrites` holds back the page's timers. Both
 * have to be in place before the work that they should catch. Most tests then restart the client,
 * or sign in again, and compare what is left.
 */
import type { Page } from "playwright-core";
import { expect, test } from "vitest";
import { textOf } from "@/stand-ins/service/chat/records";
import { attachPicture, messageRow, openChat } from "./harness/conversation";
import { deleteSlowly } from "./harness/delete-slowly";
import { openCapture } from "./harness/open-capture";
import { chatOf } from "./harness/session";
import {
  type ClientOnService,
  chooseInSettings,
  signedInWindow,
  signInByPhone,
  signInPage,
  startSignedIn,
} from "./harness/signed-in";

const SEND = "POST api/v1/threads/:thread/messages";
const TEXT = "See you at the station";
/**
 * Ten minutes, so that nothing held back this long finishes during a test.
 */
const FOR_EVER_MS = 600_000;

// `delayMs` holds the request before the service stores it, so no copy exists at the kill.
// `answerDelayMs` holds only the answer, so one copy does, and the client can't know of it.
test.each([
  ["before", { delayMs: FOR_EVER_MS }, 0],
  ["after", { answerDelayMs: FOR_EVER_MS }, 1],
])(
  "a client killed %s the service stored its send finishes it at the next start",
  async (_, fault, storedAtKill) => {
    const first = await startSignedIn();
    const { service } = first;
    // A chat with unread messages is read ahead, and the page would find the sent one there.
    const thread = service.chat.world.threads.theo;
    const copies = () => service.chat.messages({ thread }).filter((message) => textOf(message) === TEXT);
    const posts = () =>
      service.requests.filter(({ method, path }) => method === "POST" && path.endsWith("/messages"));
    // Its event, which can come twice, would end the send as well as its answer.
    service.events.disturb({ kind: "drop", type: "message_persisted", count: 2 });
    service.faults.next(SEND, fault);

    await compose(first.page, thread, { sends: true });
    // Waits until the request has reached the service. A kill before that would test a send that
    // never left.
    await expect.poll(() => [posts().length, copies().length]).toEqual([1, storedAtKill]);
    const { clientIds } = await unsentWork(first.page, thread);
    await first.kill();
    expect([clientIds.length, copies().length]).toEqual([1, storedAtKill]);

    const { page } = await first.restart();
    await signedInWindow(page).waitFor();
    await expect.poll(() => unsentWork(page, thread)).toEqual({ draft: "", clientIds: [] });
    // Both requests carry the same id, the second from the restarted client. By that id the
    // service has to end up with a single copy, also where the first request was already stored.
    expect(posts()).toMatchObject([
      { body: { client_id: clientIds[0] } },
      { body: { client_id: clientIds[0] } },
    ]);
    expect(copies().map(({ client_id }) => client_id)).toEqual(clientIds);
  },
);

test("a message whose photo still uploads stands in its chat, and leaves before the next one, also after a kill", async () => {
  const first = await startSignedIn();
  const { service } = first;
  const { maya } = service.chat.world.threads;
  // The last two messages as pairs of text and number of attachments, such as ["Look at this", 1].
  const received = () =>
    service.chat
      .messages({ thread: maya })
      .slice(-2)
      .map((message) => [textOf(message), message.attachments.length]);
  // Holds the upload back, so that the first message can't leave and the second has to wait behind
  // it.
  service.faults.next("POST api/v1/media/upload", { delayMs: FOR_EVER_MS });
  await openChat(first.page, maya);
  await attachPicture(first.page, "sunset.png");
  // Each line break is typed as Enter, so this sends two messages, the first of them with the
  // picture.
  await first.page.keyboard.type("Look at this\nIsn’t it great?\n");
  await messageRow(first.page, "Isn’t it great?").waitFor();
  await expect.poll(async () => (await unsentWork(first.page, maya)).clientIds.length).toBe(2);
  // Else the fault would hold back the next start's upload.
  await expect.poll(() => service.requests.some(({ path }) => path === "api/v1/media/upload")).toBe(true);
  // The second message needs no upload and could go at once, but it must not overtake the first.
  expect(received()).not.toContainEqual(["Isn’t it great?", 0]);
  await first.kill();
  await first.restart();
  await expect.poll(received).toEqual([
    ["Look at this", 1],
    ["Isn’t it great?", 0],
  ]);
});

test("on a full disk a reply says that it can't be kept, a quit asks first, and it is kept once there is room", async () => {
  const client = await startSignedIn();
  const { page, service, system } = client;
  const { lisbon } = service.chat.world.threads;
  // Takes the client as a parameter, because the test needs the same field again in the restarted
  // one.
  const field = ({ page }: ClientOnService) =>
    page.getByRole("complementary", { name: "Replies" }).getByRole("textbox");
  const openReplies = async ({ page }: ClientOnService) => {
    await openChat(page, lisbon);
    await page.getByRole("button", { name: "1 reply" }).first().click();
  };
  await openReplies(client);
  await page.evaluate(() => {
    // Keeps the real methods, so that `makeRoom` can put them back later without a reload, which
    // would lose the unsaved text.
    const { put } = IDBObjectStore.prototype;
    const { commit, abort } = IDBTransaction.prototype;
    // The browser ends the transaction then, and leaves its requests without an answer.
    IDBObjectStore.prototype.put = () => new Promise(() => {}) as never;
    // A commit now aborts instead, so nothing that the page writes reaches the database.
    IDBTransaction.prototype.commit = abort;
    const makeRoom = () => {
      IDBObjectStore.prototype.put = put;
      IDBTransaction.prototype.commit = commit;
    };
    Object.assign(window, { makeRoom });
  });
  await field(client).fill("Take the blue one");
  const notice = page.getByText(/^What you write here can’t be saved/);
  await notice.waitFor();
  // The quit has to stop and ask while the reply isn't saved. "Keep editing" leaves the client
  // running, which the next steps need.
  await system.chooseMenuItem("Vesk", "Quit Vesk");
  await system.answerMessageBox("Keep editing");
  await page.evaluate("void makeRoom()");
  await notice.waitFor({ state: "detached" });
  // A kill gives no chance to save on the way out, so the text found afterwards was stored when
  // the notice went away.
  await client.kill();
  const next = await client.restart();
  await openReplies(next);
  await expect.poll(() => field(next).inputValue()).toBe("Take the blue one");
});

// The last value says whether the client can finish its work before it ends. A quit and a closed
// window wait for that; a shutdown doesn't, so the work is lost and the next start has to say so.
test.each<[string, string, (client: ClientOnService) => Promise<unknown>, isDone: boolean]>([
  ["quit", "darwin", ({ quit }) => quit(), true],
  ["close of the window that ends the client", "win32", closeForGood, true],
  ["shutdown of Windows", "win32", ({ system }) => system.endSession(), false],
])(
  "drafts and the window's place survive a %s right after the last keystroke, also in quick capture, and what was asked for is done first or said to be lost",
  async (_, platform, end, isDone) => {
    const environment = { VESK_PLATFORM: platform };
    const first = await startSignedIn({ environment });
    const { maya, theo } = first.service.chat.world.threads;
    const field = await openCapture(first);
    // Quick capture has a page of its own, so both pages need this. It comes before the typing, as
    // a timer that already runs keeps its real delay.
    await holdBackDraftWrites(field.page());
    await field.fill(TEXT);
    await holdBackDraftWrites(first.page);
    await compose(first.page, maya);
    const bounds = { x: 40, y: 60, width: 900, height: 700 };
    await first.system.moveWindow(bounds);
    // Two seconds is a delay that a client which waits can sit out. For the shutdown, the send and
    // the deletion must have no chance to finish.
    const delayMs = isDone ? 2000 : FOR_EVER_MS;
    // Quick capture's page sends it as well, if it is the last to end.
    first.service.faults.next(SEND, { delayMs, times: 2 });
    await compose(first.page, theo, { sends: true });
    const isDeleted = await deleteSlowly(first, maya, delayMs);
    await end(first);
    // Even where work is lost, the client ends in an orderly way.
    expect(await first.exitCode).toBe(0);
    // Read before the restart, since the next run would send what was left over and hide that it
    // was late.
    const isSent = first.service.chat.messages({ thread: theo }).map(textOf).includes(TEXT);
    const again = await first.restart({ environment });
    expect((await again.system.windows())[0]).toMatchObject({ bounds });
    await signedInWindow(again.page).waitFor();
    expect(await unsentWork(again.page, maya)).toEqual({ draft: TEXT, clientIds: [] });
    expect(await (await openCapture(again)).inputValue()).toBe(TEXT);
    const isTold = await again.page.getByText("closed before everything was saved").isVisible();
    // A quit has to give [true, true, false], a shutdown [false, false, true]: either all was done
    // and nothing is said, or nothing was done and the person is told.
    expect([isSent, isDeleted(), isTold]).toEqual([isDone, isDone, !isDone]);
  },
);

test("a reload keeps a draft that was typed a moment ago, and a sign-out counts it beside a lost send and waits for a deletion", async () => {
  const client = await startSignedIn();
  const { page, service, system } = client;
  const { maya, theo } = service.chat.world.threads;
  // None of its connections and none of its tokens works any more.
  await closeDatabases(page);
  service.accounts.expireTokens();
  await compose(page, maya, { sends: true });
  // The message arrives only if the client opens its storage anew and gets itself a fresh token.
  await expect.poll(() => service.chat.messages({ thread: maya }).map(textOf)).toContain(TEXT);

  // A refusal makes the send fail for good, so it remains as the one unsent message that the
  // dialog counts.
  service.faults.next(SEND, { refuse: { status: 422 } });
  await compose(page, theo, { sends: true });
  await expect.poll(() => stateOfSend(page, theo)).toBe("failed");
  await holdBackDraftWrites(page);
  await compose(page, maya);
  // Starts to wait for the load before it chooses the reload, or a quick load could be over
  // unnoticed. The draft's timer is still held back, so only the reload itself can have saved it.
  await Promise.all([page.waitForEvent("load"), system.chooseMenuItem("View", "Reload")]);
  await chooseInSettings(page, "Sign out");
  await page.getByRole("alertdialog").getByText("1 draft on this device will be deleted.").waitFor();
  await page.getByRole("alertdialog").getByText("1 unsent message on this device will be deleted.").waitFor();
  // Starts the deletion while the question is open, so that it is still under way when the
  // sign-out is confirmed.
  const isDeleted = await deleteSlowly(client, maya);
  await page.getByRole("alertdialog").getByRole("button", { name: "Sign out" }).click();
  await signInPage(page).waitFor();
  expect(isDeleted()).toBe(true);
});

test("a reload gives a deletion a moment, and the new page says so only where that wasn't enough", async () => {
  const client = await startSignedIn();
  const { page, service, system } = client;
  const { maya } = service.chat.world.threads;
  const notice = page.getByText("closed before everything was saved");
  const reload = async () => {
    await Promise.all([page.waitForEvent("load"), system.chooseMenuItem("View", "Reload")]);
    await signedInWindow(page).waitFor();
  };
  // One second is within what a reload waits for, so the deletion is done by the time the new page
  // shows.
  const isDeleted = await deleteSlowly(client, maya, 1000);
  await reload();
  expect(isDeleted()).toBe(true);
  await deleteSlowly(client, maya, FOR_EVER_MS);
  // Shows that the first reload raised no notice, so the one below belongs to the second deletion.
  expect(await notice.isVisible()).toBe(false);
  await reload();
  await notice.waitFor();
});

// Each row goes on in its own way and returns the client to continue with: the same one, or a
// restarted one.
test.each([
  ["this sign-in ends first", hearOfTheEnd],
  ["the client quits at once", (client: ClientOnService) => client.restart()],
])("a sign-out everywhere takes the drafts along, though its answer is lost and %s", async (_, goOn) => {
  const client = await startSignedIn();
  const { service } = client;
  const { maya } = service.chat.world.threads;
  await compose(client.page, maya);
  await chooseInSettings(client.page, "Privacy");
  await client.page.getByRole("button", { name: "Sign out everywhere" }).click();
  const question = client.page.getByRole("alertdialog");
  await question.getByText("1 draft on this device will be deleted.").waitFor();
  // The service carries the request out, but its answer is held for two seconds and then lost. The
  // client never hears that it worked.
  service.faults.next("DELETE api/v1/auth/sessions", { answerDelayMs: 2000, lose: "answer" });
  await question.getByRole("button", { name: "Sign out everywhere" }).click();
  // The request has to have arrived, or the restart could come before the service knew of the
  // sign-out.
  await expect.poll(() => service.requests.some(({ path }) => path.endsWith("auth/sessions"))).toBe(true);
  const { page } = await goOn(client);
  await signInPage(page).waitFor();
  await signInByPhone(page);
  await signedInWindow(page).waitFor();
  expect(await unsentWork(page, maya)).toEqual({ draft: "", clientIds: [] });
});

test("whoever shuts Windows down in the middle of a sign-out is signed out, and their drafts are gone", async () => {
  const environment = { VESK_PLATFORM: "win32" };
  const client = await startSignedIn({ environment });
  const { maya } = client.service.chat.world.threads;
  await compose(client.page, maya);
  await chooseInSettings(client.page, "Sign out");
  const question = client.page.getByRole("alertdialog");
  await question.getByText("1 draft on this device will be deleted.").waitFor();
  // The slow deletion keeps the sign-out busy, so that the shutdown below falls into the middle of
  // it.
  await deleteSlowly(client, maya);
  await question.getByRole("button", { name: "Sign out" }).click();
  // The window disappears before the sign-out is complete, which makes this the moment to shut
  // down.
  await signedInWindow(client.page).waitFor({ state: "detached" });
  await client.system.endSession();
  expect(await client.exitCode).toBe(0);
  const { page } = await client.restart({ environment });
  await signInPage(page).waitFor();
  await signInByPhone(page);
  await signedInWindow(page).waitFor();
  // Looks after a new sign-in, as a draft that was left on the device would turn up again here.
  expect(await unsentWork(page, maya)).toEqual({ draft: "", clientIds: [] });
});

/** The event stream comes back at once, and no token is taken any more. */
async function hearOfTheEnd(client: ClientOnService): Promise<ClientOnService> {
  // The tokens go first. If the stream were cut before that, it could come back with a token that
  // still counts.
  client.service.accounts.expireTokens();
  client.service.events.cut();
  return client;
}

/** Without an icon in the tray, the client on Windows goes with its window. */
async function closeForGood({ page, system }: ClientOnService): Promise<void> {
  await page.evaluate("desktopBridge.setBackground({ trayIcon: false })");
  await system.closeWindow();
}

/**
 * Replaces the whole draft of the thread with `TEXT`, without any keystrokes, and leaves it unsent
 * unless `sends` is set. The chat needn't be open for that.
 */
async function compose(page: Page, thread: string, { sends = false } = {}): Promise<void> {
  const chat = await chatOf(page);
  // The function runs in the page and sees nothing of this module, so the thread, the text and the
  // flag are handed over.
  await chat.evaluate(
    async (engine, { thread, text, sends }) => {
      const conversation = engine.conversation(thread);
      conversation.setDraft({ text, attachments: [], pastedTexts: [] });
      // Settles before the service has answered. The tests that hold the answer for ten minutes
      // rely on that.
      if (sends) await conversation.send(conversation.getDraft());
    },
    { thread, text: TEXT, sends },
  );
}

/**
 * Asks the engine and not the screen, so it covers chats that aren't open. An empty draft and no
 * ids mean that nothing is left to save or send.
 */
async function unsentWork(page: Page, thread: string) {
  const chat = await chatOf(page);
  return chat.evaluate((engine, thread) => {
    const conversation = engine.conversation(thread);
    const clientIds = conversation.getSnapshot().sends.map(({ clientId }) => clientId);
    return { draft: conversation.getDraft().text, clientIds };
  }, thread);
}

/**
 * Gives the state of the first send in the queue, or `undefined` if there is none, so it can be
 * polled while the send is still going on.
 */
async function stateOfSend(page: Page, thread: string) {
  const chat = await chatOf(page);
  return chat.evaluate(
    (engine, thread) => engine.conversation(thread).getSnapshot().sends[0]?.deliveryState,
    thread,
  );
}

/** As the browser does by itself when a disk is full. */
async function closeDatabases(page: Page): Promise<void> {
  const origin = await page.evaluate("origin");
  const devTools = await page.context().newCDPSession(page);
  // Limited to IndexedDB, so that the page's other storage stays as it was.
  await devTools.send("Storage.clearDataForOrigin", { origin: String(origin), storageTypes: "indexeddb" });
}

/** On a slow machine a draft's half second would be over before the test's next move, and prove nothing. */
function holdBackDraftWrites(page: Page): Promise<unknown> {
  // Only delays of exactly 500 and 2000 ms are stretched to ten minutes, and others pass
  // unchanged: 500 becomes 600000, 300 stays 300. The braces keep `wait` local to this script. A
  // reload brings the real timer back, as the new page has its own `window`.
  return page.evaluate(`{
    const wait = setTimeout;
    window.setTimeout = (run, ms, ...rest) => wait(run, ms === 500 || ms === 2000 ? ${FOR_EVER_MS} : ms, ...rest);
  }`);
}
