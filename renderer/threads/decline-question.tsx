import { ConfirmDialog, type ConfirmDialogProps } from "@/renderer/design/foundation/overlays/confirm-dialog";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";

type Props = Pick<ConfirmDialogProps, "open" | "onOpenChange" | "onConfirm">;

/** Stands before the end of an invitation, since nobody can invite themselves. */
export function DeclineQuestion(props: Props) {
  return (
    <ConfirmDialog
      {...props}
      title={rendererCopy["invitation.decline.title"]}
      description={rendererCopy["members.remove.invitation_message"]}
      confirmLabel={rendererCopy["invitation.action.decline"]}
    />
  );
}
