/*
 * Describes the object that shares this computer's location and wraps it in a hook that runs one
 * change at a time for the interface. The switch itself lives in the shared object; the hook adds
 * what is pending and what failed, both read from a single mutation. Each change carries the
 * report count from its start, so a row can tell whether a report has got through since.
 */
import { useMutation } from "@tanstack/react-query";
import type { LocationAccess } from "@/packages/desktop-contract/location";
import { createLogger } from "@/packages/log/logger";
import { useUnseenFailure } from "@/renderer/design/foundation/notices/use-unseen-failure";
import type { LocationConnection } from "@/renderer/pages/connectors/layout-connectors";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { Observable } from "@/renderer/platform/state/observable";
import { useOptionalStore } from "@/renderer/platform/state/use-store";

const log = createLogger("connectors");

/** Keeps the service told where this computer is. */
export type LocationSharing = Observable<LocationSharingState> &
  Readonly<{
    connect(): Promise<void>;
    disconnect(): Promise<void>;
    openSettings(): Promise<void>;
  }>;

export type LocationSharingState = Readonly<{
  /** The person's switch. */
  connected: boolean;
  /** What the system last said. */
  access?: LocationAccess;
  /** Rises with every report that reached the service. */
  reportCount: number;
}>;

/**
 * These are also the method names on `LocationSharing`, since the mutation calls
 * `location[change]()`. Renaming one means renaming the other.
 */
type LocationChange = "connect" | "disconnect";

export type LocationControl = LocationConnection &
  Readonly<{
    pending: LocationChange | undefined;
    /** How many reports there were when the change began that failed last. */
    failedAtReports: number | undefined;
    run(change: LocationChange): void;
  }>;

export function useLocationConnection(location: LocationSharing | undefined): LocationControl {
  const snapshot = useOptionalStore(location);
  const tellUnseen = useUnseenFailure();
  // Without a location the call resolves to undefined and counts as success.
  const changing = useMutation({
    mutationFn: async ({ change }: Readonly<{ change: LocationChange; reports: number }>) =>
      location?.[change](),
    onError(error, { change }) {
      log.error("Could not change the sharing of the location", { error, metadata: { change } });
      tellUnseen({ detail: rendererCopy["location.title"], error });
    },
  });
  const pending = changing.isPending ? changing.variables.change : undefined;
  return {
    own: location !== undefined,
    shares: snapshot?.connected ?? false,
    connecting: pending === "connect",
    pending,
    failedAtReports: changing.isError ? changing.variables.reports : undefined,
    // Starting a change also clears the last error, so `failedAtReports` is undefined again while
    // it runs.
    run: (change) => changing.mutate({ change, reports: snapshot?.reportCount ?? 0 }),
  };
}
