import type { ProactivityLevel } from "./thread-settings";

/** Something that the assistant has promised to do. */
export type Commitment = Readonly<{ id: string; revision: number; state: string; text: string }>;

export type ThreadCommitments = Readonly<{
  items: readonly Commitment[];
  /** Among others `pending` and `unavailable`. */
  recurringStatus?: string;
}>;

export type TopicInfo = Readonly<{ items: readonly TopicGoal[]; activity?: TopicActivity }>;

export type TopicGoal = Readonly<{
  id: string;
  threadId: string;
  objective: string;
  status: string;
  active: boolean;
  revision: number;
  historical: boolean;
  updatedAt: Date;
  entries: readonly Readonly<{ text: string; createdAt: Date; sources: readonly unknown[] }>[];
  reminders: readonly string[];
  sources: readonly unknown[];
}>;

export type TopicActivity = Readonly<{
  title?: string;
  settings: Readonly<{ excitability: ProactivityLevel }>;
  threshold?: number;
  attention: Readonly<{ potential: number; revision: number; updatedAt?: Date; lastTurnId?: string }>;
  ambientReady: boolean;
  policy?: unknown;
  revision: number;
}>;
