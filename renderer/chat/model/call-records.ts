export type GroupCallRecord = Readonly<{
  id: string;
  /** Among others `starting`, `active`, `failed`. */
  state: string;
  /** Among others `started`. */
  event: string;
  callerId?: string;
  callerName?: string;
  calledAt?: Date;
  startedByName?: string;
  startedAt?: Date;
  endedAt?: Date;
  /** Among others `pending`, `unavailable`, `retry`. */
  notesState?: string;
  missedBy?: readonly string[];
}>;

/** On what the assistant wrote about a call. */
export type CallSummary = Readonly<{
  startedAt?: Date;
  endedAt?: Date;
  /** The message's attachment with everything that was said. */
  transcriptId?: string;
}>;

export const PHONE_CALL_STATES = [
  "dialing",
  "ringing",
  "live",
  "wrapping_up",
  "ended",
  "failed",
  "cancelled",
] as const;

/** A call that the assistant makes for the person. */
export type PhoneCallRecord = Readonly<{
  id: string;
  title: string;
  state: (typeof PHONE_CALL_STATES)[number] | "unknown";
  answeredAt?: Date;
  question?: Readonly<{ id: string; deadline: Date }>;
  lines: readonly PhoneCallLine[];
  outcome?: string;
}>;

export type PhoneCallLine = Readonly<{
  id: string;
  attempt: number;
  speaker: "vesk" | "business";
  text: string;
  isFinal: boolean;
}>;
