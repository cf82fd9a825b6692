import { createContext } from "react";

/** Pins cards of messages to the thread. Absent where the viewer may not. */
export type ThreadPinToggle = Readonly<{
  isPinned(messageId: string, cardId: string): boolean;
  /** Tells the person when the service refuses. */
  toggle(messageId: string, cardId: string): void;
  /** One change at a time, so that a second press doesn't ask for the same again. */
  isChanging: boolean;
}>;

export const ThreadPinToggleContext = createContext<ThreadPinToggle | undefined>(undefined);
