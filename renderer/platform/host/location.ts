/*
 * Asks the host for the computer's location and for the state of access to it. The adapter is
 * undefined unless the bridge offers all three requests.
 */
import type { DesktopBridge } from "@/packages/desktop-contract/contract";
import type { LocationFix, LocationState } from "@/packages/desktop-contract/location";
import { offers } from "./offers";

export type LocationSource = Readonly<{
  access(): Promise<LocationState>;
  read(): Promise<LocationState & Readonly<{ fix: DeviceLocation | undefined }>>;
  openSettings(): Promise<void>;
}>;

export type DeviceLocation = Omit<LocationFix, "capturedAt"> & Readonly<{ capturedAt: Date }>;

export function adaptLocation(bridge: DesktopBridge): LocationSource | undefined {
  if (!offers(bridge, "getLocationAccess", "readLocation", "openLocationSettings")) return undefined;
  return {
    access: () => bridge.getLocationAccess(),
    async read() {
      const { fix, ...state } = await bridge.readLocation();
      // `capturedAt` becomes a `Date` for the page. The rest of the fix and the access state pass
      // through unchanged, and a missing fix becomes undefined.
      return { ...state, fix: fix ? { ...fix, capturedAt: new Date(fix.capturedAt) } : undefined };
    },
    openSettings: () => bridge.openLocationSettings(),
  };
}
