/*
 * Types the settings of a thread, the part of them that a change carries, and the goals listed
 * with them. The levels exist as a list at run time, from which both their type and the check of
 * an unknown value follow.
 */
import type { ThreadAppearance } from "./thread";

/** How readily the assistant speaks up unasked. */
export const PROACTIVITY_LEVELS = ["off", "low", "normal", "high"] as const;
export type ProactivityLevel = (typeof PROACTIVITY_LEVELS)[number];

export type ThreadSettings = Readonly<{
  ownerId?: string;
  title: string;
  revision: number;
  /** Absent when it couldn't be read, like the next. */
  description?: string;
  imagePrompt?: string;
  appearance: ThreadAppearance;
  appearanceRevision: number;
  excitability: ProactivityLevel;
  canEdit: boolean;
  canEditAppearance: boolean;
  canEditProactivity: boolean;
  canViewUserGoals?: boolean;
  userGoals: readonly UserGoal[];
}>;

/**
 * `revision` goes along with the texts; the appearance has a revision of its own and is no part of
 * this.
 */
export type ThreadSettingsChange = Pick<ThreadSettings, "revision" | "title" | "description" | "imagePrompt">;

export type UserGoal = Readonly<{
  id: string;
  title: string;
  statusLine?: string;
  tags?: readonly string[];
  nextReminderAt?: Date;
  reminders?: readonly Readonly<{ at?: Date; text: string }>[];
  activity?: readonly Readonly<{ at: Date; text: string }>[];
  isDone: boolean;
}>;

export function isProactivityLevel(value: unknown): value is ProactivityLevel {
  // The type of `includes` would not accept an `unknown` here.
  return PROACTIVITY_LEVELS.some((level) => level === value);
}
