import type { ChatState } from "@/renderer/chat/chat-state";
import type { DeliveryState, Draft, PageContext, SendDraft } from "@/renderer/chat/model/draft";
import { UPLOADED_FILE, WAITING_FILE } from "@/renderer/chat/outbox/draft-parts";
import { forwardOf, sendOfDraft } from "@/renderer/chat/outbox/outgoing";
import { logSetback } from "@/renderer/chat/store/log";
import { STRAGGLER_MS } from "@/renderer/chat/store/timers";
import { connectorClientId } from "@/renderer/chat/wire/message-body";
import { holdQuit } from "@/renderer/platform/api/settle-change";
import { delay } from "@/renderer/platform/async/abort";
import { waitForSnapshot } from "@/renderer/platform/async/wait-for-snapshot";

export type SendOptions = Readonly<{
  /** For a send that doesn't come from the composer, whose draft stays. */
  keepsDraft?: boolean;
  pageContext?: PageContext;
  /** For a writer who doesn't see the conversation, and how a send ends there. Is called if the page lives to learn it. */
  onEnd?(end: SendEnd): void;
}>;

/** A failed send waits in its conversation, unless that has gone with it. */
export type SendEnd = Readonly<{ clientId: string; state: "delivered" | Exclude<DeliveryState, "sending"> }>;

/** A conversation's operations on what the person writes: the draft, its uploads, and the sends. */
export function createComposing(threadId: string, state: ChatState) {
  const {
    apis,
    changes,
    rows,
    drafts,
    sends,
    releaser,
    uploads,
    unfinished,
    typing,
    creations,
    pool,
    random,
    now,
    reach,
    signal,
  } = state;
  const underWay = changes.threadView(threadId, () => sends.of(threadId));

  function requireThread(id: string): void {
    signal.throwIfAborted();
    if (creations.started.get(id)?.status === "discarded") throw new Error("The thread is not created yet");
  }

  async function endOf(clientId: string): Promise<SendEnd> {
    const stateOf = (shown: ReturnType<typeof sends.of>) => {
      const { deliveryState } = shown.find((send) => send.clientId === clientId) ?? { deliveryState: "none" };
      return deliveryState === "sending" ? undefined : deliveryState;
    };
    const state = await waitForSnapshot(underWay, stateOf, signal);
    if (state !== "none") return { clientId, state };
    return { clientId, state: rows.confirmed(threadId) ? "delivered" : "failed" };
  }

  return {
    getDraft: () => drafts.get(threadId),
    setDraft: (draft: Draft) => drafts.set(threadId, draft),
    /** In a conflict, writes this window's draft over the other's. */
    keepDraft: () => drafts.keep(threadId),
    /** In a conflict, makes the other window's draft this one's, and answers with it. */
    takeOtherDraft: () => drafts.takeOther(threadId),

    /** Takes the composer's text; a blank one ends the typing. */
    noteTyping(text: string): void {
      if (text.trim() === "") typing.end(threadId);
      else if (pool.get(threadId).reading.isShared() && !creations.pendingStatus(threadId))
        typing.note(threadId);
    },

    uploadAttachment: (content: Blob, filename: string, own?: AbortSignal) =>
      apis.media.upload(content, filename, own),
    uploadDraftFile: uploads.uploadDraftFile,
    discardAttachment: releaser.release,
    /** Fails soon after an outage in which its line has died, and is worth another try then. */
    transcribe: (clip: Blob, filename: string, own: AbortSignal) =>
      apis.media.transcribe(clip, filename, own, reach),

    /**
     * Resolves once the send is stored. From then on it is the engine's to deliver, across restarts if need be, as soon as
     * its files are uploaded and the service has its thread.
     */
    async send(
      draft: SendDraft,
      { keepsDraft = false, pageContext, onEnd }: SendOptions = {},
    ): Promise<void> {
      requireThread(threadId);
      const clearing = keepsDraft ? undefined : drafts.clearingFor(threadId, draft);
      const { connectorRegistration } = draft;
      const clientId = connectorRegistration
        ? await connectorClientId(connectorRegistration)
        : (draft.clientId ?? random.uuid());
      const send = sendOfDraft(draft, { clientId, createdAt: new Date(now()) }, pageContext);
      typing.end(threadId);
      // A send without its files would be of no use after a crash. What can't be stored can leave once it is uploaded.
      const waiting = draft.attachments.filter(({ isWaiting }) => isWaiting);
      if (waiting.length > 0) await unfinished.flush();
      if (waiting.some(({ id }) => unfinished.isFailing({ kind: WAITING_FILE, id })))
        throw new Error("A file of the message could not be stored");
      await sends.add(threadId, send, clearing);
      if (onEnd) endOf(clientId).then(onEnd, (error) => logSetback("Could not follow a message", error));
    },

    /** Becomes a send of the target thread. */
    async forward(messageId: string, targetThreadId: string): Promise<void> {
      const message = pool.peek(threadId)?.find(messageId);
      if (!message) throw new Error("The message is not loaded");
      requireThread(targetThreadId);
      await sends.add(
        targetThreadId,
        forwardOf(message, { clientId: random.uuid(), createdAt: new Date(now()) }),
      );
    },

    /** For a failed or uncertain send. */
    async retry(clientId: string): Promise<void> {
      await sends.retry(threadId, clientId);
      // It waits for its thread, and fails again with it.
      if (creations.pendingStatus(threadId) === "failed")
        await creations.retry(threadId).catch((error) => logSetback("Could not create a chat", error));
    },

    /** For a send on its way. If the service turns out to have its message, that is deleted. */
    async cancel(clientId: string): Promise<void> {
      // Only this page knows that the message isn't wanted.
      void holdQuit(delay(STRAGGLER_MS, signal));
      await sends.remove(threadId, clientId, "sending");
    },

    /** For an uncertain send. */
    async dismiss(clientId: string): Promise<void> {
      await sends.remove(threadId, clientId, "uncertain");
    },

    /** For a failed send. Its uploads go with it, unless the draft has taken them back. */
    async discard(clientId: string): Promise<void> {
      const send = await sends.remove(threadId, clientId);
      if (!send || send.forwarded) return;
      for (const { id } of send.attachments) {
        const uploaded = unfinished.get({ kind: UPLOADED_FILE, id });
        releaser.release(id);
        if (uploaded) releaser.release(uploaded.id);
      }
    },
  };
}
