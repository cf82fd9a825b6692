/*
 * Keeps the typed query and derives from it a match by username and a phone number from outside
 * the directory, joined with the keys that `usePickerKeys` handles.
 */
import { type RefObject, useState } from "react";
import { typedPhoneContact } from "@/renderer/pages/people/directory/search-people";
import { type UsernameMatch, useUsernameMatch } from "@/renderer/pages/people/directory/use-username-match";
import type { PeopleSearch } from "./people-sections";
import type { PickerDirectory } from "./picker-directory";
import { type PickerKeys, usePickerKeys } from "./use-picker-keys";

/** With whoever has the query as their username or number, from outside the directory. */
export type PeopleSearchState = UsernameMatch &
  Pick<PeopleSearch, "query" | "number"> &
  Readonly<{
    setQuery(query: string): void;
    keys: PickerKeys;
  }>;

export function usePeopleSearch(
  { people, membersOnly, findByUsername, emailView, region }: PickerDirectory,
  input: RefObject<HTMLInputElement | null>,
): PeopleSearchState {
  const [query, setQuery] = useState("");
  // Where only members can be chosen, the typed text reaches neither the lookup nor the reading of
  // a number. The real query is still returned for filtering the list.
  const outsideQuery = membersOnly ? "" : query;
  const match = useUsernameMatch(people, findByUsername, emailView, outsideQuery);
  const number = typedPhoneContact(outsideQuery, region);
  return { ...match, query, number, setQuery, keys: usePickerKeys(input) };
}
