// What a session reads behind the screen that is already showing.
import { createLogger } from "@/packages/log/logger";
import type { ProfileStore } from "@/renderer/platform/account/profile-store";
import { readUntilAnswered, type ServiceReach } from "@/renderer/platform/api/retries";

const log = createLogger("session");

export async function refreshStoredProfile(users: ProfileStore, reach: ServiceReach, signal: AbortSignal) {
  try {
    await readUntilAnswered(() => users.refresh(signal), { reach, signal });
  } catch (error) {
    signal.throwIfAborted();
    log.warning("Could not refresh the profile", { error });
  }
}
