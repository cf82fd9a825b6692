import { randomUUID } from "node:crypto";
import { beforeEach, expect, test, vi } from "vitest";
import type { NativeIntent, NativeRequestAnswer } from "@/packages/desktop-contract/native";
import { configureLogging, consoleSink } from "@/packages/log/logger";
import { createMoment } from "@/src/main/lifecycle/moment";
import { playRun } from "@/src/main/lifecycle/testing/play-run";
import type { ClaimedRequest, Inbox } from "./inbox";
import { createIntentRelay } from "./intent-relay";
import { createRequests } from "./requests";

let logged: string[];
// The function it returns runs after each test and puts the console back as the sink.
beforeEach(() => {
  logged = [];
  configureLogging({ sinks: [{ write: ({ message }) => logged.push(message) }], minimumLevel: "debug" });
  return () => configureLogging({ sinks: [consoleSink], minimumLevel: "debug" });
});

/** An inbox in memory, a page that only listens, and notes of what the person would see. */
function setUp({ key = "ada" as string | undefined, settled = true } = {}) {
  const run = playRun();
  // The tests change this very object later to sign somebody in or out, so it must be the one that
  // is handed over below.
  const signedIn = { ...run.account, key, settled };
  const replied = createMoment<[threadId: string, text: string, messageId: string]>();
  const waiting: ClaimedRequest[] = [];
  const answers: [id: string, outcome: string][] = [];
  // A claim empties the queue and ignores the account it is given. Requests of other accounts
  // therefore come through, and their refusal can be tested.
  const inbox = {
    prepare: vi.fn(async () => {}),
    claim: vi.fn(async (_account: string | undefined) => waiting.splice(0)),
    answer: vi.fn(async (id: string, { outcome }: NativeRequestAnswer) => void answers.push([id, outcome])),
  } satisfies Inbox;
  const intents = createIntentRelay();
  const notifications = { onReply: replied.listen, replyFailed: vi.fn(), recoverReply: vi.fn() };
  const { showWindow } = run.mainWindow;
  // The run's own signals are put beside the methods, so a test ends a page, an account or the run
  // through the same object.
  const requests = {
    ...createRequests({ ...run, account: signedIn, inbox, intents, notifications }),
    ...{ reply: replied.tell, detach: run.endPage, forgetAccount: run.endAccount },
    ...{ settleForQuit: run.settleForQuit, endRun: run.endRun },
  };
  return {
    ...{ signedIn, inbox, answers, intents, notifications, showWindow, requests },
    // Only queues the request. Nothing takes it before the next call of take.
    ask(account = "ada") {
      const id = randomUUID();
      waiting.push({ account, request: { id, target: { kind: "main" }, text: "Hi", attachments: [] } });
      return id;
    },
    /** Answers what the page hears from now on: each intent's kind, and the id of a request. */
    openPage() {
      // Attaching delivers synchronously, so the list may already be filled when it is returned. A
      // later page replaces the earlier one as receiver.
      const heard: string[] = [];
      intents.attach((intent) => heard.push(nameOf(intent)));
      return heard;
    },
  };
}

function nameOf(intent: NativeIntent): string {
  if (intent.kind === "send") return intent.request.id;
  return intent.kind === "open-thread" ? `open ${intent.threadId}` : intent.kind;
}

/**
 * An immediate runs after the promise callbacks that are pending, and that is enough here because
 * the fakes use neither timers nor files.
 */
const settled = () => new Promise(setImmediate);

test("a page gets the latest link first, then what was read, then requests", async () => {
  const { requests, intents, ask, openPage, showWindow } = setUp();
  const id = ask();
  requests.take();
  await settled();
  expect(showWindow.mock.calls).toEqual([[false]]);
  // Asked for in another order than the page hears it. The thread replaces the group link, since
  // only the latest link is kept, and the request claimed before comes last.
  intents.markRead("lisbon", "m1");
  intents.openGroupLink("t".repeat(43));
  intents.openThread("lisbon");
  const heard = openPage();
  expect(heard).toEqual(["open lisbon", "mark-read", id]);
  intents.openThread("porto");
  expect(heard.at(-1)).toBe("open porto");
  // Everything was handed to the first page, and a second one gets none of it again.
  expect(openPage()).toEqual([]);
});

