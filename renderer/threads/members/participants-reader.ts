import type { QueryClient } from "@tanstack/react-query";
import { peopleNaming, type ThreadMember } from "@/renderer/chat/model/members";
import type { Thread } from "@/renderer/chat/model/thread";
import { NAMES_IN_TITLE } from "@/renderer/chat/model/thread-names";
import { isLastingRefusal } from "@/renderer/platform/api/retries";
import { areSameItems, haveSameEntries } from "@/renderer/platform/state/shallow-equality";
import { membersQueryState, watchMembersQueries } from "@/renderer/threads/thread-queries";
import { chatPartners } from "./chat-partners";

/** Who is in a thread, and what tells whether it can go by those who are only invited. */
export type ThreadRoll = Pick<Thread, "id" | "participantIds"> & Partial<Pick<Thread, "kind" | "title">>;
export type ParticipantsByThreadId = ReadonlyMap<string, readonly ThreadMember[]>;
/** By thread id. Each keeps its identity until the people or their places change, or what else it tells. */
export type Rolls = ReadonlyMap<string, ThreadRoll>;

type Reading = Readonly<{ rolls: Rolls; participants: ParticipantsByThreadId }>;

/** Answers come in bursts, and each notification costs the list a pass over its chats. */
const TELL_AFTER_MS = 32;

/** Only the service knows who is invited into a thread, and without a title it goes by them, too. */
export function goesByInvited({ kind, title = "" }: ThreadRoll): boolean {
  return (kind === "group" || kind === "private") && title.trim() === "";
}

/** The first few names make a title, and those of the members come first. */
export function showsInvited(roll: ThreadRoll): boolean {
  return goesByInvited(roll) && roll.participantIds.length <= NAMES_IN_TITLE;
}

/** The cached members of a changing set of threads, as a store for one component. */
export function createParticipantsReader(queryClient: QueryClient) {
  let reading: Reading = { rolls: new Map(), participants: new Map() };
  let lastThreads: readonly ThreadRoll[] | undefined;
  const changedIds = new Set<string>();
  const partners = chatPartners(queryClient);
  /** As the last reading did. */
  let tellApart = partners.getSnapshot();

  return {
    read(threads: readonly ThreadRoll[]): Reading {
      const rolls = threads === lastThreads ? reading.rolls : rollsOf(threads);
      lastThreads = threads;
      const hasNewNames = tellApart !== partners.getSnapshot();
      if (rolls === reading.rolls && changedIds.size === 0 && !hasNewNames) return reading;
      tellApart = partners.getSnapshot();
      const participants = participantsOf(rolls, hasNewNames);
      changedIds.clear();
      if (rolls !== reading.rolls || participants !== reading.participants) reading = { rolls, participants };
      return reading;
    },

    subscribe(listener: () => void): () => void {
      let timer: ReturnType<typeof setTimeout> | undefined;
      // An answer may have come since the render that read these.
      for (const threadId of reading.rolls.keys()) changedIds.add(threadId);
      const tellSoon = () => {
        timer ??= setTimeout(() => {
          timer = undefined;
          listener();
        }, TELL_AFTER_MS);
      };
      const hear = (threadId: string) => {
        if (!reading.rolls.has(threadId)) return;
        changedIds.add(threadId);
        tellSoon();
      };
      const stops = [
        watchMembersQueries(queryClient, "success", hear),
        watchMembersQueries(queryClient, "error", hear),
        partners.subscribe(tellSoon),
      ];
      return () => {
        for (const stop of stops) stop();
        clearTimeout(timer);
      };
    },
  };

  function rollsOf(threads: readonly ThreadRoll[]): Rolls {
    const held = reading.rolls;
    const isHeld = ({ id, kind, title, participantIds }: ThreadRoll) => {
      const roll = held.get(id);
      if (!roll || roll.kind !== kind || roll.title !== title) return false;
      return areSameItems(roll.participantIds, participantIds);
    };
    if (threads.length === held.size && threads.every(isHeld)) return held;

    const rolls = new Map<string, ThreadRoll>();
    for (const thread of threads) rolls.set(thread.id, (isHeld(thread) && held.get(thread.id)) || thread);
    return keepMap(held, rolls);
  }

  function participantsOf(rolls: Rolls, hasNewNames: boolean): ParticipantsByThreadId {
    const participants = new Map<string, readonly ThreadMember[]>();
    for (const [threadId, roll] of rolls) {
      const held = reading.participants.get(threadId);
      const isCurrent = !hasNewNames && roll === reading.rolls.get(threadId) && !changedIds.has(threadId);
      const list = isCurrent ? held : cachedParticipants(roll);
      if (list) participants.set(threadId, held && areSameItems(held, list) ? held : list);
    }
    return keepMap(reading.participants, participants);
  }

  function cachedParticipants(roll: ThreadRoll): ThreadMember[] | undefined {
    const { data, error } = membersQueryState(queryClient, roll.id) ?? {};
    // Nobody waits for what the service won't ever tell.
    if (!data) return isLastingRefusal(error) ? [] : undefined;
    const people = peopleNaming(data);
    const byId = new Map(people.map((person) => [person.id, person]));
    const present = roll.participantIds.map((id) => byId.get(id)).filter((member) => member !== undefined);
    const invited = people.slice(data.members.length).filter((person) => !present.includes(person));
    return [...present, ...invited].map(tellApart);
  }
}

function keepMap<Value>(held: ReadonlyMap<string, Value>, next: ReadonlyMap<string, Value>) {
  return haveSameEntries(held, next) ? held : next;
}
