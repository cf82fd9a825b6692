import type { DesktopCapability } from "@/packages/desktop-contract/operation";

type Needs = Readonly<{ isDevelopment: boolean }>;

/**
 * What this run can do, in the contract's order. It decides both which operations the host answers and which the
 * main page is offered.
 */
export function grantedCapabilities({ isDevelopment }: Needs): ReadonlySet<DesktopCapability> {
  const granted = new Set<DesktopCapability>();
  if (isDevelopment) granted.add("development");
  return granted;
}
