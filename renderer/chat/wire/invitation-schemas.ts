/*
 * Reads what the service answers about inviting people to a chat, and encodes whom to invite. Two
 * answers come in more than one form, and a union tells the forms apart by trying them in order.
 * The thread and cover parts come from the thread schemas, built for the same API base.
 */
import * as z from "zod/mini";
import type {
  GroupLink,
  GroupLinkPreview,
  InvitationPreview,
  Invitee,
  SmsInvitation,
  ThreadInvitation,
} from "@/renderer/chat/model/invitation";
import { lenientRecord } from "@/renderer/platform/api/wire-schemas";
import { count, flag, id, listOf, mapped, onlyWord, perBaseUrl, person, type Schema, time } from "./fields";
import { coverShape, threadSchema, titleAmongPeopleSchema } from "./thread-schemas";

/**
 * Neither field has a default: without `recipients` or `body` there is no text message to send.
 */
const smsSchema: Schema<SmsInvitation> = lenientRecord({ recipients: z.array(z.string()), body: z.string() });

export const createdThreadSchema = perBaseUrl((baseUrl) =>
  lenientRecord({ thread: threadSchema(baseUrl), sms: z.optional(smsSchema) }, { sms: ["sms_invitation"] }),
);

/** The thread stands beside a text to send, or is the whole answer when there is none. */
export const invitedThreadSchema = perBaseUrl((baseUrl) =>
  z.union([createdThreadSchema(baseUrl), mapped(threadSchema(baseUrl), (thread) => ({ thread }))]),
);

/**
 * The first form that reads wins, so an answer with both a thread and a text message counts as
 * "opened". `as const` keeps `kind` a literal that callers can switch on.
 */
export const contactInvitationSchema = perBaseUrl((baseUrl) =>
  z.union([
    mapped(
      lenientRecord({ thread: threadSchema(baseUrl) }),
      ({ thread }) => ({ kind: "opened", thread }) as const,
    ),
    mapped(
      lenientRecord({ smsInvitation: smsSchema }),
      ({ smsInvitation }) => ({ kind: "pending", sms: smsInvitation }) as const,
    ),
  ]),
);

export const invitationSchema = perBaseUrl(
  (baseUrl): Schema<ThreadInvitation> =>
    lenientRecord({
      id,
      token: id,
      status: z.string(),
      threadId: id,
      threadTitle: titleAmongPeopleSchema,
      ...coverShape(baseUrl),
      inviter: person(baseUrl),
      createdAt: time,
      expiresAt: time,
    }),
);

export const invitationPreviewSchema = perBaseUrl(
  (baseUrl): Schema<InvitationPreview> =>
    lenientRecord({
      threadId: id,
      threadTitle: titleAmongPeopleSchema,
      inviter: person(baseUrl),
      members: listOf("invitation.members", person(baseUrl)),
      isMember: flag,
      canAccept: flag,
    }),
);

/**
 * `id` asks for no more than a text that isn't empty. The share text is accepted under both
 * spellings.
 */
export const groupLinkSchema: Schema<GroupLink> = lenientRecord(
  { url: id, shareText: z.string() },
  { shareText: ["share_text", "shareText"] },
);

/**
 * A cover status other than "generating" reads as absent. `memberCount` can't be replaced by the
 * length of `members`, which leaves out entries that don't read.
 */
export const groupLinkPreviewSchema = perBaseUrl(
  (baseUrl): Schema<GroupLinkPreview> =>
    lenientRecord({
      thread: lenientRecord({
        id,
        title: titleAmongPeopleSchema,
        callOnly: flag,
        ...coverShape(baseUrl),
        coverStatus: onlyWord("generating"),
      }),
      members: listOf("group_link.members", person(baseUrl)),
      memberCount: z.optional(count),
      isMember: flag,
    }),
);

export function encodeInvitee(invitee: Invitee): { user_id: string } | { phone_number: string } {
  // One key is sent, and which one tells the service how the invitee is known.
  return invitee.kind === "person" ? { user_id: invitee.userId } : { phone_number: invitee.phoneNumber };
}
