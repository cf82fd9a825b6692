import { createLocationReports } from "@/renderer/device/location-reports";
import { createLocationSharing, type LocationSharing } from "@/renderer/device/location-sharing";
import type { ApiClient } from "@/renderer/platform/api/api-client";
import type { AbortableScope } from "@/renderer/platform/async/abortable-scope";
import type { Host } from "@/renderer/platform/host/host";
import { networkStatus, windowEvents } from "@/renderer/platform/page-events";
import type { SessionCore } from "@/renderer/platform/session/start-account";
import type { AccountKey } from "@/renderer/platform/settings/device-records";

/** Absent where the host doesn't know where it is. */
export function createSessionLocation(
  host: Pick<Host, "location">,
  key: AccountKey,
  api: ApiClient,
  { credentials, signal }: SessionCore,
): LocationSharing | undefined {
  const location = host.location?.(key);
  return (
    location &&
    createLocationSharing({
      device: location.source,
      record: location.record,
      reports: createLocationReports(api, credentials),
      signal,
    })
  );
}

export function followLocation({ refresh }: LocationSharing, scope: AbortableScope): void {
  void refresh();
  scope.defer(windowEvents("focus").subscribe(() => void refresh()));
  scope.defer(networkStatus.subscribe(() => networkStatus.getSnapshot() && void refresh()));
}
