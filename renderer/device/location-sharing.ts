import type { LocationAccess } from "@/packages/desktop-contract/location";
import { createLogger } from "@/packages/log/logger";
import { createLaterTries } from "@/renderer/platform/api/later-tries";
import { createMutex } from "@/renderer/platform/async/mutex";
import type { LocationSource } from "@/renderer/platform/host/location";
import type { LocationSharingRecord } from "@/renderer/platform/settings/device-records";
import type { LocalSetting } from "@/renderer/platform/settings/local-setting";
import { createObservableValue, type Observable } from "@/renderer/platform/state/observable";
import { haveSameMembers } from "@/renderer/platform/state/shallow-equality";
import type { LocationReport, LocationReports } from "./location-reports";

export type LocationSharingSnapshot = LocationSharingRecord &
  Readonly<{
    /** What the system last said. */
    access?: LocationAccess;
    /** The assistant's requests that got a location in this run. */
    sharedToolCallIds: ReadonlySet<string>;
    /** Rises with every report that reached the service. */
    reportCount: number;
  }>;

/** Keeps the service told where this computer is, for as long as the person wants it. */
export type LocationSharing = Observable<LocationSharingSnapshot> &
  Readonly<{
    /** Reports where the computer is now, unless it has just done so. Never rejects. */
    refresh(): Promise<void>;
    // These three are for a press of the person. They fail with `LocationShareError`, or as a request does.
    connect(): Promise<void>;
    shareFresh(): Promise<void>;
    /** Also switches sharing on. */
    answerCard(threadId: string, toolCallId: string): Promise<void>;
    disconnect(): Promise<void>;
    openSettings(): Promise<void>;
  }>;

export class LocationShareError extends Error {
  override readonly name = "LocationShareError";

  /** "access": it is switched off, here or in the system. "unavailable": nobody knows where the computer is. */
  constructor(readonly reason: "access" | "unavailable") {
    super(`Location share failed: ${reason}`);
  }
}

type Needs = Readonly<{
  device: LocationSource;
  reports: LocationReports;
  record: LocalSetting<LocationSharingRecord>;
  signal: AbortSignal;
  now?(): number;
}>;

type Granted = Extract<LocationReport, { status: "granted_while_in_use" }>;

const log = createLogger("location");

const FRESH_MS = 5 * 60_000;
const OFF_FAILED = "Could not turn location sharing off";

export function createLocationSharing({
  device,
  reports,
  record,
  signal,
  now = Date.now,
}: Needs): LocationSharing {
  const state = createObservableValue<LocationSharingSnapshot>({
    ...record.getSnapshot(),
    sharedToolCallIds: new Set(),
    reportCount: 0,
  });
  let reportedAt = Number.NEGATIVE_INFINITY;
  const inTurn = createMutex();
  const isOn = () => record.getSnapshot().connected;
  const untilHeard = createLaterTries(() => whileSignedIn(tellOffIfDue).catch(warn(OFF_FAILED)), signal);

  return {
    getSnapshot: state.getSnapshot,
    subscribe: state.subscribe,

    refresh: () =>
      whileSignedIn(async () => {
        change({ access: (await device.access()).access });
        await tellOffIfDue();
        if (!isOn() || state.getSnapshot().access !== "allowed" || now() - reportedAt < FRESH_MS) return;
        const { access, fix, reducedAccuracy } = await read();
        if (access === "allowed" && fix) await report({ fix, reducedAccuracy, source: "foreground" });
      }).catch(warn("Could not report this device's location")),

    async connect() {
      turnOn();
      await whileSignedIn(async () => {
        const { access, fix, reducedAccuracy } = await read();
        if (access !== "allowed") return;
        if (!fix) throw new LocationShareError("unavailable");
        await report({ fix, reducedAccuracy, source: "permission_grant" });
      });
    },

    shareFresh: () =>
      whileSignedIn(async () => {
        if (!isOn()) throw new LocationShareError("access");
        await reportFresh({ source: "foreground" });
      }),

    async answerCard(threadId, toolCallId) {
      // At once: a wish to stop that comes while this waits for its turn is the later one, and holds.
      turnOn();
      await whileSignedIn(async () => {
        if (!isOn()) throw new LocationShareError("access");
        await reportFresh({ source: "permission_grant", card: { threadId, toolCallId } });
        change({ sharedToolCallIds: new Set([...state.getSnapshot().sharedToolCallIds, toolCallId]) });
      });
    },

    async disconnect() {
      reportedAt = Number.NEGATIVE_INFINITY;
      store({ connected: false, pendingOff: true });
      change({ sharedToolCallIds: new Set() });
      await whileSignedIn(tellOffIfDue).catch(warn(OFF_FAILED));
    },

    openSettings: device.openSettings,
  };

  function whileSignedIn(work: () => Promise<void>): Promise<void> {
    return inTurn(() => {
      signal.throwIfAborted();
      return work();
    });
  }

  function turnOn(): void {
    signal.throwIfAborted();
    if (!isOn()) store({ connected: true, pendingOff: false });
  }

  async function read() {
    const reading = await device.read();
    change({ access: reading.access });
    return reading;
  }

  async function reportFresh(purpose: Pick<Granted, "source" | "card">): Promise<void> {
    const { access, fix, reducedAccuracy } = await read();
    if (access !== "allowed") throw new LocationShareError("access");
    if (!fix) throw new LocationShareError("unavailable");
    if (!(await report({ fix, reducedAccuracy, ...purpose }))) throw new LocationShareError("access");
  }

  /** Whether it went out and counts: the person may have stopped sharing meanwhile. */
  async function report(granted: Omit<Granted, "status">): Promise<boolean> {
    const isSent =
      isOn() && (await reports.send({ status: "granted_while_in_use", ...granted }, signal, isOn));
    if (!isSent || !isOn()) return false;
    reportedAt = now();
    change({ reportCount: state.getSnapshot().reportCount + 1 });
    return true;
  }

  async function tellOffIfDue(): Promise<void> {
    if (!record.getSnapshot().pendingOff) return;
    await untilHeard(() => reports.send({ status: "sharing_off" }, signal));
    if (!isOn()) store({ connected: false, pendingOff: false });
  }

  function store(sharing: LocationSharingRecord): void {
    record.set(sharing);
    change(sharing);
  }

  function change(part: Partial<LocationSharingSnapshot>): void {
    const last = state.getSnapshot();
    const next = { ...last, ...part };
    if (!haveSameMembers(last, next)) state.set(next);
  }

  function warn(message: string) {
    return (error: unknown) => {
      if (!signal.aborted) log.warning(message, { error });
    };
  }
}
