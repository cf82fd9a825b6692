import type { ChatEngine } from "@/renderer/chat/chat-engine";
import type { Thread } from "@/renderer/chat/model/thread";
import { countedUnread } from "@/renderer/chat/threads/ordered-rows";
import type { AbortableScope } from "@/renderer/platform/async/abortable-scope";
import { createLimiter } from "@/renderer/platform/host/limiter";
import { anyOf } from "@/renderer/platform/state/emitter";
import { type Observable, selectFrom } from "@/renderer/platform/state/observable";

type Chat = Pick<ChatEngine, "threads" | "connection" | "readAhead">;

const MOST_CHATS = 10;
/** More would hold up the chat that is opened meanwhile. */
const READS_AT_ONCE = 2;

/**
 * Reads the topmost unread chats, so that whoever opens one sees at once what is new in it. While nobody is at the
 * window, only those that get news: a notification may be pressed from anywhere.
 */
export function readNewsAhead(
  { threads, connection, readAhead }: Chat,
  isWatched: Observable<boolean>,
  scope: AbortableScope,
): void {
  const limited = createLimiter(READS_AT_ONCE);
  const listed = selectFrom(threads, (snapshot) => snapshot.threads);
  /** By chat, the last message that it had when it was read. */
  const readTo = new Map<string, Thread["lastMessageId"]>();

  scope.defer(listed.subscribe(readNews));
  scope.defer(anyOf(connection, isWatched).subscribe(readAll));
  readAll();

  /** Costs nothing for those that are in memory and that the event stream has kept whole. */
  function readAll(): void {
    if (isWatched.getSnapshot()) readTo.clear();
    readNews();
  }

  function readNews(): void {
    if (connection.getSnapshot() !== "live") return;
    const unread = listed.getSnapshot().filter((thread) => countedUnread(thread) > 0);
    for (const { id, lastMessageId } of unread.slice(0, MOST_CHATS)) {
      if (readTo.has(id) && readTo.get(id) === lastMessageId) continue;
      readTo.set(id, lastMessageId);
      scope.fork((signal) => limited(() => readAhead(id), signal));
    }
  }
}
