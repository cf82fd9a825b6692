import { isInProgress, type Message } from "@/renderer/chat/model/message";
import { keepUnchanged } from "@/renderer/chat/store/keep-unchanged";
import { firstIndexNotBefore } from "@/renderer/chat/store/ordering";
import type { Proposals } from "@/renderer/chat/store/proposals";

/** A stretch of a thread's messages without holes, in the order of their ids. */
export type MessageRun = {
  /** Present when there are messages before the run: what to ask for as `before`. */
  olderBeforeId?: string;
  /** Present when there are messages after it. A run without takes in every new message. */
  newerAfterId?: string;
  olderRead?: Promise<void>;
  /** As the service has them. The array is the run's own and changes with it. */
  confirmed(): readonly Message[];
  /** With the viewer's unconfirmed changes. A copy, made when the first reader asks after a change. */
  shown(): readonly Message[];
  get(messageId: string): Message | undefined;
  covers(messageId: string): boolean;
  /** Takes a message that belongs to the stretch, unless a later copy is held. */
  merge(message: Message): void;
  /** Puts a copy in the place of the held one without comparing them, which would cost a long text's length. */
  overwrite(message: Message): void;
  /** After a proposal for the message came or went. */
  reshow(messageId: string): void;
  retain(stays: (message: Message) => boolean): void;
};

export function createMessageRun(proposals: Proposals<Message>): MessageRun {
  let confirmed: Message[] = [];
  let shown: Message[] = [];
  let copy: readonly Message[] | undefined = NONE;

  const run: MessageRun = {
    confirmed: () => confirmed,
    shown: () => (copy ??= shown.slice()),
    get(messageId) {
      const message = confirmed[placeOf(messageId)];
      return message?.id === messageId ? message : undefined;
    },
    covers: (messageId) =>
      messageId >= (run.olderBeforeId ?? messageId) && messageId <= (run.newerAfterId ?? messageId),
    merge(message) {
      if (!run.covers(message.id)) return;
      const index = placeOf(message.id);
      const held = confirmed[index];
      if (held?.id === message.id) {
        const next = laterCopy(held, message);
        if (next !== held) replace(index, keepUnchanged(held, next));
        return;
      }
      confirmed.splice(index, 0, message);
      shown.splice(index, 0, proposals.over(message.id, message));
      copy = undefined;
    },
    overwrite(message) {
      const index = placeOf(message.id);
      if (confirmed[index]?.id === message.id) replace(index, message);
    },
    reshow(messageId) {
      const message = run.get(messageId);
      if (message) replace(placeOf(messageId), message);
    },
    retain(stays) {
      const staying = confirmed.map(stays);
      if (staying.every(Boolean)) return;
      confirmed = confirmed.filter((_, index) => staying[index]);
      shown = shown.filter((_, index) => staying[index]);
      copy = undefined;
    },
  };
  return run;

  function placeOf(messageId: string): number {
    // Nearly everything that happens, happens to the newest message.
    if (confirmed.at(-1)?.id === messageId) return confirmed.length - 1;
    return firstIndexNotBefore(confirmed, ({ id }) => id < messageId);
  }

  function replace(index: number, message: Message): void {
    confirmed[index] = message;
    const next = proposals.over(message.id, message);
    if (next === shown[index]) return;
    shown[index] = next;
    copy = undefined;
  }
}

const NONE: readonly Message[] = [];

/** Between its ends a page says what there is. */
export function replaceStretch(
  run: MessageRun,
  messages: readonly Message[],
  from = "",
  before?: string,
): void {
  const readIds = new Set(messages.map(({ id }) => id));
  const isOutside = (id: string) => id < from || (before !== undefined && id >= before);
  run.retain(({ id }) => run.covers(id) && (isOutside(id) || readIds.has(id)));
  for (const message of messages) run.merge(message);
}

export function laterCopy(held: Message | undefined, arriving: Message): Message {
  if (!held) return arriving;
  const lead =
    arriving.revision - held.revision ||
    arriving.streamGeneration - held.streamGeneration ||
    // The last copy of an answer may not tell how many steps it took.
    Number(isInProgress(held)) - Number(isInProgress(arriving)) ||
    arriving.contentSequence - held.contentSequence;
  return lead >= 0 ? arriving : held;
}
