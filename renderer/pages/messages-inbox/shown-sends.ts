import type { MessagesMessage } from "@/packages/desktop-contract/messages";
import type { Draft } from "@/renderer/chat/model/draft";
import { createObservableValue, type Observable } from "@/renderer/platform/state/observable";
import { messagesText } from "@/renderer/platform/storage/messages-send-key";
import type { ListedMessage } from "./build-messages-rows";

/** What was written here, as the chat shows it until Messages lists it. */
export type ShownSend = Readonly<{ key: string; at: number; draft: Draft; isSent: boolean }>;

/** The sends of one visit, oldest first. */
export type ShownSends = Observable<readonly ShownSend[]> &
  Readonly<{
    /** Takes all that has left the field. A send that is no longer among them failed, unless it was confirmed. */
    follow(underWay: readonly Draft[]): void;
    confirm(draft: Draft): void;
  }>;

export function createShownSends(now: () => number = Date.now): ShownSends {
  const { set, ...sends } = createObservableValue<readonly ShownSend[]>([]);
  return {
    ...sends,
    follow(underWay) {
      const before = sends.getSnapshot();
      const added = underWay.filter((draft) => !before.some((send) => send.draft === draft));
      set([
        ...before.filter(({ draft, isSent }) => isSent || underWay.includes(draft)),
        ...added.map((draft) => ({ key: crypto.randomUUID(), at: now(), draft, isSent: false })),
      ]);
    },
    confirm(draft) {
      set(sends.getSnapshot().map((send) => (send.draft === draft ? { ...send, isSent: true } : send)));
    },
  };
}

/** Messages may write its times in whole seconds. */
const CLOCK_STEP_MS = 1000;

/**
 * The history with the sends that it lacks. A message that was sent from here keeps the key and the files of its send,
 * so that nothing moves when Messages lists it.
 */
export function withShownSends(
  history: readonly MessagesMessage[],
  sends: readonly ShownSend[],
): readonly ListedMessage[] {
  if (sends.length === 0) return history;
  const sendsById = new Map<string, ShownSend>();
  const missing = sends.filter((send) => {
    const since = history.filter(
      ({ id, from_me, at }) => from_me && !sendsById.has(id) && Date.parse(at) > send.at - CLOCK_STEP_MS,
    );
    const text = messagesText(send.draft);
    // Messages may have changed the words. Before it has the send, others can only be from another device.
    const own = since.find((message) => message.text.trim() === text) ?? (send.isSent ? since[0] : undefined);
    if (own) sendsById.set(own.id, send);
    return !own;
  });
  return [...history.map((message) => asSent(message, sendsById.get(message.id))), ...missing.map(messageOf)];
}

function asSent(message: MessagesMessage, send: ShownSend | undefined): ListedMessage {
  if (!send) return message;
  const { key, draft } = send;
  const hasSameFiles = message.attachments.length === draft.attachments.length;
  return { ...message, key, files: hasSameFiles ? draft.attachments : undefined };
}

function messageOf({ key, at, draft }: ShownSend): ListedMessage {
  return {
    id: key,
    at: new Date(at).toISOString(),
    from_me: true,
    // Messages has taken it at most. Only its list tells that it has gone out.
    delivery: "pending",
    sender: null,
    text: messagesText(draft),
    truncated: false,
    attachments: [],
    files: draft.attachments,
  };
}
