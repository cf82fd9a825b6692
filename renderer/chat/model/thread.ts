import type { ThemeHue } from "@/renderer/platform/chat-colors";
import type { Poll } from "./poll";

export const THREAD_KINDS = ["direct", "group", "main_agent", "private"] as const;
export type ThreadKind = (typeof THREAD_KINDS)[number] | "unknown";

export const THEME_FINISHES = ["flat", "glossy"] as const;

export type ThemeFinish = (typeof THEME_FINISHES)[number];
export type ThreadAppearance = Readonly<{ hue: ThemeHue; finish: ThemeFinish }>;

export const DEFAULT_APPEARANCE: ThreadAppearance = { hue: "original", finish: "flat" };

export const THREAD_PREFERENCES = ["isPinned", "isMuted", "isArchived"] as const;
export type ThreadPreferences = Readonly<Record<(typeof THREAD_PREFERENCES)[number], boolean>>;

/** A chat as the viewer has it: preferences, read mark and unread count are the viewer's own. */
export type Thread = ThreadPreferences &
  Readonly<{
    id: string;
    kind: ThreadKind;
    /** Empty when the thread has none; `threadDisplayTitle` gives what to show. */
    title: string;
    workspaceId?: string;
    ownerId?: string;
    participantIds: readonly string[];
    recentSpeakerIds: readonly string[];
    appIds: readonly string[];
    appOrder: readonly string[];
    appOrderUpdatedAt?: Date;
    widgetIds?: readonly string[];
    appearance: ThreadAppearance;
    appearanceRevision: number;
    /** Rises when the service rewrote the history, which makes every loaded page of it worthless. */
    historyRevision: number;
    mainColor?: string;
    coverImageUrl?: string;
    coverStatus?: "generating";
    externalChannel?: "imessage";
    callOnly: boolean;
    isWorkspaceVisible?: boolean;
    /** Absent when the service doesn't offer pinning. */
    pinnedMessages?: readonly PinnedMessage[];
    lastMessageId?: string;
    lastMessageText?: string;
    lastMessageAt?: Date;
    lastReadMessageId?: string;
    unreadCount: number;
    /** Among the pinned threads, the lowest stands first. */
    pinRank?: number;
    /** A direct chat or an invitation that the viewer hasn't accepted yet. */
    isPending: boolean;
    createdAt: Date;
    updatedAt: Date;
  }>;

export type PinnedMessage = Readonly<{
  id: string;
  messageId: string;
  cardId: string;
  text?: string;
  document?: Readonly<{
    title: string;
    cover?: Readonly<{ src: string; alt: string }>;
    tags: readonly string[];
    revision?: number;
  }>;
  poll?: Pick<Poll, "question" | "options" | "results" | "voterCount" | "isClosed" | "isRestricted">;
  image?: Readonly<{ url: string; kind: string }>;
}>;

export type AppOrder = Pick<Thread, "appOrder" | "appOrderUpdatedAt">;

/** How far the viewer has read a thread. */
export type ReadState = Pick<Thread, "unreadCount" | "lastReadMessageId"> &
  // The thread's, where the service gives it.
  Partial<Pick<Thread, "updatedAt">>;

export type ThreadPage = Readonly<{ threads: readonly Thread[]; nextCursor?: string; unreadTotal: number }>;

/** Another one whenever something has happened in the thread, as far as its row tells. */
export function changeMarkOf(thread: Pick<Thread, "updatedAt" | "lastMessageId"> | undefined): string {
  return thread ? `${thread.updatedAt.getTime()} ${thread.lastMessageId}` : "";
}

/** Whether the thread is with the assistant alone. */
export function assistantAnswersEveryMessage(thread: Pick<Thread, "kind" | "participantIds">): boolean {
  return thread.kind === "main_agent" || (thread.kind === "private" && thread.participantIds.length <= 1);
}

/** Whether nobody but the viewer is left in a chat of two. */
export function isDeserted(
  { kind, participantIds = [] }: Pick<Thread, "kind"> & Partial<Pick<Thread, "participantIds">>,
  viewerId: string | undefined,
): boolean {
  return kind === "direct" && participantIds.length > 0 && participantIds.every((id) => id === viewerId);
}

/**
 * Whether it was only opened, as far as its row tells: nothing has been said in it, nobody gave it so much as a name, and
 * nobody else can find it. People may be invited into it all the same.
 */
export function isUntouched(thread: Thread): boolean {
  const { kind, participantIds, externalChannel, isWorkspaceVisible } = thread;
  const { lastMessageId, title, appIds, isPinned, isArchived } = thread;
  const isAlone = kind === "private" && participantIds.length <= 1 && !externalChannel && !isWorkspaceVisible;
  return isAlone && !lastMessageId && !title && appIds.length === 0 && !isPinned && !isArchived;
}
