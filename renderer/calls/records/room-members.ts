import { AGENT_ID_PREFIX } from "@/renderer/chat/model/members";
import type { CallRoomMember } from "./call-media";

export function findLocalMember(members: readonly CallRoomMember[]): CallRoomMember | undefined {
  return members.find(({ isLocal }) => isLocal);
}

export function userIdOf(member: CallRoomMember | undefined): string | undefined {
  return member?.attributes.vesk_user_id || undefined;
}

/** The devices of one person are one, and whoever comes back is, though their identity is another. */
export function personIdOf(member: CallRoomMember): string {
  if (member.attributes.vesk_role === "assistant") return AGENT_ID_PREFIX;
  return userIdOf(member) ?? member.identity;
}

/** The person's own other devices are nobody else, nor is the assistant, who may come while the call still rings. */
export function hasOtherPerson(members: readonly CallRoomMember[]): boolean {
  const userId = userIdOf(findLocalMember(members));
  return members.some(
    (member) => !member.isLocal && member.attributes.vesk_role !== "assistant" && userIdOf(member) !== userId,
  );
}

/** Who chooses the room. Every device comes to the same answer by itself. */
export function pickCallHost(members: readonly CallRoomMember[]): string | undefined {
  const candidates = members.filter(({ attributes }) => attributes.vesk_rooms === "true");
  // An older client knows of no orders and goes by who came first, so with one in the call everybody does.
  const canTransfer = candidates.every(({ attributes }) => attributes.vesk_host_transfer === "true");
  const orderOf = ({ attributes }: CallRoomMember) =>
    canTransfer && /^\d{1,15}$/.test(attributes.vesk_host_order ?? "")
      ? Number(attributes.vesk_host_order)
      : 0;
  const secondOf = ({ joinedAt = Number.POSITIVE_INFINITY }: CallRoomMember) => Math.floor(joinedAt / 1000);

  const [host] = candidates.sort(
    (a, b) => orderOf(b) - orderOf(a) || secondOf(a) - secondOf(b) || (a.identity < b.identity ? -1 : 1),
  );
  return host?.identity;
}
