import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { searchKey } from "@/renderer/platform/localization/search-key";
import type { Person } from "@/renderer/platform/people/person";
import { looksLikeAssistant, shortDisplayName } from "./person-names";
import { assistantAnswersEveryMessage, isDeserted, type Thread } from "./thread";

type Titled = Pick<Thread, "kind" | "title"> & Partial<Pick<Thread, "participantIds">>;

export const NAMES_IN_TITLE = 3;

export function threadDisplayTitle(
  thread: Titled,
  members: readonly Person[] = [],
  viewerId?: string,
): string {
  const others = othersOf(members, viewerId);
  const name = ownName(thread, others, viewerId);
  if (name) return name;
  if (isDeserted(thread, viewerId)) return rendererCopy["chat.sender.former_member"];
  // Whoever is in it may still have to be read, so it needn't be new.
  const isAwaited = others.length === 0 && thread.participantIds?.some((id) => id !== viewerId);
  if (isAwaited || (thread.kind === "direct" && others.length > 0))
    return rendererCopy["thread_settings.thread"];
  return rendererCopy[thread.kind === "group" ? "sharing.new_group" : "sharing.new_thread"];
}

/** Among people, the assistant's name is no title: such a chat goes by their names. */
export function titleAmongPeople(title: string, thread?: Pick<Thread, "kind" | "participantIds">): string {
  const isAmongPeople = !thread || !assistantAnswersEveryMessage(thread);
  return isAmongPeople && looksLikeAssistant(title) ? "" : title;
}

/** The names that a thread is found by. */
export function threadSearchNames(
  thread: Titled,
  members: readonly Person[] = [],
  viewerId?: string,
): string[] {
  const others = othersOf(members, viewerId);
  const isNamed = thread.kind === "main_agent" || thread.title.trim() !== "";
  if (isNamed) return [ownName(thread, others, viewerId)];
  const names = others.flatMap(({ displayName = "", username }) => [displayName, username]);
  return [titleOfNames(others), ...names].filter(Boolean);
}

type MembersById = ReadonlyMap<string, readonly Person[]>;

/** In the order of `namedFirst`. `needle` is a `searchKey`; `membersById` goes by thread id. */
export function filterThreadsBySearch(
  threads: readonly Thread[],
  needle: string,
  membersById: MembersById,
  viewerId?: string,
): readonly Thread[] {
  if (needle === "") return threads;
  const found = threads.filter((thread) =>
    namesMatch(threadSearchNames(thread, membersById.get(thread.id), viewerId), needle),
  );
  return namedFirst(found, needle, membersById, viewerId);
}

/**
 * Whoever types a name means the person or the chat that has it, and not a newer group with that person in it. Letters
 * from within a name say too little to change the order.
 */
export function namedFirst(
  found: readonly Thread[],
  needle: string,
  membersById: MembersById,
  viewerId?: string,
): readonly Thread[] {
  if (needle === "" || found.length < 2) return found;
  const words = needle.split(/\s+/);
  const placeOf = (thread: Thread) => {
    const isPerson = thread.kind === "direct" || thread.kind === "main_agent";
    if (!isPerson && thread.title.trim() === "") return 3;
    const names = threadSearchNames(thread, membersById.get(thread.id), viewerId).map(searchKey);
    if (names.includes(needle)) return isPerson ? 0 : 1;
    const isBegun = words.every((word) => names.some((name) => ` ${name}`.includes(` ${word}`)));
    return isPerson && isBegun ? 2 : 3;
  };
  const placed = found.map((thread) => ({ thread, place: placeOf(thread) }));
  return placed.sort((one, other) => one.place - other.place).map(({ thread }) => thread);
}

/** Whether they have each word of the needle, a `searchKey`: nobody knows in which order people are listed. */
export function namesMatch(names: readonly string[], needle: string): boolean {
  const keys = names.map(searchKey);
  return needle.split(/\s+/).every((word) => keys.some((key) => key.includes(word)));
}

/** The people as a title. Where something is sent to them, whoever picks it has to see them all. */
export function titleOfNames(people: readonly Person[], count = NAMES_IN_TITLE): string {
  const named = people.slice(0, count);
  const names = named.map((person) => person.nameAlone ?? shortDisplayName(person, named));
  return names.filter(Boolean).join(", ");
}

/** What a group without a title is called after the others in it. One name alone would be that person's own chat. */
export function groupTitleOf(others: readonly Person[], count?: number): string {
  const name = titleOfNames(others, count);
  return name && others.length === 1 ? rendererCopy["thread_settings.members.you_and"]({ name }) : name;
}

/** What a group without a title is called by whoever isn't in it. Nothing where that would be one person's name. */
export function titleFromOutside(people: readonly Person[]): string {
  return people.length > 1 ? titleOfNames(people) : "";
}

function othersOf(members: readonly Person[], viewerId: string | undefined): Person[] {
  return members.filter(({ id }) => id !== viewerId);
}

function ownName(
  { kind, title, participantIds = [] }: Titled,
  others: readonly Person[],
  viewerId: string | undefined,
): string {
  if (kind === "main_agent") return rendererCopy["chat.agent.name"];
  if (title.trim()) return title.trim();
  if (kind === "direct") return titleOfNames(others.slice(0, 1));
  const isOutside = viewerId !== undefined && participantIds.length > 0 && !participantIds.includes(viewerId);
  return isOutside ? titleFromOutside(others) : groupTitleOf(others);
}