test("a restart leads back to its thread, but not past a newer wish or to the next account", () => {
  const { requests, intents, openPage } = setUp();
  intents.resumeThread("lisbon");
  expect(openPage()).toEqual(["open lisbon"]);

  // Without this the earlier page would still be attached and take the next intent at once, so the
  // two could not compete.
  requests.detach();
  intents.openThread("porto");
  // Comes after the link and still loses. Delivering the link drops the interrupted thread too, so
  // it doesn't turn up later.
  intents.resumeThread("lisbon");
  expect(openPage()).toEqual(["open porto"]);

  requests.detach();
  intents.resumeThread("lisbon");
  requests.forgetAccount();
  expect(openPage()).toEqual([]);
});

test("a request that a page held when it ended fails, and one that still waits goes to the next page", async () => {
  const { requests, ask, openPage, answers, notifications, inbox } = setUp();
  const held = ask();
  requests.take();
  requests.reply("lisbon", "See you", "m1");
  const heard = openPage();
  await settled();
  // The reply is a request to the page as well: one entry is its id, the other the extension's.
  expect(heard).toHaveLength(2);
  requests.detach();
  await settled();
  expect(answers).toEqual([[held, "failed"]]);
  expect(notifications.replyFailed.mock.calls).toEqual([["lisbon", "See you", false]]);
  // Too late: the extension has read that it failed.
  await requests.settle(held, { outcome: "accepted" });
  expect(answers).toHaveLength(1);

  // Taken while no page is there, so it waits in the relay and no page's end can fail it.
  const later = ask();
  requests.take();
  await settled();
  expect(openPage()).toEqual([later]);
  await requests.settle(later, { outcome: "accepted" });
  // The answer has already ended the request, so the end of the page adds no second one.
  requests.detach();
  expect(answers).toEqual([
    [held, "failed"],
    [later, "accepted"],
  ]);

  // The failure is only logged: the end of a page has nobody to whom it could report that an
  // answer wasn't written.
  inbox.answer.mockRejectedValueOnce(new Error("The disk is full"));
  ask();
  requests.take();
  openPage();
  await settled();
  requests.detach();
  await settled();
  expect(logged).toEqual(["Could not fail a request the page held"]);
});

test("a reply that was sent has read what it answers, and is forgotten", async () => {
  const { requests, openPage, notifications } = setUp();
  const heard = openPage();
  requests.reply("lisbon", "See you", "m1");
  // A reply reaches an open page at once, so its id is the first thing heard.
  await requests.settle(heard[0] ?? "", { outcome: "accepted" });
  expect(heard[1]).toBe("mark-read");
  requests.detach();
  requests.forgetAccount();
  expect([notifications.replyFailed, notifications.recoverReply].flatMap(({ mock }) => mock.calls)).toEqual(
    [],
  );
});

test("what may have been sent is given back, and an extension hears that it failed", async () => {
  const { requests, ask, openPage, answers, notifications } = setUp();
  const id = ask();
  requests.take();
  await settled();
  const heard = openPage();
  requests.reply("lisbon", "See you", "m1");
  // Settles both the extension's request and the reply, whichever came first. Only the extension's
  // shows up in the answers, and it gets "failed" in place of "unconfirmed"; the text of the reply
  // goes back to the person.
  for (const each of heard) await requests.settle(each, { outcome: "unconfirmed" });
  expect(notifications.recoverReply.mock.calls).toEqual([["See you"]]);
  expect(notifications.replyFailed).not.toHaveBeenCalled();
  expect(answers).toEqual([[id, "failed"]]);
});

