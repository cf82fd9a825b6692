/*
 * Keeps pins, mutes, read marks and archived chats in two local settings, both tied to a chat's
 * native id. Callers pass the row's chat id, which `known` translates first, so a chat must have
 * been learned before a change to it can be kept. Writes replace a setting's whole value with a
 * changed copy built from its current snapshot.
 */
import type { ArchivedMessagesChats, MessagesPreferences } from "@/renderer/platform/settings/device-records";
import type { LocalSetting } from "@/renderer/platform/settings/local-setting";
import type { KnownChats } from "./known-chats";
import { type MessagesInboxChat, messagesReadMark } from "./messages-chat";

const MAX_PINNED = 50;
const UNCHANGED = { isPinned: false, isMuted: false, pinRank: 0 };

type Needs = Readonly<{
  known: KnownChats;
  archives: LocalSetting<ArchivedMessagesChats>;
  preferences: LocalSetting<MessagesPreferences>;
}>;

/** The person's pins, mutes, read marks and archive. The Messages app doesn't hear of them. */
export function createChatPreferences({ known, archives, preferences }: Needs) {
  return { pinnedIds, archivedIds, setPreferences, markRead, markAllRead, setArchived };

  function pinnedIds(): string[] {
    return Object.entries(preferences.getSnapshot()).flatMap(([nativeId, { isPinned }]) =>
      isPinned ? nativeId : [],
    );
  }

  function archivedIds(): ReadonlySet<string> {
    return new Set(archives.getSnapshot().map(({ nativeId }) => nativeId));
  }

  function setPreferences(
    chatId: string,
    changes: Readonly<{ isPinned?: boolean; isMuted?: boolean; readMark?: string }>,
  ): void {
    const nativeId = known.nativeId(chatId);
    if (nativeId === undefined) return;
    const entries = preferences.getSnapshot();
    const before = entries[nativeId] ?? UNCHANGED;
    // Only the step from unpinned to pinned counts against the limit and takes a new rank. Pinning
    // a pinned chat again passes even at 50 and keeps its rank.
    const isPinning = changes.isPinned === true && !before.isPinned;
    if (isPinning && pinnedIds().length >= MAX_PINNED)
      throw new Error("Too many pinned Messages conversations.");
    const pinRank = isPinning ? Date.now() : before.pinRank;
    preferences.set({ ...entries, [nativeId]: { ...before, ...changes, chatId, pinRank } });
  }

  function markRead(chatId: string, readMark: string): void {
    if (preferences.getSnapshot()[known.nativeId(chatId) ?? ""]?.readMark !== readMark)
      setPreferences(chatId, { readMark });
  }

  /** Answers the way back, if any was unread. */
  function markAllRead(chats: readonly MessagesInboxChat[]): (() => void) | undefined {
    const before = preferences.getSnapshot();
    const marked: MessagesPreferences = Object.fromEntries(
      chats.flatMap(({ id: chatId, latest, unread }) => {
        const nativeId = known.nativeId(chatId);
        if (nativeId === undefined || !latest || unread === 0) return [];
        const readMark = messagesReadMark(latest);
        return [[nativeId, { ...(before[nativeId] ?? UNCHANGED), chatId, readMark }]];
      }),
    );
    if (Object.keys(marked).length === 0) return undefined;
    preferences.set({ ...before, ...marked });
    // Works on the snapshot at the time of the call, so mutes and pins changed since survive. Only
    // an entry whose mark is still the one set above goes back to its earlier mark, which may be
    // undefined.
    return () => {
      const entries = Object.entries(preferences.getSnapshot()).map(([nativeId, entry]) => {
        // What was read since stays read.
        const isSame = entry.readMark !== undefined && entry.readMark === marked[nativeId]?.readMark;
        return [nativeId, isSame ? { ...entry, readMark: before[nativeId]?.readMark } : entry];
      });
      preferences.set(Object.fromEntries(entries));
    };
  }

  function setArchived(chatId: string, archived: boolean): void {
    const nativeId = known.nativeId(chatId);
    // Drops entries that match either id, so archiving twice leaves one entry, and a chat that
    // isn't known can still be taken out by its row number.
    const entries = archives
      .getSnapshot()
      .filter((entry) => entry.chatId !== chatId && entry.nativeId !== nativeId);
    if (archived && nativeId !== undefined) {
      // An archived chat gives up its pin, and with it one of the 50 places.
      if (pinnedIds().includes(nativeId)) setPreferences(chatId, { isPinned: false });
      entries.push({ chatId, nativeId });
    }
    archives.set(entries);
  }
}
