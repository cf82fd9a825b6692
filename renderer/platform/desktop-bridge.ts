import { bridgeOperations } from "virtual:bridge-operations";
import { APP_SCHEME } from "@/packages/app-config/service-addresses";
import type { DesktopBridge } from "@/packages/desktop-contract/contract";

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

/** Throws unless a value is a bridge that this page can rely on. */
export function validateDesktopBridge(value: unknown): asserts value is DesktopBridge {
  if (typeof value !== "object" || value === null) throw new Error("Desktop bridge is invalid");
  for (const [name, presence] of Object.entries(bridgeOperations)) {
    const member: unknown = Reflect.get(value, name);
    if (typeof member === "function") continue;
    if (presence === "required") throw new Error(`Desktop bridge is missing ${name}`);
    if (member !== undefined) throw new Error(`Desktop bridge member ${name} is invalid`);
  }
}
