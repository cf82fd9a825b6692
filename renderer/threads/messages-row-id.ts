const PREFIX = "messages-";

/**
 * The id by which a chat of the computer's own Messages is known wherever threads are: in rows, links and
 * notifications.
 */
export const messagesRowId = (chatId: string) => PREFIX + chatId;

/** Nothing for a thread of the service. */
export function messagesChatIdOfRow(threadId: string): string | undefined {
  return threadId.startsWith(PREFIX) ? threadId.slice(PREFIX.length) : undefined;
}

/** The row of the chat that has this address. */
export function rowIdAt(pathname: string): string | undefined {
  const [, page, id] = pathname.split("/").map(decodeURIComponent);
  if (id === undefined || page === "threads") return id;
  return page === "messages" ? messagesRowId(id) : undefined;
}
