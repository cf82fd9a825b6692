import { type RefObject, useState } from "react";
import { type UsernameMatch, useUsernameMatch } from "@/renderer/pages/people/directory/use-username-match";
import type { PickerDirectory } from "./picker-directory";
import { type PickerKeys, usePickerKeys } from "./use-picker-keys";

/** With whoever has the query as their username, from outside the directory. */
export type PeopleSearchState = UsernameMatch &
  Readonly<{
    query: string;
    setQuery(query: string): void;
    keys: PickerKeys;
  }>;

export function usePeopleSearch(
  { people, membersOnly, findByUsername, emailView }: PickerDirectory,
  input: RefObject<HTMLInputElement | null>,
): PeopleSearchState {
  const [query, setQuery] = useState("");
  const match = useUsernameMatch(people, findByUsername, emailView, membersOnly ? "" : query);
  return { ...match, query, setQuery, keys: usePickerKeys(input) };
}
