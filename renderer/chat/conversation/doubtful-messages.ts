import type { Message } from "@/renderer/chat/model/message";
import type { Thread } from "@/renderer/chat/model/thread";
import { dropOldest } from "@/renderer/platform/state/drop-oldest";

/**
 * A rewritten history takes messages away without a trace, and a late event or answer can bring one back. Only a page
 * can tell, so a message that is older than the history's revision stays doubtful until a page has had it.
 */
export type DoubtfulMessages = Readonly<{
  /** Takes a message that came on its own, and tells whether it is doubtful. */
  note(message: Message): boolean;
  /** Whether the message is old enough to have gone with the last rewrite. */
  mayBeErased(message: Message): boolean;
  clear(messages: readonly Message[]): void;
  /** True when the row tells of another revision. */
  followRow(row: Thread | undefined): boolean;
  ids(): string[];
  forget(): void;
}>;

const REMEMBERED_MESSAGES = 32;

export function createDoubtfulMessages(): DoubtfulMessages {
  /** By id, when each was written. The row that tells of a rewrite may come after the message. */
  const loose = new Map<string, number>();
  let historyRevision: number | undefined;
  /** The time of the first row seen with that revision, by which the rewrite had happened. */
  let rewrittenBy = Number.NEGATIVE_INFINITY;

  const mayBeErased = ({ createdAt }: Message) => createdAt.getTime() <= rewrittenBy;

  return {
    note(message) {
      loose.set(message.id, message.createdAt.getTime());
      dropOldest(loose, REMEMBERED_MESSAGES);
      return mayBeErased(message);
    },
    mayBeErased,
    clear(messages) {
      for (const { id } of messages) loose.delete(id);
    },
    followRow(row) {
      if (!row || row.historyRevision <= (historyRevision ?? -1)) return false;
      historyRevision = row.historyRevision;
      rewrittenBy = row.updatedAt.getTime();
      return true;
    },
    ids: () => [...loose.keys()].filter((id) => (loose.get(id) ?? Infinity) <= rewrittenBy),
    forget: () => loose.clear(),
  };
}
