// What the host gets for "electron" where the real runtime is missing.
// The platform comes first: the modules below look at it as they load.
import "./runtime-process";
import * as electron from "./electron";
import { nativeModule } from "./native-module";
import { notificationModule } from "./notification-module";
import { offerModule } from "./offer-module";
import { offerPowerShell } from "./power-shell";
import { startRuntime } from "./runtime";
import { obeySystemControl } from "./system-control";
import { offerWindowsLibraries } from "./windows-libraries/offer-windows-libraries";

export * from "./electron";

// For packages that load the runtime themselves.
offerModule("electron", electron);
offerModule("vesk_native.node", nativeModule);
offerModule("vesk_notifications.node", notificationModule);
if (process.platform === "win32") {
  offerWindowsLibraries();
  offerPowerShell();
}
// Only a test starts the client with a channel to itself.
if (process.send) obeySystemControl();
void startRuntime(process.argv[1] ?? "");
