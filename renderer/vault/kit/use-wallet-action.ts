import { useRef, useState } from "react";
import {
  isLifetimeAlive,
  type Lifetime,
  useLifetimeController,
} from "@/renderer/design/foundation/hooks/use-lifetime-controller";
import { useUnseenFailure } from "@/renderer/design/foundation/notices/use-unseen-failure";
import { isAbortError } from "@/renderer/platform/async/abort";

export type WalletAction = Readonly<{
  /** One task at a time: another is left out. */
  busy: boolean;
  /** What to say about the last task. */
  failed: string | undefined;
  /** Tasks end with it. */
  lifetime: Lifetime;
  run(task: () => Promise<unknown>, messageOf: (error: unknown) => string | undefined): Promise<void>;
}>;

/**
 * Runs what a screen does with the vault, and forgets it when the screen closes. Unlike a card's `useSingleFlight` it
 * never rejects: a failure ends as a sentence.
 */
export function useWalletAction(): WalletAction {
  const lifetime = useLifetimeController();
  const tellUnseen = useUnseenFailure();
  // What is drawn comes too late for a quick second press.
  const isRunning = useRef(false);
  const [busy, setBusy] = useState(false);
  const [failed, setFailed] = useState<string>();
  return {
    busy,
    failed,
    lifetime,
    async run(task, messageOf) {
      if (isRunning.current) return;
      isRunning.current = true;
      setBusy(true);
      setFailed(undefined);
      // Whoever closed a sheet of the system has nothing to hear of it.
      const describe = (error: unknown) => (isAbortError(error) ? undefined : messageOf(error));
      const message = await task().then(() => undefined, describe);
      isRunning.current = false;
      if (message) tellUnseen({ message });
      if (!isLifetimeAlive(lifetime)) return;
      setBusy(false);
      setFailed(message);
    },
  };
}
