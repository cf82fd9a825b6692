/*
 * Keeps, for each source of this computer, the person's switch together with what the system
 * allows, and tells the service which of them the assistant may use. Connecting, disconnecting,
 * sharing contacts and opening settings lead to the inner `refresh`, which reads access, publishes
 * a snapshot and reports from that snapshot. Refreshes run one at a time, and reports that fail
 * are tried again later. The snapshot is rebuilt from switches and access, and keeps its old
 * objects where nothing changed. A refresh does nothing once `signal` has aborted.
 */
import type { MessageCodeReview } from "@/packages/desktop-contract/messages";
import type { ConnectorAccess } from "@/packages/desktop-contract/shared-records";
import { createLogger } from "@/packages/log/logger";
import type { ChatEngine } from "@/renderer/chat/chat-engine";
import { createLaterTries } from "@/renderer/platform/api/later-tries";
import { onAbort } from "@/renderer/platform/async/abort";
import { createMutex } from "@/renderer/platform/async/mutex";
import type { DesktopSources } from "@/renderer/platform/host/desktop-sources";
import type { DesktopSourcesRecord } from "@/renderer/platform/settings/device-records";
import { createObservableValue, type Observable } from "@/renderer/platform/state/observable";
import { haveSameMembers } from "@/renderer/platform/state/shallow-equality";
import { createChangeLog } from "./change-log";
import { createCodeReviewFeed } from "./code-review-feed";
import { createContactPhotos } from "./contact-photos";
import { createContactsAvailability } from "./contacts-availability";
import { type ContactsReason, createContactsDiscovery } from "./contacts-discovery";
import { followDeviceCalls } from "./device-call";
import { createDeviceCalls } from "./device-calls";
import type { DeviceWireApi } from "./device-wire-api";
import { createMcpBridge, type McpBridge } from "./mcp-bridge";
import { createSourceAccess, SOURCES } from "./source-access";
import { createSourceKinds } from "./source-kinds";
import { accessOf, createReportFilter, sourcesReportOf } from "./source-reports";
import { createSourceSwitches } from "./source-switches";

export type SourceName = keyof DesktopSourcesRecord;

export type DeviceSourceState = Readonly<{
  /** The person's switch. */
  connected: boolean;
  /** What the system last said. */
  access?: ConnectorAccess;
  /** The assistant can use it. */
  on: boolean;
  /** Switched on by the person, and refused by the system. */
  blocked: boolean;
  connecting: boolean;
  /** Of contacts: the tool calls that got the address book. */
  answered: ReadonlySet<string>;
  /** Of Messages: the verification code that waits for the person. */
  codeReview: MessageCodeReview | null;
}>;

/** Without an entry for a source that this computer lacks, or that the service doesn't take. */
export type DeviceSourcesSnapshot = Readonly<Partial<Record<SourceName, DeviceSourceState>>>;

export type ContactPhoto = Readonly<{ phones: readonly string[]; url: string }>;

/** What the assistant may use of this computer. */
export type DeviceSources = Observable<DeviceSourcesSnapshot> &
  Readonly<{
    start(): void;
    /** Reads what the system allows, and tells the service of changes. */
    refresh(): Promise<void>;
    /**
     * Returns without effect while an earlier connect still waits for the system.
     */
    connect(source: SourceName): Promise<void>;
    disconnect(source: SourceName): Promise<void>;
    /** Answers the assistant's request for the address book, and fails with a reason for the log. */
    shareContacts(threadId: string, toolCallId: string): Promise<void>;
    openSettings(source: SourceName): Promise<void>;
    messagesAvailable?(): Promise<boolean>;
    answerMessageCode?(id: string, approved: boolean): Promise<void>;
    /** Its subscribers are the sources' own. */
    getContactPhotos(): readonly ContactPhoto[];
    mcp?: McpBridge;
    /** Resolves when everything that waits to be told to the service has had its try. */
    drain(): Promise<void>;
  }>;

type HostSources = Pick<
  DesktopSources,
  | "screen"
  | "files"
  | "reminders"
  | "notes"
  | "messages"
  | "contacts"
  | "mcp"
  | "deviceId"
  | "record"
  | "contactsRecord"
  | "changesRecord"
  | "lentRecords"
>;

export type DeviceSourcesNeeds = HostSources &
  Readonly<{
    wire: DeviceWireApi;
    chat: Pick<ChatEngine, "connection" | "conversation" | "hostEvents" | "follow">;
    /** The service may know more people by now. */
    onDiscovery(): void;
    signal: AbortSignal;
    now(): number;
  }>;

