import { randomUUID } from "node:crypto";
import { setTimeout as wait } from "node:timers/promises";
import type { NativeRequestAnswer } from "@/packages/desktop-contract/native";
import { createLogger } from "@/packages/log/logger";
import type { CurrentAccount } from "@/src/main/lifecycle/current-account";
import type { Quit } from "@/src/main/lifecycle/quit";
import type { Notifications } from "@/src/main/notifications/notifications";
import { createTaskQueue } from "@/src/main/tasks/task-queue";
import type { MainWindow } from "@/src/main/windows/main-window";
import { type Inbox, relayClaimed } from "./inbox";
import type { IntentRelay } from "./intent-relay";

export type Requests = Readonly<{
  /** Takes what the client's extensions ask for. Does nothing until it is known who is signed in. */
  take(): void;
  /** Takes the page's answer. Only a request that a page holds can be answered. */
  settle(id: string, answer: NativeRequestAnswer): Promise<void>;
}>;

type Needs = Readonly<{
  inbox?: Inbox;
  intents: Pick<IntentRelay, "request" | "markRead" | "detach" | "forgetAccount" | "settle">;
  account: Pick<CurrentAccount, "settled" | "key" | "onEnding" | "onChanged">;
  notifications?: Pick<Notifications, "onReply" | "replyFailed" | "recoverReply">;
  mainWindow: Pick<MainWindow, "showWindow" | "onPageEnded">;
  quit: Pick<Quit, "onSettling" | "onEnd">;
}>;

/** How long a quit waits until the page has taken a reply. */
const REPLY_MS = 10_000;
const LOOK_MS = 50;

const log = createLogger("main");

/** Brings requests that need an answer to the page. Each gets one answer, or fails once. */
export function createRequests({
  inbox,
  intents,
  account,
  notifications,
  mainWindow,
  quit,
}: Needs): Requests {
  const replies = new Map<string, Readonly<{ threadId: string; text: string; messageId: string }>>();
  const inTurn = createTaskQueue();
  if (inbox) inTurn(inbox.prepare).catch(logAs("Could not prepare requests"));

  notifications?.onReply((threadId, text, messageId) => {
    const id = randomUUID();
    replies.set(id, { threadId, text, messageId });
    relay({ id, target: { kind: "thread", threadId, messageId }, text, attachments: [] });
  });
  mainWindow.onPageEnded(() => {
    for (const id of intents.detach()) {
      end(id, { outcome: "failed" }).catch(logAs("Could not fail a request the page held"));
    }
  });
  quit.onSettling(async () => {
    for (let waited = 0; replies.size > 0 && waited < REPLY_MS; waited += LOOK_MS) await wait(LOOK_MS);
  });
  quit.onEnd(() => {
    for (const { threadId, text } of replies.values()) notifications?.replyFailed(threadId, text);
  });
  account.onEnding(forgetAccount);
  account.onChanged(take);

  return {
    take,
    async settle(id, answer) {
      if (intents.settle(id)) await end(id, answer);
    },
  };

  function take(): void {
    if (!inbox || !account.settled) return;
    inTurn(async () => {
      const claimed = await inbox.claim(account.key);
      await relayClaimed(inbox, claimed, () => account.key, relay);
    }).catch(logAs("Could not take requests"));
  }

  function forgetAccount(): void {
    for (const id of intents.forgetAccount()) {
      const reply = replies.get(id);
      replies.delete(id);
      // Its chat is out of reach now, and so is a notification in it.
      if (reply) notifications?.recoverReply(reply.text);
      else {
        inbox
          ?.answer(id, { outcome: "failed" })
          .catch(logAs("Could not fail a request from the account that ended"));
      }
    }
  }

  function relay(request: Parameters<IntentRelay["request"]>[0]): void {
    intents.request(request);
    // Only a page can send it.
    mainWindow.showWindow(false);
  }

  async function end(id: string, answer: NativeRequestAnswer): Promise<void> {
    const reply = replies.get(id);
    const { outcome, threadId } = answer;
    // The extensions know no outcome in between.
    if (!reply) return inbox?.answer(id, outcome === "unconfirmed" ? { outcome: "failed" } : answer);
    replies.delete(id);
    // Until then the chat stays unread, and takes a notice of the failure away when somebody reads it.
    if (outcome === "accepted") intents.markRead(reply.threadId, reply.messageId);
    else if (outcome === "unconfirmed") notifications?.recoverReply(reply.text);
    else notifications?.replyFailed(reply.threadId, reply.text, threadId !== undefined);
  }
}

const logAs = (failure: string) => (error: unknown) => log.error(failure, { error });
