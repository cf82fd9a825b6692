/*
 * Joins the host's list of tool servers, the person's presses on them and the calls that the
 * service sends. The reports hand over the list through onServers, and publish merges it with the
 * connecting and failure maps into the view that subscribers see. Calls go to the call runner,
 * which shares the record and signal given here. Start sets up the heartbeat and the
 * subscriptions, and aborting the signal ends them.
 */
import type {
  McpAddResult,
  McpAddServer,
  McpConnectResult,
  McpServer,
} from "@/packages/desktop-contract/local-tool-servers";
import { createLogger } from "@/packages/log/logger";
import type { ChatEngine } from "@/renderer/chat/chat-engine";
import { hasStatus } from "@/renderer/platform/api/api-errors";
import { onAbort } from "@/renderer/platform/async/abort";
import type { McpServersSource } from "@/renderer/platform/host/source-adapters";
import type { McpCallsRecord } from "@/renderer/platform/settings/device-records";
import type { LocalSetting } from "@/renderer/platform/settings/local-setting";
import { createObservableValue, type Observable } from "@/renderer/platform/state/observable";
import { areSameItems, haveSameMembers } from "@/renderer/platform/state/shallow-equality";
import type { ChangeLog } from "./change-log";
import { followDeviceCalls } from "./device-call";
import type { DeviceWireApi } from "./device-wire-api";
import { createMcpCalls } from "./mcp-calls";
import { createMcpReports, HEARTBEAT_MS } from "./mcp-reports";

export type LocalMcpServerView = Omit<McpServer, "catalog"> &
  Readonly<{
    /** The host has read its tools. */
    listed: boolean;
    connecting: boolean;
    /** How the last try to connect ended. */
    failure?: Exclude<McpConnectResult, "connected">;
  }>;

/** The tool servers on this computer: what the settings show of them, and the service's calls to them. */
export type McpBridge = Observable<readonly LocalMcpServerView[]> &
  Readonly<{
    /**
     * To be called once: another call would add a second heartbeat and second subscriptions.
     */
    start(): void;
    refresh(): Promise<void>;
    /** Never rejects: the server's view has the failure. */
    connect(id: string): Promise<void>;
    /** Gives up a sign-in that the person has left open in the browser. */
    cancel(id: string): Promise<void>;
    disconnect(id: string): Promise<void>;
    add(request: McpAddServer): Promise<McpAddResult>;
    remove(id: string): Promise<void>;
    /** Resolves when the reports that wait have gone out. */
    drain(): Promise<void>;
  }>;

type Needs = Readonly<{
  source: McpServersSource;
  record: LocalSetting<McpCallsRecord>;
  changes: ChangeLog;
  wire: Pick<DeviceWireApi, "answer" | "reportMcp" | "openCalls">;
  chat: Pick<ChatEngine, "hostEvents" | "follow">;
  deviceId: string;
  signal: AbortSignal;
  now(): number;
}>;

const log = createLogger("device");

/** A second press within this time is meant as the first. */
const PRESS_MS = 1000;

