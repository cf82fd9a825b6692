import { onlineManager, type QueryClient } from "@tanstack/react-query";
import { createLogger } from "@/packages/log/logger";
import type { ThreadMembers } from "@/renderer/chat/model/members";
import { ApiStatusError } from "@/renderer/platform/api/api-errors";
import { isLastingRefusal, spreadBackOffMs } from "@/renderer/platform/api/retries";
import type { Person } from "@/renderer/platform/people/person";
import { ALWAYS_STALE } from "@/renderer/platform/query/query-client";
import {
  type MembersSource,
  membersQueryState,
  threadMembersQueryOptions,
  watchMembersQueries,
} from "@/renderer/threads/thread-queries";
import { isOfToday, isUpToDate, knownPeople, type ReadPeople } from "./known-people";
import { goesByInvited, type Rolls, showsInvited, type ThreadRoll } from "./participants-reader";

const log = createLogger("chat");

/** Leaves the page's other connections to what the person does meanwhile. */
const REQUESTS_AT_ONCE = 4;
/** Of the threads that are newly asked for, this many may be on screen. More than that come from a search. */
const SCREENFUL = 32;
/** Whoever writes to a group that goes by its people has to see all who get it, though an event was lost. */
const INVITED_HOLD_MS = 10 * 60_000;
/** A chat that was made a moment ago may not have reached every part of the service. */
const DOUBT_REFUSAL_MS = 5_000;

