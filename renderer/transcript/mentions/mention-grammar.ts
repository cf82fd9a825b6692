import { searchKey } from "@/renderer/platform/localization/search-key";
import type { Person } from "@/renderer/platform/people/person";

/** Offsets into a text. The range includes the at sign. */
export type MentionRange = Readonly<{ start: number; end: number }>;
export type MentionToken = MentionRange & Readonly<{ query: string }>;

// After these an at sign is part of a mail or web address. Japanese keyboards type a wide one, which can ask for people.
const AT_SIGN = String.raw`(?<![\w@/.+\-\p{Script=Latin}])[@＠]`;
const HANDLE = new RegExp(String.raw`${AT_SIGN}(?<=@)(\w+)(?![\w@\p{Script=Latin}])`, "gu");

// Usernames are ASCII, but a person is also looked up by name.
const QUERY = String.raw`[\p{L}\p{M}\p{N}_]{0,64}`;
const TOKEN_BEFORE_CARET = new RegExp(`${AT_SIGN}(${QUERY})$`, "u");
const NAME_PART = String.raw`[\p{L}\p{M}\p{N}_.'’-]{1,64}`;
const FULL_NAME_BEFORE_CARET = new RegExp(`${AT_SIGN}(${NAME_PART}(?: ${NAME_PART}){1,3})$`, "u");

/** The mention being typed: its query runs to the caret, its range to the end of the username there. */
export function mentionTokenAt(text: string, start: number, end: number): MentionToken | undefined {
  return tokenAt(TOKEN_BEFORE_CARET, text, start, end);
}

/** The same with spaces in it. Most of these are ordinary text, so only whom `matchFullNames` finds makes it a mention. */
export function fullNameTokenAt(text: string, start: number, end: number): MentionToken | undefined {
  return tokenAt(FULL_NAME_BEFORE_CARET, text, start, end);
}

function tokenAt(pattern: RegExp, text: string, start: number, end: number): MentionToken | undefined {
  if (start !== end) return undefined;
  const query = pattern.exec(text.slice(0, start))?.[1];
  if (query === undefined) return undefined;
  const rest = /^\w*/.exec(text.slice(end))?.[0] ?? "";
  return { start: start - query.length - 1, end: end + rest.length, query };
}

/** Best first: the very username, the start of it or of a name, then anywhere. Equals keep their order. */
export function matchMentions<P extends Person>(people: readonly P[], query: string): P[] {
  const wanted = searchKey(query);
  return people
    .filter((person) => person.username !== "")
    .map((person) => ({ person, rank: rankOf(person, wanted) }))
    .filter(({ rank }) => rank >= 0)
    .sort((a, b) => a.rank - b.rank)
    .map(({ person }) => person);
}

/** Whose names begin like that. */
export function matchFullNames<P extends Person>(people: readonly P[], query: string): P[] {
  const wanted = searchKey(query);
  return people.filter(
    ({ username, displayName = "" }) => username !== "" && searchKey(displayName).startsWith(wanted),
  );
}

export function mentionedRanges(text: string, people: readonly Pick<Person, "username">[]): MentionRange[] {
  return mentionsIn(text, people).map(({ start, end }) => ({ start, end }));
}

/** Where the text names one of the people, in any letter case. */
export function mentionsIn<P extends Pick<Person, "username">>(
  text: string,
  people: readonly P[],
): (MentionRange & Readonly<{ person: P }>)[] {
  if (people.length === 0 || !text.includes("@")) return [];
  const byUsername = new Map(people.map((person) => [person.username.toLowerCase(), person]));
  return [...text.matchAll(HANDLE)].flatMap(({ 0: written, 1: handle = "", index }) => {
    const person = byUsername.get(handle.toLowerCase());
    return person ? [{ start: index, end: index + written.length, person }] : [];
  });
}

function rankOf(person: Person, wanted: string): number {
  const username = searchKey(person.username);
  const name = searchKey(person.displayName ?? "");
  return [
    username === wanted,
    username.startsWith(wanted) || name.startsWith(wanted),
    name.split(/[\s-]+/).some((word) => word.startsWith(wanted)),
    wanted.length > 1 && (username.includes(wanted) || name.includes(wanted)),
  ].indexOf(true);
}
