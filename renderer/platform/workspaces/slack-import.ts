import * as z from "zod/mini";
import {
  orNull,
  readableTexts,
  skipUnreadableEntries,
  wireRecord,
} from "@/renderer/platform/api/wire-schemas";

/** The import of one Slack workspace. The service works on it a call at a time, and each change raises `revision`. */
export type SlackImport = Readonly<z.output<typeof slackImportSchema>>;
export type SlackChannel = Readonly<z.output<typeof slackChannelSchema>>;
export type SlackImportRecipient = Readonly<z.output<typeof slackRecipientSchema>>;

export const slackChannelSchema = wireRecord({
  id: z.string(),
  name: z.string(),
  description: z.string(),
  member_count: z.number(),
  /** The workspace's chat that the channel became. */
  thread_id: z.optional(z.string()),
});

export const slackRecipientSchema = wireRecord({
  id: z.string(),
  name: z.string(),
  email: orNull(z.string()),
  channels: readableTexts,
  /** Why nobody can invite them: `self`, `email_unavailable` or something else. */
  excluded: orNull(z.string()),
  selected: z.boolean(),
  /** `accepted`, `pending`, `sending`, `unknown`, `failed`, `unavailable` or something else. */
  delivery: z.string(),
  /** `invitation_revoked`, `invite_rate_limited` or something else. */
  reason: orNull(z.string()),
  joined_by: orNull(z.string()),
  invitation_url: orNull(z.string()),
});

export const slackImportSchema = wireRecord({
  workspace_id: z.string(),
  revision: z.number(),
  /** The member who runs it. */
  owner_id: z.string(),
  /** The handle of the Slack account. */
  account: z.string(),
  started: z.boolean(),
  /** People are still being looked up. */
  collecting: z.boolean(),
  /** Whether earlier rounds invited people. Without it, there can be no further round. */
  has_history: z.optional(z.boolean()),
  /** `advance` has work left. */
  pending: z.boolean(),
  expired: z.boolean(),
  expires_at: z.string(),
  channels: skipUnreadableEntries("slack_import.channels", slackChannelSchema),
  recipients: skipUnreadableEntries("slack_import.recipients", slackRecipientSchema),
});
