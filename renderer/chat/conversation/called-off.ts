import type { ChatState } from "@/renderer/chat/chat-state";
import type { Message } from "@/renderer/chat/model/message";
import type { PlaceKind } from "@/renderer/chat/outbox/unfinished";
import { createTimers } from "@/renderer/chat/store/timers";
import { isLastingRefusal } from "@/renderer/platform/api/retries";

/** The sends that were called off while their request may have been under way. */
export type CalledOff = Readonly<{
  note(threadId: string, clientId: string): void;
  /** It is sent after all. */
  forget(threadId: string, clientId: string): void;
}>;

/** When it was called off, by its client id. */
export const CALLED_OFF: PlaceKind<number> = {
  name: "called off",
  fits: (value): value is number => typeof value === "number",
};

/** No request is under way for longer. */
const LATEST_MS = 60_000;

/** Deletes what reaches the service all the same, wherever the person is by then, and also after a restart. */
export function createCalledOff(
  { unfinished, revisions, connectionStatus, pool, rows, list, viewerId, now, signal }: ChatState,
  deleteMessage: (threadId: string, messageId: string) => Promise<void>,
): CalledOff {
  const timers = createTimers(signal);
  const placeOf = (threadId: string, id: string) => ({ kind: CALLED_OFF, threadId, id });
  const forget = (threadId: string, clientId: string) =>
    unfinished.set(placeOf(threadId, clientId), undefined);

  revisions.subscribe(takeAway);
  connectionStatus.subscribe(look);

  return {
    note(threadId, clientId) {
      unfinished.set(placeOf(threadId, clientId), now());
      look();
    },
    forget,
  };

  function takeAway({ id, threadId, clientId, userId = viewerId }: Message): void {
    if (!clientId || userId !== viewerId || !unfinished.get(placeOf(threadId, clientId))) return;
    const done = () => forget(threadId, clientId);
    // After any other failure, the next look finds it again.
    deleteMessage(threadId, id).then(done, (error) => isLastingRefusal(error) && done());
  }

  /** The stream may have missed it, or been quicker than the person's wish was stored. */
  async function look(): Promise<void> {
    if (connectionStatus.getSnapshot() !== "live") return;
    for (const { place, value: calledOffAt } of unfinished.find(CALLED_OFF)) {
      const { threadId = "", id = "" } = place;
      await pool.use(threadId, async ({ freshen, timeline, latest }) => {
        await freshen();
        const message = latest.confirmed().find(({ clientId }) => clientId === id);
        // A read that failed tells nothing, unless the whole chat is gone.
        const hasLooked = timeline.isFresh() || (list.status() === "ready" && !rows.confirmed(threadId));
        if (message) takeAway(message);
        else if (hasLooked && now() - calledOffAt >= LATEST_MS) forget(threadId, id);
      });
    }
    if (unfinished.find(CALLED_OFF).length > 0) timers.restart("look", LATEST_MS, look);
  }
}
