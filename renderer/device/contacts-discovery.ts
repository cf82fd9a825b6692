import type { ContactRecord, ContactsMirror } from "@/packages/desktop-contract/contacts";
import { createLogger } from "@/packages/log/logger";
import { createLaterTries } from "@/renderer/platform/api/later-tries";
import { createMutex } from "@/renderer/platform/async/mutex";
import type { ContactsSource } from "@/renderer/platform/host/source-adapters";
import type { ContactsSharingRecord } from "@/renderer/platform/settings/device-records";
import type { LocalSetting } from "@/renderer/platform/settings/local-setting";
import { contactsFingerprint } from "./contacts-fingerprint";
import type { ContactsReport, ContactsStatus, DeviceWireApi, DiscoveryContact } from "./device-wire-api";

/** `card`: the assistant asked for the book. `foreground`: the person came back to the window. */
export type ContactsReason = "connect" | "card" | "background" | "foreground" | "authorizationChange";

type Needs = Readonly<{
  book: Pick<ContactsSource, "read" | "access">;
  /** The person's switch. */
  connected(): boolean;
  /** Whether the service takes contacts, or nothing while nobody knows. */
  available(): boolean | undefined;
  record: LocalSetting<ContactsSharingRecord>;
  wire: Pick<DeviceWireApi, "reportContacts">;
  /** The service may know more people by now. */
  onDiscovery(): void;
  signal: AbortSignal;
  now(): number;
}>;

type Told = Readonly<{ status: ContactsStatus; fingerprint: string | undefined }>;

/** What this page has told the service. */
type Memory = { reportedAt?: number; attendedAt?: number; reported?: Told; discovered?: Told };

const log = createLogger("device");

const BACKGROUND_INTERVAL_MS = 60_000;
const FOREGROUND_INTERVAL_MS = 15 * 60_000;

const STATUSES: Readonly<Record<ContactsMirror["access"], ContactsStatus>> = {
  allowed: "full",
  undetermined: "not_determined",
  denied: "denied",
};

/** Keeps the service's copy of the address book, and takes it back when the person stops sharing. */
export function createContactsDiscovery(needs: Needs) {
  const { book, connected, available, record, wire, onDiscovery, signal, now } = needs;
  const inTurn = createMutex();
  const untilHeard = createLaterTries(() => report("foreground"), signal);
  let memory: Memory = {};

  return {
    report,

    /** Answers the assistant's request for the book. */
    share: (threadId: string, toolCallId: string): Promise<void> =>
      inTurn(async () => {
        if (!available()) throw new Error("This server does not take this Mac's contacts");
        if (!connected()) throw new Error("Contacts are off on this Mac");
        const isShared = await reportBook("card", { thread_id: threadId, tool_call_id: toolCallId });
        if (!isShared) throw new Error("macOS does not allow Contacts");
        if (!connected()) await tellOff();
      }),

    turnOff(): Promise<void> {
      record.set({ pendingOff: true });
      return drain();
    },

    drain,
  };

  /** Resolves when all reports have gone out, and the end of sharing has had another try if the service hasn't heard of it. */
  function drain(): Promise<void> {
    return inTurn(tellOffIfDue).catch(logUnlessEnded("Could not stop sharing this Mac's contacts"));
  }

  function report(reason: ContactsReason): Promise<void> {
    return inTurn(() => reportFor(reason)).catch(logUnlessEnded("Could not share this Mac's contacts"));
  }

  async function reportFor(reason: ContactsReason): Promise<void> {
    if (signal.aborted) return;
    if (!connected()) return tellOffIfDue();
    if (!available() || isTooSoon(reason)) return;
    await reportBook(reason);
    if (!connected()) await tellOff();
  }

  function isTooSoon(reason: ContactsReason): boolean {
    const isWithin = (interval: number, time = Number.NEGATIVE_INFINITY) => now() - time < interval;
    if (reason === "background") return isWithin(BACKGROUND_INTERVAL_MS, memory.reportedAt);
    return reason === "foreground" && isWithin(FOREGROUND_INTERVAL_MS, memory.attendedAt) && !isBehind();
  }

  /** The people that the service found aren't those of the last report. */
  function isBehind(): boolean {
    const { reported, discovered } = memory;
    return (
      reported !== undefined &&
      (reported.status !== discovered?.status || reported.fingerprint !== discovered.fingerprint)
    );
  }

  /** Whether the system let the book go out. */
  async function reportBook(
    reason: ContactsReason,
    request?: Readonly<{ thread_id: string; tool_call_id: string }>,
  ): Promise<boolean> {
    const time = now();
    const { access, contacts, truncated } = await book.read();
    if (truncated) {
      log.info("The address book exceeds one report; sharing its first entries", {
        metadata: { entries: contacts.length },
      });
    }
    const status = STATUSES[access];
    const fingerprint = status === "full" ? await contactsFingerprint(contacts) : undefined;
    if ((await book.access(false)) !== access || !maySend()) return false;

    const isWanted = reason === "connect" || reason === "card";
    const sendsBook =
      fingerprint !== undefined && (isWanted || fingerprint !== record.getSnapshot().fingerprint);
    await send(
      sendsBook ? { status, mode: "replace", contacts, ...request } : { status, mode: "delta", contacts: [] },
    );
    record.set({ fingerprint, pendingOff: !connected() && record.getSnapshot().pendingOff });
    memory.reportedAt = time;
    if (reason !== "background") memory.attendedAt = time;
    memory.reported = { status, fingerprint };
    if (isBehind()) await reportForDiscovery(memory.reported, fingerprint ? contacts : []);
    return status === "full";
  }

  async function reportForDiscovery(told: Told, contacts: readonly ContactRecord[]): Promise<void> {
    if (!maySend()) return;
    const { status } = told;
    try {
      await send({ status, purpose: "discovery", mode: "replace", contacts: contacts.map(toDiscovery) });
      memory.discovered = told;
      onDiscovery();
    } catch (error) {
      logUnlessEnded("Could not share this Mac's contacts for discovery")(error);
    }
  }

  async function tellOffIfDue(): Promise<void> {
    if (!connected() && record.getSnapshot().pendingOff) await tellOff();
  }

  async function tellOff(): Promise<void> {
    record.set({ pendingOff: true });
    memory = {};
    if (available() === false) return;
    await untilHeard(async () => {
      await send({ status: "sharing_off", mode: "delta", contacts: [] });
      if (available() !== false)
        await send({ status: "sharing_off", purpose: "discovery", mode: "replace", contacts: [] });
    });
    record.set({ pendingOff: false });
    onDiscovery();
  }

  function maySend(): boolean {
    return connected() && available() === true && !signal.aborted;
  }

  async function send(report: ContactsReport): Promise<void> {
    signal.throwIfAborted();
    await wire.reportContacts(report, signal);
  }

  function logUnlessEnded(message: string): (error: unknown) => void {
    return (error) => {
      if (!signal.aborted) log.error(message, { error });
    };
  }
}

function toDiscovery(contact: ContactRecord): DiscoveryContact {
  const { id, given_name, family_name, nickname, organization, phones, emails } = contact;
  const fullName = [given_name, family_name].filter(Boolean).join(" ");
  return { id, name: fullName || nickname || organization || null, phones, emails };
}
