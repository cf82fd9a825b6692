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
  pendingInvitations: readonly PendingInvitation[];
  readPositions: ReadPositions;
}>;
