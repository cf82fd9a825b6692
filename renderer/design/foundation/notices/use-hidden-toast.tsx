import { HideIcon } from "@/renderer/design/foundation/icons/icons";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { useUndoToast } from "./use-undo-toast";

/** For what one press hides and nothing else brings back. `label` is that of its button. */
export function useHiddenToast(): (label: string, action: string, showAgain: () => void) => void {
  const offerUndo = useUndoToast();
  return (label, action, showAgain) =>
    offerUndo(
      { message: rendererCopy["common.action.done"], detail: label, icon: <HideIcon size={16} /> },
      { action, run: async () => showAgain(), failure: rendererCopy["common.error.generic.desc"] },
    );
}
