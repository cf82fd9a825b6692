import type { Observable } from "@/renderer/platform/state/observable";

/** Somebody calls the person. Without a caller it is the assistant. */
export type IncomingCallInvitation = Readonly<{
  id: string;
  threadId: string;
  reason: string;
  /** Epoch milliseconds. */
  expiresAt: number;
  callerId?: string;
  callerName?: string;
  roomCallId?: string;
}>;

export type IncomingAssistantCall = Observable<IncomingCallInvitation | undefined> &
  Readonly<{
    answer(): void;
    decline(): void;
    /** Whether the last one that rang was this, and nobody took it. */
    wasMissed(id: string): boolean;
    dispose(): void;
  }>;

/** A call of people that rings on this device. */
export type RingingGroupCall = Readonly<{
  id: string;
  threadId: string;
  /** Of the card that announced it. Empty for one that the service rang for. */
  messageId: string;
  callerName?: string;
  invitation?: IncomingCallInvitation;
}>;

export type IncomingGroupCalls = Observable<readonly RingingGroupCall[]> &
  Readonly<{
    decline(id: string): void;
    /** The message by which others told the thread of its last call. */
    noticeIn(threadId: string): string | undefined;
    /** Which of them a message announced, also a moment before it rings. */
    announced(messageId: string): RingingGroupCall | undefined;
    /** What became of the call of that message, once it is over. */
    outcome(messageId: string): "missed" | "over" | undefined;
    dispose(): void;
  }>;
