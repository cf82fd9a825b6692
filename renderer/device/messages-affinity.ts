/*
 * Queues reports to the service so that no two overlap. A change in the sources runs through
 * `follow`, while `refresh` picks between sending the list of people and sending an end that is
 * still pending. `seen` holds the state before the latest change, and `record` keeps the debt of
 * an unheard end beyond the page. Changes are followed only once `start` has been called.
 */
import { createLogger } from "@/packages/log/logger";
import { hasStatus } from "@/renderer/platform/api/api-errors";
import { createLaterTries } from "@/renderer/platform/api/later-tries";
import { onAbort } from "@/renderer/platform/async/abort";
import { createMutex } from "@/renderer/platform/async/mutex";
import type { MessagesAffinitySource } from "@/renderer/platform/host/source-adapters";
import type { LocalSetting } from "@/renderer/platform/settings/local-setting";
import type { DeviceSources } from "./device-sources";
import type { DeviceWireApi } from "./device-wire-api";

type Needs = Readonly<{
  sources: Pick<DeviceSources, "getSnapshot" | "subscribe">;
  affinity: MessagesAffinitySource;
  record: LocalSetting<Readonly<{ pendingOff: boolean }>>;
  wire: Pick<DeviceWireApi, "reportAffinity">;
  signal: AbortSignal;
  now?(): number;
}>;

const log = createLogger("device");

const REPORT_INTERVAL_MS = 6 * 60 * 60_000;

/** Tells the service whom the person texts on this computer, so that it can suggest them, while Messages is on. */
export function createMessagesAffinity({ sources, affinity, record, wire, signal, now = Date.now }: Needs) {
  const inTurn = createMutex();
  const untilHeard = createLaterTries(refresh, signal);
  let reportedAt = Number.NEGATIVE_INFINITY;
  let seen = current();

  return {
    start(): void {
      onAbort(signal, sources.subscribe(follow));
      refresh();
    },
    refresh,
    /** Resolves when all reports have gone out, and an end that the service hasn't heard of has had another try. */
    flush: (): Promise<void> =>
      queue(async () => {
        if (isOffDue()) await reportOff();
      }),
  };

  function current(): Readonly<{ connected: boolean; on: boolean }> {
    const { connected = false, on = false } = sources.getSnapshot().messages ?? {};
    return { connected, on };
  }

  function follow(): void {
    const before = seen;
    seen = current();
    // Losing `connected` is what withdraws the people; if just `on` goes, later reports stop and
    // nothing is taken back.
    if (before.connected && !seen.connected) {
      // Recorded before the report is queued, so that the next page still knows of the end if this
      // one closes first.
      record.set({ pendingOff: true });
      void queue(reportOff);
    } else if (!before.on && seen.on) void queue(() => reportOn(true));
  }

  function refresh(): void {
    void queue(() => (isOffDue() ? reportOff() : reportOn(false)));
  }

  function isOffDue(): boolean {
    return record.getSnapshot().pendingOff && !current().connected;
  }

  function queue(task: () => Promise<void>): Promise<void> {
    return inTurn(task).catch((error: unknown) => {
      if (!signal.aborted) log.error("Could not report whom the person texts here", { error });
    });
  }

  async function reportOn(isForced: boolean): Promise<void> {
    if (!current().on || (!isForced && now() - reportedAt < REPORT_INTERVAL_MS)) return;
    const found = await affinity.read();
    // Checked again because Messages may have gone off while the read was waiting.
    if (found.access !== "allowed" || !current().on) return;
    signal.throwIfAborted();
    await wire.reportAffinity({ status: "on", people: found.people }, signal);
    reportedAt = now();
    // If the person disconnected during the request, `follow` has already marked an end as
    // pending, and a plain false would erase it.
    record.set({ pendingOff: !current().connected });
  }

  async function reportOff(): Promise<void> {
    // Reset even if the request then fails, so that a later reconnect isn't held back by the
    // interval.
    reportedAt = Number.NEGATIVE_INFINITY;
    signal.throwIfAborted();
    try {
      await untilHeard(() => wire.reportAffinity({ status: "off", people: [] }, signal));
    } catch (error) {
      // An older service never heard of the people either.
      if (!hasStatus(error, 404)) throw error;
    }
    record.set({ pendingOff: false });
  }
}
