import { ConfirmDialog, type ConfirmDialogProps } from "@/renderer/design/foundation/overlays/confirm-dialog";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";

type Props = Omit<ConfirmDialogProps, "title" | "description" | "confirmLabel" | "cancelLabel">;

/** Asks before edits are lost. */
export function DiscardDialog(props: Props) {
  return (
    <ConfirmDialog
      {...props}
      title={rendererCopy["thread_settings.discard_title"]}
      description={rendererCopy["thread_settings.discard_message"]}
      confirmLabel={rendererCopy["thread_settings.discard"]}
      cancelLabel={rendererCopy["thread_settings.keep_editing"]}
    />
  );
}
