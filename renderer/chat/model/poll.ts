/*
 * Describes a poll and one viewer's standing in it: results point to options by `optionId`, and
 * `PollView` adds the viewer's ballot and rights.
 */
import type { Person } from "@/renderer/platform/people/person";

export type PollOption = Readonly<{ id: string; text: string; memberId?: string }>;
type PollResult = Readonly<{ optionId: string; count: number; voterIds: readonly string[] }>;

export type Poll = Readonly<{
  id: string;
  revision: number;
  question: string;
  options: readonly PollOption[];
  /** Absent while the viewer may not see them. */
  results?: readonly PollResult[];
  /**
   * Known even while `results` is absent.
   */
  voterCount: number;
  isClosed: boolean;
  isAnonymous: boolean;
  isMultipleChoice: boolean;
  isRestricted: boolean;
  creator?: Person;
}>;

export type PollView = Readonly<{
  revision: number;
  poll: Poll;
  /** The options that the viewer chose. */
  ballot: readonly string[];
  canVote: boolean;
  canClose: boolean;
}>;
