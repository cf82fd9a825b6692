/*
 * Builds the sign-out confirmation from what would be lost. `describeLosses` turns the effects
 * into sentences, which the dialog joins into its description. Both answers are tracked, under a
 * name that depends on whether the sign-out is for this device or everywhere.
 */
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { ConfirmDialog } from "@/renderer/design/foundation/overlays/confirm-dialog";
import { listFormat } from "@/renderer/platform/localization/formats";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { SignOutEffects } from "@/renderer/platform/session/session-manager";
import type { EndedShare } from "@/renderer/platform/session/start-account";

export type SignOutDialogProps = Readonly<{
  open: boolean;
  /**
   * `uncounted` is not the same as zero: it leads to a warning that unsent work may be deleted.
   */
  unsent: SignOutEffects | "uncounted";
  /** On every device, not only this one. */
  everywhere?: boolean;
  onOpenChange(open: boolean): void;
  onConfirm(): void;
}>;

export function SignOutDialog({
  open,
  unsent,
  everywhere = false,
  onOpenChange,
  onConfirm,
}: SignOutDialogProps) {
  const track = useTrackAction();
  const action = everywhere ? "sign_out_everywhere" : "sign_out";
  const losses = describeLosses(unsent);
  // Signing out everywhere puts its own message first and adds the losses. On one device the
  // losses are the whole text, and the plain confirmation shows only when there are none, as an
  // empty list joins to an empty string.
  const texts = everywhere
    ? {
        title: rendererCopy["settings.sign_out_everywhere.title"],
        description: [rendererCopy["settings.sign_out_everywhere.message"], ...losses].join(" "),
        confirmLabel: rendererCopy["settings.sign_out_everywhere.confirm"],
      }
    : {
        title: rendererCopy["common.action.sign_out"],
        description: losses.join(" ") || rendererCopy["settings.sign_out.confirmation"],
        confirmLabel: rendererCopy["common.action.sign_out"],
      };
  return (
    <ConfirmDialog
      {...texts}
      open={open}
      onOpenChange={onOpenChange}
      onConfirm={track(`${action}_confirm`, onConfirm)}
      onCancel={track(`${action}_cancel`)}
    />
  );
}

/**
 * The record type requires a title for each kind of share, so a new kind without one fails to
 * compile.
 */
const SHARES: Readonly<Record<EndedShare, string>> = {
  contacts: rendererCopy["contacts.title"],
  messages: rendererCopy["messages_inbox.title"],
  location: rendererCopy["location.title"],
};

/** Nothing where a sign-out deletes nothing, and leaves nothing at the service that the person has switched off. */
export function describeLosses(unsent: SignOutDialogProps["unsent"]): string[] {
  // Returns early, since there are no numbers to put into the sentences below.
  if (unsent === "uncounted") return [rendererCopy["sign_out.may_delete_unsent"]];
  const { messages, drafts, hasApps = false, endedShares = [] } = unsent;
  // No ended shares give an empty string, which leaves the last sentence out. For 0 messages, 2
  // drafts and the share `location`, the result is two sentences: the one for 2 drafts, then the
  // one naming the location title.
  const sources = listFormat().format(endedShares.map((share) => SHARES[share]));
  return [
    ...(messages > 0 ? [rendererCopy["sign_out.deletes_messages"]({ count: messages })] : []),
    ...(drafts > 0 ? [rendererCopy["sign_out.deletes_drafts"]({ count: drafts })] : []),
    ...(hasApps ? [rendererCopy["sign_out.deletes_app_data"]] : []),
    ...(sources ? [rendererCopy["sign_out.keeps_data"]({ sources })] : []),
  ];
}
