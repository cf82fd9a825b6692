import { abortError, onAbort } from "@/renderer/platform/async/abort";
import { createObservableValue, type Observable } from "@/renderer/platform/state/observable";
import {
  type AskToConfirm,
  type ConfirmationProof,
  ConfirmationRefusedError,
  type ConfirmationRequiredError,
} from "./confirmation";

/** Its snapshot is the change that waits for the person, if one does. */
export type ConfirmationBroker = AskToConfirm & Observable<PendingConfirmation | undefined>;

export type PendingConfirmation = Readonly<{
  id: number;
  required: ConfirmationRequiredError;
  /** Fails when another try makes sense. While one runs, and when nothing waits any longer, it does nothing. */
  attempt(proof: ConfirmationProof): Promise<void>;
  /** Ends the change, unless an attempt that already runs gets it done. */
  cancel(): void;
  /** Aborts when nothing waits any longer. */
  signal: AbortSignal;
}>;

/** Holds the one question that an account's dialog shows. A newer one takes its place. */
export function createConfirmationBroker(): ConfirmationBroker {
  const { getSnapshot, subscribe, set } = createObservableValue<PendingConfirmation | undefined>(undefined);
  let asked = 0;

  return {
    getSnapshot,
    subscribe,
    async confirm(required, attempt, signal) {
      signal.throwIfAborted();
      return new Promise((resolve, reject) => {
        const ended = new AbortController();
        let isAttempting = false;
        let isCancelled = false;

        const request: PendingConfirmation = {
          id: ++asked,
          required,
          async attempt(proof) {
            if (ended.signal.aborted || isAttempting) return;
            isAttempting = true;
            try {
              const value = await attempt(proof);
              finish(() => resolve(value));
            } catch (error) {
              if (!ended.signal.aborted && error instanceof ConfirmationRefusedError) {
                finish(() => reject(error.refusal));
                return;
              }
              if (isCancelled) giveUp();
              throw error;
            } finally {
              isAttempting = false;
            }
          },
          cancel() {
            if (isAttempting) isCancelled = true;
            else giveUp();
          },
          signal: ended.signal,
        };
        const stopListening = onAbort(signal, giveUp);
        getSnapshot()?.cancel();
        set(request);

        function giveUp(): void {
          finish(() => reject(abortError("Not confirmed")));
        }

        function finish(settle: () => void): void {
          if (ended.signal.aborted) return;
          ended.abort(abortError());
          stopListening();
          if (getSnapshot() === request) set(undefined);
          settle();
        }
      });
    },
  };
}
