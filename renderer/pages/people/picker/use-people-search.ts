import { type RefObject, useState } from "react";
import { useUsernameMatch } from "@/renderer/pages/people/directory/use-username-match";
import type { Person } from "@/renderer/platform/people/person";
import type { PickerDirectory } from "./picker-directory";
import { type PickerKeys, usePickerKeys } from "./use-picker-keys";

export type PeopleSearchState = Readonly<{
  query: string;
  setQuery(query: string): void;
  /** Whoever has the query as their username, from outside the directory. */
  found: Person | undefined;
  keys: PickerKeys;
}>;

export function usePeopleSearch(
  { people, membersOnly, findByUsername, emailView }: PickerDirectory,
  input: RefObject<HTMLInputElement | null>,
): PeopleSearchState {
  const [query, setQuery] = useState("");
  const found = useUsernameMatch(people, findByUsername, emailView, membersOnly ? "" : query);
  return { query, setQuery, found, keys: usePickerKeys(input) };
}
