import { DeleteIcon } from "@/renderer/design/foundation/icons/icons";
import { useUndoToast } from "@/renderer/design/foundation/notices/use-undo-toast";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";

/** Gives the function that says what was deleted beside the composer, and offers it back until `onEnd`. */
export function useOfferBack(): (what: string, restore: () => void, onEnd?: () => void) => void {
  const offerUndo = useUndoToast();
  return (what, restore, onEnd) =>
    offerUndo(
      {
        message: rendererCopy["chat.tool.wallet.receipt_deleted"]({ label: what }),
        icon: <DeleteIcon size={16} />,
        onEnd,
      },
      {
        action: "undo_discard",
        run: async () => restore(),
        failure: rendererCopy["common.error.generic.desc"],
      },
    );
}
