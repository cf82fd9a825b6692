import { type Recipient, recipientKey, toRecipient } from "@/renderer/pages/people/directory/recipient";
import { recipientDetail, recipientName } from "@/renderer/pages/people/directory/recipient-names";
import {
  filterPeopleDirectory,
  suggestedRecipients,
  typedNumberUnlessListed,
} from "@/renderer/pages/people/directory/search-people";
import type { PeopleContact } from "@/renderer/platform/people/people-api";
import type { PeopleDirectory } from "@/renderer/platform/people/people-directory";
import type { Person } from "@/renderer/platform/people/person";
import { namedBy } from "@/renderer/threads/members/use-named";

export type PeopleSection = Readonly<{
  id: "number" | "suggested" | "people" | "contacts";
  items: readonly Recipient[];
}>;

export type PeopleSearch = Readonly<{
  query: string;
  /** Whoever has the query as their username, from outside the directory. */
  found?: Person;
  /** The ids of users who aren't offered. */
  excluded?: ReadonlySet<string>;
  /** The number that the query is. */
  number?: PeopleContact;
}>;

/** The sections of a list of people that hold anyone, in their order. Whom one knows comes before a stranger. */
export function peopleSections(
  directory: PeopleDirectory,
  { query, found, excluded, number }: PeopleSearch,
  showSuggested: boolean,
): readonly PeopleSection[] {
  const { users, contacts } = filterPeopleDirectory(directory, query, excluded, number);
  const isNew = found && !excluded?.has(found.id) && !users.some(({ id }) => id === found.id);
  const people = isNew ? [...users, found] : users;
  const typed = typedNumberUnlessListed(directory, number, [...people, ...contacts]);

  const suggested = showSuggested && query.trim() === "" ? suggestedRecipients(directory, excluded) : [];
  const suggestedKeys = new Set(suggested.map(recipientKey));
  const unlessSuggested = (recipient: Recipient) => !suggestedKeys.has(recipientKey(recipient));

  const sections: PeopleSection[] = [
    { id: "number", items: typed ? [toRecipient(typed)] : [] },
    { id: "suggested", items: suggested },
    { id: "people", items: people.map(toRecipient).filter(unlessSuggested) },
    { id: "contacts", items: contacts.map(toRecipient).filter(unlessSuggested) },
  ];
  return sections.filter(({ items }) => items.length > 0);
}

/** Whom the search names (`namedBy`), or who has the typed number or "@username". Strangers have nothing but that. */
export function recipientsNamed(
  offered: readonly Recipient[],
  { query, found, number }: PeopleSearch,
): readonly Recipient[] {
  const typed = query.trim().toLowerCase();
  if (typed.startsWith("@")) return offered.filter((each) => recipientDetail(each)?.toLowerCase() === typed);
  if (number) return offered;
  const isStranger = (each: Recipient) => each.kind === "person" && each.person === found;
  return namedBy(query, offered, (each) => (isStranger(each) ? "" : recipientName(each)));
}

/** The first rows of all sections together. */
export function firstRowsOf<Section extends PeopleSection>(
  sections: readonly Section[],
  limit: number,
): readonly Section[] {
  let room = limit;
  return sections.flatMap((section) => {
    if (room <= 0) return [];
    const items = section.items.slice(0, room);
    room -= items.length;
    return [{ ...section, items }];
  });
}
