import { isAgentId, type ReadPositions } from "@/renderer/chat/model/members";
import { isInProgress, isInternalMessage, type Message } from "@/renderer/chat/model/message";
import type { Thread } from "@/renderer/chat/model/thread";
import { firstIndexNotBefore, newestId } from "@/renderer/chat/store/ordering";
import type { MessageRun } from "./message-run";

/** How far a thread's people have read it. Every mark only moves forward. */
export type Reading = Readonly<{
  note(ownMark: string | undefined, positions?: ReadPositions): void;
  ownMark(): string | undefined;
  /** The last message before all that is unread, as far as it is known. */
  readTo(): string;
  isShared(): boolean;
  readByOthersTo(): string | undefined;
  /** Nothing while the messages from the mark to the newest aren't all loaded. */
  countUnreadAfter(mark: string): number | undefined;
  /** Whether nothing up to this message can be unread or, without one, nothing before the loaded messages. */
  isReadTo(messageId: string | undefined): boolean;
  /** Nothing while it isn't loaded. */
  firstUnreadId(): string | undefined;
  /** Whether something after the mark is unread, or may be. */
  hasNews(): boolean;
  /** On which side of what is in view something unread begins. Nothing where it goes on from there, or nearly. */
  sideOfUnread(inView: Stretch): "above" | "below" | undefined;
  /** Where the unread messages of this visit begin or, before a visit, those of the next. */
  boundaryId(): string | undefined;
  /** The viewer's mark when the visit began. */
  visitMark(): string | undefined;
  /**
   * Fixes the boundary at the viewer's mark, once for each visit. Without `isWhole`, messages may be missing at the
   * end, so finding none unread fixes nothing. From `seenId` on, the viewer has seen the messages come.
   */
  fixBoundary(isWhole: boolean, seenId?: string): void;
  /** What came unseen during the visit, after this message, begins at a boundary of its own if all before was read. */
  renewBoundary(lastKnownId: string): void;
  /** Nobody can be led to where the unread messages begin, so the newest count as read without those before them. */
  giveUpOnBeginning(): void;
  dropBoundary(): void;
}>;

/** Messages that follow each other. */
export type Stretch = Readonly<{
  /** The last message before them. Nothing at the beginning of those that are loaded. */
  above?: string;
  /** The last of them. */
  to?: string;
  /** A long message after those can fill the view without ending there. */
  begun?: string;
}>;

type Needs = Readonly<{
  /** The loaded stretches, from the one that ends at the present. None while the newest messages are yet to be read. */
  runs(): readonly MessageRun[];
  thread(): Thread | undefined;
  viewerId: string;
}>;

