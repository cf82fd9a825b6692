import type { MessageAttachment } from "@/renderer/chat/model/attachment";
import {
  type DeliveryState,
  type DraftAttachment,
  LATE_MS,
  type OutgoingSend,
} from "@/renderer/chat/model/draft";
import type { Message } from "@/renderer/chat/model/message";
import type { Exclusively } from "@/renderer/chat/ports";
import type { ChatRecord, StoredSend } from "@/renderer/chat/storage/stored-shapes";
import type { Changes } from "@/renderer/chat/store/changes";
import { isSignedOutElsewhere, log, logSetback } from "@/renderer/chat/store/log";
import type { Edit } from "@/renderer/chat/store/proposals";
import { createRowMap, type RowMap } from "@/renderer/chat/store/row-map";
import { isRefusal, type ServiceReach } from "@/renderer/platform/api/retries";
import { abortError, delay, NEVER_ABORTED, onAbort } from "@/renderer/platform/async/abort";
import { createEmitter, createMailbox, type Subscribable } from "@/renderer/platform/state/emitter";
import { areSameItems } from "@/renderer/platform/state/shallow-equality";
import { reworded, withAttachments } from "./changed-sends";
import { type DraftSummary, summarizeDraft } from "./draft-content";
import type { RecordChange } from "./drafts";
import { sendWhenReachable } from "./send-when-reachable";
import type { SharedRecords } from "./shared-records";

/**
 * The messages that are on their way, whichever page sent them, until the service has them. A send is stored before it is posted and
 * stays stored until its message is seen; the service takes a client id once, so posting it again never doubles it. Until
 * it can be posted, because its files still upload or its thread is being created, it holds back those behind it. Once it
 * is late it fails, and leaves only if the person asks for it again.
 */
export type Sends = Readonly<{
  of(threadId: string): readonly OutgoingSend[];
  threadIds(): Iterable<string>;
  /** Of each thread, the latest message that couldn't be delivered. */
  undelivered: Pick<RowMap<DraftSummary>, "snapshot">;
  /** A message couldn't be delivered, by whatever window. Whoever listens first hears of all before, too. */
  failed: Subscribable<FailedSend>;
  /** The message came of a send that was given up on its way. */
  unwanted: Subscribable<Message>;
  /** Resolves once the send is stored, in one update with `alongside`. */
  add(threadId: string, send: StoredSend, alongside?: RecordChange): Promise<void>;
  /** Delivers what an earlier page left on its way. */
  resume(): void;
  /** The service has the thread. */
  begin(threadId: string): void;
  /** The thread can't be created. */
  giveUp(threadId: string): void;
  /** Ends the send that became this message, if there is one. */
  settle(message: Message): void;
  retry(threadId: string, clientId: string): Promise<void>;
  /** Gives a send other words, and another try if it couldn't be delivered. What is being posted has the old ones. */
  reword(threadId: string, clientId: string, text: string): Promise<void>;
  /**
   * Gives up a send, if it is in `state` or none is named, and answers with it. What was on its way may have a message all the
   * same.
   */
  remove(threadId: string, clientId: string, state?: DeliveryState): Promise<OutgoingSend | undefined>;
  forget(threadId: string): void;
  /** Resolves when every message has left that can leave now, or at that moment. */
  untilSent(until?: number): Promise<void>;
}>;

export type FailedSend = Readonly<{ threadId: string; clientId: string }>;

type Needs = Readonly<{
  records: SharedRecords;
  changes: Changes;
  exclusively: Exclusively;
  /** Whether the service has the thread. Once it does, `begin` is due. */
  isCreated(threadId: string): boolean;
  upload(attachment: DraftAttachment, signal: AbortSignal): Promise<MessageAttachment>;
  /** No send needs the file any more. */
  onUploaded(fileId: string): void;
  post(threadId: string, send: StoredSend, signal: AbortSignal): Promise<Message>;
  /** Finds the message that a send has become. */
  lookFor(threadId: string, send: StoredSend, signal: AbortSignal): Promise<Message | undefined>;
  onDelivered(message: Message): void;
  onFailed(threadId: string): void;
  /** Whether the message that a send became is among the loaded ones. */
  isLoaded(threadId: string, clientId: string): boolean;
  reach: ServiceReach;
  viewerId: string;
  now(): number;
  signal: AbortSignal;
}>;

