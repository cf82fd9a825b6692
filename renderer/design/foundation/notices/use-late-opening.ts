import { useCallback } from "react";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { watchPerson } from "@/renderer/platform/watch-person";
import { useOptionalToast } from "./toast-provider";

/**
 * Opens what is there by now. False when the person has gone on, whom a toast leads there until `signal` ends: by then
 * nothing could open any more.
 */
export type LateOpening = (open: () => void, signal?: AbortSignal) => boolean;

/**
 * Whatever opens a screen, a dialog or a panel after waiting for something goes through this, so that it never takes
 * the place or the focus from somebody who goes on writing:
 *
 *     const openLate = beginOpening();
 *     const invitation = await findInvitation();
 *     openLate(() => show(invitation));
 *
 * `hasLeft` tells of further ways to have gone elsewhere.
 */
export function useLateOpening(): (hasLeft?: () => boolean) => LateOpening {
  const toasts = useOptionalToast();
  return useCallback(
    (hasLeft) => {
      const { hasGoneOn } = watchPerson();
      return (open, signal) => {
        const opens = !hasGoneOn() && !hasLeft?.();
        if (opens) open();
        else toasts?.show({ message: rendererCopy["controls.ready_to_open"], onSelect: open, signal });
        return opens;
      };
    },
    [toasts],
  );
}
