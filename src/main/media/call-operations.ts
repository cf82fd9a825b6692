import { createOperationRegistrar } from "@/src/main/bridge/operation-registrar";
import type { PageAccess } from "@/src/main/bridge/page-access";
import { openSettingsPane } from "./open-settings-pane";
import { requestMediaAccess } from "./request-media-access";

type Needs = Readonly<{ setDisplayAwake(awake: boolean): void }>;

/** What calls and dictation need of the computer. */
export function registerCallOperations(access: PageAccess, { setDisplayAwake }: Needs): void {
  const handle = createOperationRegistrar(access);

  handle("requestMicrophoneAccess", () => requestMediaAccess("microphone"));
  handle("requestCameraAccess", () => requestMediaAccess("camera"));
  handle("openMicrophoneSettings", () => openSettingsPane("microphone"));
  handle("openCameraSettings", () => openSettingsPane("camera"));
  handle("setDisplayAwake", setDisplayAwake);
}
