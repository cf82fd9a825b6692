// What a session reads behind the screen that is already showing. Without the network each waits for it.
import { createLogger } from "@/packages/log/logger";
import type { OnboardingController } from "@/renderer/platform/account/onboarding-controller";
import type { ProfileStore } from "@/renderer/platform/account/profile-store";
import { isOfflineError } from "@/renderer/platform/api/is-offline-error";
import { waitForRetry } from "@/renderer/platform/async/wait-for-retry";
import type { Subscribable } from "@/renderer/platform/state/emitter";

const log = createLogger("session");

export async function loadOnboarding(
  onboarding: OnboardingController,
  reconnects: Subscribable,
  signal: AbortSignal,
) {
  await onboarding.refresh();
  for (let failures = 1; onboarding.getSnapshot().loadFailure?.kind === "offline"; failures += 1) {
    await waitForRetry(failures, reconnects, signal);
    await onboarding.refresh();
  }
}

export async function refreshStoredProfile(
  users: ProfileStore,
  reconnects: Subscribable,
  signal: AbortSignal,
) {
  for (let failures = 1; ; failures += 1) {
    try {
      return void (await users.refresh(signal));
    } catch (error) {
      signal.throwIfAborted();
      if (!isOfflineError(error)) return log.warning("Could not refresh the profile", { error });
      await waitForRetry(failures, reconnects, signal);
    }
  }
}
