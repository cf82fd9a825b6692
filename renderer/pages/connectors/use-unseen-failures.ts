import { type RefObject, useCallback } from "react";
import { useToast } from "@/renderer/design/foundation/notices/toast-provider";
import { type ConnectorFailure, failureText } from "./connector-activity";

export type TellFailure = (failure: ConnectorFailure, name: string, isPageOpen: boolean) => void;

/** A connector's own page shows its failure. Whoever is elsewhere by then hears of it in a toast. */
export function useUnseenFailures(section: RefObject<HTMLElement | null>): TellFailure {
  const toasts = useToast();
  return useCallback(
    (failure, name, isPageOpen) => {
      const isSeen = isPageOpen && section.current?.checkVisibility();
      if (!isSeen) toasts.show({ message: failureText(failure, name), failed: true });
    },
    [toasts, section],
  );
}
