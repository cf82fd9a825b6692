/*
 * Registers the operations that a page can call on a Mac. Photo, location and text detection
 * operations exist only if their source does, while converting pictures, installing an agent and
 * sharing are registered in any case.
 */
import { ShareMenu } from "electron";
import { createOperationRegistrar } from "@/src/main/bridge/operation-registrar";
import type { PageAccess } from "@/src/main/bridge/page-access";
import { createAgentInstaller } from "@/src/main/coding-agents/agent-installer";
import { openSettingsPane } from "@/src/main/media/open-settings-pane";
import type { MainWindow } from "@/src/main/windows/main-window";
import { convertHeif } from "./convert-heif";
import type { DeviceSources } from "./device-sources";

type Needs = Pick<DeviceSources, "photoLibrary" | "deviceLocation" | "textDetection"> &
  Readonly<{ apiBaseUrl: string; mainWindow: Pick<MainWindow, "window"> }>;

/** What writing and reading messages can use of a Mac, and the coding agents on it. */
export function registerMacOperations(
  access: PageAccess,
  { photoLibrary, deviceLocation, textDetection, apiBaseUrl, mainWindow }: Needs,
): void {
  const handle = createOperationRegistrar(access);
  const installAgent = createAgentInstaller();

  // Without the source its settings operation is left out as well.
  if (photoLibrary) {
    handle("getRecentPhotos", photoLibrary.recent);
    handle("openPhoto", photoLibrary.open);
    handle("openPhotoSettings", () => openSettingsPane("photos"));
  }
  if (deviceLocation) {
    handle("getLocationAccess", deviceLocation.access);
    handle("readLocation", deviceLocation.read);
    handle("openLocationSettings", () => openSettingsPane("location"));
  }
  if (textDetection) handle("detectText", textDetection.detect);
  // The arrow passes on the picture alone, so nothing else can take the place of convertHeif's
  // second parameter, the program runner.
  handle("convertHeif", (picture) => convertHeif(picture));
  handle("installAgent", (request) => {
    // The agent runs programs on this computer and follows what its tools say, so they come from nobody else.
    const isOwn = new URL(request.url).origin === new URL(apiBaseUrl).origin;
    // An origin is scheme, host and port, so the path may differ but another port is refused. An
    // address that can't be parsed throws before this.
    if (!isOwn) throw new Error("Not a Vesk MCP endpoint.");
    return installAgent(request);
  });
  handle("share", (text) => {
    // Looked up at each call, since the window may be closed; sharing then does nothing.
    const window = mainWindow.window();
    if (window) new ShareMenu({ texts: [text] }).popup({ window });
  });
}
