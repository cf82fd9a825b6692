import type { Account } from "@/stand-ins/service/accounts";
import type { EmailInvitation } from "./workspace-records";

export type SlackImportRecord = {
  revision: number;
  readonly owner: Account;
  /** The handle of the owner's account at Slack. */
  readonly account: string;
  readonly channel_ids: readonly string[];
  /** Whose people still have to be looked up. */
  unread_channel_ids: readonly string[];
  recipients: SlackRecipient[];
  started: boolean;
  expires_at: number;
};

export type SlackRecipient = {
  readonly id: string;
  readonly name: string;
  readonly email: string | null;
  readonly channels: string[];
  readonly excluded: string | null;
  selected: boolean;
  delivery: "none" | "pending" | "accepted" | "failed";
  reason: string | null;
  invitation?: EmailInvitation;
  /** The next invitation doesn't reach them. */
  fails?: boolean;
};
