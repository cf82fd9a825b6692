// What the service holds of workspaces, in its own names.
import type { SlackImportRecord, SlackRecipient } from "./slack-records";

export type WorkspaceRecord = {
  readonly id: string;
  name: string;
  image_url: string | null;
  chat_hue: string;
  /** Whoever comes in confirms a work address first. */
  readonly asks_work_email: boolean;
  /** By account id, in the order in which they came or were invited. */
  readonly members: Map<string, WorkspaceMember>;
  /** By account id. */
  readonly join_requests: Map<string, Readonly<{ id: string; primary_email?: string }>>;
  /** The ids of those who pass a join link on, by its token. */
  readonly join_links: Map<string, string>;
  readonly email_invitations: EmailInvitation[];
  defaults: Readonly<{ mode: string; permissions: Readonly<Record<string, unknown>> }>;
  /** Of the defaults. Whoever joins agrees to these ones. */
  permissions_version: number;
  connectors: readonly ConnectorShare[];
  connectors_version: number;
  slack_import?: SlackImportRecord;
  /** The ids of the chats that channels of Slack became, by the channel's. */
  readonly slack_chats: Map<string, string>;
  /** Whom earlier rounds of the import invited. */
  readonly slack_history: SlackRecipient[];
};

export type WorkspaceRole = "owner" | "admin" | "member";

export type WorkspaceMember = {
  role: WorkspaceRole;
  status: "invited" | "active";
  readonly invitation_id: string;
  primary_email?: string;
  default_sender_email: string | null;
};

export type ConnectorShare = Readonly<{ owner_id: string; source: string; handle: string }>;

/** Sent to an address, whoever opens it. */
export type EmailInvitation = {
  readonly token: string;
  readonly email: string;
  readonly chats: readonly Readonly<{ name: string; thread_id: string }>[];
  is_revoked: boolean;
  expires_at: number;
  /** The id of the account that accepted it. */
  joined_by?: string;
};
