/*
 * Keeps the state of the passkey step. The phase goes from "ready" through "adding" to "added",
 * and back to "ready" when adding fails. The timer after adding, the main button and skipping all
 * complete through `confirm`, where `isSettled` lets one completion run at a time.
 */
import { useEffect, useRef, useState } from "react";
import { createLogger } from "@/packages/log/logger";
import { useStableCallback } from "@/renderer/design/foundation/hooks/use-stable-callback";
import { completionErrorText } from "@/renderer/pages/onboarding/completion-error-text";
import type { CompleteStep } from "@/renderer/pages/onboarding/onboarding-host";
import { isAbortError } from "@/renderer/platform/async/abort";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";

const log = createLogger("onboarding");

/** Long enough to see that it worked. */
const PASSKEY_CONFIRM_DELAY_MS = 900;

type Options = Readonly<{
  add(signal: AbortSignal): Promise<void>;
  complete: CompleteStep;
  /** What the system calls the way in which the person confirms. */
  sheet: string;
}>;

export function usePasskeyStep({ add, complete, sheet }: Options) {
  const [phase, setPhase] = useState<"ready" | "adding" | "added">("ready");
  const [skipping, setSkipping] = useState(false);
  const [confirming, setConfirming] = useState(false);
  const [error, setError] = useState<string>();
  const adding = useRef<AbortController>(undefined);
  /** A completion runs, or has got through: the page may take a moment to move on. */
  const isSettled = useRef(false);

  // The effect below depends on this function, so it has to stay the same between renders. A new
  // one each time would start the delay over.
  const confirm = useStableCallback(async () => {
    if (isSettled.current) return;
    // Set before the first `await`, as state would only change with the next render. It stays set
    // after a success and is released after a failure, so the person can try again.
    isSettled.current = true;
    setConfirming(true);
    const failure = completionErrorText(await complete());
    isSettled.current = failure === undefined;
    setConfirming(false);
    setError(failure);
  });

  useEffect(() => {
    if (phase !== "added") return;
    const timer = setTimeout(confirm, PASSKEY_CONFIRM_DELAY_MS);
    return () => clearTimeout(timer);
  }, [phase, confirm]);

  return {
    phase,
    skipping,
    confirming,
    error,
    confirm,
    async addPasskey() {
      if (phase !== "ready" || skipping) return;
      setPhase("adding");
      setError(undefined);
      // Each attempt needs a new controller, since an aborted signal stays aborted.
      adding.current = new AbortController();
      try {
        await add(adding.current.signal);
        setPhase("added");
      } catch (failure) {
        setPhase("ready");
        // The person closed the system's sheet.
        if (isAbortError(failure)) return;
        log.error("Could not add a passkey", { error: failure });
        // The exact message is what tells this case apart, so `add` has to keep to it.
        const isUnavailable = failure instanceof Error && failure.message === "unavailable";
        setError(
          isUnavailable
            ? rendererCopy["settings.passkeys.needs_pin"]
            : rendererCopy["onboarding.passkey.add_failed"]({ sheet }),
        );
      }
    },
    async skip() {
      // Once the passkey is added, the timer completes the step.
      if (phase === "added" || skipping) return;
      // The system's sheet may wait for ever, also out of sight.
      adding.current?.abort();
      setSkipping(true);
      setError(undefined);
      await confirm();
      setSkipping(false);
    },
  };
}
