import { type QueryKey, useMutation, useQuery, useQueryClient } from "@tanstack/react-query";
import { useUnseenFailure } from "@/renderer/design/foundation/notices/use-unseen-failure";
import { repeatUntilSettled } from "@/renderer/platform/api/settle-change";

type Needs = Readonly<{
  title: string;
  queryKey: QueryKey;
  read(signal: AbortSignal): Promise<boolean>;
  /** Gives what the service then holds. */
  save(enabled: boolean): Promise<boolean>;
}>;

/** A switch that the service keeps for the account, so that other devices may have changed it. */
export function useServiceSwitch({ title, queryKey, read, save }: Needs) {
  const tellUnseen = useUnseenFailure();
  const queryClient = useQueryClient();
  const reading = useQuery({ queryKey, queryFn: ({ signal }) => read(signal), staleTime: 0 });
  const saving = useMutation({
    mutationFn: (enabled: boolean) => repeatUntilSettled(() => save(enabled)),
    async onSuccess(saved) {
      // A read from before the save would put the old value back.
      await queryClient.cancelQueries({ queryKey });
      queryClient.setQueryData(queryKey, saved);
    },
    onError(error) {
      tellUnseen({ detail: title, error });
      void queryClient.invalidateQueries({ queryKey });
    },
  });

  return {
    /** Nothing until it has been read. */
    enabled: reading.data,
    /** Also a choice that is still being saved. */
    chosen: saving.isPending ? saving.variables : reading.data,
    isSaving: saving.isPending,
    hasFailed: reading.isLoadingError || saving.isError,
    /** The last choice wasn't saved. */
    isUnsaved: saving.isError,
    change: saving.mutate,
  };
}
