/*
 * Each build compares the new messages with those of the last one, applies the changes to the
 * index, derives a context from it and lets the layout update the stale entries along with the end
 * of the transcript. Index, layout and the last inputs live in the closure, so a builder serves
 * one sequence of builds. The index must be current before sends are filtered or the context is
 * made, since both read it. An open history takes the place of the live messages and leaves out
 * sends, activity and end marks.
 */
import type { ConversationSnapshot } from "@/renderer/chat/conversation/conversation-snapshot";
import type { OutgoingSend } from "@/renderer/chat/model/draft";
import type { Message } from "@/renderer/chat/model/message";
import type { ToolCardRegistry } from "@/renderer/transcript/tools/tool-card";
import { activityRow, answerWaitEnd } from "./activity-row";
import { foldCalls, foldOf } from "./call-folds";
import { messageEntry } from "./message-entry";
import {
  changesBetween,
  createMessageIndex,
  foldedUnder,
  isOnMainLine,
  isSaid,
  type MessageChange,
} from "./message-index";
import { foldNotices } from "./notice-folds";
import { END_ID, type Entry } from "./place-entry";
import type { RowContext } from "./row-context";
import { createRowLayout } from "./row-layout";
import type { TranscriptRowOptions } from "./row-options";
import { sendEntries, slowAt } from "./send-entries";
import { staleMessageIds } from "./stale-messages";
import type { TranscriptRow } from "./transcript-row";

/** `lapsesAt` is when time alone will change the rows. */
type BuiltRows = Readonly<{ rows: readonly TranscriptRow[]; lapsesAt?: number }>;

export type RowsBuilder = (
  snapshot: ConversationSnapshot,
  options: TranscriptRowOptions,
  now: number,
) => BuiltRows;

/**
 * Both are fixed for the builder's lifetime, so another viewer needs another builder.
 */
export type RowsNeeds = Readonly<{ viewerId: string; toolCards: ToolCardRegistry }>;

/**
 * Turns a conversation into rows, again and again. The result depends only on what is asked; the former build only
 * saves work. Beyond one comparison for each message and one copy of the array, a build costs what has changed.
 */
