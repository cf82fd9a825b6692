import { useQueryClient } from "@tanstack/react-query";
import { useMemo } from "react";
import { isAgentId } from "@/renderer/chat/model/members";
import type { Thread } from "@/renderer/chat/model/thread";
import { searchKey } from "@/renderer/platform/localization/search-key";
import type { Person } from "@/renderer/platform/people/person";
import type { MembersSource } from "@/renderer/threads/thread-queries";
import { knownPeople } from "./known-people";
import { useThreadParticipants } from "./use-thread-participants";

type Named = Readonly<{
  /** The chats that a name leads to: those with its bearer, also by a part of the name, and those called so. */
  chats: readonly Thread[];
  /** Those who bear just that name, known from a group or as contacts, where it leads to no chat yet. */
  strangers: readonly Person[];
}>;

const NOBODY: Named = { chats: [], strangers: [] };

/** Whom or what a search means by its name. `threads` are all there are, whichever the search is for. */
export function useNamed(
  store: MembersSource,
  threads: readonly Thread[],
  needle: string,
  viewerId: string,
): Named {
  const people = knownPeople(useQueryClient());
  const { size } = people;
  const listed = useMemo(() => threads.filter(({ isArchived }) => !isArchived), [threads]);
  // Already before the first letter, since a name may be typed at once.
  const direct = useMemo(() => listed.filter(({ kind }) => kind === "direct"), [listed]);
  const participants = useThreadParticipants(store, direct);
  // biome-ignore lint/correctness/useExhaustiveDependencies: The map grows in place.
  return useMemo(() => {
    if (needle === "") return NOBODY;
    const bearsIt = (name = "") => searchKey(name.trim()) === needle;
    const words = wordsOf(needle);
    const chats = listed.filter(
      ({ id, title }) =>
        bearsIt(title) ||
        participants.get(id)?.some((person) => person.id !== viewerId && hasWords(person, words)),
    );
    // The friend may be among those whose names are still being read.
    if (chats.length > 0 || participants.size < direct.length) return { chats, strangers: [] };
    const strangers = [...people.values()].filter(
      ({ id, displayName }) => id !== viewerId && !isAgentId(id) && bearsIt(displayName),
    );
    return { chats, strangers };
  }, [people, size, listed, direct, participants, needle, viewerId]);
}

/** In these a word ends at a space or a sign. Others write a whole name without any. */
const SPACED = /^[\p{Script=Latin}\p{Script=Cyrillic}\p{Script=Greek}\p{M}\p{N}]+$/u;

const wordsOf = (text: string): readonly string[] => searchKey(text).match(/[\p{L}\p{M}\p{N}]+/gu) ?? [];

/** Whether the name has all of them: whole, or as the beginnings of its own. */
function hasWords(
  { displayName = "", username = "" }: Partial<Person>,
  words: readonly string[],
  begins = false,
): boolean {
  const own = wordsOf(`${displayName} ${username}`);
  const hasWord = (word: string) =>
    own.some((each) => {
      if (!SPACED.test(word)) return each.includes(word);
      return begins ? each.startsWith(word) : each === word;
    });
  return words.length > 0 && words.every(hasWord);
}

/**
 * Whom a search names: whoever's name is what was typed or, if nobody's is, all whose names begin so. An Enter takes the only
 * one. Without one it leads to the first that was found, and the next Enter takes that.
 */
export function namedBy<Row>(
  query: string,
  found: readonly Row[],
  nameOf: (row: Row) => string,
): readonly Row[] {
  const words = wordsOf(query);
  // Without a search a list may hold thousands.
  if (words.length === 0) return [];
  const begun = found.filter((row) => hasWords({ displayName: nameOf(row) }, words, true));
  const whole = begun.filter((row) => hasWords({ displayName: nameOf(row) }, words));
  return whole.length > 0 ? whole : begun;
}
