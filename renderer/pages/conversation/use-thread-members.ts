import { useQuery, useQueryClient } from "@tanstack/react-query";
import { useEffect, useMemo, useRef } from "react";
import type { Thread } from "@/renderer/chat/model/thread";
import { useTellApart } from "@/renderer/threads/members/chat-partners";
import { type MembersSource, threadMembersQueryOptions } from "@/renderer/threads/thread-queries";
import type { MemberDirectory } from "@/renderer/transcript/senders/thread-people";

/** The members by their id, read again whenever somebody has come or gone. None until they are known. */
export function useThreadMembers(
  threads: MembersSource,
  threadId: string,
  thread: Thread | undefined,
  isConfirmed: boolean,
): MemberDirectory {
  const queryClient = useQueryClient();
  const options = threadMembersQueryOptions(threads, threadId);
  const { data: list, isFetching } = useQuery({
    ...options,
    enabled: isConfirmed,
    select: ({ members }) => members,
  });
  const tellApart = useTellApart();
  const members = useMemo(
    () => new Map(list?.map((member) => [member.id, tellApart(member)])),
    [list, tellApart],
  );

  /** Those whose coming or going the answer didn't know. One that still doesn't is not asked again. */
  const missed = useRef<readonly string[]>([]);
  const participantIds = thread?.participantIds;
  useEffect(() => {
    // Whoever comes or goes during a request may be in its answer, or else in the one after it.
    if (!list || !participantIds || isFetching) return;
    const roll = new Set(participantIds);
    const before = missed.current;
    missed.current = [
      ...participantIds.filter((id) => !members.has(id)).map((id) => `+${id}`),
      ...[...members.keys()].filter((id) => !roll.has(id)),
    ];
    if (missed.current.some((id) => !before.includes(id)))
      void queryClient.invalidateQueries({ queryKey: threadMembersQueryOptions(threads, threadId).queryKey });
  }, [queryClient, threads, threadId, list, isFetching, members, participantIds]);
  return members;
}