type Refresh = Readonly<{
  /** When the person changed something, of which the service is told even if that says nothing new. */
  changedAt?: number;
  /**
   * `none` leaves discovery out; without a reason the refresh picks one by whether access to
   * contacts changed.
   */
  contacts?: ContactsReason | "none";
}>;

const log = createLogger("device");

export function createDeviceSources(needs: DeviceSourcesNeeds): DeviceSources {
  const { screen, files, reminders, notes, messages, contacts, wire, chat, deviceId, signal, now } = needs;
  const adapters = { screen, files, reminders, notes, messages, contacts };
  const switches = createSourceSwitches(needs.record);
  const changes = createChangeLog(needs.changesRecord, now);
  const snapshot = createObservableValue<DeviceSourcesSnapshot>({});

  const access = createSourceAccess({ adapters, switches, signal });
  let connecting: SourceName | undefined;
  // Replaced and never changed in place, because the snapshot notices a change by the identity of
  // the set.
  let answered: ReadonlySet<string> = new Set();

  const calls = createDeviceCalls({
    kinds: createSourceKinds(needs),
    switches,
    changes,
    wire,
    chat,
    signal,
    now,
  });
  const mcp = needs.mcp && createMcpBridge({ ...needs.mcp, changes, wire, chat, deviceId, signal, now });
  const codeReview = messages?.codeReview;
  const reviews = codeReview && createCodeReviewFeed({ codeReview, switches, signal, onChange: publish });

  const availability =
    contacts && createContactsAvailability({ wire, checkLater: () => void refresh(), signal, now });
  const takesContacts = () => availability?.isTaken();
  // Photos aren't part of the snapshot, so `publish` would find nothing new; setting a fresh copy
  // makes subscribers read them again.
  const photos =
    contacts &&
    createContactPhotos({ source: contacts, signal, onChange: () => snapshot.set({ ...build() }) });
  const discovery =
    contacts &&
    createContactsDiscovery({
      book: contacts,
      connected: () => switches.isOn("contacts"),
      available: takesContacts,
      record: needs.contactsRecord,
      wire,
      onDiscovery: needs.onDiscovery,
      signal,
      now,
    });

  // Refreshes go through here one by one, so that reading access and reporting it isn't
  // interleaved with another refresh.
  const inTurn = createMutex();
  const reportSources = createReportFilter(
    (report: ReturnType<typeof sourcesReportOf>) => wire.report(report, signal),
    now,
    needs.lentRecords.desktop,
  );
  const reportReminders = createReportFilter(
    ({ status }: { status: "allowed" | "denied" }) => wire.reportReminders(status, signal),
    now,
    needs.lentRecords.reminders,
  );
  // A retry runs a whole refresh, so it reports the state of that moment and not the one that
  // failed to arrive.
  const untilHeard = createLaterTries(() => refresh({ contacts: "none" }), signal);
  publish();

  return {
    getSnapshot: snapshot.getSnapshot,
    subscribe: snapshot.subscribe,

    start() {
      mcp?.start();
      reviews?.start();
      calls.answerInterrupted();
      followDeviceCalls(chat, deviceId, calls.take, signal);
      if (contacts)
        onAbort(
          signal,
          contacts.observe(() => void followBook()),
        );
    },

    async refresh() {
      await Promise.all([refresh(), mcp?.refresh()]);
    },

    async connect(source) {
      if (connecting) return;
      // Taken before the system asks, which can last a while: a report that another refresh sends
      // meanwhile then counts as later than the change.
      const changedAt = now();
      connecting = source;
      switches.turnOn(source);
      publish();
      await access.ask(source);
      connecting = undefined;
      await refresh({ changedAt, contacts: source === "contacts" ? "connect" : undefined });
    },

    async disconnect(source) {
      const changedAt = now();
      // Taken before the switch goes off, so that the waiting code can still be refused below.
      const review = source === "messages" ? reviews?.get() : undefined;
      switches.turnOff(source);
      if (source === "contacts") {
        answered = new Set();
        void discovery?.turnOff();
      }
      publish();
      try {
        if (review) await reviews?.answer(review.id, false);
      } finally {
        // Runs also when answering the review failed, so that the service is told of the switch
        // either way; the error still reaches the caller.
        await refresh({ changedAt, contacts: source === "contacts" ? "none" : undefined });
      }
    },

    async shareContacts(threadId, toolCallId) {
      if (!contacts || !discovery) throw new Error("This Mac has no Contacts");
      const changedAt = now();
      // The system is asked just when the switch was off; with the switch already on, the refresh
      // below reads the access as it stands.
      if (!switches.isOn("contacts")) {
        switches.turnOn("contacts");
        publish();
        await contacts.access(true);
      }
      // `none` keeps discovery from sending its own report next to the share that follows.
      await refresh({ changedAt, contacts: "none" });
      await discovery.share(threadId, toolCallId);
      // The person may have switched contacts off during the share, and then the call isn't marked
      // as answered.
      if (!switches.isOn("contacts")) return;
      answered = new Set([...answered, toolCallId]);
      publish();
    },

    async openSettings(source) {
      await access.openSettings(source);
      await refresh();
    },

    ...(messages && {
      async messagesAvailable() {
        if (!switches.isOn("messages")) return false;
        const allowed = (await messages.access(false)) === "allowed";
        signal.throwIfAborted();
        // The switch is looked at again, as it can go off while the system's answer is awaited.
        return allowed && switches.isOn("messages");
      },
    }),
    ...(reviews && { answerMessageCode: reviews.answer }),
    getContactPhotos: photos?.get ?? (() => NO_PHOTOS),
    mcp,

    async drain() {
      // The empty job gets its turn after the refreshes queued before it, so waiting for it waits
      // for them.
      await Promise.all([inTurn(() => {}), discovery?.drain(), mcp?.drain()]);
    },
  };

  function refresh({ changedAt, contacts: reason }: Refresh = {}): Promise<void> {
    return inTurn(async () => {
      // Checked within its turn, since the account can end while the refresh waits in the queue.
      if (signal.aborted) return;
      let hasAccessChanged = false;
      try {
        // Comes before publishing, because contacts appear in the snapshot only when the service
        // takes them.
        await availability?.check();
        const before = access.to("contacts");
        await access.read();
        // The first reading is no change: from undefined to `allowed` gives false, while from
        // `denied` to `allowed` gives true and later the reason `authorizationChange`.
        hasAccessChanged = before !== undefined && before !== access.to("contacts");
        publish();
        updatePhotos(hasAccessChanged);
        const sources = snapshot.getSnapshot();
        await untilHeard(() =>
          Promise.all([
            reportSources(sourcesReportOf(sources), changedAt),
            reportReminders({ status: accessOf(sources, "reminders") }, changedAt),
          ]),
        );
      } catch (error) {
        if (signal.aborted) return;
        // Whatever was read before the failure still has to reach the snapshot.
        publish();
        log.error("Could not report this Mac's sources", { error });
      }
      // Runs after a failed report too, and isn't awaited, so it doesn't hold up the next refresh.
      if (reason !== "none")
        void discovery?.report(reason ?? (hasAccessChanged ? "authorizationChange" : "foreground"));
    });
  }

  // Follows a change in the address book itself. It goes past the queue and doesn't read access
  // again, but has the photos renewed and the change reported.
  async function followBook(): Promise<void> {
    await availability?.check();
    if (signal.aborted) return;
    publish();
    updatePhotos(true);
    await discovery?.report("background");
  }

  function updatePhotos(hasChanged: boolean): void {
    // Reads the snapshot, so `publish` has to come first. Without an entry for contacts no photos
    // are wanted.
    photos?.update({ isWanted: snapshot.getSnapshot().contacts?.on ?? false, hasChanged });
  }

  function publish(): void {
    const before = snapshot.getSnapshot();
    const next = build();
    // Works because `build` reuses unchanged entries: comparing the members by identity is then
    // enough to spare subscribers an empty update.
    if (!haveSameMembers(before, next)) snapshot.set(next);
  }

  function build(): DeviceSourcesSnapshot {
    const before = snapshot.getSnapshot();
    const present = SOURCES.filter(
      (source) => adapters[source] && (source !== "contacts" || takesContacts()),
    );
    return Object.fromEntries(
      present.map((source) => {
        const state = stateOf(source);
        const earlier = before[source];
        return [source, earlier && haveSameMembers(earlier, state) ? earlier : state];
      }),
    );
  }

  // Switched on with access `undetermined`, Notes counts as on while Files doesn't, and neither is
  // blocked. As long as access is undefined, a source is neither on nor blocked.
  function stateOf(source: SourceName): DeviceSourceState {
    const connected = switches.isOn(source);
    const known = access.to(source);
    return {
      connected,
      access: known,
      on: connected && (known === "allowed" || (source === "notes" && known === "undetermined")),
      blocked: connected && known === "denied",
      connecting: connecting === source,
      answered: source === "contacts" ? answered : NONE_ANSWERED,
      codeReview: source === "messages" ? (reviews?.get() ?? null) : null,
    };
  }
}

/**
 * One shared set, because a new one for each state would make each entry look changed.
 */
const NONE_ANSWERED: ReadonlySet<string> = new Set();
const NO_PHOTOS: readonly ContactPhoto[] = [];
