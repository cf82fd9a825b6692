import type { Thread } from "@/renderer/chat/model/thread";

export type Direction = 1 | -1;

/** The nearest other chat that passes, around the list's ends. From a chat that isn't listed, it starts at an end. */
export function nextChat(
  chats: readonly Thread[],
  fromId: string | undefined,
  direction: Direction,
  passes: (thread: Thread) => boolean = () => true,
): Thread | undefined {
  const index = chats.findIndex(({ id }) => id === fromId);
  const start = index < 0 && direction < 0 ? 0 : index;
  for (let step = 1; step <= chats.length; step++) {
    const chat = chats.at((start + direction * step) % chats.length);
    if (chat && chat.id !== fromId && passes(chat)) return chat;
  }
  return undefined;
}