test("a quit waits until a page has taken a reply, and tells of one that none took", async () => {
  const { requests, openPage, notifications } = setUp();
  const heard = openPage();
  requests.reply("lisbon", "See you", "m1");
  let isSettled = false;
  // Not awaited yet: the flag shows whether the quit is still being held back after a full round
  // of callbacks.
  const settling = requests.settleForQuit().then(() => {
    isSettled = true;
  });
  await settled();
  expect(isSettled).toBe(false);
  await requests.settle(heard[0] ?? "", { outcome: "accepted" });
  await settling;
  requests.endRun();
  expect(notifications.replyFailed).not.toHaveBeenCalled();

  // With the page gone the second reply stays in the relay, and the end of the run has to report
  // it.
  requests.detach();
  requests.reply("lisbon", "Later", "m1");
  requests.endRun();
  expect(notifications.replyFailed.mock.calls).toEqual([["lisbon", "Later"]]);
});

test("the end of the account gives replies back, fails its requests and keeps links from others", async () => {
  const { requests, intents, ask, openPage, answers, notifications } = setUp();
  const id = ask();
  requests.take();
  await settled();
  openPage();
  requests.reply("lisbon", "See you", "m1");
  requests.forgetAccount();
  expect(answers).toEqual([[id, "failed"]]);
  expect(notifications.recoverReply.mock.calls).toEqual([["See you"]]);
  requests.detach();

  requests.reply("lisbon", "Later", "m1");
  intents.markRead("lisbon", "m1");
  // The notification, even an empty one, ties the thread to the account. Without it the link would
  // outlive the sign-out as the group link does below.
  intents.openThread("lisbon", { notification: {} });
  requests.forgetAccount();
  expect(notifications.recoverReply).toHaveBeenLastCalledWith("Later");
  expect(notifications.replyFailed).not.toHaveBeenCalled();
  expect(openPage()).toEqual([]);
  requests.detach();

  intents.openLink({ kind: "workspace", workspaceId: "studio" });
  requests.forgetAccount();
  expect(openPage()).toEqual([]);
  requests.detach();
  // Anybody may follow a shared group link, so it is kept for whoever signs in next, unlike the
  // workspace link before.
  intents.openGroupLink("t".repeat(43));
  requests.forgetAccount();
  expect(openPage()).toEqual(["open-group-link"]);
});

test("requests wait until it is known who is signed in, and reach only their account", async () => {
  const { requests, signedIn, inbox, ask, answers, openPage } = setUp({ key: undefined, settled: false });
  const heard = openPage();
  const [adas, graces, latest] = [ask("ada"), ask("grace"), ask("ada")];
  requests.take();
  await settled();
  expect(inbox.claim).not.toHaveBeenCalled();

  Object.assign(signedIn, { key: "ada", settled: true });
  // The account ends while the second request is being refused.
  inbox.answer.mockImplementationOnce(async (id, { outcome }) => {
    answers.push([id, outcome]);
    // All three are claimed by now. The first has been relayed, and the third is compared with the
    // account only after this, so it ends as "signed-out" although it was made for "ada".
    signedIn.key = undefined;
  });
  requests.take();
  await settled();
  expect(heard).toEqual([adas]);
  expect(answers).toEqual([
    [graces, "unavailable"],
    [latest, "signed-out"],
  ]);
});

test("no claim begins before the folders are ready, and a failed one doesn't stop the next", async () => {
  const { requests, inbox, ask, openPage } = setUp();
  // Rejects before anything leaves the queue, so the second take still finds the request.
  inbox.claim.mockRejectedValueOnce(new Error("No such folder"));
  const heard = openPage();
  const id = ask();
  requests.take();
  requests.take();
  // Checked before any promise callback can run: both takes have to wait for the folders first.
  expect(inbox.claim).not.toHaveBeenCalled();
  await settled();
  expect(logged).toEqual(["Could not take requests"]);
  expect(heard).toEqual([id]);
});
