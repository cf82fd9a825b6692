import { AGENT_ID_PREFIX, isAgentId } from "@/renderer/chat/model/members";
import { fullNameOf } from "@/renderer/chat/model/person-names";
import type { Thread } from "@/renderer/chat/model/thread";
import type { GroupPerson } from "@/renderer/design/foundation/avatars/people-group";
import type { Person } from "@/renderer/platform/people/person";

type Peopled = Pick<Thread, "kind" | "participantIds">;
type Spoken = Pick<Thread, "recentSpeakerIds">;

/** Whether the thread has a picture of its own, or nobody's face to show instead. */
export function threadShowsPicture(
  thread: Peopled & Pick<Thread, "coverStatus" | "coverImageUrl">,
  members: readonly Person[],
  currentUserId: string | undefined,
): boolean {
  return (
    thread.kind === "main_agent" ||
    thread.coverStatus === "generating" ||
    Boolean(thread.coverImageUrl?.trim()) ||
    avatarPeople(thread, members, currentUserId).length === 0
  );
}

/**
 * The others whom the thread goes by. A participant whose record hasn't loaded has a face all the same, so that the picture
 * keeps its shape.
 */
export function avatarPeople(
  thread: Peopled,
  members: readonly Person[],
  currentUserId: string | undefined,
): GroupPerson[] {
  if (thread.kind === "main_agent") return [];
  const byId = new Map(members.map((member) => [member.id, member]));
  return [...new Set([...thread.participantIds, ...byId.keys()])]
    .filter((id) => id !== currentUserId)
    .map((id) => {
      const member = byId.get(id);
      return { id, src: member?.avatarUrl, name: member ? fullNameOf(member) : "" };
    });
}

/** The recent speakers first, and the assistant's place among them. */
export function inSpeakerOrder(people: readonly GroupPerson[], thread: Spoken) {
  const order = recentSpeakerOrder(thread);
  const placeOf = (id: string) => order.get(id) ?? order.size;
  return {
    people: people.toSorted((a, b) => placeOf(a.id) - placeOf(b.id)),
    assistantAt: people.filter(({ id }) => placeOf(id) < placeOf(AGENT_ID_PREFIX)).length,
  };
}

/** By speaker id, 0 for the latest. All of the assistant's ids count as `AGENT_ID_PREFIX`. */
function recentSpeakerOrder({ recentSpeakerIds }: Spoken): ReadonlyMap<string, number> {
  const speakers = new Set(recentSpeakerIds.map((id) => (isAgentId(id) ? AGENT_ID_PREFIX : id)));
  return new Map([...speakers].map((id, place) => [id, place]));
}
