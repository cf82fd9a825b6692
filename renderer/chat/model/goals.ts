/** Something that the assistant has promised to do. */
export type Commitment = Readonly<{ id: string; revision: number; state: string; text: string }>;

export type ThreadCommitments = Readonly<{
  items: readonly Commitment[];
  /** Among others `pending` and `unavailable`. */
  recurringStatus?: string;
}>;

/** How the assistant keeps track of a thread. Administrators read it as the service wrote it, times and all. */
export type TopicInfo = Readonly<{ items: readonly TopicGoal[]; activity?: TopicActivity }>;

export type TopicGoal = Readonly<{
  id: string;
  threadId: string;
  objective: string;
  status: string;
  active: boolean;
  revision: number;
  historical: boolean;
  updatedAt?: string;
  entries: readonly Readonly<{ text: string; createdAt?: string; sources: unknown }>[];
  reminders: readonly string[];
  sources: unknown;
}>;

export type TopicActivity = Readonly<{
  title?: string;
  settings: Readonly<{ excitability: string }>;
  threshold?: number;
  attention: Readonly<{ potential: number; revision: number; updatedAt?: string; lastTurnId?: string }>;
  ambientReady: boolean;
  policy: string;
  revision: number;
}>;