export function createMcpBridge(needs: Needs): McpBridge {
  const { source, wire, chat, deviceId, signal, now } = needs;
  let servers: readonly McpServer[] = [];
  const view = createObservableValue<readonly LocalMcpServerView[]>([]);
  const calls = createMcpCalls(needs);
  const reports = createMcpReports({
    ...needs,
    onServers(listed) {
      servers = listed;
      publish();
    },
  });

  /** The latest press of each server's button, while the server connects. */
  const connecting = new Map<string, object>();
  // Kept when a server is disconnected or removed, so a press right after the last one still
  // counts as the same.
  const pressedAt = new Map<string, number>();
  const failures = new Map<string, LocalMcpServerView["failure"]>();

  return {
    getSnapshot: view.getSnapshot,
    subscribe: view.subscribe,

    start() {
      // Goes before the open calls are read, so a call on record is already known when the service
      // lists it. Otherwise a change whose answer is stored would be answered as unknown.
      calls.replay();
      void readOpenCalls();
      const catchUp = () => {
        void readOpenCalls();
        void reports.report("asked");
      };
      const heartbeat = setInterval(() => void reports.report("heartbeat"), HEARTBEAT_MS);
      onAbort(signal, () => clearInterval(heartbeat));
      followDeviceCalls(chat, deviceId, calls.take, signal);
      onAbort(signal, chat.follow([], catchUp));
      onAbort(
        signal,
        source.observe(() => void reports.report("change")),
      );
      void reports.report("change");
    },

    refresh: () => reports.report("change"),

    async connect(id) {
      if (wasJustPressed(id)) return;
      // A fresh object stands for this press, so a try that ends late can tell whether a newer
      // press or a disconnect has taken its place.
      const press = {};
      pressedAt.set(id, now());
      connecting.set(id, press);
      failures.delete(id);
      publish();
      const result = await connectOnHost(id);
      // A late failure of an older press is dropped, since it would hide the newer try. A late
      // success counts whichever press it came from, because the server is then connected.
      if (signal.aborted || (connecting.get(id) !== press && result !== "connected")) return;
      connecting.delete(id);
      if (result !== "connected") failures.set(id, result);
      publish();
      await reports.report("asked");
    },

    async cancel(id) {
      // Giving up is a full disconnect, so it is held back for a server in another status, such as
      // needs_reconnect, and for the second half of a double press.
      const isWaiting = servers.some((server) => server.id === id && server.status === "disconnected");
      if (connecting.has(id) && !wasJustPressed(id) && isWaiting) await disconnect(id);
    },

    disconnect,

    async add(request) {
      try {
        // The await matters: without it the report in finally would start before the host had
        // finished adding.
        return await source.add(request);
      } finally {
        await reports.report("asked");
      }
    },

    async remove(id) {
      // A connect still under way then finds its press gone and drops a failure that comes later.
      forget(id);
      try {
        await source.remove(id);
      } finally {
        await reports.report("asked");
      }
    },

    drain: reports.drain,
  };

  async function readOpenCalls(): Promise<void> {
    try {
      for (const call of await wire.openCalls(signal)) calls.takeOpen(call);
    } catch (error) {
      // An older service keeps no such list.
      if (signal.aborted || hasStatus(error, 404)) return;
      log.warning("Could not read the calls open for this Mac", { error });
    }
  }

  function wasJustPressed(id: string): boolean {
    // An id never pressed gives an infinite gap, so its first press counts. A press 999 ms after
    // the last is ignored, one at 1000 ms counts.
    return now() - (pressedAt.get(id) ?? Number.NEGATIVE_INFINITY) < PRESS_MS;
  }

  async function connectOnHost(id: string): Promise<McpConnectResult> {
    try {
      return await source.connect(id);
    } catch (error) {
      if (!signal.aborted) log.warning("Could not connect an MCP server on this Mac", { error });
      return "failed";
    }
  }

  async function disconnect(id: string): Promise<void> {
    forget(id);
    // Shows the server as no longer connecting before the host has answered. If the host fails,
    // the caller gets the error once the report is done.
    publish();
    try {
      await source.disconnect(id);
    } finally {
      await reports.report("asked");
    }
  }

  function forget(id: string): void {
    connecting.delete(id);
    failures.delete(id);
  }

  function publish(): void {
    const before = view.getSnapshot();
    const next = servers.map(({ catalog, ...server }): LocalMcpServerView => {
      const { id, status, signInCode, asksInBrowser } = server;
      const failure = status === "connected" ? undefined : failures.get(id);
      const isConnecting = connecting.has(id);
      return {
        ...server,
        signInCode: isConnecting ? signInCode : null,
        asksInBrowser: isConnecting && asksInBrowser,
        listed: catalog !== null,
        connecting: isConnecting,
        ...(failure && { failure }),
      };
    });
    // Each publish builds new objects, so comparing them by their members keeps subscribers from
    // being woken when nothing they see has changed.
    if (!areSameItems(before, next, haveSameMembers)) view.set(next);
  }
}
