import { randomUUID } from "node:crypto";
import type { NativeRequestAnswer } from "@/packages/desktop-contract/native";
import { createLogger } from "@/packages/log/logger";
import type { AccountGate } from "@/src/main/account/account-gate";
import type { Notifications } from "@/src/main/notifications/notifications";
import { createTaskQueue } from "@/src/main/tasks/task-queue";
import { type Inbox, relayClaimed } from "./inbox";
import type { IntentRelay } from "./intent-relay";

export type Requests = Readonly<{
  /** Takes what the client's extensions ask for. Does nothing until it is known who is signed in. */
  take(): void;
  /** Sends what the person typed into a notification. */
  reply(threadId: string, text: string): void;
  /** Takes the page's answer. Only a request that a page holds can be answered. */
  settle(id: string, answer: NativeRequestAnswer): Promise<void>;
  /** The page has ended, and with it what it held. */
  detach(): void;
  forgetAccount(): void;
}>;

type Needs = Readonly<{
  inbox?: Inbox;
  intents: Pick<IntentRelay, "request" | "detach" | "forgetAccount" | "settle">;
  signedIn: Pick<AccountGate, "settled" | "key">;
  notifications?: Pick<Notifications, "replyFailed" | "recoverReply">;
  showWindow(focus: boolean): void;
}>;

const log = createLogger("main");

/** Brings requests that need an answer to the page. Each gets one answer, or fails once. */
export function createRequests({ inbox, intents, signedIn, notifications, showWindow }: Needs): Requests {
  const replies = new Map<string, Readonly<{ threadId: string; text: string }>>();
  const inTurn = createTaskQueue();
  if (inbox) inTurn(inbox.prepare).catch(logAs("Could not prepare requests"));

  return {
    take() {
      if (!inbox || !signedIn.settled) return;
      inTurn(async () => {
        const claimed = await inbox.claim(signedIn.key);
        await relayClaimed(inbox, claimed, () => signedIn.key, relay);
      }).catch(logAs("Could not take requests"));
    },
    reply(threadId, text) {
      const id = randomUUID();
      replies.set(id, { threadId, text });
      relay({ id, target: { kind: "thread", threadId }, text, attachments: [] });
    },
    async settle(id, answer) {
      if (intents.settle(id)) await end(id, answer);
    },
    detach() {
      for (const id of intents.detach()) {
        end(id, { outcome: "failed" }).catch(logAs("Could not fail a request the page held"));
      }
    },
    forgetAccount() {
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
    },
  };

  function relay(request: Parameters<IntentRelay["request"]>[0]): void {
    intents.request(request);
    // Only a page can send it.
    showWindow(false);
  }

  async function end(id: string, answer: NativeRequestAnswer): Promise<void> {
    const reply = replies.get(id);
    if (!reply) return inbox?.answer(id, answer);
    replies.delete(id);
    if (answer.outcome !== "accepted") notifications?.replyFailed(reply.threadId, reply.text);
  }
}

const logAs = (failure: string) => (error: unknown) => log.error(failure, { error });
