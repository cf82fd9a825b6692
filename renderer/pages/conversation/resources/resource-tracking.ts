import * as z from "zod/mini";
import type { ConversationSnapshot } from "@/renderer/chat/conversation/conversation-snapshot";
import { isInProgress, isInternalMessage, type Message } from "@/renderer/chat/model/message";
import {
  type ConnectedResourceRef,
  connectedResourceRefSchema,
} from "@/renderer/connectors/connected-resource";
import type { ResourceVisit, ResourceVisits } from "@/renderer/pages/window-context/panes/resource-visits";
import type { ToolInvocation } from "@/renderer/transcript/tools/tool-card";
import { isToolRunning, messageToolInvocations } from "@/renderer/transcript/tools/tool-invocations";

/** What a tool's result says when it hands a document to a person. */
const connectedResourceResultSchema = z.object({
  resource: z.intersection(connectedResourceRefSchema, z.object({ viewer_id: z.string() })),
});

export type HandedResource = ConnectedResourceRef & Readonly<{ requestId: string }>;

type Needs = Readonly<{
  threadId: string;
  viewerId: string;
  visits: ResourceVisits;
  /** With the visit that didn't know of it yet. */
  onResource(resource: HandedResource, before: ResourceVisit): void;
}>;

/**
 * Told of every snapshot of a chat, it reports each document that a tool hands to the viewer once: also those that came
 * while the chat was closed, but none from before its first visit.
 */
export function createResourceTracking({ threadId, viewerId, visits, onResource }: Needs) {
  let lookedThrough: readonly Message[] | undefined;

  return ({ status, messages }: Pick<ConversationSnapshot, "status" | "messages">): void => {
    if (status !== "live") return;
    const hasNews = !lookedThrough || mayHaveResults(lookedThrough, messages);
    lookedThrough = messages;
    if (!hasNews) return;

    const visit = visits.get(threadId);
    visits.set(threadId, visitOf(messages, visit?.since));
    if (visit) for (const resource of newResources(messages, visit, viewerId)) onResource(resource, visit);
  };
}

/** While a reply is written, nothing but its text changes, many times a second. */
function mayHaveResults(before: readonly Message[], now: readonly Message[]): boolean {
  return (
    before.length !== now.length ||
    now.some((message, index) => {
      const last = before[index];
      return message !== last && !(last && isWrittenOn(last, message));
    })
  );
}

function isWrittenOn(before: Message, now: Message): boolean {
  const results = resultsOf(before);
  const resultsNow = resultsOf(now);
  return (
    before.id === now.id &&
    isInProgress(now) &&
    results.length === resultsNow.length &&
    results.every((result, index) => result === resultsNow[index])
  );
}

const resultsOf = ({ blocks }: Message) => blocks.filter(({ type }) => type === "toolResult");

function visitOf(messages: readonly Message[], since = 0): ResourceVisit {
  const seen = new Set<string>();
  const pending = new Set<string>();
  let newest = since;
  for (const message of messages) {
    const invocations = messageToolInvocations(message);
    for (const invocation of invocations)
      if (invocation.phase === "succeeded") seen.add(requestIdOf(invocation));
    if (isInProgress(message) || invocations.some(isToolRunning)) pending.add(message.id);
    newest = Math.max(newest, message.createdAt.getTime());
  }
  return { seen, pending, since: newest };
}

function newResources(
  messages: readonly Message[],
  { seen, pending, since }: ResourceVisit,
  viewerId: string,
): readonly HandedResource[] {
  return messages
    .filter((message) => pending.has(message.id) || message.createdAt.getTime() >= since)
    .filter((message) => message.role === "assistant" && !message.deletedAt && !message.forwarded)
    .filter((message) => !isInternalMessage(message))
    .flatMap(messageToolInvocations)
    .flatMap((invocation) => {
      const requestId = requestIdOf(invocation);
      if (invocation.phase !== "succeeded" || seen.has(requestId)) return [];
      const handed = connectedResourceResultSchema.safeParse(invocation.result?.content).data?.resource;
      if (handed?.viewer_id !== viewerId) return [];
      const { provider, account, resourceId } = handed;
      return [{ provider, account, resourceId, requestId }];
    });
}

function requestIdOf({ messageId, use }: ToolInvocation): string {
  return `${messageId}:${use.id}`;
}
