import type { Person } from "@/renderer/platform/people/person";

/** Only the threads whose members are loaded. */
export type ParticipantsByThreadId = ReadonlyMap<string, readonly Person[]>;

/** One object for all rows without people, so that they compare as unchanged. */
export const NOBODY: readonly never[] = [];
