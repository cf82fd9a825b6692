/*
 * Reads the members of a chat, their statuses, open invitations and how far each person has read.
 * On the wire a read position stands inside the membership, while the model keeps positions in a
 * map from user id to message id. `membershipSchema` therefore yields the member and the position
 * side by side, and its two users take what they need.
 */
import * as z from "zod/mini";
import type {
  MemberStatus,
  PendingInvitation,
  ThreadMember,
  ThreadMembers,
} from "@/renderer/chat/model/members";
import { lenientRecord, optionalText, skipUnreadableEntries } from "@/renderer/platform/api/wire-schemas";
import { readableLine } from "@/renderer/platform/people/person";
import { id, listOf, mapped, optionalId, perBaseUrl, person, type Schema, time } from "./fields";

/**
 * `prefault` sends the `{}` through the mapping, so a missing record gives an empty `Map`. The
 * values are `unknown` so that one bad position doesn't fail the rest.
 */
export const readPositionsSchema = z.prefault(
  mapped(z.record(z.string(), z.unknown()), (positions) => toReadPositions(Object.entries(positions))),
  {},
);

const statusSchema = mapped(
  lenientRecord({ emoji: optionalText, text: optionalText, expiresAt: z.optional(time) }),
  (status): MemberStatus | undefined => {
    // Filtering first avoids a stray space when either the emoji or the text is missing.
    const label = readableLine([status.emoji, status.text].filter(Boolean).join(" "));
    // A status with nothing to show counts as none, even if it has an expiry.
    return label ? { ...status, label } : undefined;
  },
);

const membershipSchema = perBaseUrl((baseUrl) =>
  mapped(
    lenientRecord({
      user: person(baseUrl),
      status: z.optional(statusSchema),
      lastReadMessageId: optionalId,
    }),
    ({ user, status, lastReadMessageId }) => ({ member: { ...user, status }, lastReadMessageId }),
  ),
);

export const memberSchema = perBaseUrl(
  (baseUrl): Schema<ThreadMember> => mapped(membershipSchema(baseUrl), ({ member }) => member),
);

export const threadMembersSchema = perBaseUrl((baseUrl): Schema<ThreadMembers> => {
  const pendingInvitation = mapped(
    lenientRecord({
      id,
      inviter: lenientRecord({ id }),
      recipient: z.optional(person(baseUrl)),
      recipientPhoneHint: optionalText,
    }),
    ({ inviter, ...invitation }): PendingInvitation => ({ ...invitation, inviterId: inviter.id }),
  );
  return mapped(
    lenientRecord({
      ownerId: optionalId,
      members: skipUnreadableEntries("members", membershipSchema(baseUrl)),
      pendingInvitations: listOf("members.pending_invitations", pendingInvitation),
    }),
    ({ members, ...rest }) => ({
      ...rest,
      members: members.map(({ member }) => member),
      readPositions: toReadPositions(members.map((each) => [each.member.id, each.lastReadMessageId])),
    }),
  );
});

/**
 * People without a message id get no entry. Should a user id come twice, the later position wins.
 */
function toReadPositions(entries: readonly (readonly [string, unknown])[]): Map<string, string> {
  return new Map(
    entries.flatMap(([userId, messageId]) =>
      typeof messageId === "string" && messageId ? [[userId, messageId]] : [],
    ),
  );
}
