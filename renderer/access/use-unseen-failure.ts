import { useEffect, useRef } from "react";
import { useOptionalToast } from "@/renderer/design/foundation/notices/toast-provider";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";

/** Tells in a toast of a change that failed after its dialog had gone. Everybody else sees it there. */
export function useUnseenFailure(open: boolean): (title: string) => void {
  const toasts = useOptionalToast();
  const isOpen = useRef(open);
  useEffect(() => {
    isOpen.current = open;
    return () => {
      isOpen.current = false;
    };
  }, [open]);
  return (title) => {
    const detail = rendererCopy["threads.home.update_failed.title"];
    if (!isOpen.current) toasts?.show({ message: title, detail, failed: true });
  };
}
