import { createOperationRegistrar } from "@/src/main/bridge/operation-registrar";
import type { PageAccess } from "@/src/main/bridge/page-access";
import type { AppWindows } from "./app-windows";

/** Lets the main page pop apps out, and each popped-out page act on its own window. */
export function registerAppWindowOperations(access: PageAccess, appWindows: AppWindows): void {
  const handle = createOperationRegistrar(access);

  handle("openAppWindow", appWindows.open);
  handle("setAppWindowMode", (mode, { sender }) => appWindows.setMode(sender, mode));
  handle("settleAppWindow", ({ sender }) => appWindows.settle(sender));
  handle("dragAppWindow", (phase, x, y, { sender }) => appWindows.drag(sender, phase, x, y));
}
