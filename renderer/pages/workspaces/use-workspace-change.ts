import {
  isLifetimeAlive,
  useLifetimeController,
} from "@/renderer/design/foundation/hooks/use-lifetime-controller";
import { useToast } from "@/renderer/design/foundation/notices/toast-provider";
import { isAbortError } from "@/renderer/platform/async/abort";
import { useSingleMutation } from "@/renderer/platform/query/use-single-mutation";

type Needs<Wish, Result> = Readonly<{
  mutationKey?: readonly string[];
  change(wish: Wish): Promise<Result>;
  /** Also runs when the person has left by then. */
  onSuccess?(result: Result, wish: Wish): unknown;
  /** What to tell whoever has left before the change failed. Everybody else sees it where they made the change. */
  failure: string | ((wish: Wish) => string);
}>;

/** A change to a workspace, such as an invitation. */
export function useWorkspaceChange<Result, Wish = void>({
  mutationKey,
  change,
  onSuccess,
  failure,
}: Needs<Wish, Result>) {
  const toasts = useToast();
  const lifetime = useLifetimeController();
  return useSingleMutation({
    mutationKey,
    run: change,
    onSuccess,
    onError(error, wish) {
      if (isLifetimeAlive(lifetime) || isAbortError(error)) return;
      toasts.show({ message: typeof failure === "string" ? failure : failure(wish), failed: true });
    },
  });
}
