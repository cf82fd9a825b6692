import { useRef, useState } from "react";
import { useStableCallback } from "@/renderer/design/foundation/hooks/use-stable-callback";
import {
  type UnseenFailure,
  useUnseenFailure,
} from "@/renderer/design/foundation/notices/use-unseen-failure";
import { useHeldRow } from "@/renderer/transcript/list/use-held-row";

export type SingleFlight = Readonly<{
  /** The label of the task that runs. */
  running: string | undefined;
  /** What the last task ended with, until another one starts. */
  failure: Readonly<{ error: unknown }> | undefined;
  /** The same without waiting for a redraw. */
  isRunning(): boolean;
  /** Starts nothing while a task runs, and then resolves to nothing. */
  run<Result>(label: string, task: () => Promise<Result>): Promise<Result | undefined>;
}>;

/**
 * One task of a card at a time, so that a second press can't start a request twice. The card shows how it failed, and
 * `unseen` is for whoever has left the chat by then.
 */
export function useSingleFlight(unseen?: UnseenFailure): SingleFlight {
  const [running, setRunning] = useState<string>();
  const [failure, setFailure] = useState<SingleFlight["failure"]>();
  const isBusy = useRef(false);
  const tellUnseen = useUnseenFailure();
  const tell = useStableCallback((error: unknown) => tellUnseen({ ...unseen, error }));
  const [flight] = useState(() => ({
    isRunning: () => isBusy.current,
    async run<Result>(label: string, task: () => Promise<Result>): Promise<Result | undefined> {
      if (isBusy.current) return undefined;
      isBusy.current = true;
      setRunning(label);
      setFailure(undefined);
      try {
        return await task();
      } catch (error) {
        setFailure({ error });
        tell(error);
        throw error;
      } finally {
        isBusy.current = false;
        setRunning(undefined);
      }
    },
  }));
  useHeldRow(running !== undefined);
  return { running, failure, ...flight };
}
