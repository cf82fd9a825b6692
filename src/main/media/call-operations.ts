import { desktopCapturer } from "electron";
import { createOperationRegistrar } from "@/src/main/bridge/operation-registrar";
import type { PageAccess } from "@/src/main/bridge/page-access";
import type { WindowStatus } from "@/src/main/icons/window-status";
import type { OpenGuidedPane } from "@/src/main/sources/guided-panes";
import type { CallWindow } from "@/src/main/windows/call-window";
import type { MainWindow } from "@/src/main/windows/main-window";
import type { DisplaySharing } from "./display-sharing";
import { openSettingsPane } from "./open-settings-pane";
import { requestMediaAccess } from "./request-media-access";
import { serveDisplayCapture } from "./serve-display-capture";

type Needs = Readonly<{
  /** The address from which the client's own pages load. */
  entry: string;
  mainWindow: Pick<MainWindow, "window">;
  /** Absent where the client can't share a screen. */
  displaySharing?: DisplaySharing;
  openGuidedPane: OpenGuidedPane;
  windowStatus: Pick<WindowStatus, "setDisplayAwake" | "showCallControls">;
  callWindow: Pick<CallWindow, "show" | "fit" | "takeClicks" | "protect">;
}>;

/** What calls and dictation need of the computer. */
export function registerCallOperations(access: PageAccess, needs: Needs): void {
  const { entry, mainWindow, displaySharing, openGuidedPane, windowStatus, callWindow } = needs;
  const handle = createOperationRegistrar(access);

  handle("requestMicrophoneAccess", () => requestMediaAccess("microphone"));
  handle("requestCameraAccess", () => requestMediaAccess("camera"));
  handle("openMicrophoneSettings", () => openSettingsPane("microphone"));
  handle("openCameraSettings", () => openSettingsPane("camera"));
  handle("setDisplayAwake", windowStatus.setDisplayAwake);
  handle("setCallControls", windowStatus.showCallControls);

  handle("showCallWindow", callWindow.show);
  handle("fitCallWindow", callWindow.fit);
  handle("setCallWindowClickArea", callWindow.takeClicks);
  handle("protectCallWindow", callWindow.protect);

  if (!displaySharing) return;
  handle("listDisplaySources", displaySharing.sources);
  handle("prepareDisplayCapture", ({ sourceId, requestId }) => displaySharing.prepare(sourceId, requestId));
  handle("cancelDisplayCapture", displaySharing.cancel);
  handle("openDisplaySettings", () => {
    // Only a try to record has the system ask, and puts the client on the list in its settings. Without pictures
    // nothing would be recorded. It fails for as long as the person hasn't allowed it.
    desktopCapturer.getSources({ types: ["screen"] }).catch(() => {});
    return openGuidedPane("screen-recording");
  });
  serveDisplayCapture({
    entry,
    mainWindow: mainWindow.window,
    displaySharing,
    protectCallWindow: () => callWindow.protect(true),
  });
}
