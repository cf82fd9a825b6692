/*
 * Sends a draft and keeps track of how the try ended. The try is stored through `drafts.begin`
 * before the request leaves and closed by `drafts.finish` afterwards, while `busy` holds the
 * conversation's ids so that a second send is turned away. One conversation can go by several ids,
 * which `idsOf` gathers; `homeOf` picks the one its draft and attempts are stored under.
 */
import { createLogger } from "@/packages/log/logger";
import type { Draft } from "@/renderer/chat/model/draft";
import type { MessagesSource } from "@/renderer/platform/host/source-adapters";
import { createEmitter } from "@/renderer/platform/state/emitter";
import { messagesSendKey } from "@/renderer/platform/storage/messages-send-key";
import type { KnownChats } from "./known-chats";
import type { MessagesAttempt, MessagesDrafts, MessagesSendOutcome } from "./messages-drafts";
import { messagesSendRequest } from "./messages-request";

type Needs = Readonly<{
  source: Pick<MessagesSource, "call">;
  drafts: MessagesDrafts;
  known: KnownChats;
  /** Of the present connection, if there is one. */
  connected(): AbortSignal | undefined;
  signal: AbortSignal;
}>;

const log = createLogger("messages-inbox");

/**
 * Sends drafts. All that the person has with somebody alone is one conversation here: the chats, of which Messages can
 * have several, and what was composed before there was one.
 */
export function createMessagesSending({ source, drafts, known, connected, signal }: Needs) {
  const busy = new Set<string>();
  const { subscribe, emit } = createEmitter();
  // Sending in one of two chats with the same person makes the other busy too, as their ids
  // overlap.
  const isSending = (id: string) => idsOf(id).some((each) => busy.has(each));
  return { subscribe, homeOf, composedWith, lastAttempt, isSending, send };

  /** The id that the draft of a conversation is kept under. */
  function homeOf(id: string): string {
    if (drafts.recipient(id) !== undefined) return id;
    // What was composed to the same person comes first, then the native id, and the given id if
    // neither is known.
    return composedWith(known.recipients(id)) ?? known.nativeId(id) ?? id;
  }

  function composedWith(recipients: readonly string[]): string | undefined {
    if (recipients.length === 0) return undefined;
    for (const { id, recipient } of drafts.entries())
      if (recipient !== undefined && recipients.includes(recipient)) return id;
    return undefined;
  }

  /** With a key, a try of that draft that may have gone out comes first. */
  function lastAttempt(id: string, key?: string): MessagesAttempt | undefined {
    // Looks under all the ids, because the home can change between tries, for instance once
    // something is composed to the same person.
    const attempts = idsOf(id).map((each) => drafts.attempt(each, key));
    const uncertain = attempts.find((attempt) => attempt?.status === "unknown" && attempt.key === key);
    return uncertain ?? drafts.attempt(homeOf(id));
  }

  async function send(id: string, draft: Draft, keepsDraft = false): Promise<MessagesSendOutcome> {
    const key = messagesSendKey(draft);
    const connection = connected();
    if (!connection || isSending(id)) return "not_sent";
    const last = lastAttempt(id, key);
    // The same draft may already have arrived, so it isn't sent twice.
    if (last?.key === key && last.status === "unknown") return "unknown";
    const request = requestOf(id, draft);
    if (!request) return "not_sent";

    // Worked out once, because `known` may learn more during the send and the ids freed at the end
    // must be those added here. Nothing is awaited between the check of `isSending` and this, so
    // two calls can't both pass.
    const ids = idsOf(id);
    for (const each of ids) busy.add(each);
    try {
      const home = homeOf(id);
      try {
        // Before the message leaves, so that a page which ends in between knows of the try afterwards.
        await drafts.begin(home, key);
      } catch (error) {
        log.warning("Could not store that a message is about to go out", { error });
        return "not_sent";
      }
      // Storing took time; if the connection ended meanwhile, nothing has left and `not_sent` is
      // certain.
      const outcome = connection.aborted ? "not_sent" : await ask(request);
      if (!signal.aborted) await drafts.finish(home, key, outcome, keepsDraft ? undefined : draft);
      return outcome;
    } finally {
      for (const each of ids) busy.delete(each);
      emit();
    }
  }

  async function ask(request: NonNullable<ReturnType<typeof requestOf>>): Promise<MessagesSendOutcome> {
    try {
      const answer = await source.call(request);
      if (answer.access === "denied") return "not_allowed";
      return "status" in answer ? answer.status : "unknown";
    } catch (error) {
      log.warning("Messages did not answer a send", { error });
      // The message may have gone out before the call failed, so this can't count as `not_sent`.
      return "unknown";
    }
  }

  function requestOf(id: string, draft: Draft) {
    const nativeId = known.nativeId(id);
    if (nativeId !== undefined) return messagesSendRequest({ chat_id: nativeId }, draft);
    const recipient = drafts.recipient(id);
    return recipient === undefined ? undefined : messagesSendRequest({ recipient }, draft);
  }

  function idsOf(id: string): string[] {
    const recipient = drafts.recipient(id);
    const recipients = recipient === undefined ? known.recipients(id) : [recipient];
    const chatIds = new Set([id, ...known.directWith(recipients)]);
    const nativeIds = [...chatIds].flatMap((chatId) => known.nativeId(chatId) ?? []);
    // Chat `7` with native id `n7` and a composed `draft-1` to the same person give `7`, `n7` and
    // `draft-1`.
    return [...chatIds, ...nativeIds, composedWith(recipients) ?? []].flat();
  }
}
