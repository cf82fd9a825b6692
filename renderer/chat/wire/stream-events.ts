import * as z from "zod/mini";
import { createLogger } from "@/packages/log/logger";
import type { ContentBlock } from "@/renderer/chat/model/content-block";
import type { ReadPositions } from "@/renderer/chat/model/members";
import type { Message } from "@/renderer/chat/model/message";
import type { ReadState, Thread } from "@/renderer/chat/model/thread";
import type { TurnState, TypistActor } from "@/renderer/chat/model/turn";
import { isJsonObject, lenientRecord, optionalText } from "@/renderer/platform/api/wire-schemas";
import { blockSchema } from "./block-schemas";
import { count, flag, id, listOf, mapped, perBaseUrl, type Schema } from "./fields";
import { readPositionsSchema } from "./member-schemas";
import { messageSchema } from "./message-schemas";
import { readStateShape, threadSchema, turnStateSchema } from "./thread-schemas";

export const CHAT_EVENTS_PATH = "api/v1/chat/events";

/** A push event that isn't the chat's own. `payload` is its whole object. */
export type HostEvent = Readonly<{ type: string; payload: Readonly<Record<string, unknown>> }>;

type ContentPosition = Readonly<{
  threadId: string;
  messageId: string;
  streamGeneration: number;
  contentSequence: number;
  /** Of the block in its message. */
  index: number;
}>;

/** A step of a message that is being written: a whole block, or text to append to one. */
export type ContentEvent = ContentPosition &
  Readonly<{ kind: "messageBlock"; block: ContentBlock } | { kind: "messageDelta"; text: string }>;

export type StreamEvent =
  | ContentEvent
  | Readonly<
      | { kind: "threadUpdated"; thread: Thread }
      | { kind: "threadRemoved"; threadId: string }
      | ({ kind: "threadState"; threadId: string; readPositions: ReadPositions } & ReadState)
      | { kind: "typistsUpdated"; threadId: string; actors: readonly TypistActor[]; coversVesk: boolean }
      | { kind: "turnState"; threadId: string; turnState: TurnState }
      | { kind: "messageStarted"; message: Message }
      | { kind: "messagePersisted"; message: Message }
      | { kind: "invitationsUpdated" }
      | { kind: "host"; event: HostEvent }
    >;

/** Reads one event's data. What doesn't read gives nothing, and one warning for each type. */
export function readStreamEvent(data: string, baseUrl: string): StreamEvent | undefined {
  const payload = parseObject(data);
  const type = payload?.type;
  if (!payload || typeof type !== "string") return skip("none");
  const schema = eventSchemas(baseUrl).get(type);
  if (!schema) return { kind: "host", event: { type, payload } };
  return z.safeParse(schema, payload).data ?? skip(type);
}

const eventSchemas = perBaseUrl((baseUrl) => {
  const position = {
    threadId: id,
    messageId: id,
    streamGeneration: count,
    contentSequence: count,
    index: count,
  };
  const message = messageSchema(baseUrl);
  const actor = z.union([
    mapped(
      lenientRecord({ turnId: id, activity: optionalText }),
      (turn): TypistActor => ({ kind: "vesk", ...turn }),
    ),
    mapped(lenientRecord({ userId: id }), (user): TypistActor => ({ kind: "person", ...user })),
  ]);
  return new Map<string, Schema<StreamEvent>>([
    ["thread_updated", event("threadUpdated", { thread: threadSchema(baseUrl) })],
    ["thread_removed", event("threadRemoved", { threadId: id })],
    [
      "thread_state",
      event("threadState", { threadId: id, ...readStateShape, readPositions: readPositionsSchema }),
    ],
    [
      "typists_updated",
      mapped(
        event("typistsUpdated", { threadId: id, typists: listOf("typists", actor), coversVesk: flag }),
        ({ typists, ...rest }) => ({ ...rest, actors: typists }),
      ),
    ],
    [
      "turn_state",
      mapped(
        z.intersection(event("turnState", { threadId: id }), turnStateSchema),
        ({ kind, threadId, ...turnState }) => ({
          kind,
          threadId,
          turnState,
        }),
      ),
    ],
    ["message_started", event("messageStarted", { message })],
    ["message_persisted", event("messagePersisted", { message })],
    ["message_block", event("messageBlock", { ...position, block: blockSchema(baseUrl) })],
    ["message_delta", event("messageDelta", { ...position, text: z.string() })],
    ["invitations_updated", event("invitationsUpdated", {})],
  ]);
});

function event<const Kind extends string, Shape extends z.core.$ZodLooseShape>(kind: Kind, shape: Shape) {
  return mapped(lenientRecord(shape), (fields) => ({ kind, ...fields }));
}

function parseObject(data: string): Record<string, unknown> | undefined {
  try {
    const value: unknown = JSON.parse(data);
    return isJsonObject(value) ? value : undefined;
  } catch {
    return undefined;
  }
}

const log = createLogger("chat");
const warnedTypes = new Set<string>();

function skip(type: string): undefined {
  if (!warnedTypes.has(type))
    log.warning("Skipped a chat event this build cannot read", { metadata: { type } });
  warnedTypes.add(type);
  return undefined;
}
