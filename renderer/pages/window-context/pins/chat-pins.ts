import type { PinnedMessage } from "@/renderer/chat/model/thread";
import type { ThreadListSnapshot } from "@/renderer/chat/threads/list-snapshot";
import { type Observable, selectFrom } from "@/renderer/platform/state/observable";

/** What is pinned in each chat, by the chat's id. Chats without pins are left out. */
export type ChatPins = ReadonlyMap<string, readonly PinnedMessage[]>;

/** Follows the chats' pins, and nothing else that happens in the list. */
export function followChatPins(
  threads: Observable<Pick<ThreadListSnapshot, "threads">>,
): Observable<ChatPins> {
  let current: ChatPins = new Map();
  return selectFrom(threads, (list) => {
    const next = new Map(
      list.threads.flatMap(({ id, pinnedMessages }) =>
        pinnedMessages?.length ? [[id, pinnedMessages]] : [],
      ),
    );
    // The list keeps the pins of a chat as they are while they say the same.
    const isSame = next.size === current.size && [...next].every(([id, pins]) => current.get(id) === pins);
    if (!isSame) current = next;
    return current;
  });
}
