import { useQueryClient } from "@tanstack/react-query";
import { use, useEffect, useMemo, useSyncExternalStore } from "react";
import type { Thread } from "@/renderer/chat/model/thread";
import type { MembersSource } from "@/renderer/threads/thread-queries";
import { ReadPeopleContext } from "./known-people";
import { createMembersLoader } from "./members-loader";
import {
  createParticipantsReader,
  type ParticipantsByThreadId,
  type ThreadRoll,
} from "./participants-reader";

/**
 * The members of each thread, in the order of its participants. A thread is absent until they are known, and has none
 * if the service refuses to name them. The map and each list keep their identity while nothing in them changes, so
 * `threads` may be a new array at every render.
 *
 * It reads the members queries without observing them: thousands of observers are too slow to go through at every
 * event of the list, and would all fetch at once.
 *
 * With `asksForInvited`, those invited into a larger group come as well, whom its title leaves out.
 */
export function useThreadParticipants(
  store: MembersSource,
  threads: readonly ThreadRoll[],
  asksForInvited = false,
): ParticipantsByThreadId {
  const queryClient = useQueryClient();
  const reader = useMemo(() => createParticipantsReader(queryClient), [queryClient]);
  const readPeople = use(ReadPeopleContext);
  const loader = useMemo(
    () => createMembersLoader(queryClient, store, asksForInvited, readPeople),
    [queryClient, store, asksForInvited, readPeople],
  );
  const { participants, rolls } = useSyncExternalStore(reader.subscribe, () => reader.read(threads));
  useEffect(() => loader.start(), [loader]);
  useEffect(() => loader.want(rolls), [loader, rolls]);
  return participants;
}

/** The same for one thread, which needs them only if its picture or title is made of them. */
export function useParticipantsOf(store: MembersSource, thread: Thread | undefined) {
  const wanted = thread && needsThreadParticipants(thread) ? [thread] : [];
  return useThreadParticipants(store, wanted).get(thread?.id ?? "");
}

/** Whether the thread's picture or title is made of its members: so it is wherever others may be in it. */
export function needsThreadParticipants({
  kind,
  participantIds,
}: Pick<Thread, "kind" | "participantIds">): boolean {
  if (kind === "main_agent") return false;
  return participantIds.length > (kind === "private" ? 1 : 0);
}

export function isNamedByMembers(thread: Thread): boolean {
  return thread.title.trim() === "" && needsThreadParticipants(thread);
}
