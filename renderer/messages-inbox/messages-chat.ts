import type { MessagesMessage, MessagesResult } from "@/packages/desktop-contract/messages";

/** A chat of the computer's own Messages, under the number of its row in their store. */
export type MessagesInboxChat = Omit<FoundChat, "local_id"> &
  Readonly<{
    latest: MessagesMessage | null;
    isPinned?: boolean;
    isMuted?: boolean;
    /** When it was pinned. */
    pinRank?: number;
  }>;

export type FoundChat = NonNullable<Extract<MessagesResult, { found: unknown }>["found"]>;
