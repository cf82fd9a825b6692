import { type Query, type QueryClient, useQueryClient } from "@tanstack/react-query";
import type { ThreadMembers } from "@/renderer/chat/model/members";
import { firstNameOf, lookOf, shortDisplayName } from "@/renderer/chat/model/person-names";
import type { Person } from "@/renderer/platform/people/person";
import { chatQueryKeys } from "@/renderer/platform/query/query-keys";
import { createObservableValue, type Observable } from "@/renderer/platform/state/observable";
import { useStore } from "@/renderer/platform/state/use-store";

/** Whoever needs no other name stays the same object. */
export type TellApart = <Someone extends Person>(person: Someone) => Someone;

const byClient = new WeakMap<QueryClient, Observable<TellApart>>();

/**
 * A chat of two goes by the other one's name alone, and stands in lists beside others. This gives people a `nameAlone`
 * where their first name would also mean somebody else with whom the viewer has such a chat.
 */
export function chatPartners(queryClient: QueryClient): Observable<TellApart> {
  const tellApart = byClient.get(queryClient) ?? followPartners(queryClient);
  byClient.set(queryClient, tellApart);
  return tellApart;
}

export function useTellApart(): TellApart {
  return useStore(chatPartners(useQueryClient()));
}

function followPartners(queryClient: QueryClient): Observable<TellApart> {
  const partners = new Map<string, Person>();
  const idsByFirstName = new Map<string, Set<string>>();
  /** `partners` as they are, in an object that doesn't change. */
  let others: ReadonlyMap<string, Person> | undefined;
  const told = new WeakMap<Person, Person>();

  const createTellApart =
    (): TellApart =>
    <Someone extends Person>(person: Someone) => {
      others ??= new Map(partners);
      const nameAlone = shortDisplayName(person, others);
      if (nameAlone === firstNameOf(person)) return person;
      const before = told.get(person) as Someone | undefined;
      if (before?.nameAlone === nameAlone) return before;
      const now = { ...person, nameAlone };
      told.set(person, now);
      return now;
    };
  const tellApart = createObservableValue(createTellApart());

  const learn = ({ queryKey, state }: Query) => {
    if (!chatQueryKeys.members().every((part, at) => part === queryKey[at])) return;
    const members = (state.data as ThreadMembers | undefined)?.members ?? [];
    if (members.length !== 2) return;
    let isShared = false;
    for (const member of members) {
      const before = partners.get(member.id);
      if (before?.displayName === member.displayName && before?.username === member.username) continue;
      const earlier = before && idsOf(before);
      const ids = idsOf(member);
      earlier?.delete(member.id);
      ids.add(member.id);
      isShared ||= ids.size > 1 || (earlier !== undefined && earlier.size > 0);
      partners.set(member.id, member);
      others = undefined;
    }
    // Otherwise everybody who is already shown keeps their name.
    if (isShared) tellApart.set(createTellApart());
  };
  const idsOf = (person: Person) => {
    const look = lookOf(firstNameOf(person));
    const ids = idsByFirstName.get(look) ?? new Set();
    idsByFirstName.set(look, ids);
    return ids;
  };

  const cache = queryClient.getQueryCache();
  cache.getAll().forEach(learn);
  cache.subscribe((event) => {
    if (event.type === "updated" && event.action.type === "success") learn(event.query);
  });
  return tellApart;
}