/** Keeps the members queries of a changing set of threads filled: a few at a time, the last asked for first. */
export function createMembersLoader(
  queryClient: QueryClient,
  store: MembersSource,
  asksForInvited: boolean,
  readPeople?: ReadPeople,
) {
  let wanted: Rolls = new Map();
  let queue = new Set<string>();
  const running = new Set<string>();
  /** Those whose last answer was a refusal that may be a moment's. */
  const refusedOnce = new Set<string>();
  let isStarted = false;
  let pause: ReturnType<typeof setTimeout> | undefined;
  /** The service named its length, so nothing cuts it short. */
  let isPauseAskedFor = false;
  let failures = 0;
  const people = knownPeople(queryClient);
  const optionsOf = (threadId: string) => threadMembersQueryOptions(store, threadId);

  return {
    /** Returns the end of it. What is under way then still lands in the cache. */
    start(): () => void {
      isStarted = true;
      const stopHearing = watchMembersQueries(queryClient, "invalidate", (threadId) => {
        if (!wanted.has(threadId)) return;
        queue.add(threadId);
        // Whoever invalidates may be about to fetch, and would cancel a request of ours.
        queueMicrotask(advance);
      });
      const stopWaiting = onlineManager.subscribe((isOnline) => isOnline && hurry());
      resume();
      return () => {
        isStarted = false;
        clearTimeout(pause);
        stopHearing();
        stopWaiting();
      };
    },

    want(rolls: Rolls): void {
      const before = wanted;
      wanted = rolls;
      const due: string[] = [];
      for (const [threadId, roll] of rolls) {
        const earlier = before.get(threadId);
        if (earlier === roll || (earlier && needsSamePeople(earlier, roll))) continue;
        due.push(threadId);
      }
      if (due.length === 0) return;
      queue = new Set([...due.slice(0, SCREENFUL), ...queue, ...due.slice(SCREENFUL)]);
      answerWithKnownPeople();
      hurry();
      if (queue.size > SCREENFUL) void askForPeople();
    },
  };

  async function askForPeople(): Promise<void> {
    try {
      await readPeople?.();
      answerWithKnownPeople();
    } catch (error) {
      log.warning("The people of chats could not be read at once", { error });
    }
  }

  /**
   * Names the threads whose people other answers have brought, and spares a request to those that show nobody else. Like
   * what an earlier run has left, this doesn't count as having heard from the service, so whoever needs more than names
   * and pictures still asks.
   */
  function answerWithKnownPeople(): void {
    for (const threadId of [...queue]) {
      const roll = wanted.get(threadId);
      const members = roll && peopleOf(roll);
      if (!members) continue;
      const { data, dataUpdatedAt = 0, isInvalidated } = membersQueryState(queryClient, threadId) ?? {};
      if (running.has(threadId) || isInvalidated || (data && !names(data, members))) continue;
      queue.delete(threadId);
      // Behind those that have no name yet. Whoever was invited since an answer has made it invalid.
      if (asksForInvited ? goesByInvited(roll) : showsInvited(roll) && !isOfToday(dataUpdatedAt))
        queue.add(threadId);
      if (data) continue;
      const { queryKey, gcTime } = optionsOf(threadId);
      const answer: ThreadMembers = { members, readPositions: new Map() };
      queryClient
        .getQueryCache()
        .build<ThreadMembers>(queryClient, { queryKey, gcTime })
        .setData(answer, { updatedAt: 0, manual: true });
    }
  }

  /** Nothing unless all of them are known. */
  function peopleOf(roll: ThreadRoll): readonly Person[] | undefined {
    const found: Person[] = [];
    for (const id of roll.participantIds) {
      const known = people.get(id);
      if (!known || !isUpToDate(queryClient, known.heardAt)) return undefined;
      const { heardAt, ...person } = known;
      found.push(person);
    }
    return found;
  }

  function hurry(): void {
    if (!isPauseAskedFor) resume();
  }

  function resume(): void {
    clearTimeout(pause);
    pause = undefined;
    isPauseAskedFor = false;
    advance();
  }

  function advance(): void {
    if (!isStarted || pause !== undefined) return;
    for (const threadId of queue) {
      if (running.size >= REQUESTS_AT_ONCE) return;
      if (running.has(threadId)) continue;
      queue.delete(threadId);
      if (isDue(threadId)) void load(threadId);
    }
  }

  function isDue(threadId: string): boolean {
    const roll = wanted.get(threadId);
    if (!roll) return false;
    const state = membersQueryState(queryClient, threadId);
    if (!state?.data || state.isInvalidated || !isUpToDate(queryClient, state.dataUpdatedAt)) return true;
    if (asksForInvited && Date.now() - state.dataUpdatedAt > INVITED_HOLD_MS) return true;
    // Somebody may have come or gone while nothing asked for this thread.
    const memberIds = state.data.members.map(({ id }) => id);
    return !areSamePeople(memberIds, roll.participantIds);
  }

  async function load(threadId: string): Promise<void> {
    running.add(threadId);
    // Somebody else's request may have begun before the latest change, so its answer is looked at again.
    if (membersQueryState(queryClient, threadId)?.fetchStatus === "fetching") queue.add(threadId);
    try {
      await queryClient.fetchQuery({ ...optionsOf(threadId), staleTime: ALWAYS_STALE });
      failures = 0;
      refusedOnce.delete(threadId);
    } catch (error) {
      if (!isLastingRefusal(error)) tryLater(threadId, error);
      else if (refusedOnce.delete(threadId))
        log.warning("The members of a chat were refused", { metadata: { threadId }, error });
      else {
        refusedOnce.add(threadId);
        setTimeout(() => {
          queue.add(threadId);
          advance();
        }, DOUBT_REFUSAL_MS);
      }
    }
    running.delete(threadId);
    answerWithKnownPeople();
    advance();
  }

  /** The others would most likely fail as well, so they wait too. */
  function tryLater(threadId: string, error: unknown): void {
    queue.add(threadId);
    const isAskedFor = error instanceof ApiStatusError && error.retryAfterSeconds !== undefined;
    if (!isStarted || (pause !== undefined && !isAskedFor)) return;
    log.warning("The members of a chat could not be read", { metadata: { threadId }, error });
    clearTimeout(pause);
    isPauseAskedFor = isAskedFor;
    pause = setTimeout(resume, spreadBackOffMs(++failures, error));
  }
}

/** Whether the answer has just these people, as they are called now. */
function names({ members }: ThreadMembers, people: readonly Person[]): boolean {
  const listed = new Map(members.map((member) => [member.id, member]));
  const isNamed = ({ id, username, displayName, avatarUrl }: Person) => {
    const member = listed.get(id);
    return (
      member?.username === username && member.displayName === displayName && member.avatarUrl === avatarUrl
    );
  };
  return listed.size === people.length && people.every(isNamed);
}

function needsSamePeople(roll: ThreadRoll, other: ThreadRoll): boolean {
  return (
    goesByInvited(roll) === goesByInvited(other) && areSamePeople(roll.participantIds, other.participantIds)
  );
}

function areSamePeople(ids: readonly string[], otherIds: readonly string[]): boolean {
  const [people, others] = [new Set(ids), new Set(otherIds)];
  return people.size === others.size && ids.every((id) => others.has(id));
}