export function createRowsBuilder({ viewerId, toolCards }: RowsNeeds): RowsBuilder {
  const index = createMessageIndex(viewerId);
  const layout = createRowLayout();
  // Undefined until the first build, which therefore compares with an empty list and reuses
  // nothing.
  let last:
    | Readonly<{ messages: readonly Message[]; options: TranscriptRowOptions; context: RowContext }>
    | undefined;

  return (snapshot, options, now) => {
    const history = snapshot.history?.status === "open" ? snapshot.history : undefined;
    const { messages } = history ?? snapshot;
    // Opening or leaving a history swaps the list through this same comparison, so the index
    // follows whichever stretch is shown.
    const changes = changesBetween(last?.messages ?? [], messages);
    for (const change of changes) index.apply(change);

    const sends = history ? [] : snapshot.sends.filter((send) => isSendShown(send, options));
    const whole = contextOf(snapshot, options, changes);
    // An older stretch has no end, and so nothing of what stands there.
    const context = history ? whole : { ...whole, ...endMarks(snapshot, sends, whole) };
    const waitEnd =
      options.answersEveryMessage && !history ? answerWaitEnd(snapshot, sends, context, now) : undefined;
    // While offline, one shown send that is still sending is enough to drop the activity row.
    const isUnheard = options.isOffline && sends.some(({ deliveryState }) => deliveryState === "sending");
    const activity = history || isUnheard ? undefined : activityRow(snapshot, context, waitEnd !== undefined);
    const end = sendEntries(sends, snapshot.isShared, context, now);
    // Pushed after the sends, so activity stands last.
    if (activity) end.push({ id: END_ID, key: activity.key, rows: [activity] });

    const entriesOf = (id: string): Entry[] => {
      if (id === END_ID) return end;
      const message = index.get(id);
      const entry = message && messageEntry(message, context);
      return entry ? [entry] : [];
    };
    // Needs the former context as well as the new one, so `last` may only be replaced after this.
    const staleIds = staleMessageIds(messages, changes, last?.context, context);
    // The end is passed every time, because its rows also depend on the clock and the sends, which
    // the message changes don't cover.
    const rows = layout.update([...staleIds, END_ID], entriesOf, context.unreadId);
    last = { messages, options, context };

    // The earliest moment wins: with `now` at 10_000, a wait ending at 15_000 and a send turning
    // slow at 12_000 give 12_000. The length check matters because `Math.min()` of nothing is
    // Infinity.
    const lapses = [waitEnd, ...sends.map((send) => slowAt(send, now))].filter((at) => at !== undefined);
    return { rows, lapsesAt: lapses.length > 0 ? Math.min(...lapses) : undefined };
  };

  // Once the index knows a message sent under the same `clientId`, the send gives way to it, so
  // the two don't show twice.
  function isSendShown(
    { isHidden, clientId, replyTo, deliveryState }: OutgoingSend,
    { hideReplies }: TranscriptRowOptions,
  ): boolean {
    // A reply that didn't get through shows here, too: the person may have left its chain.
    const isFolded = hideReplies && replyTo !== undefined && deliveryState === "sending";
    return !isHidden && !index.hasSent(clientId) && !isFolded;
  }

  // Pins and folds are taken over from the last context when their inputs are unchanged. The
  // option lists are compared by identity, so one altered in place would go unnoticed.
  function contextOf(
    { unreadBoundaryId = "", lastReadMessageId = "", visitMark, history }: ConversationSnapshot,
    options: TranscriptRowOptions,
    changes: readonly MessageChange[],
  ): RowContext {
    const { hideReplies = false, hideAllReplies = false, isReplyChain = false } = options;
    const { pinnedMessages, expandedCalls } = options;
    const pins =
      last && last.options.pinnedMessages === pinnedMessages ? last.context.pins : pinsOf(pinnedMessages);
    const folds =
      last && last.options.expandedCalls === expandedCalls && !changes.some(concernsCalls)
        ? last.context.folds
        : foldCalls(index, expandedCalls);
    const noticeFolds =
      last && last.options.expandedCalls === expandedCalls && !changes.some(concernsNotices)
        ? last.context.noticeFolds
        : foldNotices(index, expandedCalls);
    const firstUnread = index.get(unreadBoundaryId);
    // A boundary inside a closed fold moves to the fold's first line: if m7 lies in a closed fold
    // starting at m5, `unreadId` is m5, and once that fold is expanded it is m7 again.
    const fold = firstUnread && (foldOf(firstUnread, folds) ?? noticeFolds.get(firstUnread.id));
    const unreadId = fold && !fold.expanded ? fold.firstLineId : firstUnread?.id;
    return {
      viewerId,
      toolCards,
      index,
      hideReplies,
      hideAllReplies,
      isReplyChain,
      mayFoldReplies: options.threadKind === "group",
      isOlderStretch: history?.status === "open",
      pins,
      folds,
      noticeFolds,
      unreadId,
      readTo: lastReadMessageId,
      visitMark,
    };
  }

  // Reads the live messages, so it is called only when no history is open.
  function endMarks(
    { messages, isShared, readByOthersTo = "" }: ConversationSnapshot,
    sends: readonly OutgoingSend[],
    context: RowContext,
  ): Pick<RowContext, "latestId" | "receipt"> {
    const isInView = (message: Message) => isSaid(message) && !foldedUnder(message, context);
    // A send that hasn't failed comes after all messages, so then none of them is the latest.
    const isFollowed = sends.some(({ deliveryState }) => deliveryState !== "failed");
    // Where replies may fold, only a message on the main line counts.
    const isSurelyInView = (message: Message) => !context.mayFoldReplies || isOnMainLine(message);
    const lastOwn = isShared
      ? index.saidBy(viewerId).findLast((message) => context.isReplyChain || isSurelyInView(message))
      : undefined;
    // Ids are compared as strings, so this relies on their sorting in conversation order. In a
    // reply chain whose replies may fold, an own reply can hold the receipt but stays at "sent".
    const isRead = lastOwn && isSurelyInView(lastOwn) && lastOwn.id <= readByOthersTo;
    return {
      latestId: isFollowed ? undefined : messages.findLast(isInView)?.id,
      receipt: lastOwn && { messageId: lastOwn.id, state: isRead ? "read" : "sent" },
    };
  }
}

/**
 * Cards of one message are gathered in the order given: (m1, a), (m2, b), (m1, c) become m1 with a
 * and c, and m2 with b.
 */
function pinsOf(pinnedMessages: TranscriptRowOptions["pinnedMessages"] = []): RowContext["pins"] {
  const pins = new Map<string, string[]>();
  for (const { messageId, cardId } of pinnedMessages)
    pins.set(messageId, [...(pins.get(messageId) ?? []), cardId]);
  return pins;
}

/** A message of any kind parts those who came or went before it from those after it. */
function concernsNotices({ before, after }: MessageChange): boolean {
  // An edit of the text alone gives equal strings and keeps the folds. A message that joins the
  // main line goes from undefined to a string, which forces new ones.
  const [was, is] = [before, after].map((message) =>
    message && isOnMainLine(message) ? `${message.role} ${message.notice?.kind}` : undefined,
  );
  return was !== is;
}

/**
 * Both sides count, so a message that gains or loses its call is caught, as is any other change to
 * one that has a call.
 */
function concernsCalls({ before, after }: MessageChange): boolean {
  return Boolean(before?.callId ?? before?.groupCall ?? after?.callId ?? after?.groupCall);
}
