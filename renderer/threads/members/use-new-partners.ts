import { useQueryClient } from "@tanstack/react-query";
import { useMemo } from "react";
import { isAgentId } from "@/renderer/chat/model/members";
import type { Thread } from "@/renderer/chat/model/thread";
import { searchKey } from "@/renderer/platform/localization/search-key";
import type { Person } from "@/renderer/platform/people/person";
import { knownPeople } from "./known-people";

/**
 * Those who bear just that name, known from a group or as contacts, unless it already leads to a chat: a friend is meant
 * before a stranger, also by a part of their name.
 */
export function useNewPartners(
  threads: readonly Thread[],
  needle: string,
  viewerId: string,
): readonly Person[] {
  const people = knownPeople(useQueryClient());
  const { size } = people;
  // biome-ignore lint/correctness/useExhaustiveDependencies: The map grows in place.
  return useMemo(() => {
    if (needle === "") return [];
    const bearsIt = (name = "") => searchKey(name.trim()) === needle;
    const named = [...people.values()].filter(
      ({ id, displayName }) => id !== viewerId && !isAgentId(id) && bearsIt(displayName),
    );
    const words = needle.split(/\s+/);
    const hasWords = (name = "") => words.every((word) => ` ${searchKey(name)} `.includes(` ${word} `));
    const leadsTo = ({ kind, title, participantIds }: Thread) =>
      bearsIt(title) ||
      (kind === "direct" &&
        participantIds.some((id) => id !== viewerId && hasWords(people.get(id)?.displayName)));
    return named.length > 0 && threads.some((thread) => !thread.isArchived && leadsTo(thread)) ? [] : named;
  }, [people, size, threads, needle, viewerId]);
}
