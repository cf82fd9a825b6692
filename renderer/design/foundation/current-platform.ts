export type OperatingSystem = "mac" | "windows" | "linux";

export const OPERATING_SYSTEMS: readonly OperatingSystem[] = ["mac", "windows", "linux"];

/** Whose conventions the controls follow: keys, the order of buttons, focus rings. */
export function currentPlatform(): OperatingSystem {
  const marked = globalThis.document?.documentElement.dataset.os;
  return OPERATING_SYSTEMS.find((system) => system === marked) ?? browserPlatform();
}

/** Tells styles and scripts the platform, as `data-os` on the root. The page's start calls it once. */
export function markPlatform(platform: OperatingSystem = browserPlatform()): void {
  document.documentElement.dataset.os = platform;
}

function browserPlatform(): OperatingSystem {
  const name = globalThis.navigator?.platform ?? "";
  if (/^(Mac|iP)/.test(name)) return "mac";
  return name.startsWith("Win") ? "windows" : "linux";
}
