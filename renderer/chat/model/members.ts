import type { Person } from "@/renderer/platform/people/person";
import type { Thread } from "./thread";

/** User ids that begin with this stand for the assistant. */
export const AGENT_ID_PREFIX = "duvo-agent:";

export function isAgentId(userId: string): boolean {
  return userId.startsWith(AGENT_ID_PREFIX);
}

export type MemberStatus = Readonly<{ emoji?: string; text?: string; expiresAt?: Date; label: string }>;
export type MemberStatusChange = Omit<MemberStatus, "label">;

export type ThreadMember = Person & Readonly<{ status?: MemberStatus }>;

/** By user id, the newest message that the person has read. */
export type ReadPositions = ReadonlyMap<string, string>;

export type PendingInvitation = Readonly<{
  id: string;
  inviterId: string;
  recipient?: Person;
  recipientPhoneHint?: string;
}>;

export type ThreadMembers = Readonly<{
  ownerId?: string;
  members: readonly ThreadMember[];
  pendingInvitations: readonly PendingInvitation[];
  readPositions: ReadPositions;
}>;

/** Whom a chat goes by: its members, and then the people invited into a group, who are to read all of it. */
export function peopleNaming(
  { kind }: Partial<Pick<Thread, "kind">>,
  { members, pendingInvitations }: Pick<ThreadMembers, "members" | "pendingInvitations">,
): readonly ThreadMember[] {
  if (kind !== "group" || pendingInvitations.length === 0) return members;
  const joined = new Set(members.map(({ id }) => id));
  const invited = pendingInvitations.flatMap(({ recipient }) => recipient ?? []);
  return [...members, ...invited.filter(({ id }) => !joined.has(id))];
}
