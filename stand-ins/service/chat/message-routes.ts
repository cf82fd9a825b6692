/*
 * Serves the requests about messages: reading pages of a thread, sending, editing, deleting,
 * reacting, forwarding and searching. The handlers check the fields and leave the changes to the
 * message actions, which also tell the members. Routes that create a message first look for one
 * that the same person sent under the same client id and answer with it, so a repeated request
 * adds nothing. Sent and forwarded messages reach the assistant only after they are stored in the
 * thread.
 */
import * as z from "zod/mini";
import { readFields } from "@/stand-ins/service/read-fields";
import { refuse } from "@/stand-ins/service/routes";
import type { Assistant } from "./assistant";
import { type ChatRoutes, pageOf, type ThreadRequest } from "./chat-routes";
import type { ChatState } from "./chat-state";
import type { Media } from "./media";
import {
  deleteMessage,
  editMessage,
  messageOf,
  replyTo,
  sentBefore,
  setReaction,
  writeMessage,
} from "./message-actions";
import { landscape } from "./pictures";
import { type MessageRecord, positionOf, type ThreadRecord, textOf } from "./records";
import { readPositionsView, turnStateView, withoutMarks } from "./views";

type Needs = Readonly<{ state: ChatState; media: Media; assistant: Assistant }>;

const MAX_PAGE = 200;
/**
 * Characters of context before a match; after the match there are twice as many.
 */
const SNIPPET_CONTEXT = 60;

/**
 * Must not be empty, because writeMessage records a message for repeats only when its client id is
 * truthy.
 */
const client_id = z.string().check(z.minLength(1));
/**
 * Lists the block types that a person may send; tool blocks, for example, are rejected. Apart from
 * the three fields that the sending route takes out, whatever is read here goes onto the message
 * as it is, so a new field added here is stored too.
 */
const messageFields = {
  client_id,
  blocks: z.array(
    z.discriminatedUnion("type", [
      z.object({ type: z.literal("text"), text: z.string() }),
      z.object({
        type: z.literal("pasted_text"),
        text: z.string(),
        preview: z.string(),
        word_count: z.int(),
      }),
      z.object({
        type: z.literal("gif"),
        provider: z.string(),
        id: z.string(),
        width: z.int(),
        height: z.int(),
        title: z.optional(z.string()),
      }),
    ]),
  ),
  attachment_ids: z._default(z.array(z.string()), []),
  source: z._default(z.enum(["typed", "voice"]), "typed"),
  reply_to: z.optional(z.object({ message_id: z.string(), card_id: z.optional(z.string()) })),
  card_selection: z.optional(z.object({ message_id: z.string(), card_id: z.optional(z.string()) })),
  pasted_link_preview: z.optional(z.object({ url: z.string(), title: z.string(), image: z.base64() })),
  wallet_fill: z.optional(z.looseObject({ label: z.string() })),
  connector_registration: z.optional(z.object({ provider: z.string(), tool_call_id: z.string() })),
};

