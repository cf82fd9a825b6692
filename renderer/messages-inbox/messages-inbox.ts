import type { MessagesMessage } from "@/packages/desktop-contract/messages";
import type { Draft } from "@/renderer/chat/model/draft";
import type { ArchivedMessagesChats } from "@/renderer/platform/settings/account-settings";
import type { LocalSetting } from "@/renderer/platform/settings/local-setting";
import type { Observable } from "@/renderer/platform/state/observable";
import type { MessagesInboxChat } from "./messages-chat";

export type MessagesInboxSnapshot = Readonly<{
  /** `blocked`: the person wants it, but Messages isn't connected or the system refuses it. */
  status: "off" | "blocked" | "loading" | "ready" | "failed";
  /** The list's. */
  chats: readonly MessagesInboxChat[];
  /** All that were read and aren't archived. */
  notificationChats: readonly MessagesInboxChat[];
  /** There are more than `chats` shows. */
  more: boolean;
  /** The last change of a draft wasn't stored. */
  storageFailed: boolean;
}>;

/** `submitted` and `sent` are successes. After `unknown` the message may or may not have gone out. */
export type MessagesSendOutcome = "submitted" | "sent" | "not_sent" | "unknown" | "not_allowed";
export type MessagesAttempt = Readonly<{ key: string; status: MessagesSendOutcome }>;

/** Newest first. */
export type MessagesPage = Readonly<{
  chat: MessagesInboxChat | null;
  messages: readonly MessagesMessage[];
  more: boolean;
}>;
export type MessagesCursor = Readonly<{ id: string; at: string }>;

export type MessagesHit = Readonly<{ chatId: string; name: string; message: MessagesMessage }>;

export type MessagesInbox = Observable<MessagesInboxSnapshot> &
  Readonly<{
    /** Whether the person wants Messages among the chats. */
    flag: LocalSetting<boolean>;
    archives: Observable<ArchivedMessagesChats>;
    start(): void;
    refresh(): Promise<void>;
    loadMore(): Promise<void>;
    read(
      chatId: string,
      before: MessagesCursor | undefined,
      signal: AbortSignal,
      around?: Readonly<{ aroundId?: string; afterId?: string }>,
    ): Promise<MessagesPage>;
    search(query: string, signal: AbortSignal): Promise<readonly MessagesHit[]>;
    /** The id of the conversation with the phone number or address that the person typed. */
    compose(recipient: string): Promise<string>;
    /** A composed conversation that has no chat yet. */
    pendingChat(id: string): MessagesInboxChat | undefined;
    setPreferences(chatId: string, changes: Readonly<{ isPinned?: boolean; isMuted?: boolean }>): void;
    setArchived(chatId: string, archived: boolean): void;
    readArchived(chatId: string, signal: AbortSignal): Promise<MessagesInboxChat | null>;
    /** On this computer only: the Messages app doesn't hear of it. */
    markRead(chatId: string, latestId: string): void;
    draft(id: string): Draft;
    setDraft(id: string, draft: Draft): void;
    draftUnavailable(id: string): boolean;
    completedSend(id: string): Draft | undefined;
    lastAttempt(id: string, key?: string): MessagesAttempt | undefined;
    /** Doesn't reject. */
    send(chatId: string, draft: Draft): Promise<MessagesSendOutcome>;
  }>;
