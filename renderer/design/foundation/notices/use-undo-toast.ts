import { useCallback } from "react";
import { createLogger } from "@/packages/log/logger";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { isLastingRefusal } from "@/renderer/platform/api/retries";
import { isAbortError } from "@/renderer/platform/async/abort";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { useToast } from "./toast-provider";
import type { ToastRequest } from "./toast-request";

const log = createLogger("commands");

type Undo = Readonly<{
  /** What a press on the button counts as. */
  action: string;
  run(): Promise<unknown>;
  /** Says that it didn't work. */
  failure: string;
}>;

/** Gives the function that says what was done, and offers to take it back until that has worked, or never will. */
export function useUndoToast(): (done: ToastRequest, undo: Undo) => void {
  const toasts = useToast();
  const track = useTrackAction();
  return useCallback(
    (done, { action, run, failure }) => {
      const offer = (request: ToastRequest) =>
        toasts.show({
          ...request,
          action: {
            label: rendererCopy["common.action.undo"],
            onClick: track(action, () => void run().catch(offerAgain)),
          },
        });
      const offerAgain = (error: unknown) => {
        if (isAbortError(error)) return;
        log.warning("Could not take back a change", { error, metadata: { action } });
        const failed: ToastRequest = { message: failure, failed: true };
        // It would be refused each time, and nobody would get rid of the offer.
        if (isLastingRefusal(error)) toasts.show(failed);
        else offer({ ...failed, stays: true });
      };
      offer(done);
    },
    [toasts, track],
  );
}
