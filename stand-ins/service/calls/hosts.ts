import { refuse } from "@/stand-ins/service/routes";
import type { Call } from "./call-records";
import type { RoomMember } from "./media-room";

/** Whoever has the highest order, or else came first. Only a client that shows drawn rooms can be the host. */
export function hostOf(call: Call): RoomMember | undefined {
  const candidates = candidatesIn(call);
  const hasOrder = candidates.every(canTakeOver);
  const orderOf = (member: RoomMember) => (hasOrder ? hostOrder(member) : 0);
  const second = ({ joinedAt }: RoomMember) => Math.floor(joinedAt / 1000);
  return candidates.sort(
    (one, other) =>
      orderOf(other) - orderOf(one) ||
      second(one) - second(other) ||
      (one.identity < other.identity ? -1 : 1),
  )[0];
}

/** Everybody's devices find the host by these orders, unless one of them doesn't know any. */
export function makeHost(call: Call, next: RoomMember): void {
  const { room } = call;
  if (![next, ...candidatesIn(call)].every(canTakeOver)) refuse(409, "group_call_host_upgrade_required");
  const highest = Math.max(...room.members().map(hostOrder));
  room.setAttributes(next.identity, { vesk_host_order: String(highest + 1) });
}

function candidatesIn({ room }: Call): RoomMember[] {
  return room.members().filter(({ attributes }) => attributes.vesk_rooms === "true");
}

function canTakeOver({ attributes }: RoomMember): boolean {
  return attributes.vesk_rooms === "true" && attributes.vesk_host_transfer === "true";
}

function hostOrder({ attributes }: RoomMember): number {
  return Number(attributes.vesk_host_order ?? 0);
}
