import { DESKTOP_CAPABILITIES, type DesktopCapability, WINDOW_KINDS, type WindowKind } from "./operation";

// A page's process starts with these arguments, which the page itself can't change.

export function windowKindArgument(windowKind: WindowKind): string {
  return `--vesk-window=${windowKind}`;
}

function grantedCapabilityArgument(capability: DesktopCapability): string {
  return `--vesk-capability=${capability}`;
}

export function capabilityArguments(granted: ReadonlySet<DesktopCapability>): string[] {
  return [...granted].map(grantedCapabilityArgument);
}

export function readWindowKind(pageArguments: readonly string[]): WindowKind | undefined {
  return WINDOW_KINDS.find((windowKind) => pageArguments.includes(windowKindArgument(windowKind)));
}

export function readCapabilities(pageArguments: readonly string[]): ReadonlySet<DesktopCapability> {
  return new Set(
    DESKTOP_CAPABILITIES.filter((capability) =>
      pageArguments.includes(grantedCapabilityArgument(capability)),
    ),
  );
}
