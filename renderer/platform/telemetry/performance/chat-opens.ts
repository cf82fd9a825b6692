import { createContext } from "react";

/** A chat first shows its messages, and then has its scroll position. */
export type ChatOpenProgress = Readonly<
  { milestone: "shown"; source: "memory" | "cache" | "network" } | { milestone: "placed" }
>;

export type ChatOpens = Readonly<{ progress(threadId: string, progress: ChatOpenProgress): void }>;

/** Only in the desktop client's main window. */
export const ChatOpensContext = createContext<ChatOpens | undefined>(undefined);
