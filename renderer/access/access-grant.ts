import type { AccessPermissions, AccessPreset } from "@/renderer/platform/people/access-permissions";

export const MEMORY_MODES = ["none", "public", "private"] as const;
export type MemoryMode = (typeof MEMORY_MODES)[number];

/** `existing` is a grant from before there were memory modes, or one whose mode this build doesn't know. */
export type MemoryLevel = MemoryMode | "existing";

export const DEVICE_SOURCES = ["contacts", "health", "photos", "screen_time"] as const;
export type DeviceSource = (typeof DEVICE_SOURCES)[number];

/** What the assistant may use of one member in one chat. */
export type AccessGrant = Readonly<{
  preset: AccessPreset;
  permissions: AccessPermissions;
  /** A new one with every saved change. */
  revision: string;
  /** The sources whose accounts the grant can cover. */
  accountSources: readonly string[];
}>;

/** A grant, or a workspace's defaults. */
type Granting = Pick<AccessGrant, "preset" | "permissions"> & Partial<AccessGrant>;
type Permitting = Pick<AccessGrant, "permissions">;

/** The accounts that can be used, by source. A source is left out while its accounts aren't all known. */
export type ListedHandles = ReadonlyMap<string, readonly string[]>;

const PRESET_MEMORY = { minimal: "none", personalized: "public", full: "private" } as const;

function presetMemoryMode(preset: AccessPreset): MemoryMode {
  return PRESET_MEMORY[preset];
}

export function memoryModeOf({ memoryMode, memory, persona }: AccessPermissions): MemoryLevel {
  if (memoryMode === undefined) return memory || persona ? "existing" : "none";
  return MEMORY_MODES.find((mode) => mode === memoryMode) ?? "existing";
}

/** The accounts of both mail providers are one source. */
export function grantSourceOf(provider: string): string {
  return provider === "mail" ? "gmail" : provider;
}

export function isAccountAllowed(permissions: AccessPermissions, source: string, handle: string): boolean {
  const isSwitched = source === "gmail" || source === "calendar";
  if (isSwitched && !permissions[source]) return false;
  // A switch without a list stands for every account.
  return permissions.accounts[source]?.includes(handle) ?? isSwitched;
}

/** `full` takes in every listed account, but no device or vault item: those are added one by one. */
export function applyPreset(grant: AccessGrant, preset: AccessPreset, listed: ListedHandles): AccessGrant {
  const { permissions, accountSources } = grant;
  const isFull = preset === "full";
  const sources = new Set([...accountSources, ...Object.keys(permissions.accounts)]);
  const lists: Record<string, readonly string[]> = {};
  for (const source of sources) {
    const handles = isFull ? (listed.get(source) ?? permissions.accounts[source]) : [];
    if (handles) lists[source] = handles;
  }
  const own = isFull ? {} : { devices: [], wallet: [] };
  return {
    ...grant,
    preset,
    permissions: {
      ...withAccountLists(permissions, lists),
      ...memoryOf(presetMemoryMode(preset)),
      ...own,
      location: preset !== "minimal",
    },
  };
}

/** Whether the grant says something else than its preset. */
export function isCustomized({ preset, permissions }: AccessGrant, listed: ListedHandles): boolean {
  const { memory, persona = memory, memoryMode, location, accounts, devices, wallet } = permissions;
  const isFull = preset === "full";
  const level = memoryModeOf(permissions);
  return (
    (!isFull && (wallet.length > 0 || devices.length > 0)) ||
    (level !== "existing" && level !== presetMemoryMode(preset)) ||
    (memoryMode === undefined && (persona !== memory || (preset === "minimal" && persona))) ||
    location !== (preset !== "minimal") ||
    (!isFull && Object.entries(accounts).some(([source, { length }]) => length > 0 && !listed.has(source))) ||
    [...listed].some(([source, handles]) =>
      handles.some((handle) => isAccountAllowed(permissions, source, handle) !== isFull),
    )
  );
}

