import { isAgentId, type ReadPositions } from "@/renderer/chat/model/members";
import { isInternalMessage, type Message } from "@/renderer/chat/model/message";
import type { Thread } from "@/renderer/chat/model/thread";
import { firstIndexNotBefore, newestId } from "@/renderer/chat/store/ordering";
import type { MessageRun } from "./message-run";

/** How far a thread's people have read it. Every mark only moves forward. */
export type Reading = Readonly<{
  note(ownMark: string | undefined, positions?: ReadPositions): void;
  ownMark(): string | undefined;
  isShared(): boolean;
  readByOthersTo(): string | undefined;
  /** Nothing while the messages from the mark to the newest aren't all loaded. */
  countUnreadAfter(mark: string): number | undefined;
  /** Whether nothing up to this message can be unread or, without one, nothing before the loaded messages. */
  isReadTo(messageId: string | undefined): boolean;
  /** Nothing while it isn't loaded. */
  firstUnreadId(): string | undefined;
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
  dropBoundary(): void;
}>;

/** Messages that follow each other. */
export type Stretch = Readonly<{
  /** The last message before them. Nothing at the beginning of those that are loaded. */
  above?: string;
  /** The last of them. */
  to?: string;
}>;

type Needs = Readonly<{
  /** The loaded stretches, from the one that ends at the present. None while the newest messages are yet to be read. */
  runs(): readonly MessageRun[];
  thread(): Thread | undefined;
  viewerId: string;
}>;

/** Whoever has gone up by so few is still reading there. */
const NEAR_MESSAGES = 20;

export function createReading({ runs, thread, viewerId }: Needs): Reading {
  const positions = new Map<string, string>();
  let notedMark: string | undefined;
  /** Without an id, nothing was unread when the visit began. */
  let boundary: Readonly<{ id: string | undefined }> | undefined;
  let visitMark: string | undefined;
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
      const mark = ownMark() ?? "";
      if (thread()?.unreadCount === 0 || (messageId !== undefined && messageId <= mark)) return true;
      const run = runs().find((each) => each.covers(mark) && each.covers(messageId ?? mark));
      if (!run || messageId === undefined) return run !== undefined;
      return !unreadIn(run, mark).some(({ id }) => id <= messageId);
    },
    firstUnreadId: () => firstUnread(ownMark() ?? "")?.id,
    sideOfUnread({ above, to = "" }) {
      const mark = ownMark() ?? "";
      const isKnown = runs().some((run) => run.covers(mark));
      if (isKnown ? !firstUnread(mark) : !thread()?.unreadCount) return undefined;
      if (!reading.isReadTo(above)) return "above";
      const run = runs().find((each) => each.covers(mark) && each.covers(to));
      const between = run?.confirmed().filter(({ id }) => id > to && id <= mark).length ?? Infinity;
      return to < mark && between > NEAR_MESSAGES ? "below" : undefined;
    },
    boundaryId: () => (boundary ? boundary.id : firstUnread(ownMark() ?? "")?.id),
    visitMark: () => visitMark,
    fixBoundary(isWhole, seenId) {
      if (boundary) return;
      const mark = visitMark ?? ownMark() ?? "";
      const first = firstUnread(mark)?.id;
      if (first === undefined && !isWhole) return;
      visitMark = mark;
      // With more unread than a page holds, the boundary is known once somebody has gone back that far.
      if (runs().some((run) => run.covers(mark)))
        boundary = { id: first && seenId && first >= seenId ? undefined : first };
    },
    renewBoundary(lastKnownId) {
      const mark = ownMark() ?? "";
      const id = firstUnread(mark)?.id;
      if (boundary && id !== undefined && id > lastKnownId && (boundary.id ?? "") <= mark) boundary = { id };
    },
    dropBoundary() {
      boundary = undefined;
      visitMark = undefined;
    },
  };
  return reading;

  function firstUnread(mark: string): Message | undefined {
    const run = runs().find((each) => each.covers(mark));
    return run && unreadIn(run, mark)[0];
  }

  function unreadIn(run: MessageRun, mark: string): Message[] {
    const messages = run.confirmed();
    return messages.slice(firstIndexNotBefore(messages, ({ id }) => id <= mark)).filter(counts);
  }
}
