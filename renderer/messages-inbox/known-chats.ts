import type { ArchivedMessagesChats } from "@/renderer/platform/settings/device-records";
import type { LocalSetting } from "@/renderer/platform/settings/local-setting";
import type { FoundChat } from "./messages-chat";
import { parseMessagesRecipient } from "./messages-recipient";

/**
 * What Messages has told of its chats. The number of a chat's row can later mean another chat, so whatever is kept of
 * one is kept under its native id.
 */
export type KnownChats = Readonly<{
  learn(chatId: string, chat: Pick<FoundChat, "id"> & Partial<FoundChat>): void;
  nativeId(chatId: string): string | undefined;
  /** Whom a direct chat is with. Nobody for a group. */
  recipients(chatId: string): readonly string[];
  /** All chats with one of these people alone. */
  directWith(recipients: readonly string[]): readonly string[];
  forget(): void;
}>;

export function createKnownChats(archives: LocalSetting<ArchivedMessagesChats>): KnownChats {
  const chats = new Map<string, Readonly<{ nativeId: string; handles: readonly string[] }>>();
  const readHandles = new Map<string, string | undefined>();

  return {
    learn(chatId, { id: nativeId, group = true, participants = [] }) {
      const before = chats.get(chatId);
      const handles = group ? [] : participants.map(({ handle }) => handle);
      // A match of a search names no people.
      const keepsPeople = before?.nativeId === nativeId && participants.length === 0;
      if (!keepsPeople) chats.set(chatId, { nativeId, handles });
      const entries = archives.getSnapshot();
      const isOther = (entry: (typeof entries)[number]) =>
        entry.chatId === chatId && entry.nativeId !== nativeId;
      if (entries.some(isOther)) archives.set(entries.filter((entry) => !isOther(entry)));
    },
    nativeId: (chatId) => chats.get(chatId)?.nativeId,
    recipients,
    directWith: (wanted) =>
      wanted.length === 0
        ? []
        : [...chats.keys()].filter((chatId) => recipients(chatId).some((each) => wanted.includes(each))),
    forget() {
      chats.clear();
      readHandles.clear();
    },
  };

  function recipients(chatId: string): string[] {
    return chats.get(chatId)?.handles.flatMap((handle) => readHandle(handle) ?? []) ?? [];
  }

  function readHandle(handle: string): string | undefined {
    if (!readHandles.has(handle)) readHandles.set(handle, parseMessagesRecipient(handle));
    return readHandles.get(handle);
  }
}
