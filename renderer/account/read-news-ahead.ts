import type { ChatEngine } from "@/renderer/chat/chat-engine";
import { changeMarkOf } from "@/renderer/chat/model/thread";
import { countedUnread } from "@/renderer/chat/threads/ordered-rows";
import type { AbortableScope } from "@/renderer/platform/async/abortable-scope";
import { createLimiter } from "@/renderer/platform/host/limiter";
import { selectFrom } from "@/renderer/platform/state/observable";

type Chat = Pick<ChatEngine, "threads" | "connection" | "readAhead" | "dropped">;

const MOST_CHATS = 10;
/** More would hold up the chat that is opened meanwhile. */
const READS_AT_ONCE = 2;

/**
 * Reads the topmost unread chats, so that whoever opens one sees at once what is new in it. Also while nobody is at the
 * window: a notification may be pressed from anywhere. A chat that was read takes no further request for its next
 * messages, since the event stream brings them.
 */
export function readNewsAhead(
  { threads, connection, readAhead, dropped }: Chat,
  scope: AbortableScope,
): void {
  const limited = createLimiter(READS_AT_ONCE);
  const listed = selectFrom(threads, (snapshot) => snapshot.threads);
  /** What each chat's row was like when it was last read. */
  const marks = new Map<string, string>();
  const failedIds = new Set<string>();

  scope.defer(dropped.subscribe((id) => marks.delete(id)));
  scope.defer(listed.subscribe(readNews));
  scope.defer(
    connection.subscribe(() => {
      for (const id of failedIds) marks.delete(id);
      failedIds.clear();
      readNews();
    }),
  );
  readNews();

  function readNews(): void {
    if (connection.getSnapshot() !== "live") return;
    const unread = listed.getSnapshot().filter((thread) => countedUnread(thread) > 0);
    for (const thread of unread.slice(0, MOST_CHATS)) {
      const { id } = thread;
      const mark = changeMarkOf(thread);
      if (marks.get(id) === mark) continue;
      marks.set(id, mark);
      scope.fork(async (signal) => {
        if (!(await limited(() => readAhead(id), signal))) failedIds.add(id);
      });
    }
  }
}
