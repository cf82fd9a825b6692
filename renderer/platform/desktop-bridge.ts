import { APP_SCHEME } from "@/packages/app-config/service-addresses";
import { type DesktopBridge, desktopContract } from "@/packages/desktop-contract/contract";
import type { DesktopOperation } from "@/packages/desktop-contract/operation";

/** The page's way to its host, checked. A page in a plain browser has none. */
export function readDesktopBridge(): DesktopBridge | undefined {
  if (!("desktopBridge" in window)) {
    if (location.protocol === `${APP_SCHEME}:`) throw new Error("Desktop bridge is unavailable");
    return undefined;
  }
  const bridge: unknown = window.desktopBridge;
  validateDesktopBridge(bridge);
  return bridge;
}

/** Every window of the client has the session operations. What else it has depends on its kind and on the run. */
export function validateDesktopBridge(value: unknown): asserts value is DesktopBridge {
  if (typeof value !== "object" || value === null) throw new Error("Desktop bridge is invalid");
  for (const [name, operation] of Object.entries<DesktopOperation>(desktopContract)) {
    const member: unknown = Reflect.get(value, name);
    if (typeof member === "function") continue;
    if (operation.access === "session" && !operation.capability) {
      throw new Error(`Desktop bridge is missing ${name}`);
    }
    if (member !== undefined) throw new Error(`Desktop bridge member ${name} is invalid`);
  }
}
