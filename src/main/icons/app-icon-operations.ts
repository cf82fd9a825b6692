/*
 * Registers the page operations for the app icon, which go straight to the given choice's methods
 * for reading and setting.
 */
import { createOperationRegistrar } from "@/src/main/bridge/operation-registrar";
import type { PageAccess } from "@/src/main/bridge/page-access";
import type { AppIconChoice } from "./app-icon";

export function registerAppIconOperations(access: PageAccess, appIcon: AppIconChoice): void {
  const handle = createOperationRegistrar(access);

  handle("getAppIcons", appIcon.get);
  handle("setAppIcon", appIcon.set);
}
