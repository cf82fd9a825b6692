import { useUnseenFailure } from "@/renderer/design/foundation/notices/use-unseen-failure";
import { useSingleMutation } from "@/renderer/platform/query/use-single-mutation";

type Needs<Wish, Result> = Readonly<{
  mutationKey?: readonly string[];
  change(wish: Wish): Promise<Result>;
  /** Also runs when the person has left by then. */
  onSuccess?(result: Result, wish: Wish): unknown;
  /** What to tell whoever has left before the change failed. Everybody else sees it where they made the change. */
  failure: string | ((wish: Wish) => string);
  /** What they would have to write again. */
  typed?(wish: Wish): string;
}>;

/** A change to a workspace, such as an invitation. */
export function useWorkspaceChange<Result, Wish = void>({
  mutationKey,
  change,
  onSuccess,
  failure,
  typed,
}: Needs<Wish, Result>) {
  const tellUnseen = useUnseenFailure();
  return useSingleMutation({
    mutationKey,
    run: change,
    onSuccess,
    onError: (error, wish) =>
      tellUnseen({
        message: typeof failure === "string" ? failure : failure(wish),
        typed: typed?.(wish),
        error,
      }),
  });
}
