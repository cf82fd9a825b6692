import { createContext, use, useCallback, useLayoutEffect, useRef } from "react";
import { isAbortError } from "@/renderer/platform/async/abort";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { useOptionalToast } from "./toast-provider";
import type { ToastRequest } from "./toast-request";

type FailurePlace = Readonly<{ isHidden?: boolean; open?(): void }>;

/** What is around a screen knows whether it stays mounted out of sight, and may lead back to it. */
export const FailurePlaceContext = createContext<FailurePlace>({});

const HIDDEN: FailurePlace = { isHidden: true };

/** For what hides its content and keeps it mounted: the context's value around that. */
export function useFailurePlace(isHidden: boolean): FailurePlace {
  const around = use(FailurePlaceContext);
  return isHidden ? HIDDEN : around;
}

export type UnseenFailure = Pick<ToastRequest, "detail" | "typed"> &
  Readonly<{
    /** Otherwise only that something went wrong. */
    message?: string;
    /** Of somebody who gave it up nothing is told. */
    error?: unknown;
    /** Nothing that is open here shows it. */
    hasNoPlace?: boolean;
  }>;

/**
 * Whatever a person asks for shows its failure where they asked, and calls this, too: whoever has left that place by then
 * hears of it in a toast. It answers whether they had. `open` is for what outlives its dialog.
 */
export function useUnseenFailure(open = true): (failure: UnseenFailure) => boolean {
  const toasts = useOptionalToast();
  const place = use(FailurePlaceContext);
  const isSeen = useRef(false);
  const isInSight = open && !place.isHidden;
  useLayoutEffect(() => {
    isSeen.current = isInSight;
    return () => {
      isSeen.current = false;
    };
  }, [isInSight]);
  return useCallback(
    ({ message = rendererCopy["common.error.generic.desc"], error, hasNoPlace, ...rest }) => {
      const isUnseen = !isSeen.current || hasNoPlace === true;
      if (isUnseen && !isAbortError(error))
        toasts?.show({ message, ...rest, onSelect: place.open, failed: true });
      return isUnseen;
    },
    [toasts, place.open],
  );
}
