import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { SlackImport, SlackImportRecipient } from "@/renderer/platform/workspaces/slack-import";

/** What the import waits for. */
export type SlackImportStage = "search" | "review" | "work";

export function slackImportStage({ collecting, started }: SlackImport): SlackImportStage {
  if (collecting) return "search";
  return started ? "work" : "review";
}

/** What the person can do about an import that was started. */
export function slackImportRemedy(record: SlackImport): "resume" | "renew" | "retry" | undefined {
  if (record.expired) return "renew";
  if (record.pending) return "resume";
  return record.recipients.some(({ delivery }) => delivery === "failed" || delivery === "unavailable")
    ? "retry"
    : undefined;
}

export function canInviteMoreFromSlack({ has_history, pending, expired, recipients }: SlackImport): boolean {
  if (has_history === undefined || pending) return false;
  return expired || !recipients.some(({ delivery }) => delivery === "sending");
}

export function selectedIds({ recipients }: SlackImport): readonly string[] {
  return recipients.filter(({ selected }) => selected).map(({ id }) => id);
}

/** Addresses as people type or paste them. */
export function splitAddresses(text: string): readonly string[] {
  return text.split(/[\s,;]+/).filter(Boolean);
}

export function slackDeliveryLabel({
  delivery,
  joined_by,
  reason,
}: Pick<SlackImportRecipient, "delivery" | "joined_by" | "reason">): string {
  if (reason === "invitation_revoked") return rendererCopy["workspace.import.revoked"];
  if (joined_by) return rendererCopy["workspace.import.joined"];
  if (delivery === "accepted") return rendererCopy["workspace.import.invited"];
  if (delivery === "pending") return rendererCopy["workspace.import.pending"];
  if (delivery === "sending" || delivery === "unknown") return rendererCopy["workspace.import.uncertain"];
  return rendererCopy[
    reason === "invite_rate_limited" ? "workspace.import.rate_limited" : "workspace.import.send_failed"
  ];
}

/** The choice without the id if it was in it, and else with it. */
export function toggled(chosen: readonly string[], id: string): readonly string[] {
  return chosen.includes(id) ? chosen.filter((each) => each !== id) : [...chosen, id];
}

/** Whoever was added by address has it as their name. */
export function otherEmailOf({ name, email }: SlackImportRecipient): string | undefined {
  return email && email !== name ? email : undefined;
}
