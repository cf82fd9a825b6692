import type { Person } from "@/renderer/platform/people/person";
import type { Thread } from "./thread";

export type Invitee = Readonly<{ kind: "person"; userId: string } | { kind: "phone"; phoneNumber: string }> &
  Readonly<{
    /** As the inviter chose them, to say whom an invitation didn't reach. */
    name?: string;
  }>;

/** For people who aren't on the service: a text that the person sends them. The numbers are in E.164. */
export type SmsInvitation = Readonly<{ recipients: readonly string[]; body: string }>;

export type ThreadInvitation = Readonly<{
  id: string;
  token: string;
  status: string;
  threadId: string;
  threadTitle?: string;
  coverImageUrl?: string;
  mainColor?: string;
  inviter: Person;
  createdAt: Date;
  expiresAt: Date;
}>;

export type InvitationPreview = Readonly<{
  threadId: string;
  threadTitle?: string;
  inviter: Person;
  members: readonly Person[];
  isMember: boolean;
  canAccept: boolean;
}>;

/** With its preview, once that has come. */
export type ReceivedInvitation = Readonly<{ invitation: ThreadInvitation; preview?: InvitationPreview }>;

export type GroupLink = Readonly<{ url: string; shareText: string }>;

export type GroupLinkPreview = Readonly<{
  /** Only what somebody outside the group may see. */
  thread: Pick<Thread, "id" | "title" | "callOnly" | "coverImageUrl" | "mainColor" | "coverStatus">;
  members: readonly Person[];
  memberCount?: number;
  isMember: boolean;
}>;
