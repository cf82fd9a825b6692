/*
 * Describes a page of message search, where each hit brings its chat's title and looks and a
 * snippet split into highlighted and plain runs.
 */
import type { Person } from "@/renderer/platform/people/person";

export type SearchHit = Readonly<{
  messageId: string;
  threadId: string;
  threadTitle: string;
  mainColor?: string;
  coverImageUrl?: string;
  isArchived: boolean;
  isAssistant: boolean;
  author?: Person;
  createdAt: Date;
  snippet: readonly Readonly<{ text: string; highlighted: boolean }>[];
}>;

export type SearchPage = Readonly<{ hits: readonly SearchHit[]; nextCursor?: string }>;
