import { type MutateOptions, useMutation } from "@tanstack/react-query";
import { useRef } from "react";

type Options<Result, Wish> = Readonly<{
  /** For whoever asks elsewhere whether it runs. */
  mutationKey?: readonly string[];
  run(wish: Wish): Promise<Result>;
  /** Belongs to the run, which isn't over before it. */
  onSuccess?(result: Result, wish: Wish): unknown;
  onError?(error: Error, wish: Wish): unknown;
}>;

/**
 * A mutation that a double press starts once, for whatever would do harm twice: also where the control goes on taking
 * presses while it runs.
 */
export function useSingleMutation<Result, Wish = void>({
  mutationKey,
  run,
  onSuccess,
  onError,
}: Options<Result, Wish>) {
  const isRunning = useRef(false);
  const mutation = useMutation<Result, Error, Wish>({
    mutationKey,
    mutationFn: run,
    onSuccess,
    onError,
    onSettled() {
      isRunning.current = false;
    },
  });
  return {
    ...mutation,
    /** For what comes before the run, and that a second press may not do either. */
    isRunning: () => isRunning.current,
    mutate(wish: Wish, callbacks?: MutateOptions<Result, Error, Wish>) {
      if (isRunning.current) return;
      isRunning.current = true;
      mutation.mutate(wish, callbacks);
    },
  };
}
