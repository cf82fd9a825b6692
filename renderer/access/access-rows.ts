import { useState } from "react";
import { type ConnectorAccount, needsReconnect } from "@/renderer/connectors/connector-account";
import type { ConnectorProvider } from "@/renderer/connectors/connector-providers";
import { accountsIn, type ProviderInventory } from "@/renderer/connectors/provider-inventories";
import {
  type AccessGrant,
  DEVICE_SOURCES,
  type DeviceSource,
  grantSourceOf,
  isAccountAllowed,
  type ListedHandles,
  type MemoryLevel,
  memoryModeOf,
} from "./access-grant";

/** What the panel can switch. */
export type AccessRow = Readonly<{ key: string; isEnabled: boolean }> &
  (
    | Readonly<{ kind: "memory"; level: MemoryLevel }>
    | Readonly<{ kind: "location" }>
    | Readonly<{ kind: "device"; device: DeviceSource }>
    | AccountRow
  );

export type AccountRow = Readonly<{
  kind: "account";
  provider: ConnectorProvider;
  /** By which the grant knows it. */
  source: string;
  account: ConnectorAccount;
}>;

export function accessRows(
  { permissions }: AccessGrant,
  devices: readonly DeviceSource[],
  providers: readonly ProviderInventory[],
): AccessRow[] {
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
    ...providers.flatMap(({ provider, inventory }) =>
      accountsIn(inventory).map((account) => {
        const source = grantSourceOf(provider);
        return {
          kind: "account" as const,
          key: `account:${provider}:${account.handle}`,
          provider,
          source,
          account,
          isEnabled: !needsReconnect(account) && isAccountAllowed(permissions, source, account.handle),
        };
      }),
    ),
  ];
}

/** The rows that are on, with one for all accounts of a provider. */
export function enabledRowsByProvider(rows: readonly AccessRow[]): AccessRow[] {
  const named = new Set<string>();
  return rows.filter((row) => {
    if (!row.isEnabled || row.kind !== "account") return row.isEnabled;
    const isFirst = !named.has(row.provider);
    named.add(row.provider);
    return isFirst;
  });
}

/** The accounts that can be used. Those of a source are all known, or left out. */
export function listedAccountHandles(providers: readonly ProviderInventory[]): ListedHandles {
  const listed = new Map<string, readonly string[]>();
  for (const { provider, inventory } of providers) {
    const source = grantSourceOf(provider);
    const usable = accountsIn(inventory).filter((account) => !needsReconnect(account));
    listed.set(source, [...(listed.get(source) ?? []), ...usable.map(({ handle }) => handle)]);
  }
  for (const { provider, inventory } of providers)
    if (inventory.kind !== "known") listed.delete(grantSourceOf(provider));
  return listed;
}

/**
 * The devices that the account shares, or that the grant has held since the view was there: one that is switched off can
 * be switched on again, and none is offered that another client didn't connect.
 */
export function useShownDevices(
  grant: AccessGrant | undefined,
  shared: ReadonlySet<string> | undefined,
): readonly DeviceSource[] {
  const [remembered, setRemembered] = useState<readonly DeviceSource[]>([]);
  const held = grant?.permissions.devices ?? [];
  const shown = DEVICE_SOURCES.filter(
    (device) => remembered.includes(device) || held.includes(device) || shared?.has(device),
  );
  if (shown.length !== remembered.length) setRemembered(shown);
  return shown;
}
