import type { Message, ReplyTarget } from "@/renderer/chat/model/message";
import { replyTargetOf } from "@/renderer/chat/model/reply-target";
import { localTimeOf } from "@/renderer/platform/service-clock";
import { authorOf } from "@/renderer/transcript/rows/message-index";

/** Whoever writes on this soon is still talking to the others, and not to themselves. */
const IN_A_ROW_MS = 600_000;

/** What a message answers that was begun in a chain when `newestId` was its newest. */
export function answeredIn(
  messages: readonly Message[],
  viewerId: string,
  newestId = messages.at(-1)?.id,
): ReplyTarget | undefined {
  const known = messages.filter(({ id }) => newestId !== undefined && id <= newestId);
  const isJustSaid = (message: Message) =>
    authorOf(message, viewerId) === viewerId &&
    Date.now() - localTimeOf(message.createdAt.getTime()) < IN_A_ROW_MS;
  const answerable = known.filter((message) => !isJustSaid(message));
  // All that was there may have been deleted since.
  return lastTargetIn(answerable) ?? lastTargetIn(known) ?? lastTargetIn(messages);
}

function lastTargetIn(messages: readonly Message[]): ReplyTarget | undefined {
  for (const message of messages.toReversed()) {
    const target = replyTargetOf(message);
    if (target) return target;
  }
  return undefined;
}
