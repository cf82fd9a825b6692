import { useEffect, useRef } from "react";
import { useToast } from "@/renderer/design/foundation/notices/toast-provider";
import { useWorkspaceNavigation } from "@/renderer/pages/window-context/use-workspace-navigation";
import { isAbortError } from "@/renderer/platform/async/abort";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";

/** Passes a change on, and tells of its failure where nobody else can any more. */
export type TellLate = <Result>(change: Promise<Result>, typed?: string) => Promise<Result>;

/**
 * For changes whose failure shows in the panel. When the person has left that by then, a toast tells instead, with
 * what they had typed, and leads back to the chat.
 */
export function useLateFailure(threadId: string): TellLate {
  const toasts = useToast();
  const { openThread } = useWorkspaceNavigation();
  const isLeft = useRef(false);
  useEffect(() => {
    isLeft.current = false;
    return () => {
      isLeft.current = true;
    };
  }, []);

  return async (change, typed) => {
    try {
      return await change;
    } catch (error) {
      if (isLeft.current && !isAbortError(error)) {
        toasts.show({
          message: rendererCopy["threads.home.update_failed.title"],
          typed,
          failed: true,
          onSelect: () => openThread(threadId),
        });
      }
      throw error;
    }
  };
}
