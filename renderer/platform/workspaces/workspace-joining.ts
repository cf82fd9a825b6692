import * as z from "zod/mini";
import {
  optionalText,
  orNull,
  readableTexts,
  someText,
  wireRecord,
} from "@/renderer/platform/api/wire-schemas";
import { baseDefaultsSchema, type WorkspaceBaseDefaults } from "./workspace";

/** The page that a join link opens. Its token lets in whoever may come in without being approved. */
export type WorkspaceJoinPage = Readonly<{
  workspaceId: string;
  name: string;
  imageUrl?: string;
  /** The viewer's own standing. */
  status: (typeof JOIN_STATUSES)[number];
  baseDefaults: WorkspaceBaseDefaults;
  permissionsVersion: string;
  requiresApproval: boolean;
  emailOnboarding: boolean;
}>;

/** An invitation to one person, as its token shows it. */
export type WorkspaceInvitationPreview = Readonly<z.output<typeof workspaceInvitationSchema>>;

/** The workspace that somebody confirms a work address for, and the link that lets them. An invited person has none. */
export type WorkspaceOnboardingTarget = Readonly<{
  workspaceId: string;
  linkToken?: string;
  invitationToken?: string;
}>;

/** With a hint, the service knows which address it wants, and the person chooses none. */
export type WorkspaceEmailOptions = Readonly<z.output<typeof emailOptionsSchema>>;

const JOIN_STATUSES = ["none", "requested", "invited", "active"] as const;

export const joinPageSchema = wireRecord({
  workspaceId: someText,
  name: z.string(),
  imageUrl: optionalText,
  status: z.enum(JOIN_STATUSES),
  baseDefaults: baseDefaultsSchema,
  permissionsVersion: z.string(),
  requiresApproval: z._default(z.boolean(), true),
  emailOnboarding: z._default(z.boolean(), false),
});

export const workspaceInvitationSchema = wireRecord({
  workspace_id: z.string(),
  name: z.string(),
  image_url: optionalText,
  /** The invited address, as far as it may be shown. A code is sent there. */
  email_hint: z.string(),
  /** Without a code. */
  can_accept: z.boolean(),
  is_member: z.boolean(),
  /** Names of the chats that the invitation leads to. */
  channels: readableTexts,
  base_defaults: baseDefaultsSchema,
  permissions_version: z.string(),
  email_onboarding: z._default(z.boolean(), false),
});

export const emailOptionsSchema = z.object({
  emails: readableTexts,
  primary_email: orNull(z.string()),
  email_hint: orNull(z.string()),
});

/** Seconds until another code can be asked for. */
export const resendWaitSchema = z.object({ resend_seconds: z.number() });
export type ResendWait = Readonly<z.output<typeof resendWaitSchema>>;
