import { UnpinIcon } from "@/renderer/design/foundation/icons/icons";
import { useUndoToast } from "@/renderer/design/foundation/notices/use-undo-toast";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { PinDestination, WayBack } from "./message-pins";

const REMOVED = {
  thread: rendererCopy["common.action.done"],
  home: rendererCopy["widget.home.removed"],
} as const;

/** Says that something was unpinned, and offers it back: menu items lie close together, and a chat's pins are everybody's. */
export function useUnpinnedToast(): (destination: PinDestination, wayBack: WayBack) => void {
  const offerUndo = useUndoToast();
  return (destination, wayBack) =>
    offerUndo(
      { message: REMOVED[destination], icon: <UnpinIcon size={16} /> },
      { action: "undo_unpin_item", run: wayBack, failure: rendererCopy["common.error.generic.desc"] },
    );
}
