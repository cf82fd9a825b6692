import { type QueryClient, useQueryClient } from "@tanstack/react-query";
import type { ThreadMembers } from "@/renderer/chat/model/members";
import { firstNameOf, looksOf, shortDisplayName } from "@/renderer/chat/model/person-names";
import type { Person } from "@/renderer/platform/people/person";
import { chatQueryKeys } from "@/renderer/platform/query/query-keys";
import { createObservableValue, type Observable } from "@/renderer/platform/state/observable";
import { oncePer } from "@/renderer/platform/state/once-per";
import { useStore } from "@/renderer/platform/state/use-store";
import { membersQueryState, watchMembersQueries } from "@/renderer/threads/thread-queries";

/** Whoever needs no other name stays the same object. */
export type TellApart = <Someone extends Person>(person: Someone) => Someone;

/**
 * A chat of two goes by the other one's name alone, and stands in lists beside others. This gives people a `nameAlone`
 * where their first name would also mean somebody else with whom the viewer has such a chat.
 */
export const chatPartners = /* @__PURE__ */ oncePer(followPartners);

export function useTellApart(): TellApart {
  return useStore(chatPartners(useQueryClient()));
}

function followPartners(queryClient: QueryClient): Observable<TellApart> {
  const partners = new Map<string, Person>();
  /** By each look of a first name. Nobody else can be meant by it, and a group that changes is another object. */
  const namesakes = new Map<string, ReadonlyMap<string, Person>>();
  const told = new WeakMap<Person, Person>();

  const createTellApart =
    (): TellApart =>
    <Someone extends Person>(person: Someone) => {
      const firstName = firstNameOf(person);
      const groups = looksOf(firstName).flatMap((look) => namesakes.get(look) ?? []);
      const nameAlone = groups
        .map((others) => shortDisplayName(person, others))
        .find((name) => name !== firstName);
      if (nameAlone === undefined) return person;
      const before = told.get(person) as Someone | undefined;
      if (before?.nameAlone === nameAlone) return before;
      const now = { ...person, nameAlone };
      told.set(person, now);
      return now;
    };
  const tellApart = createObservableValue(createTellApart());

  const learn = (known: ThreadMembers | undefined) => {
    if (known?.members.length !== 2) return;
    let isShared = false;
    for (const member of known.members) {
      const before = partners.get(member.id);
      if (before?.displayName === member.displayName && before?.username === member.username) continue;
      const left = before ? regroup(before, (group) => group.delete(member.id)) : 0;
      const joined = regroup(member, (group) => group.set(member.id, member));
      isShared ||= joined > 1 || left > 0;
      partners.set(member.id, member);
    }
    // Otherwise everybody who is already shown keeps their name.
    if (isShared) tellApart.set(createTellApart());
  };
  const regroup = (person: Person, change: (group: Map<string, Person>) => unknown) => {
    const groups = looksOf(firstNameOf(person)).map((look) => {
      const group = new Map(namesakes.get(look));
      change(group);
      namesakes.set(look, group);
      return group;
    });
    return Math.max(...groups.map(({ size }) => size));
  };

  const read = queryClient.getQueriesData<ThreadMembers>({ queryKey: chatQueryKeys.members() });
  for (const [, known] of read) learn(known);
  watchMembersQueries(queryClient, "success", (id) => learn(membersQueryState(queryClient, id)?.data));
  return tellApart;
}
