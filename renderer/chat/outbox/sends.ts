import type { ConnectionStatus } from "@/renderer/chat/connection/connection";
import type { MessageAttachment } from "@/renderer/chat/model/attachment";
import type { DeliveryState, DraftAttachment, OutgoingSend } from "@/renderer/chat/model/draft";
import type { Message } from "@/renderer/chat/model/message";
import type { ChatRecord, StoredSend } from "@/renderer/chat/storage/stored-shapes";
import type { Changes } from "@/renderer/chat/store/changes";
import { isSignedOutElsewhere, log, logSetback } from "@/renderer/chat/store/log";
import type { Edit } from "@/renderer/chat/store/proposals";
import { createRowMap, type RowMap } from "@/renderer/chat/store/row-map";
import { isRefusal } from "@/renderer/platform/api/retries";
import { abortError, onAbort } from "@/renderer/platform/async/abort";
import { createEmitter, type Subscribable } from "@/renderer/platform/state/emitter";
import type { Observable } from "@/renderer/platform/state/observable";
import { type DraftSummary, summarizeDraft } from "./draft-content";
import type { RecordChange } from "./drafts";
import { reworded } from "./reworded";
import { sendWhenReachable } from "./send-when-reachable";
import type { SharedRecords } from "./shared-records";

/**
 * The messages that this page sent or found stored, until the service has them. A send is stored before it is posted and
 * stays stored until its message is seen; the service takes a client id once, so posting it again never doubles it. Until
 * it can be posted, because its files still upload or its thread is being created, it holds back those behind it.
 */
export type Sends = Readonly<{
  of(threadId: string): readonly OutgoingSend[];
  threadIds(): Iterable<string>;
  /** Of each thread, the latest message that couldn't be delivered. */
  undelivered: Pick<RowMap<DraftSummary>, "snapshot">;
  /** A message couldn't be delivered, by whatever window. */
  failed: Subscribable<FailedSend>;
  /** Resolves once the send is stored, in one update with `alongside`. */
  add(threadId: string, send: StoredSend, alongside?: RecordChange): Promise<void>;
  /** Delivers what an earlier page left on its way. */
  resume(): void;
  /** Ends the send that became this message, if there is one. */
  settle(message: Message): void;
  retry(threadId: string, clientId: string): Promise<void>;
  /** Gives a send other words, and another try if it couldn't be delivered. What is being posted has the old ones. */
  reword(threadId: string, clientId: string, text: string): Promise<void>;
  /** Gives up a send, if it is in `state` or none is named, and answers with it. */
  remove(threadId: string, clientId: string, state?: DeliveryState): Promise<OutgoingSend | undefined>;
  forget(threadId: string): void;
}>;

export type FailedSend = Readonly<{ threadId: string; clientId: string }>;

type Needs = Readonly<{
  records: SharedRecords;
  changes: Changes;
  /** Whether the service has the thread. Once it does, `resume` is due. */
  isCreated(threadId: string): boolean;
  upload(attachment: DraftAttachment, signal: AbortSignal): Promise<MessageAttachment>;
  /** No send needs the file any more. */
  onUploaded(fileId: string): void;
  post(threadId: string, send: StoredSend, signal: AbortSignal): Promise<Message>;
  onDelivered(message: Message): void;
  /** Whether the message that a send became is among the loaded ones. */
  isLoaded(threadId: string, clientId: string): boolean;
  connection: Observable<ConnectionStatus>;
  viewerId: string;
  signal: AbortSignal;
}>;

type ShownSend = StoredSend & OutgoingSend;
type Outcome = Pick<OutgoingSend, "deliveryState" | "errorCode">;

const NONE: readonly ShownSend[] = [];
/** Only a GIF has nothing that a draft has. */
const GIF_SUMMARY: DraftSummary = { text: "", attachmentCount: 1, onlyReply: false };

