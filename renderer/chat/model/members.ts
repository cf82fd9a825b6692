import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { Person } from "@/renderer/platform/people/person";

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
  /** Absent where only the members are known, from other chats. */
  pendingInvitations?: readonly PendingInvitation[];
  readPositions: ReadPositions;
}>;

/** Whom a chat goes by: its members, and then the people invited into it, who are to read all of it. */
export function peopleNaming({
  members,
  pendingInvitations = [],
}: Pick<ThreadMembers, "members" | "pendingInvitations">): readonly ThreadMember[] {
  if (pendingInvitations.length === 0) return members;
  const joined = new Set(members.map(({ id }) => id));
  const invited = pendingInvitations.map(({ id, recipient, recipientPhoneHint }): Person => {
    const nameAlone = recipientPhoneHint ?? rendererCopy["members.someone"];
    return recipient ?? { id, username: nameAlone, nameAlone };
  });
  return [...members, ...invited.filter(({ id }) => !joined.has(id))];
}
