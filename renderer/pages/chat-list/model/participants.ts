import type { Person } from "@/renderer/platform/people/person";

/** Only the threads whose members are loaded. */
export type ParticipantsByThreadId = ReadonlyMap<string, readonly Person[]>;

/** One object for all that is empty, so that rows without people compare as unchanged. */
export const NONE: readonly never[] = [];
