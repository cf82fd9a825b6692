import type { Query, QueryClient } from "@tanstack/react-query";
import { createContext } from "react";
import type { ThreadMembers } from "@/renderer/chat/model/members";
import type { PeopleDirectory } from "@/renderer/platform/people/people-directory";
import type { Person } from "@/renderer/platform/people/person";
import { chatQueryKeys, peopleQueryKeys } from "@/renderer/platform/query/query-keys";
import { oncePer } from "@/renderer/platform/state/once-per";

/** Reads all whom the person can write to, which names most of their threads at once. */
export type ReadPeople = () => Promise<unknown>;

/** Where there is none, each thread without a name has a request of its own. */
export const ReadPeopleContext = createContext<ReadPeople | undefined>(undefined);

/** Changes of people and participants are pushed, but one event may be lost without a trace. */
const HOLDS_MS = 24 * 3_600_000;

const gapEnds = new WeakMap<QueryClient, number>();

/** The event stream is back, and may have missed something. */
export function noteGap(queryClient: QueryClient): void {
  gapEnds.set(queryClient, Date.now());
}

/** Whether an answer still has the people as they are called now. */
export function isUpToDate(queryClient: QueryClient, heardAt: number): boolean {
  return isOfToday(heardAt) && heardAt > (gapEnds.get(queryClient) ?? 0);
}

export function isOfToday(heardAt: number): boolean {
  return Date.now() - heardAt < HOLDS_MS;
}

type KnownPerson = Person & Readonly<{ heardAt: number }>;

/**
 * By their id, all whom the service has named since the page's start: as members of any thread, or as somebody whom the
 * person can write to. The map grows with its answers.
 */
export const knownPeople = /* @__PURE__ */ oncePer(followPeople);

function followPeople(queryClient: QueryClient): ReadonlyMap<string, KnownPerson> {
  const people = new Map<string, KnownPerson>();
  const cache = queryClient.getQueryCache();
  const learn = (query: Query) => {
    // What an earlier run has left may have changed since.
    const heardAt = query.state.dataUpdatedAt;
    if (heardAt === 0) return;
    for (const { id, username, displayName, avatarUrl } of peopleIn(query))
      people.set(id, { id, username, displayName, avatarUrl, heardAt });
  };
  cache.getAll().forEach(learn);
  cache.subscribe((event) => {
    if (event.type === "updated" && event.action.type === "success") learn(event.query);
  });
  return people;
}

function peopleIn({ queryKey, state }: Query): readonly Person[] {
  const isUnder = (prefix: readonly unknown[]) => prefix.every((part, at) => part === queryKey[at]);
  if (isUnder(chatQueryKeys.members())) return (state.data as ThreadMembers).members;
  return isUnder(peopleQueryKeys.lists()) ? (state.data as PeopleDirectory).users : [];
}
