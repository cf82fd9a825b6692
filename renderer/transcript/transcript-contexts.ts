import { createContext, type ReactNode } from "react";

/** How a quote reaches the message that it quotes: in place when it is loaded, else through the screen. */
export const ShowMessageContext = createContext<((messageId: string) => void) | undefined>(undefined);

/** The message that was last shown on request. A new `at` marks it again. */
export type ShownMessage = Readonly<{ messageId: string; rowKey: string; at: number }>;

export const ShownMessageContext = createContext<ShownMessage | undefined>(undefined);

/** Opens and folds call transcripts, by call id, and runs of people who joined. */
export type ExpandedCalls = Readonly<{ expand(callId: string): void; toggle(callId: string): void }>;

export const ExpandedCallsContext = createContext<ExpandedCalls | undefined>(undefined);

/** The call that the thread's rows lead to. Absent where there can be none. */
export type GroupCallCard = Readonly<{ isJoined: boolean; open(): void }>;

export const GroupCallCardContext = createContext<GroupCallCard | undefined>(undefined);

/** For what unfolds under its button, which a list that follows its end would carry away. */
export const HoldStillContext = createContext<() => void>(() => {});

/** Names the day of what was sent, where the date above it is another one. */
export const OtherDayContext = createContext<(sentAt: number) => string | undefined>(() => undefined);

/** What stands under the notice that the viewer joined. */
export const JoinAccessContext = createContext<ReactNode>(undefined);

/**
 * Whether the viewer has ever answered in the chat. Until then nothing in it loads from other sites: their owners, and so
 * whoever sent the address, would learn that somebody reads, when, and where.
 */
export const HasAnsweredContext = createContext(true);

/** Whether sends wait because the service can't be reached. */
export const IsOfflineContext = createContext(false);
