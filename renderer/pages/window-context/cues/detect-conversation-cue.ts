import type { ConversationSnapshot } from "@/renderer/chat/conversation/conversation-snapshot";
import type { OutgoingSend } from "@/renderer/chat/model/draft";
import { isInternalMessage, type Message } from "@/renderer/chat/model/message";

export type ConversationCue = "failed" | "done" | "received" | "sent";

export type CueSnapshot = Pick<ConversationSnapshot, "status" | "messages" | "sends" | "turnState">;

/** The one cue that a change of the conversation deserves. What a load or a catch-up brings deserves none. */
export function detectConversationCue(
  previous: CueSnapshot,
  next: CueSnapshot,
  viewerId: string,
): ConversationCue | undefined {
  if (!isLoaded(previous)) return undefined;
  const stateBefore = ({ clientId }: OutgoingSend) =>
    previous.sends.find((send) => send.clientId === clientId)?.deliveryState;
  const shownSends = (state: OutgoingSend["deliveryState"]) =>
    next.sends.filter((send) => !send.isHidden && send.deliveryState === state);

  const statesBeforeFailing = shownSends("failed").map(stateBefore);
  if (statesBeforeFailing.some((state) => state && state !== "failed")) return "failed";
  if (previous.status === "live") {
    if (hasTurnEnded(previous, next)) return "done";
    const arrivals = appendedMessages(previous, next);
    if (arrivals.some((message) => countsAsReceived(message, viewerId))) return "received";
  }
  return shownSends("sending").some((send) => !stateBefore(send)) ? "sent" : undefined;
}

function isLoaded({ status }: CueSnapshot): boolean {
  return status !== "loading" && status !== "error";
}

function hasTurnEnded(previous: CueSnapshot, next: CueSnapshot): boolean {
  const turn = previous.turnState?.activeTurn;
  return turn !== undefined && isLoaded(next) && next.turnState?.activeTurn?.turnId !== turn.turnId;
}

/** Looks from the end, since this runs for every piece of a streamed reply. */
function appendedMessages(previous: CueSnapshot, { messages }: CueSnapshot): readonly Message[] {
  const lastId = previous.messages.at(-1)?.id ?? "";
  return messages.slice(messages.findLastIndex(({ id }) => id <= lastId) + 1);
}

/** What the assistant says within a turn is announced by the turn's end. */
function countsAsReceived(message: Message, viewerId: string): boolean {
  if (isInternalMessage(message)) return false;
  if (message.role === "assistant") return message.turnId === undefined;
  return message.role === "user" && message.userId !== undefined && message.userId !== viewerId;
}