export function createSends(needs: Needs): Sends {
  const {
    records,
    changes,
    isCreated,
    upload,
    onUploaded,
    post,
    onDelivered,
    isLoaded,
    connection,
    viewerId,
    signal,
  } = needs;
  const shown = new Map<string, readonly ShownSend[]>();
  const deliveries = new Map<string, Readonly<{ clientId: string; controller: AbortController }>>();
  const undelivered = createRowMap<DraftSummary>(changes);
  const failed = createEmitter<FailedSend>(log);
  const of = (threadId: string) => shown.get(threadId) ?? NONE;
  const find = (threadId: string, clientId: string | undefined) =>
    of(threadId).find((send) => send.clientId === clientId && !send.isHidden);

  for (const { threadId, sends } of records.lastSeen()) {
    if (sends.length === 0) continue;
    shown.set(threadId, sends.map(toShown));
    noteUndelivered(threadId);
  }
  records.seen.subscribe((record) => {
    const { threadId } = record;
    const stranded = record.sends.filter((send) => isStranded(threadId, send));
    show(threadId, (sends) => {
      // Whichever window took a send out of the record, it was delivered or given up.
      const left = without(sends, ({ clientId }) => !holds(record, clientId));
      return stranded.length > 0 ? [...left, ...stranded.map(toShown)] : left;
    });
    for (const { clientId } of stranded) failed.emit({ threadId, clientId });
  });
  onAbort(signal, () => {
    for (const { controller } of deliveries.values()) controller.abort(signal.reason);
  });

  return {
    of,
    threadIds: () => shown.keys(),
    undelivered,
    failed,
    async add(threadId, send, alongside) {
      const storing = records.update(
        threadId,
        (record) => ({ ...(alongside?.edit(record) ?? record), sends: withSend(record.sends, send) }),
        () => {
          alongside?.committed();
          show(threadId, (sends) => withSend(sends, toShown(send)));
          // A connector's registration was sent before, or a page that has just started was quicker to deliver it.
          if (isLoaded(threadId, send.clientId)) settle(threadId, send.clientId);
        },
      );
      await storing.finally(alongside?.ended);
    },
    resume() {
      for (const threadId of shown.keys()) steer(threadId);
    },
    settle({ threadId, clientId, userId = viewerId }) {
      // Two members who answer the same connector card use the same client id.
      if (userId === viewerId) settle(threadId, clientId);
    },
    retry,
    async reword(threadId, clientId, text) {
      const edit = <Send extends StoredSend>(sends: readonly Send[]) =>
        sends.map((send) => (send.clientId === clientId ? reworded(send, text) : send));
      show(threadId, edit);
      await store(threadId, clientId, edit);
      await retry(threadId, clientId);
    },
    async remove(threadId, clientId, state) {
      const send = find(threadId, clientId);
      if (!send || (state && send.deliveryState !== state)) return undefined;
      try {
        await takeOut(threadId, clientId);
        return send;
      } catch (error) {
        // Its request was broken off, and nobody knows how far that had come.
        const deliveryState = send.deliveryState === "sending" ? "uncertain" : send.deliveryState;
        show(threadId, amended(clientId, { isHidden: false, deliveryState }));
        throw error;
      }
    },
    forget: (threadId) => show(threadId, () => NONE),
  };

  async function retry(threadId: string, clientId: string): Promise<void> {
    const send = find(threadId, clientId);
    if (send && send.deliveryState !== "sending")
      await conclude(threadId, clientId, { deliveryState: "sending", errorCode: undefined });
  }

  /** Another window couldn't deliver it, and may be one in which nobody would see that. */
  function isStranded(threadId: string, { clientId, deliveryState }: StoredSend): boolean {
    const isKnown = of(threadId).some((send) => send.clientId === clientId) || isLoaded(threadId, clientId);
    return deliveryState !== "sending" && !isKnown;
  }

  function show(threadId: string, edit: Edit<readonly ShownSend[]>): void {
    const sends = edit(of(threadId));
    if (sends === of(threadId)) return;
    if (sends.length > 0) shown.set(threadId, sends);
    else shown.delete(threadId);
    steer(threadId);
    changes.batch(() => {
      noteUndelivered(threadId);
      changes.touchThread(threadId);
    });
  }

  function noteUndelivered(threadId: string): void {
    const latest = of(threadId).findLast((send) => send.deliveryState !== "sending" && !send.isHidden);
    undelivered.set(threadId, latest && (summarizeDraft(latest) ?? GIF_SUMMARY));
  }

  /** Keeps one delivery running for as long as a send waits, and none for a send that has ended. */
  function steer(threadId: string): void {
    const running = deliveries.get(threadId);
    if (running && find(threadId, running.clientId)?.deliveryState === "sending") return;
    running?.controller.abort(abortError());
    deliveries.delete(threadId);
    const next = of(threadId).find((send) => send.deliveryState === "sending" && !send.isHidden);
    if (!next || !isCreated(threadId) || signal.aborted) return;
    const controller = new AbortController();
    deliveries.set(threadId, { clientId: next.clientId, controller });
    // Not within the change that asked for it: the update that this starts must queue behind the one of that change.
    queueMicrotask(() => deliver(threadId, next, controller.signal));
  }

  async function deliver(threadId: string, send: StoredSend, own: AbortSignal): Promise<void> {
    let whole: StoredSend | undefined;
    try {
      whole = await withFiles(threadId, send, own);
      const posted = whole;
      const attempt = async () => {
        await checkRecord(threadId);
        own.throwIfAborted();
        return post(threadId, find(threadId, send.clientId) ?? posted, own);
      };
      // Those behind it wait with it.
      const message = await sendWhenReachable(attempt, connection, own);
      changes.batch(() => {
        onDelivered(message);
        settle(threadId, send.clientId);
      });
    } catch (error) {
      if (own.aborted) return;
      logSetback("Could not deliver a message", error);
      const outcome: Outcome = isRefusal(error)
        ? { deliveryState: "failed", errorCode: error.errorCode }
        : { deliveryState: whole ? "uncertain" : "failed" };
      await conclude(threadId, send.clientId, outcome);
    }
  }

  /** From then on the send has what the service knows its files by. */
  async function withFiles(threadId: string, send: StoredSend, own: AbortSignal): Promise<StoredSend> {
    const { clientId, request } = send;
    const waiting = send.attachments.filter(({ isWaiting }) => isWaiting);
    if (waiting.length === 0 || request.kind === "forward") return send;
    const attachments = await Promise.all(send.attachments.map((each) => upload(each, own)));
    own.throwIfAborted();
    const latest = find(threadId, clientId)?.request;
    const words = latest?.kind === "message" ? latest.body : request.body;
    const body = { ...words, attachment_ids: attachments.map(({ id }) => id) };
    const uploaded = { attachments, request: { ...request, body } };
    show(threadId, amended(clientId, uploaded));
    await store(threadId, clientId, amended(clientId, uploaded));
    for (const { id } of waiting) onUploaded(id);
    return { ...send, ...uploaded };
  }

  /** Seeing the record ends a send that has left it. One that can't be seen is no reason to hold a message back. */
  async function checkRecord(threadId: string): Promise<void> {
    try {
      await records.update(threadId, (record) => record);
    } catch (error) {
      if (isSignedOutElsewhere(error)) deliveries.get(threadId)?.controller.abort(abortError());
      logSetback("Could not check a message before sending it", error);
    }
  }

  function settle(threadId: string, clientId: string | undefined): void {
    const send = of(threadId).find((each) => each.clientId === clientId);
    if (!send) return;
    const drop = () => show(threadId, (sends) => without(sends, (each) => each.clientId === clientId));
    // It is being taken out already, and must not come back beside its message if that fails.
    if (send.isHidden) drop();
    else {
      takeOut(threadId, send.clientId).catch((error) => {
        logSetback("Could not strike a delivered message from the unsent work", error);
        drop();
      });
    }
  }

  function takeOut(threadId: string, clientId: string): Promise<unknown> {
    show(threadId, amended(clientId, { isHidden: true }));
    return store(threadId, clientId, (sends) => without(sends, (send) => send.clientId === clientId));
  }

  async function conclude(threadId: string, clientId: string, outcome: Outcome): Promise<void> {
    show(threadId, amended(clientId, outcome));
    if (outcome.deliveryState !== "sending") failed.emit({ threadId, clientId });
    await store(threadId, clientId, amended(clientId, outcome)).catch((error) =>
      logSetback("Could not store the state of a message", error),
    );
  }

  function store(threadId: string, clientId: string, edit: Edit<readonly StoredSend[]>): Promise<unknown> {
    return records.update(threadId, (record) =>
      holds(record, clientId) ? { ...record, sends: edit(record.sends) } : record,
    );
  }
}

function toShown(send: StoredSend): ShownSend {
  return { ...send, isHidden: false };
}

function holds(record: ChatRecord, clientId: string): boolean {
  return record.sends.some((send) => send.clientId === clientId);
}

/** A connector's registration comes with the same client id each time, and stays one send. */
function withSend<Send extends StoredSend>(sends: readonly Send[], send: Send): readonly Send[] {
  const index = sends.findIndex(({ clientId }) => clientId === send.clientId);
  return index < 0 ? [...sends, send] : sends.with(index, send);
}

function without<Send>(sends: readonly Send[], isGone: (send: Send) => boolean): readonly Send[] {
  return sends.some(isGone) ? sends.filter((send) => !isGone(send)) : sends;
}

function amended(clientId: string, members: Partial<ShownSend>) {
  return <Send extends StoredSend>(sends: readonly Send[]): readonly Send[] =>
    sends.map((send) => (send.clientId === clientId ? { ...send, ...members } : send));
}
