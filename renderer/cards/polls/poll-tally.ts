import { fullNameOf, shortDisplayName } from "@/renderer/chat/model/person-names";
import type { Poll, PollOption } from "@/renderer/chat/model/poll";
import type { Person } from "@/renderer/platform/people/person";
import type { MemberDirectory } from "@/renderer/transcript/senders/thread-people";

/** Somebody who has left the chat since has no name. */
export type PollPerson = Readonly<{ id: string; name?: string; avatarName: string; avatarUrl?: string }>;

export type PollTally = Readonly<{
  option: PollOption;
  count: number;
  /** Nobody where votes are secret. */
  voterIds: readonly string[];
  /** The faces beside the option. */
  latestVoters: readonly PollPerson[];
  /** Of all who voted, from 0 to 1. */
  share: number;
  /** For whom the option stands. */
  member: PollPerson | undefined;
  isWinner: boolean;
}>;

const SHOWN_VOTERS = 3;

/** The options in their order, with what each got. */
export function pollTally(poll: Poll, members: MemberDirectory | undefined): readonly PollTally[] {
  const { options, results = [], voterCount, isClosed, isAnonymous } = poll;
  const resultOf = new Map(results.map((result) => [result.optionId, result]));
  const most = Math.max(0, ...options.map(({ id }) => resultOf.get(id)?.count ?? 0));
  return options.map((option) => {
    const { count = 0, voterIds: toldIds = [] } = resultOf.get(option.id) ?? {};
    const voterIds = isAnonymous ? [] : toldIds;
    return {
      option,
      count,
      voterIds,
      latestVoters: voterIds.slice(-SHOWN_VOTERS).map((id) => pollPerson(id, members)),
      share: voterCount > 0 ? count / voterCount : 0,
      member: option.memberId ? pollPerson(option.memberId, members) : undefined,
      isWinner: isClosed && voterCount > 0 && count === most,
    };
  });
}

export function pollPerson(
  id: string,
  members: MemberDirectory | undefined,
  /** For whom the members don't know. */
  record?: Person,
): PollPerson {
  const person = members?.get(id) ?? record;
  if (!person) return { id, avatarName: "" };
  return {
    id,
    name: shortDisplayName(person, members),
    avatarName: fullNameOf(person),
    avatarUrl: person.avatarUrl,
  };
}
