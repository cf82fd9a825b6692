import { systemPreferences } from "electron";
import type { MicrophoneAccess } from "@/packages/desktop-contract/microphone";

/** Asks the person where the system hasn't settled it yet. Only macOS can; on Windows the recording itself settles it. */
export async function requestMediaAccess(medium: "microphone" | "camera"): Promise<MicrophoneAccess> {
  const status = systemPreferences.getMediaAccessStatus(medium);
  if (status === "denied" || status === "restricted") return "denied";
  if (status !== "not-determined" || process.platform !== "darwin") return "allowed";
  return (await systemPreferences.askForMediaAccess(medium)) ? "allowed" : "declined";
}
