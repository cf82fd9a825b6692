/*
 * Maps the name of a permission to the address of its page in the system's settings and has the
 * shell open it. The platform is read at each call.
 */
import { shell } from "electron";

/**
 * The pane's Mac name is appended to this, such as Privacy_Camera.
 */
const MAC_SETTINGS = "x-apple.systempreferences:com.apple.preference.security?";

type Pane = Readonly<{ mac: string; windows?: string }>;

const PANES = {
  photos: { mac: "Privacy_Photos" },
  location: { mac: "Privacy_LocationServices" },
  reminders: { mac: "Privacy_Reminders" },
  automation: { mac: "Privacy_Automation" },
  contacts: { mac: "Privacy_Contacts" },
  files: { mac: "Privacy_FilesAndFolders" },
  "screen-recording": { mac: "Privacy_ScreenCapture" },
  "full-disk-access": { mac: "Privacy_AllFiles" },
  camera: { mac: "Privacy_Camera", windows: "ms-settings:privacy-webcam" },
  microphone: { mac: "Privacy_Microphone", windows: "ms-settings:privacy-microphone" },
} as const satisfies Record<string, Pane>;

export type SettingsPane = keyof typeof PANES;

/** Opens the page of the system's settings on which the person allows something to the client. */
export function openSettingsPane(name: SettingsPane): Promise<void> {
  // Typed as Pane, because not every entry has a Windows page and the literal types would not let
  // it be read.
  const { mac, windows }: Pane = PANES[name];
  return shell.openExternal(process.platform === "win32" && windows ? windows : MAC_SETTINGS + mac);
}
