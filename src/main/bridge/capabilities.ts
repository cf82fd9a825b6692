import type { DesktopCapability } from "@/packages/desktop-contract/operation";

type Needs = Readonly<{ isDevelopment: boolean; platform: NodeJS.Platform }>;

/**
 * What this run can do, in the contract's order. It decides both which operations the host answers and which the
 * main page is offered.
 */
export function grantedCapabilities({ isDevelopment, platform }: Needs): ReadonlySet<DesktopCapability> {
  const granted = new Set<DesktopCapability>();
  if (isDevelopment) granted.add("development");
  if (platform === "darwin" || platform === "win32") granted.add("microphone");
  if (platform === "win32") granted.add("application-menu");
  return granted;
}
