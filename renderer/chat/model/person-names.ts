import type { Person } from "@/renderer/platform/people/person";

type Named = Pick<Person, "username" | "displayName">;

export function fullNameOf(person: Named): string {
  return person.displayName?.trim() || person.username;
}

export function firstNameOf(person: Named): string {
  return wordsOf(person.displayName)[0] ?? wordsOf(person.username)[0] ?? "";
}

/** "Maya Lin Okafor" gives "Maya O.". */
export function initialedName(person: Named): string {
  const [first, ...rest] = wordsOf(person.displayName);
  if (first === undefined) return person.username;
  const [initial] = rest.at(-1) ?? "";
  return initial ? `${first} ${initial}.` : first;
}

/** The first name, with an initial where that alone would also mean another member. */
export function shortDisplayName(person: Person, members: readonly Person[]): string {
  const [first] = wordsOf(person.displayName);
  if (first === undefined) return person.username;
  const isShared = members.some(
    (member) => member.id !== person.id && firstNameOf(member).toLowerCase() === first.toLowerCase(),
  );
  return isShared ? initialedName(person) : first;
}

/** A phone number that stands for a name has spaces too, but none where it may wrap, and is one word. */
function wordsOf(name: string | undefined): string[] {
  return name?.trim().match(/[\S\u00A0]+/g) ?? [];
}
