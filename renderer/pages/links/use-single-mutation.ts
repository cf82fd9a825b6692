import { type MutateOptions, useMutation } from "@tanstack/react-query";
import { useRef } from "react";

type Options<Result, Wish> = Readonly<{ run(wish: Wish): Promise<Result>; onError?(error: Error): void }>;

/**
 * A mutation that a double press starts once. What `isPending` says is drawn a moment later, and the second click can
 * be quicker.
 */
export function useSingleMutation<Result, Wish = void>({ run, onError }: Options<Result, Wish>) {
  const isRunning = useRef(false);
  const mutation = useMutation<Result, Error, Wish>({
    mutationFn: (wish) =>
      run(wish).finally(() => {
        isRunning.current = false;
      }),
    onError,
  });
  return {
    ...mutation,
    mutate(wish: Wish, callbacks?: MutateOptions<Result, Error, Wish>) {
      if (isRunning.current) return;
      isRunning.current = true;
      mutation.mutate(wish, callbacks);
    },
  };
}