export function addMessageRoutes(
  { signedIn, inThread, inViewOfThread }: ChatRoutes,
  { state, media, assistant }: Needs,
): void {
  inViewOfThread("GET /messages", ({ thread, member, query }) => {
    const [start, end] = pageBounds(thread, query);
    // The start may be negative, and slice would count that from the end. With 30 messages and a
    // limit of 50 the start is -20, and without the clamp only the last 20 would come back.
    const items = thread.messages.slice(Math.max(start, 0), end);
    return {
      items,
      older_before_id: start > 0 ? items[0]?.id : null,
      newer_after_id: end < thread.messages.length ? items.at(-1)?.id : null,
      history_revision: thread.history_revision,
      turn_state: turnStateView(thread),
      last_read_message_id: member.last_read_message_id,
      read_positions: readPositionsView(thread),
    };
  });

  inThread("POST /messages", (request) => {
    const { thread, account } = request;
    // The three named fields must be turned into records first; the rest is stored unchanged.
    const {
      attachment_ids,
      reply_to,
      pasted_link_preview: link,
      ...fields
    } = readFields(request, messageFields);
    // Comes before anything is attached or kept, so a repeat stores no second preview picture and
    // is not refused over its uploads.
    const repeated = sentBefore(thread, account, fields.client_id);
    if (repeated) return repeated;
    // A message that reports one of these may have neither blocks nor attachments.
    const hasReceipt = fields.wallet_fill || fields.connector_registration;
    if (fields.blocks.length === 0 && attachment_ids.length === 0 && !hasReceipt)
      refuse(422, "empty_message");
    // Looked up before the uploads are attached: a missing target refuses the request while they
    // are still loose.
    const reply = reply_to && replyTo(messageOf(thread, reply_to.message_id), reply_to.card_id);
    const attachments = media.attach(account, attachment_ids);
    const image = link && media.keep("preview.jpg", "image/jpeg", Buffer.from(link.image, "base64"));
    // The picture counts only if a width could be read from its bytes; otherwise the preview goes
    // out without one.
    const link_previews = link
      ? [{ url: link.url, title: link.title, image: image?.width ? image : null, placement: "only" }]
      : [];
    const message = writeMessage(state, thread, account, { ...fields, ...reply, attachments, link_previews });
    // Runs after the message was stored and announced, so whatever the assistant does with it
    // comes later in the thread.
    assistant.hear(thread, message);
    return message;
  });

  inThread("GET /messages/:message", messageIn);
  // Only the author can edit, and only within 15 minutes of created_at. The new text takes the
  // place of all text blocks, while other blocks stay and move in front of it.
  inThread("PATCH /messages/:message", (request) => {
    const { text } = readFields(request, { text: z.string() });
    return editMessage(state, request.thread, request.account, request.parameters.message, text);
  });
  inThread("DELETE /messages/:message", ({ thread, account, parameters }) =>
    deleteMessage(state, thread, account, parameters.message),
  );

  // Replaces this person's earlier reaction, if there was one.
  inThread("PUT /messages/:message/reaction", (request) => {
    const { reaction } = readFields(request, { reaction: z.string().check(z.minLength(1)) });
    return setReaction(state, request.thread, request.account, request.parameters.message, reaction);
  });
  // Leaving out the reaction is what makes setReaction remove it.
  inThread("DELETE /messages/:message/reaction", ({ thread, account, parameters }) =>
    setReaction(state, thread, account, parameters.message),
  );

  inThread("GET /messages/:message/replies", (request) => {
    const { thread } = request;
    const root = messageIn(request);
    // Replies are appended after the message they answer, so the search can start behind the root.
    // Replies to replies carry the root's id as well, which makes the list flat.
    const later = thread.messages.slice(positionOf(thread, root.id) + 1);
    return { items: [root, ...later.filter((message) => message.conversation_branch_id === root.id)] };
  });

  inThread("POST /messages/:message/forward", (request) => {
    const { account } = request;
    const fields = readFields(request, { thread_id: z.string(), client_id });
    const target = state.threadOf(account, fields.thread_id);
    // Looked up in the target thread, where the copy would be, and before the source is read. A
    // repeat is thus answered even when the source was deleted in the meantime.
    const repeated = sentBefore(target, account, fields.client_id);
    if (repeated) return repeated;
    const { blocks, attachments, link_previews, deleted_at } = messageIn(request);
    if (deleted_at) refuse(410, "message_deleted");
    // Copies the blocks and previews so that the two messages share no objects there, and drops
    // tool_use and tool_result blocks. The attachments are left out of the clone: the copy points
    // to the same stored files.
    const content = structuredClone({
      blocks: blocks.filter(({ type }) => !type.startsWith("tool_")),
      link_previews,
    });
    const copy = writeMessage(state, target, account, {
      ...content,
      attachments,
      client_id: fields.client_id,
      forwarded: true,
    });
    assistant.hear(target, copy);
    return copy;
  });

  // The picture is drawn and kept only when no earlier message is found, since the right side of
  // ?? is not evaluated otherwise. The assistant is not told of a meme.
  inThread("POST /messages/:message/meme", (request) => {
    const { thread, account } = request;
    const fields = readFields(request, { client_id });
    const reply = replyTo(messageIn(request));
    return (
      sentBefore(thread, account, fields.client_id) ??
      writeMessage(state, thread, account, {
        ...fields,
        ...reply,
        attachments: [media.keepDrawing("meme.svg", landscape(280))],
      })
    );
  });

  inThread("POST /turns/:turn/cancel", ({ thread, parameters }) =>
    assistant.cancel(thread, parameters.turn ?? ""),
  );

  signedIn("GET api/v1/messages/search", (request) => {
    const { account, query } = request;
    // Uses || and not ??, so that a query of mere spaces is refused too. Trimmed to nothing, it
    // would match every message.
    const needle = query.get("query")?.trim().toLowerCase() || refuse(422, "invalid_request");
    // Collects the matches of all threads and sorts them newest first before paging, since a page
    // may mix threads. Each message keeps its thread beside it for the title and colours.
    const found = state
      .threadsOf(account)
      .flatMap((thread) =>
        thread.messages
          .filter((each) => textOf(each).toLowerCase().includes(needle))
          .map((message) => ({ thread, message })),
      )
      .sort((a, b) => Date.parse(b.message.created_at) - Date.parse(a.message.created_at));
    const { items, next_cursor } = pageOf(found, request);
    return {
      next_cursor,
      items: items.map(({ thread, message }) => ({
        message_id: message.id,
        thread_id: thread.id,
        thread_title: thread.title,
        main_color: thread.main_color ?? null,
        cover_image_url: thread.cover_image_url ?? null,
        is_archived: state.memberOf(thread, account).is_archived,
        is_assistant: message.role === "assistant",
        author: message.user_id && state.person(message.user_id),
        created_at: message.created_at,
        snippet: snippetOf(textOf(message), needle),
      })),
    };
  });
}

