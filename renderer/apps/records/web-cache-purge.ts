/*
 * Learns of epochs in two ways, from `client_maintenance` events and by asking the service, and
 * passes both to `consider`. That purges for an epoch above what is applied or in flight, and
 * records it once the purge has succeeded. Aborting the signal ends both subscriptions and turns
 * away later epochs.
 */
import * as z from "zod/mini";
import { createLogger } from "@/packages/log/logger";
import type { ChatEngine } from "@/renderer/chat/chat-engine";
import { count } from "@/renderer/chat/wire/fields";
import { onAbort } from "@/renderer/platform/async/abort";
import type { WebCache } from "@/renderer/platform/host/app-views";
import type { AppsApi } from "./apps-api";

const log = createLogger("apps");

type Needs = Pick<WebCache, "purge"> &
  Readonly<{
    applied: Omit<WebCache["applied"], "publish">;
    chat: Pick<ChatEngine, "hostEvents" | "follow">;
    api: Pick<AppsApi, "webCacheEpoch">;
    signal: AbortSignal;
  }>;

/** Empties the apps' web cache whenever the service's epoch has risen. One that fails is tried at its next mention. */
export function createAppsWebCachePurge({ chat, api, applied, purge, signal }: Needs): void {
  // The epoch of the latest purge begun, while it runs; it stops a repeated mention from purging
  // twice.
  let epochInFlight: number | undefined;

  onAbort(
    signal,
    chat.hostEvents.subscribe(({ type, payload }) => {
      if (type !== "client_maintenance") return;
      const { data, error } = maintenanceSchema.safeParse(payload);
      if (data) consider(data.web_cache_epoch);
      else log.warning("Skipped a client_maintenance frame this build cannot read", { error });
    }),
  );
  onAbort(signal, chat.follow([], readEpoch));
  // Comes after both subscriptions, so an epoch announced during this first read is still heard.
  void readEpoch();

  async function readEpoch(): Promise<void> {
    try {
      const epoch = await api.webCacheEpoch(signal);
      if (epoch !== undefined) consider(epoch);
    } catch (error) {
      if (!signal.aborted) log.warning("Could not read the web-cache epoch", { error });
    }
  }

  async function consider(epoch: number): Promise<void> {
    // With 1 applied and 2 in flight, another 2 stops here and 3 goes on.
    if (signal.aborted || epoch <= Math.max(applied.getSnapshot(), epochInFlight ?? 0)) return;
    epochInFlight = epoch;
    try {
      await purge();
      // Purges can overlap, so an older one that ends late must not lower the record.
      if (epoch > applied.getSnapshot()) applied.set(epoch);
      log.info("Purged the apps' web cache", { metadata: { epoch } });
    } catch (error) {
      log.warning("Could not purge the apps' web cache", { error, metadata: { epoch } });
    } finally {
      // A newer purge may have taken the field over, and its mark has to stay.
      if (epochInFlight === epoch) epochInFlight = undefined;
    }
  }
}

const maintenanceSchema = z.object({ web_cache_epoch: count });
