import { createLogger } from "@/packages/log/logger";
import { delay } from "@/renderer/platform/async/abort";
import { waitForSnapshot } from "@/renderer/platform/async/wait-for-snapshot";
import type { NotificationSettings } from "@/renderer/platform/settings/desktop-settings";
import type { Observable } from "@/renderer/platform/state/observable";
import type { PushTokensApi } from "./push-tokens-api";

type Needs = Readonly<{
  /** Null where the system has no push service for this client. */
  register(): Promise<string | null>;
  api: Pick<PushTokensApi, "save">;
  settings: Observable<NotificationSettings>;
}>;

const RETRIES_MS = [30_000, 2 * 60_000, 10 * 60_000, 30 * 60_000];

const log = createLogger("native-surfaces");

/** Lets the service push to this computer, by the person's present settings, until the signal aborts. */
export async function keepPushToken({ register, api, settings }: Needs, signal: AbortSignal): Promise<void> {
  for (let failures = 0; ; ) {
    const saved = settings.getSnapshot();
    try {
      const token = await register();
      if (token === null) return;
      await api.save(token, signal, saved);
      failures = 0;
    } catch (error) {
      signal.throwIfAborted();
      log.warning("Could not register for push notifications", { error });
      await delay(RETRIES_MS[failures++] ?? RETRIES_MS.at(-1) ?? 0, signal);
      continue;
    }
    await waitForSnapshot(settings, (current) => current !== saved || undefined, signal);
  }
}