type ShownSend = StoredSend & OutgoingSend;
type Outcome = Pick<OutgoingSend, "deliveryState" | "errorCode"> & Partial<Pick<OutgoingSend, "createdAt">>;

const NONE: readonly ShownSend[] = [];
const SENDING: Outcome = { deliveryState: "sending", errorCode: undefined };
const LOOK_MS = 50;
/** Only a GIF has nothing that a draft has. */
const GIF_SUMMARY: DraftSummary = { text: "", attachmentCount: 1, onlyReply: false };

export function createSends(needs: Needs): Sends {
  const {
    records,
    changes,
    exclusively,
    isCreated,
    upload,
    onUploaded,
    post,
    lookFor,
    onDelivered,
    onFailed,
    isLoaded,
    reach,
    viewerId,
    now,
    signal,
  } = needs;
  const shown = new Map<string, readonly ShownSend[]>();
  const deliveries = new Map<string, Readonly<{ clientId: string; controller: AbortController }>>();
  /** Of each send that is changed here, the latest change that isn't stored. */
  const unstored = new Map<string, unknown>();
  const undelivered = createRowMap<DraftSummary>(changes);
  const failed = createMailbox<FailedSend>(log);
  const unwanted = createEmitter<Message>(log);
  /** By the client ids of those that were given up on their way, what stores that. */
  const givenUp = new Map<string, Promise<unknown>>();
  const of = (threadId: string) => shown.get(threadId) ?? NONE;
  const find = (threadId: string, clientId: string | undefined) =>
    of(threadId).find((send) => send.clientId === clientId && !send.isHidden);
  const waitingIn = (threadId: string) =>
    of(threadId).filter((send) => send.deliveryState === "sending" && !send.isHidden);

  for (const { threadId, sends } of records.lastSeen()) {
    if (sends.length === 0) continue;
    shown.set(threadId, sends.map(toShown));
    noteUndelivered(threadId);
  }
  records.seen.subscribe((record) => {
    const { threadId } = record;
    const before = of(threadId);
    show(threadId, () => asStored(record));
    // Its thread may have been created.
    steer(threadId);
    // Another window couldn't deliver it, and may be one in which nobody would see that.
    for (const { clientId, deliveryState } of of(threadId)) {
      const known = before.find((send) => send.clientId === clientId);
      if (deliveryState !== "sending" && (known?.deliveryState ?? "sending") === "sending")
        fail({ threadId, clientId });
    }
  });
  onAbort(signal, () => {
    for (const { controller } of deliveries.values()) controller.abort(signal.reason);
  });

  return {
    of,
    threadIds: () => shown.keys(),
    undelivered,
    failed,
    unwanted,
    async add(threadId, send, alongside) {
      givenUp.delete(send.clientId);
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
    begin(threadId) {
      for (const { clientId, deliveryState } of of(threadId))
        if (deliveryState !== "sending") void conclude(threadId, clientId, SENDING);
      steer(threadId);
    },
    giveUp(threadId) {
      for (const { clientId, deliveryState } of of(threadId))
        if (deliveryState === "sending") void conclude(threadId, clientId, { deliveryState: "failed" });
    },
    settle(message) {
      const { threadId, clientId = "", userId = viewerId } = message;
      // Two members who answer the same connector card use the same client id.
      if (userId !== viewerId) return;
      settle(threadId, clientId);
      // It can come while that is being stored, and stays if it can't be.
      givenUp.get(clientId)?.then(
        () => unwanted.emit(message),
        () => {},
      );
      givenUp.delete(clientId);
    },
    retry,
    async reword(threadId, clientId, text) {
      const createdAt = new Date(now());
      const edit = <Send extends StoredSend>(sends: readonly Send[]) =>
        sends.map((send) => (send.clientId === clientId ? { ...reworded(send, text), createdAt } : send));
      show(threadId, edit);
      await store(threadId, clientId, edit);
      await retry(threadId, clientId);
    },
    async remove(threadId, clientId, state) {
      const send = find(threadId, clientId);
      if (!send || (state && send.deliveryState !== state)) return undefined;
      const storing = takeOut(threadId, clientId);
      if (send.deliveryState === "sending") givenUp.set(clientId, storing);
      try {
        await storing;
        return send;
      } catch (error) {
        // Its request was broken off, and nobody knows how far that had come.
        const deliveryState = send.deliveryState === "sending" ? "uncertain" : send.deliveryState;
        show(threadId, amended(clientId, { isHidden: false, deliveryState }));
        throw error;
      }
    },
    forget: (threadId) => show(threadId, () => NONE),
    async untilSent(until = Number.POSITIVE_INFINITY) {
      const isSending = () => [...shown.keys()].some((threadId) => waitingIn(threadId).length > 0);
      while (isSending() && reach.getSnapshot() && now() < until && !signal.aborted)
        await delay(LOOK_MS, NEVER_ABORTED);
    },
  };

  function fail(failure: FailedSend): void {
    failed.emit(failure);
    onFailed(failure.threadId);
  }

  async function retry(threadId: string, clientId: string): Promise<void> {
    const send = find(threadId, clientId);
    if (send && send.deliveryState !== "sending")
      await conclude(threadId, clientId, { ...SENDING, createdAt: new Date(now()) });
  }

  /** Whichever window took a send out of the record, it was delivered or given up. */
  function asStored({ threadId, sends }: ChatRecord): readonly ShownSend[] {
    const before = of(threadId);
    const stored = sends.flatMap((send) => {
      const known = before.find(({ clientId }) => clientId === send.clientId);
      if (!known) return isLoaded(threadId, send.clientId) ? [] : toShown(send);
      const isCurrent = unstored.has(send.clientId) || isSame(known, send);
      return isCurrent ? known : { ...send, isHidden: known.isHidden };
    });
    return areSameItems(before, stored) ? before : stored;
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
    const [next] = waitingIn(threadId);
    if (!next || !isCreated(threadId) || signal.aborted) return;
    const controller = new AbortController();
    deliveries.set(threadId, { clientId: next.clientId, controller });
    // Not within the change that asked for it: the update that this starts must queue behind the one of that change.
    queueMicrotask(() => deliver(threadId, next.clientId, controller.signal));
  }

  async function deliver(threadId: string, clientId: string, own: AbortSignal): Promise<void> {
    const work = () => deliverAlone(threadId, clientId, own);
    await exclusively(`send:${clientId}`, own, work).catch((error: unknown) => {
      if (!own.aborted) logSetback("Could not deliver a message", error);
    });
  }

  async function deliverAlone(threadId: string, clientId: string, own: AbortSignal): Promise<void> {
    let isWhole = false;
    const check = async () => {
      await checkRecord(threadId);
      own.throwIfAborted();
    };
    try {
      // Another page may have delivered it.
      await check();
      await uploadFiles(threadId, clientId, own);
      isWhole = true;
      const attempt = async () => {
        await check();
        const send = findWaiting(threadId, clientId);
        return (isLate(threadId, send) ? lookFor : post)(threadId, send, own);
      };
      // Those behind it wait with it.
      const message = await sendWhenReachable(attempt, reach, own);
      if (!message) {
        own.throwIfAborted();
        await conclude(threadId, clientId, { deliveryState: "failed" });
        return;
      }
      changes.batch(() => {
        void strike(threadId, clientId);
        onDelivered(message);
      });
      // The next page is to find it gone.
      await records.settled();
    } catch (error) {
      if (own.aborted) return;
      logSetback("Could not deliver a message", error);
      const outcome: Outcome = isRefusal(error)
        ? { deliveryState: "failed", errorCode: error.errorCode }
        : { deliveryState: isWhole ? "uncertain" : "failed" };
      await conclude(threadId, clientId, outcome);
    }
  }

  /** What was written without a long pause leaves or stays as one, so the last of it counts. */
  function isLate(threadId: string, send: ShownSend): boolean {
    let last = send.createdAt.getTime();
    for (const { createdAt } of waitingIn(threadId))
      if (createdAt.getTime() - last <= LATE_MS) last = Math.max(last, createdAt.getTime());
    return now() - last > LATE_MS;
  }

  function findWaiting(threadId: string, clientId: string): ShownSend {
    const send = find(threadId, clientId);
    if (!send) throw abortError("The message was delivered or given up");
    return send;
  }

  /** From then on the send has what the service knows its files by. */
  async function uploadFiles(threadId: string, clientId: string, own: AbortSignal): Promise<void> {
    const { attachments } = findWaiting(threadId, clientId);
    const waiting = attachments.filter(({ isWaiting }) => isWaiting);
    if (waiting.length === 0) return;
    const uploaded = await Promise.all(attachments.map((each) => upload(each, own)));
    own.throwIfAborted();
    const edit = <Send extends StoredSend>(sends: readonly Send[]) =>
      sends.map((send) => (send.clientId === clientId ? withAttachments(send, uploaded) : send));
    show(threadId, edit);
    try {
      await store(threadId, clientId, edit);
      for (const { id } of waiting) onUploaded(id);
    } catch (error) {
      logSetback("Could not store the files of a message", error);
    }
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

  function settle(threadId: string, clientId: string): void {
    const send = of(threadId).find((each) => each.clientId === clientId);
    if (!send) return;
    const drop = () => show(threadId, (sends) => without(sends, (each) => each.clientId === clientId));
    // It is being taken out already, and must not come back beside its message if that fails.
    if (send.isHidden) drop();
    else {
      show(threadId, amended(send.clientId, { isHidden: true }));
      // The page that delivers it still waits for the answer, which may be the first that it hears of its message.
      exclusively(`send:${send.clientId}`, signal, () => strike(threadId, send.clientId)).catch((error) =>
        logSetback("Could not strike a delivered message from the unsent work", error),
      );
    }
  }

  async function strike(threadId: string, clientId: string): Promise<void> {
    try {
      await takeOut(threadId, clientId);
    } catch (error) {
      logSetback("Could not strike a delivered message from the unsent work", error);
      show(threadId, (sends) => without(sends, (each) => each.clientId === clientId));
    }
  }

  function takeOut(threadId: string, clientId: string): Promise<unknown> {
    show(threadId, amended(clientId, { isHidden: true }));
    return store(threadId, clientId, (sends) => without(sends, (send) => send.clientId === clientId));
  }

  async function conclude(threadId: string, clientId: string, outcome: Outcome): Promise<void> {
    show(threadId, amended(clientId, outcome));
    if (outcome.deliveryState !== "sending") fail({ threadId, clientId });
    await store(threadId, clientId, amended(clientId, outcome)).catch((error) =>
      logSetback("Could not store the state of a message", error),
    );
  }

  /** What can't be stored stays as it is shown here. */
  async function store(threadId: string, clientId: string, edit: Edit<readonly StoredSend[]>): Promise<void> {
    unstored.set(clientId, edit);
    await records.update(threadId, (record) =>
      holds(record, clientId) ? { ...record, sends: edit(record.sends) } : record,
    );
    if (unstored.get(clientId) === edit) unstored.delete(clientId);
  }
}

function toShown(send: StoredSend): ShownSend {
  return { ...send, isHidden: false };
}

function holds(record: ChatRecord, clientId: string): boolean {
  return record.sends.some((send) => send.clientId === clientId);
}

function isSame(one: StoredSend, other: StoredSend): boolean {
  return (
    one.deliveryState === other.deliveryState &&
    one.text === other.text &&
    one.attachments.every(({ id }, index) => id === other.attachments[index]?.id)
  );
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
