import type { NativeRequestAnswer, NativeSendRequest } from "@/packages/desktop-contract/native";
import { createLogger } from "@/packages/log/logger";
import type { AccountSession } from "@/renderer/account/account-session";
import type { SendEnd } from "@/renderer/chat/conversation/composing";
import type { Conversation } from "@/renderer/chat/conversation/conversation";
import type { MessageAttachment } from "@/renderer/chat/model/attachment";
import type { Draft } from "@/renderer/chat/model/draft";
import type { Message } from "@/renderer/chat/model/message";
import { replyTargetOf } from "@/renderer/chat/model/reply-target";
import { isDeserted, type Thread } from "@/renderer/chat/model/thread";
import { findMainAgentThread } from "@/renderer/chat/model/thread-order";
import { waitForThreadInList } from "@/renderer/chat/threads/wait-for-thread";
import { prepareUpload } from "@/renderer/composer/attachments/prepare-upload";
import { delay, NEVER_ABORTED } from "@/renderer/platform/async/abort";
import { createMutex } from "@/renderer/platform/async/mutex";
import type { ConvertHeif } from "@/renderer/platform/host/photo-library";
import { type HideReplies, hidesReplies } from "@/renderer/platform/settings/hide-replies";
import type { Observable } from "@/renderer/platform/state/observable";
import { messagesChatIdOfRow } from "@/renderer/threads/messages-row-id";
import { forAssistant } from "@/renderer/transcript/mentions/name-assistant";
import { branchRootOf } from "@/renderer/transcript/rows/message-index";
import { answerInMessages } from "./answer-in-messages";
import { shownTitle } from "./shown-title";
import { awaitedSends } from "./tell-of-failed-sends";

const log = createLogger("native-surfaces");

/** Without the service, the text waits in the chat that the list has, and the person hears if it fails there. */
const LONGEST_WAIT_MS = 3000;

/** What is written goes out in its order, however long it takes to read what each answers. */
const inOrder = createMutex();

/** Sends what the person wrote outside the client's windows, such as a reply to a notification. */
export async function sendNativeRequest(
  request: NativeSendRequest,
  session: Pick<AccountSession, "account" | "chat" | "device" | "queryClient" | "signal">,
  hideReplies: Observable<HideReplies>,
  convertHeif?: ConvertHeif,
): Promise<NativeRequestAnswer> {
  const { id: clientId, target, text, attachments } = request;
  const { chat, signal } = session;
  if (text.trim() === "" && attachments.length === 0) return { outcome: "failed" };
  const messagesChatId = target.kind === "thread" ? messagesChatIdOfRow(target.threadId) : undefined;
  if (messagesChatId !== undefined) return answerInMessages(messagesChatId, request, session);
  const isOpen = (thread: Thread) => !thread.isArchived && !isDeserted(thread, session.account.profileId);
  const findTarget = (threads: readonly Thread[]) =>
    target.kind === "main"
      ? findMainAgentThread(threads)
      : threads.find((thread) => thread.id === target.threadId && isOpen(thread));
  // The list of an earlier run may still have a chat that is gone, and the text would go with it, unsaid.
  if (chat.threads.getSnapshot().status === "restored")
    await Promise.allSettled([Promise.race([chat.threads.refresh(), delay(LONGEST_WAIT_MS, signal)])]);
  const thread = await waitForThreadInList(chat.threads, findTarget, signal);
  if (!thread) return { outcome: signal.aborted ? "failed" : "unavailable" };

  const conversation = chat.conversation(thread.id);
  const uploaded: MessageAttachment[] = [];
  let hearEnd: (end: SendEnd) => void = () => {};
  const ended = new Promise<SendEnd>((resolve) => {
    hearEnd = resolve;
  });
  try {
    for (const { bytes, filename, mimeType } of attachments) {
      const file = new File([new Uint8Array(bytes)], filename, { type: mimeType });
      const prepared = await prepareUpload(file, convertHeif, signal);
      uploaded.push(await conversation.uploadAttachment(prepared.content, prepared.filename, signal));
    }
    signal.throwIfAborted();
    const answered = await inOrder(() => readAnswered(target, conversation, signal));
    const draft = {
      ...answerTo(answered, text.trim(), chat.threads.peek(thread.id) ?? thread, hideReplies.getSnapshot()),
      attachments: uploaded,
      pastedTexts: [],
      clientId,
    };
    awaitedSends.add(clientId);
    await conversation.send(draft, { keepsDraft: true, onEnd: hearEnd });
  } catch (error) {
    awaitedSends.delete(clientId);
    log.error("Could not send a native request", { error });
    for (const { id } of uploaded) conversation.discardAttachment(id);
    return { outcome: "failed" };
  }
  // Whoever wrote it looks elsewhere, and wouldn't see that it wasn't delivered.
  const mayEnd = chat.connection.getSnapshot() !== "unreachable";
  const end = mayEnd && (await Promise.race([ended, delay(LONGEST_WAIT_MS, NEVER_ABORTED)]));
  awaitedSends.delete(clientId);
  if (end && end.state === "failed")
    return { outcome: "failed", ...(chat.threads.peek(thread.id) && { threadId: thread.id }) };
  return { outcome: "accepted", threadId: thread.id, threadTitle: shownTitle(thread, session) };
}

async function readAnswered(
  target: NativeSendRequest["target"],
  conversation: Conversation,
  signal: AbortSignal,
): Promise<Message | undefined> {
  if (target.kind !== "thread" || target.messageId === undefined) return undefined;
  const { messageId } = target;
  const known = conversation.getSnapshot().messages.findLast(({ id }) => id === messageId);
  if (known) return known;
  const reading = conversation.getMessage(messageId).catch((error: unknown) => {
    log.warning("Could not read what a reply answers", { error });
    return undefined;
  });
  return (await Promise.race([reading, delay(LONGEST_WAIT_MS, signal)])) ?? undefined;
}

/** The words as they reach whoever asked: beside the question if others have followed it, and by name for the assistant. */
function answerTo(
  answered: Message | undefined,
  text: string,
  thread: Thread,
  hideReplies: HideReplies,
): Pick<Draft, "text" | "replyTo"> {
  if (!answered) return { text };
  const isFollowed = (thread.lastMessageId ?? "") > answered.id;
  // A quote would fold the answer away, in a group for most who read it.
  const folds = thread.kind === "group" || hidesReplies(hideReplies, thread.kind);
  const needsQuote = branchRootOf(answered) !== undefined || (isFollowed && !folds);
  const replyTo = needsQuote ? replyTargetOf(answered) : undefined;
  if (replyTo) return { text, replyTo };
  return { text: answered.role === "assistant" ? forAssistant(text, thread) : text };
}
