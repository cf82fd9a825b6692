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
  /** Of the loaded messages. */
  countUnreadAfter(mark: string): number;
  boundaryId(): string | undefined;
  /** The viewer's mark when the visit began. */
  visitMark(): string | undefined;
  /**
   * Fixes the boundary at the viewer's mark, once for each visit. Without `isWhole`, messages may be missing at the
   * end, so finding none unread fixes nothing. From `seenId` on, the viewer has seen the messages come.
   */
  fixBoundary(isWhole: boolean, seenId?: string): void;
  /** What came unseen during the visit begins at a boundary of its own. */
  renewBoundary(): void;
  dropBoundary(): void;
}>;

type Needs = Readonly<{ run: MessageRun; thread(): Thread | undefined; viewerId: string }>;

export function createReading({ run, thread, viewerId }: Needs): Reading {
  const positions = new Map<string, string>();
  let notedMark: string | undefined;
  let boundary: Readonly<{ mark: string; id: string | undefined }> | undefined;
  let visitMark: string | undefined;
  const ownMark = () => newestId(notedMark, thread()?.lastReadMessageId);
  const isOtherPerson = (userId: string) => userId !== viewerId && !isAgentId(userId);
  /** As the service counts: a notice, or what was deleted, leaves a thread as read as it was. */
  const counts = (message: Message) =>
    message.userId !== viewerId &&
    message.role !== "system" &&
    !message.deletedAt &&
    !isInternalMessage(message);

  return {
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
    countUnreadAfter: (mark) => unreadAfter(mark).length,
    boundaryId: () => boundary?.id,
    visitMark: () => visitMark,
    fixBoundary(isWhole, seenId) {
      if (boundary && boundary.id === undefined) return;
      // With more unread than a page holds, each older page brings the boundary nearer to the same mark.
      const mark = boundary?.mark ?? ownMark() ?? "";
      const first = unreadAfter(mark)[0]?.id;
      const id = first && seenId && first >= seenId ? undefined : first;
      if (id === undefined && !isWhole) return;
      boundary = { mark, id };
      visitMark ??= mark;
    },
    renewBoundary() {
      const mark = ownMark() ?? "";
      const id = unreadAfter(mark)[0]?.id;
      if (boundary && id !== undefined && (boundary.id ?? "") <= mark) boundary = { mark, id };
    },
    dropBoundary() {
      boundary = undefined;
      visitMark = undefined;
    },
  };

  function unreadAfter(mark: string): Message[] {
    const messages = run.confirmed();
    return messages.slice(firstIndexNotBefore(messages, ({ id }) => id <= mark)).filter(counts);
  }
}
