/*
 * Sends each request down one of three paths: a verification code through the person's approval,
 * an inbox operation through a check of the sign-in, and the rest straight to the connector. The
 * two guarded paths note the session before they wait and compare it afterwards, so an answer that
 * comes after a change of account is withheld. The current code attempt is shared by the code
 * path, `cancel` and `follow`, which is how either of them can end an approval under way.
 */
import * as z from "zod/mini";
import {
  type MessagesRequest,
  type MessagesResult,
  messagesResultSchema,
} from "@/packages/desktop-contract/messages";
import type { AuthSnapshot } from "@/packages/desktop-contract/shared-records";
import { textSchema } from "@/packages/desktop-contract/value-schemas";
import { createNativeConnector, type NativeConnector } from "@/src/main/native/native-connector";
import type { NativePart } from "@/src/main/native/native-module";
import { readAnswer } from "@/src/main/native/read-answer";
import type { ConfirmCode } from "./message-code-review";
import { createMessagesMedia, isVoiceNote, type MessagesMedia, PLAYABLE_AUDIO } from "./messages-media";

export type Messages = Pick<NativeConnector<MessagesRequest, MessagesResult>, "access"> &
  Readonly<{
    /** `threadId` names the conversation that asks. */
    call(request: MessagesRequest, threadId: string | null): Promise<MessagesResult>;
    media: MessagesMedia;
    /** The page that would hear of a code is gone. */
    cancel(): void;
    /** Ends what an earlier account was given or waits for. */
    follow(): void;
  }>;

const NAME = "Messages";
const DENIED: MessagesResult = { access: "denied" };
/**
 * The same answer stands for no code found, a refusal, a timeout, a cancelled attempt and one
 * already running, so the page can't tell these apart.
 */
const WITHHELD: MessagesResult = { access: "allowed", code: null };
const REVIEW_MS = 110_000;

/**
 * Reads and writes this computer's Messages. What serves the client's own inbox belongs to the signed-in account, and
 * a verification code goes out only once the person has approved the web site for it.
 */
export function createMessages(
  native: NativePart<"messages">,
  current: () => AuthSnapshot,
  confirm: ConfirmCode,
): Messages {
  const connector = createNativeConnector(
    NAME,
    { access: (ask) => native.messagesAccess(ask), call: (request) => native.messagesCall(request) },
    messagesResultSchema,
  );
  /** Every sign-in has its own, also that of the same person. */
  const session = () => {
    const snapshot = current();
    return snapshot.kind === "authenticated" ? snapshot.binding.generation : undefined;
  };
  const media = createMessagesMedia({
    session,
    async find(chatId, attachmentId) {
      // This skips the connector, whose schema is for page results, and reads the answer with a
      // schema of its own.
      const request = { op: "inbox_attachment", chat_id: chatId, attachment_id: attachmentId };
      const answer = await native.messagesCall(JSON.stringify(request));
      return readAnswer(`${NAME} did not answer`, attachmentSchema, answer).attachment;
    },
  });
  // At most one attempt holds this place. It keeps the session it began in, so that `follow` can
  // tell whether it is outdated.
  let attempt: Readonly<{ session: string; abort: AbortController }> | undefined;

  async function callInbox(request: MessagesRequest): Promise<MessagesResult> {
    const asking = session();
    if (asking === undefined) return DENIED;
    const result = await connector.call(request);
    // A new sign-in of the same person counts as a change too.
    if (session() !== asking) return DENIED;
    return request.op === "inbox_read" ? withMedia(result, request.chat_id, media) : result;
  }

  async function releaseCode(
    request: Extract<MessagesRequest, { op: "code" }>,
    threadId: string | null,
  ): Promise<MessagesResult> {
    const asking = session();
    if (asking === undefined || attempt) return WITHHELD;
    const own = { session: asking, abort: new AbortController() };
    // Nothing is awaited between the check above and this line, so two requests can't both take
    // the place.
    attempt = own;
    const { signal } = own.abort;
    const isOver = () => signal.aborted || session() !== asking;
    let limit: NodeJS.Timeout | undefined;
    try {
      const result = await connector.call(request);
      if (result.access === "denied") return result;
      // Cancelling doesn't stop the native call. It is noticed here, before the person is asked
      // anything.
      if (!("code" in result) || !result.code || isOver()) return WITHHELD;
      // The time runs from when a code is found, so a slow lookup takes none of the person's 110
      // seconds.
      limit = setTimeout(() => own.abort.abort(), REVIEW_MS);
      const isApproved = await confirm(result.code, request.host, signal, threadId);
      // An approval alone isn't enough, as the account may have changed while the question was
      // open.
      if (!isApproved || isOver()) return WITHHELD;
      return { access: "allowed", approved_host: request.host, code: result.code };
    } finally {
      clearTimeout(limit);
      // After `cancel` a newer attempt may already hold the place, and this one must not clear it.
      if (attempt === own) attempt = undefined;
    }
  }

  function cancel() {
    const cancelled = attempt;
    attempt = undefined;
    cancelled?.abort.abort();
  }

  return {
    access: connector.access,
    call(request, threadId) {
      if (request.op === "code") return releaseCode(request, threadId);
      return request.op.startsWith("inbox") ? callInbox(request) : connector.call(request);
    },
    media,
    cancel,
    follow() {
      media.follow();
      // An attempt from session "a" goes on while "a" lasts, and ends once the session is "b" or
      // undefined.
      if (attempt && attempt.session !== session()) cancel();
    },
  };
}

const attachmentSchema = z.object({
  attachment: z.nullable(
    z.object({ path: textSchema(1, 4096), type: z.string().check(z.regex(/^[\w.+-]+\/[\w.+-]+$/)) }),
  ),
});

/** Says where the pages find each attachment, and what they get there. */
function withMedia(result: MessagesResult, chatId: string, media: MessagesMedia): MessagesResult {
  if (!("local" in result)) return result;
  return {
    ...result,
    messages: result.messages.map((message) => ({
      ...message,
      attachments: message.attachments.map((attachment) => {
        // Without an id there is nothing to look the attachment up by, so it gets no address.
        if (attachment.id === undefined) return attachment;
        const url = media.addressOf(chatId, attachment.id);
        const type = isVoiceNote(attachment.type) ? PLAYABLE_AUDIO : attachment.type;
        return { ...attachment, type, url, download_url: `${url}?original=1` };
      }),
    })),
  };
}
