import { mutationOptions, type QueryClient, queryOptions } from "@tanstack/react-query";
import { invalidateAndRefetch } from "@/renderer/platform/query/invalidate-and-refetch";
import { patchQueries } from "@/renderer/platform/query/patch-queries";
import { appQueryKeys } from "@/renderer/platform/query/query-keys";
import type { AppRecord } from "./app-record";
import type { HomePin } from "./home-pin";
import type { HomePinsApi } from "./home-pins-api";

type HomePins = readonly HomePin[];

export type HomePinChange = Readonly<{ pin: HomePin; isPinned: boolean } | { order: readonly string[] }>;

/** Changes that overlap share the list that the service has confirmed, which all but the last leave hidden. */
type Batch = { confirmed: HomePins | undefined };

const queryKey = appQueryKeys.homePins();
const mutationKey = queryKey;

export function homePinsQuery(homePins: HomePinsApi) {
  return queryOptions<HomePins>({
    queryKey,
    queryFn: ({ signal }) => homePins.list(signal),
    initialData: homePins.stored,
    staleTime: 0,
    gcTime: Number.POSITIVE_INFINITY,
    // The event stream's own return refreshes it.
    refetchOnReconnect: false,
  });
}

/** Reads the list again, once no change is on its way that the answer might not know. */
export function refreshHomePins(queryClient: QueryClient): Promise<void> {
  const refetchType = queryClient.isMutating({ mutationKey }) > 0 ? "none" : "active";
  return invalidateAndRefetch(queryClient, { queryKey }, { refetchType });
}

/** Shows an app's new record on Home at once. */
export function updateCachedHomePin(queryClient: QueryClient, app: AppRecord): Promise<void> {
  return patchQueries<HomePins>(queryClient, queryKey, (pins) =>
    pins.map((pin) => (pin.kind === "app" && pin.id === app.id ? { ...pin, app } : pin)),
  );
}

/** Each change shows at once. They reach the service one after another, in the order in which they were made. */
export function homePinsMutation(homePins: HomePinsApi, queryClient: QueryClient) {
  const isLast = () => queryClient.isMutating({ mutationKey }) === 1;

  return mutationOptions<HomePins, Error, HomePinChange, Batch>({
    mutationKey,
    scope: { id: "home-pins" },
    mutationFn(change) {
      if ("order" in change) return homePins.reorder(change.order);
      const { pin, isPinned } = change;
      return isPinned ? homePins.pin(pin.id) : homePins.unpin(pin.id);
    },
    async onMutate(change) {
      await queryClient.cancelQueries({ queryKey });
      const shown = queryClient.getQueryData<HomePins>(queryKey);
      const batch = batchUnderWay(queryClient) ?? { confirmed: shown };
      if (shown) queryClient.setQueryData<HomePins>(queryKey, applyChange(shown, change));
      return batch;
    },
    onSuccess(answer, _change, batch) {
      batch.confirmed = answer;
      if (isLast()) queryClient.setQueryData<HomePins>(queryKey, answer);
    },
    onError(_error, _change, batch) {
      if (isLast() && batch) queryClient.setQueryData<HomePins>(queryKey, batch.confirmed);
    },
    // Not awaited: the change would count as pending, and hold up the next, for a second round trip.
    onSettled() {
      if (isLast()) void invalidateAndRefetch(queryClient, { queryKey }, { refetchType: "all" });
    },
  });
}

function batchUnderWay(queryClient: QueryClient): Batch | undefined {
  const changes = queryClient.getMutationCache().findAll({ mutationKey, status: "pending" });
  return changes.map(({ state }) => state.context as Batch | undefined).find(Boolean);
}

function applyChange(pins: HomePins, change: HomePinChange): HomePins {
  if ("order" in change) {
    const named = change.order.flatMap((id) => pins.find((pin) => pin.id === id) ?? []);
    return [...named, ...pins.filter((pin) => !named.includes(pin))];
  }
  const { pin, isPinned } = change;
  if (!isPinned) return pins.filter(({ id }) => id !== pin.id);
  return pins.some(({ id }) => id === pin.id) ? pins : [...pins, pin];
}
