// What the host gets for "electron" where the real runtime is missing.
// The platform comes first: the modules below look at it as they load.
import "./runtime-process";
import { syncBuiltinESMExports } from "node:module";
import os from "node:os";
import { folderOf } from "./app-folders";
import * as electron from "./electron";
import { nativeModule } from "./native-module";
import { notificationModule } from "./notification-module";
import { offerModule } from "./offer-module";
import { packageResources } from "./package-resources";
import { findMacProgram } from "./programs/mac-programs";
import { playPrograms } from "./programs/play-programs";
import { findWindowsProgram } from "./programs/windows-programs";
import { protectFolders } from "./protected-folders";
import { startRuntime } from "./runtime";
import { obeySystemControl } from "./system-control";
import { offerSystemPage } from "./system-page";
import { offerWindowsLibraries } from "./windows-libraries/offer-windows-libraries";

export * from "./electron";

// The host asks for it once it knows where its data lies.
Object.defineProperty(process, "resourcesPath", { get: packageResources });
os.homedir = () => folderOf("home");
if (process.platform === "darwin") protectFolders();
syncBuiltinESMExports();
// For packages that load the runtime themselves.
offerModule("electron", electron);
offerModule("vesk_native.node", nativeModule);
offerModule("vesk_notifications.node", notificationModule);
if (process.platform === "win32") offerWindowsLibraries();
playPrograms(process.platform === "win32" ? findWindowsProgram : findMacProgram);
// Only a test starts the client with a channel to itself.
const service = process.env.VESK_SERVICE_STAND_IN;
if (process.send) obeySystemControl();
else if (service) void offerSystemPage(service);
void startRuntime(process.argv[1] ?? "");
