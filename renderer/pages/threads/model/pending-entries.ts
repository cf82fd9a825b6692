/*
 * Models a pending chat as one union told apart by `kind`: an invitation, whose preview may be
 * absent, or a thread, which comes with its participants.
 */
import type { InvitationPreview, ThreadInvitation } from "@/renderer/chat/model/invitation";
import type { Thread } from "@/renderer/chat/model/thread";
import type { Person } from "@/renderer/platform/people/person";

export type ReceivedInvitation = Readonly<{ invitation: ThreadInvitation; preview?: InvitationPreview }>;

/** A chat that waits for the viewer's yes. */
export type PendingEntry = Readonly<
  | ({ kind: "invitation" } & ReceivedInvitation)
  | { kind: "thread"; thread: Thread; participants: readonly Person[] }
>;
