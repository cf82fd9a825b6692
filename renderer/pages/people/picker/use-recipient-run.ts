import { useState } from "react";
import { createLogger } from "@/packages/log/logger";
import { useHoldDialogBusy } from "@/renderer/design/composites/dialogs/dialog-frame-context";
import {
  isLifetimeAlive,
  useLifetimeController,
} from "@/renderer/design/foundation/hooks/use-lifetime-controller";
import {
  type UnseenFailure,
  useUnseenFailure,
} from "@/renderer/design/foundation/notices/use-unseen-failure";
import type { InvitationOutcome } from "@/renderer/pages/window-context/invitations";
import { createRequestIds } from "@/renderer/platform/api/request-ids";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";

const log = createLogger("invites");

type RunOptions = Readonly<{
  /** After a failure that may have reached the service, the next attempt must be for the same people. */
  holdsChoice?: boolean;
  /** What somebody who has left before a failure is told, since they no longer see what it is about. */
  unseen?: Pick<UnseenFailure, "message" | "detail">;
}>;

export type RecipientRun = Readonly<{
  /** Runs with the same key have the same request id until the service rejects one. */
  run(
    key: string,
    action: (requestId: string) => Promise<InvitationOutcome>,
    options?: RunOptions,
  ): Promise<void>;
  /** Of the run that is under way. */
  busyKey: string | undefined;
  error: string | undefined;
  setError(error: string | undefined): void;
  isLocked: boolean;
}>;

/** Creates what the page is for, and closes the dialog when that is done. */
export function useRecipientRun(dialog: Readonly<{ close(): void }>): RecipientRun {
  const [requestIds] = useState(createRequestIds);
  const [busyKey, setBusyKey] = useState<string>();
  const [error, setError] = useState<string>();
  const [holdsChoice, setHoldsChoice] = useState(false);
  const lifetime = useLifetimeController();
  const tellUnseen = useUnseenFailure();
  useHoldDialogBusy(busyKey !== undefined);

  const run: RecipientRun["run"] = async (key, action, options) => {
    setBusyKey(key);
    setError(undefined);
    let outcome: InvitationOutcome | undefined;
    let cause: unknown;
    try {
      outcome = await action(requestIds.get(key));
    } catch (failure) {
      cause = failure;
      log.warning("Could not start a conversation or invite people", { error: failure });
      if (options?.holdsChoice) setHoldsChoice(true);
    }
    const refusal = typeof outcome === "object" ? outcome.refusal : undefined;
    if (outcome === "rejected" || refusal) {
      requestIds.forget(key);
      setHoldsChoice(false);
    }
    // By then another may be open in its place.
    if (outcome === "sent" && isLifetimeAlive(lifetime)) dialog.close();
    if (outcome === undefined || outcome === "rejected" || refusal) {
      const message = refusal ?? rendererCopy["create.failed"];
      setError(message);
      tellUnseen({ message, ...(!refusal && options?.unseen), error: cause });
    }
    setBusyKey(undefined);
  };

  return { run, busyKey, error, setError, isLocked: busyKey !== undefined || holdsChoice };
}