export function createReading({ runs, thread, viewerId }: Needs): Reading {
  const positions = new Map<string, string>();
  let notedMark: string | undefined;
  /** Without an id, nothing was unread when the visit began. */
  let boundary: Readonly<{ id: string | undefined }> | undefined;
  let visitMark: string | undefined;
  let isOutOfReach = false;
  const ownMark = () => newestId(notedMark, thread()?.lastReadMessageId);
  const isOtherPerson = (userId: string) => userId !== viewerId && !isAgentId(userId);
  /** As the service counts: a notice, or what was deleted, leaves a thread as read as it was. */
  const counts = (message: Message) =>
    message.userId !== viewerId &&
    message.role !== "system" &&
    !message.deletedAt &&
    !isInternalMessage(message);

  const reading: Reading = {
    note(mark, others) {
      notedMark = newestId(notedMark, mark);
      for (const [userId, messageId] of others ?? []) {
        if (messageId > (positions.get(userId) ?? "")) positions.set(userId, messageId);
      }
    },
    ownMark,
    readTo,
    isShared: () => thread()?.participantIds.some(isOtherPerson) ?? false,
    readByOthersTo: () =>
      newestId(
        ...(thread()
          ?.participantIds.filter(isOtherPerson)
          .map((id) => positions.get(id)) ?? []),
      ),
    countUnreadAfter(mark) {
      const [latest] = runs();
      return latest?.covers(mark) ? unreadIn(latest, mark).length : undefined;
    },
    isReadTo(messageId) {
      const mark = readTo();
      if (isOutOfReach || (messageId !== undefined && messageId <= mark)) return true;
      const run = runs().find((each) => each.covers(mark) && each.covers(messageId ?? mark));
      if (!run || messageId === undefined) return run !== undefined;
      const first = firstIn(run, mark);
      return !first || first.id > messageId;
    },
    firstUnreadId: () => firstUnread(readTo())?.id,
    hasNews: () => firstUnread(readTo()) !== undefined || !isLoadedFrom(readTo()),
    sideOfUnread({ above, to = "", begun = to }) {
      const row = thread();
      // Nothing is read there before it is accepted.
      if (!row || row.isPending) return undefined;
      const mark = readTo();
      const unread = firstUnread(mark);
      const first = unread?.id;
      if (first === undefined && (isOutOfReach || isLoadedFrom(mark) || !row.unreadCount)) return undefined;
      // An answer that the person has seen begin isn't news, though it counts as read only with its end.
      if (unread && isInProgress(unread) && first !== reading.boundaryId()) return undefined;
      if (!reading.isReadTo(above)) return "above";
      // Whoever has begun with them reads on under the view.
      const isBegun = first !== undefined && first !== reading.boundaryId();
      return (isBegun ? to < mark : begun < (first ?? mark)) ? "below" : undefined;
    },
    boundaryId: () => (boundary ? boundary.id : firstUnread(markOfVisit())?.id),
    visitMark: () => visitMark,
    fixBoundary(isWhole, seenId) {
      if (boundary) return;
      const mark = markOfVisit();
      const first = firstUnread(mark)?.id;
      if (first === undefined && !isWhole) return;
      visitMark = mark;
      // With more unread than a page holds, the boundary is known once somebody has gone back that far.
      if (isLoadedFrom(mark)) boundary = { id: first && seenId && first >= seenId ? undefined : first };
    },
    renewBoundary(lastKnownId) {
      const mark = readTo();
      const id = firstUnread(mark)?.id;
      // It is found with the page that has it.
      if (!isLoadedFrom(mark) && (boundary?.id ?? "") <= mark) boundary = visitMark = undefined;
      if (boundary && id !== undefined && id > lastKnownId && (boundary.id ?? "") <= mark) boundary = { id };
    },
    giveUpOnBeginning() {
      isOutOfReach = true;
    },
    dropBoundary() {
      boundary = undefined;
      visitMark = undefined;
      isOutOfReach = false;
    },
  };
  return reading;

  /** Without a mark, it is known only once as many messages are loaded as are unread. */
  function markOfVisit(): string {
    return (ownMark() && visitMark) ?? readTo();
  }

  /** The service's count knows of what the mark leaves out, but only up to the last message that the thread had then. */
  function readTo(): string {
    const { unreadCount, lastMessageId } = thread() ?? {};
    const mark = newestId(ownMark(), unreadCount === 0 ? lastMessageId : undefined);
    return mark || (unreadCount && lastBeforeNewest(unreadCount)) || "";
  }

  /** Whoever was never in a chat has no mark there, though most of it may be from before they came. */
  function lastBeforeNewest(unreadCount: number): string | undefined {
    const messages = runs()[0]?.confirmed() ?? [];
    const first = messages.filter(counts).at(-unreadCount);
    return first && messages[messages.indexOf(first) - 1]?.id;
  }

  /** A stretch that ends at the mark tells nothing of what comes after it. */
  function isLoadedFrom(mark: string): boolean {
    const run = runs().find((each) => each.covers(mark));
    return run !== undefined && (run.newerAfterId === undefined || firstIn(run, mark) !== undefined);
  }

  function firstUnread(mark: string): Message | undefined {
    const run = runs().find((each) => each.covers(mark));
    return run && firstIn(run, mark);
  }

  function firstIn(run: MessageRun, mark: string): Message | undefined {
    const messages = run.confirmed();
    let index = firstIndexNotBefore(messages, ({ id }) => id <= mark);
    while (index < messages.length && !counts(messages[index] as Message)) index++;
    return messages[index];
  }

  function unreadIn(run: MessageRun, mark: string): Message[] {
    const messages = run.confirmed();
    return messages.slice(firstIndexNotBefore(messages, ({ id }) => id <= mark)).filter(counts);
  }
}