export function withMemoryMode<Grant extends Permitting>(grant: Grant, mode: MemoryMode): Grant {
  return withPermissions(grant, memoryOf(mode));
}

export function withLocation(grant: AccessGrant, location: boolean): AccessGrant {
  return withPermissions(grant, { location });
}

export function withDevice(grant: AccessGrant, device: DeviceSource, on: boolean): AccessGrant {
  return withPermissions(grant, { devices: withEntry(grant.permissions.devices, device, on) });
}

export function withWalletItem(grant: AccessGrant, handle: string, on: boolean): AccessGrant {
  return withPermissions(grant, { wallet: withEntry(grant.permissions.wallet, handle, on) });
}

export function withAccountHandle(
  grant: AccessGrant,
  source: string,
  handle: string,
  on: boolean,
  listed: readonly string[],
): AccessGrant {
  const allowed = allowedHandles(grant.permissions, source, listed);
  return withPermissions(
    grant,
    withAccountLists(grant.permissions, { [source]: withEntry(allowed, handle, on) }),
  );
}

/** The source's list. A switch that stands for every account becomes a list of those that are known. */
export function allowedHandles(
  permissions: AccessPermissions,
  source: string,
  listed: readonly string[],
): readonly string[] {
  return (
    permissions.accounts[source] ?? listed.filter((handle) => isAccountAllowed(permissions, source, handle))
  );
}

/** Replaces the lists of some sources. The switches of mail and calendar follow theirs. */
export function withAccountLists(
  permissions: AccessPermissions,
  lists: Readonly<Record<string, readonly string[]>>,
): AccessPermissions {
  const sorted = Object.entries(lists).map(([source, handles]) => [source, uniqueSorted(handles)]);
  const { gmail, calendar } = lists;
  return {
    ...permissions,
    accounts: { ...permissions.accounts, ...Object.fromEntries(sorted) },
    gmail: gmail ? gmail.length > 0 : permissions.gmail,
    calendar: calendar ? calendar.length > 0 : permissions.calendar,
  };
}

export function withPermissions<Grant extends Permitting>(
  grant: Grant,
  changes: Partial<AccessPermissions>,
): Grant {
  return { ...grant, permissions: { ...grant.permissions, ...changes } };
}

/** Whether both allow the same, whatever their revisions. */
export function sameGrant(one: Granting, other: Granting): boolean {
  return (
    one.preset === other.preset &&
    canonicalPermissions(one.permissions) === canonicalPermissions(other.permissions)
  );
}

/** One text for all that allow the same: order and repetition in a list say nothing. */
function canonicalPermissions(permissions: AccessPermissions): string {
  const { memory, memoryMode, location, gmail, calendar, accounts, devices, wallet, others } = permissions;
  const isSwitchedOn = (source: string) =>
    (source === "gmail" && gmail) || (source === "calendar" && calendar);
  const lists = Object.entries(accounts)
    .filter(([source, handles]) => handles.length > 0 || isSwitchedOn(source))
    .map(([source, handles]) => [source, uniqueSorted(handles)] as const);
  return JSON.stringify([
    memory,
    permissions.persona ?? (memoryMode === undefined && memory),
    memoryMode ?? null,
    location,
    gmail,
    calendar,
    lists.toSorted(byKey),
    uniqueSorted(devices),
    uniqueSorted(wallet),
    Object.entries(others).toSorted(byKey),
  ]);
}

const byKey = ([one]: readonly [string, unknown], [other]: readonly [string, unknown]) =>
  one.localeCompare(other);

function memoryOf(memoryMode: MemoryMode) {
  return { memory: false, persona: false, memoryMode };
}

function withEntry(list: readonly string[], entry: string, on: boolean): string[] {
  return uniqueSorted([...list.filter((each) => each !== entry), ...(on ? [entry] : [])]);
}

export function uniqueSorted(list: readonly string[]): string[] {
  return [...new Set(list)].sort();
}