function messageIn({ thread, parameters }: ThreadRequest): MessageRecord {
  return messageOf(thread, parameters.message);
}

/** As positions in the thread; either may lie outside it. */
function pageBounds(thread: ThreadRecord, query: URLSearchParams): [start: number, end: number] {
  // A missing, zero or unreadable limit becomes 50, and 500 becomes 200.
  const limit = Math.min(Number(query.get("limit")) || 50, MAX_PAGE);
  // Only one of the three counts: around goes before after, and after goes before before.
  const [before, after, around] = [query.get("before"), query.get("after"), query.get("around")];
  if (around) {
    // An unknown id is refused here. With a limit of 50 and the message at position 100, the page
    // runs from 75 up to but not including 126: 25 on either side and the message itself.
    const middle = positionOf(thread, messageOf(thread, around).id);
    return [middle - Math.floor(limit / 2), middle + Math.floor(limit / 2) + 1];
  }
  if (after) {
    const position = positionOf(thread, after);
    // Steps past the named message if it is still there. If another one stands at that position,
    // the named message is gone, and stepping on would skip one that the client has not seen.
    const start = thread.messages[position]?.id === after ? position + 1 : position;
    return [start, start + limit];
  }
  // The end is exclusive, so the message named by before is not repeated. Without it the page is
  // the newest: of 120 messages, positions 70 to 119.
  const end = before ? positionOf(thread, before) : thread.messages.length;
  return [end - limit, end];
}

function snippetOf(text: string, needle: string) {
  // The needle has to be in lower case and present in the text; the search route sees to both
  // before it calls this.
  const start = text.toLowerCase().indexOf(needle);
  const end = start + needle.length;
  const before = text.slice(Math.max(0, start - SNIPPET_CONTEXT), start);
  // When text was cut off in front, the first piece up to a space is likely half a word and gives
  // way to "…": "er the old bridge" becomes "…the old bridge". A match at the very start or end
  // leaves an empty part, which is dropped.
  return [
    {
      text: withoutMarks(start > SNIPPET_CONTEXT ? before.replace(/^\S*\s/, "…") : before),
      highlighted: false,
    },
    { text: text.slice(start, end), highlighted: true },
    { text: withoutMarks(text.slice(end, end + 2 * SNIPPET_CONTEXT)), highlighted: false },
  ].filter((part) => part.text !== "");
}
