import { useState } from "react";
import {
  type AccessGrant,
  DEVICE_SOURCES,
  type DeviceSource,
  type MemoryLevel,
  memoryModeOf,
} from "./access-grant";

/** What the panel can switch. */
export type AccessRow = Readonly<{ key: string; isEnabled: boolean }> &
  Readonly<
    { kind: "memory"; level: MemoryLevel } | { kind: "location" } | { kind: "device"; device: DeviceSource }
  >;

export function accessRows({ permissions }: AccessGrant, devices: readonly DeviceSource[]): AccessRow[] {
  const level = memoryModeOf(permissions);
  return [
    { kind: "memory", key: "memory", level, isEnabled: level !== "none" },
    { kind: "location", key: "location", isEnabled: permissions.location },
    ...devices.map((device) => ({
      kind: "device" as const,
      key: `device:${device}`,
      device,
      isEnabled: permissions.devices.includes(device),
    })),
  ];
}

/**
 * The devices that the grant has held since the view was there: one that is switched off can be switched on again, and
 * none is offered that another client didn't connect.
 */
export function useShownDevices(grant: AccessGrant | undefined): readonly DeviceSource[] {
  const [remembered, setRemembered] = useState<readonly DeviceSource[]>([]);
  const held = grant?.permissions.devices ?? [];
  const shown = DEVICE_SOURCES.filter((device) => remembered.includes(device) || held.includes(device));
  if (shown.length !== remembered.length) setRemembered(shown);
  return shown;
}
