/*
 * Builds a fake desktop host, a fake service and a fake local storage, and opens pages on top of
 * them for tests of device sources. Calls reach a page through `deliver` or the service's open
 * calls, and what the page does is read back from the recorded requests, answers, uploads and
 * discards. Host, service and storage outlive a page, so a test can end one page and open another
 * to play a reload. Sources are read from storage, so a test stores its switches before it needs
 * them.
 */
import { onTestFinished, vi } from "vitest";
import type { DesktopBridge } from "@/packages/desktop-contract/contract";
import type { McpServer } from "@/packages/desktop-contract/local-tool-servers";
import type { DesktopCapability } from "@/packages/desktop-contract/operation";
import type { Conversation } from "@/renderer/chat/conversation/conversation";
import type { HostEvent } from "@/renderer/chat/wire/stream-events";
import { createDeviceSources, type SourceName } from "@/renderer/device/device-sources";
import { createDeviceWireApi } from "@/renderer/device/device-wire-api";
import { type PlayedRequest, playApi } from "@/renderer/platform/api/testing/play-api";
import { adaptDesktopSources } from "@/renderer/platform/host/desktop-sources";
import { createFakeBridge } from "@/renderer/platform/host/fake-bridge";
import { createEmitter } from "@/renderer/platform/state/emitter";
import { createObservableValue } from "@/renderer/platform/state/observable";

const DEVICE_ID = "this-mac";
export const NOW = Date.UTC(2026, 1, 1);
const ACCOUNT = { environment: "test", authUid: "uid", profileId: "me" };

export const SERVER: McpServer = {
  id: "notes_app",
  title: "Notes app",
  host: "127.0.0.1:4000",
  status: "connected",
  signInCode: null,
  asksInBrowser: false,
  catalog: {
    hash: "a".repeat(64),
    tools: [{ name: "echo", title: null, description: "", inputSchema: {}, annotations: {} }],
  },
};

/** A Mac whose sources allow everything, and the service as the client's page reaches it. */
export function createSampleMac(
  answers: Partial<DesktopBridge> = {},
  capabilities?: readonly DesktopCapability[],
) {
  // The clock stands at `NOW`, so a call from `sampleCall` has exactly ten minutes left until the
  // test moves the time on.
  vi.useFakeTimers({ now: NOW });
  const stored = new Map<string, string>();
  vi.stubGlobal("localStorage", {
    getItem: (key: string) => stored.get(key) ?? null,
    setItem: (key: string, value: string) => void stored.set(key, value),
  });
  onTestFinished(() => {
    vi.useRealTimers();
    vi.unstubAllGlobals();
  });

  // `answer` writes into this same object later. The spread comes last so that a test's own
  // answers replace these.
  const hostAnswers: Partial<DesktopBridge> = {
    getScreenAccess: async () => "allowed",
    getFilesAccess: async () => "allowed",
    getRemindersAccess: async () => "allowed",
    getNotesAccess: async () => "allowed",
    getMessagesAccess: async () => "allowed",
    getContactsAccess: async () => "allowed",
    getMessageCodeReview: async () => null,
    readContacts: async () => ({ access: "allowed", contacts: [], truncated: false }),
    readContactPhotos: async () => ({ access: "allowed", photos: [] }),
    getMcpServers: async () => [],
    ...answers,
  };
  const host = createFakeBridge({ capabilities, answers: hostAnswers });
  const service = createSampleService();
  const uploads: string[] = [];
  const discarded: string[] = [];

  return Object.assign(service, {
    hostRequests: host.requests,
    logged: host.logged,
    signal: host.signal,
    stored,
    uploads,
    discarded,
    /** From now on. */
    answer: (name: keyof DesktopBridge, reply: () => Promise<unknown>) =>
      Object.assign(hostAnswers, { [name]: reply }),
    /** How often the page had the host do this. */
    asked: (name: keyof DesktopBridge) => host.requests.filter(([request]) => request === name).length,
    // Replaces the whole stored record rather than adding to it: after `switchOn("files")` it is
    // `{"screen":false,"files":true}`, whatever was on before.
    switchOn(...sources: SourceName[]) {
      const record = { screen: false, files: false };
      for (const source of sources) Object.assign(record, { [source]: true });
      // The end of the key repeats the environment, user and profile of `ACCOUNT`, so the two have
      // to change together.
      stored.set("duvo-desktop-sources:test:uid:me", JSON.stringify(record));
    },
    openPage,
  });

  /** What an earlier page left in the storage is there again. */
  function openPage() {
    // Each page has its own signal and emitters. Ending one page therefore leaves a later one
    // running, and a call delivered to one isn't heard by the other.
    const ending = new AbortController();
    const { signal } = ending;
    // Also ends pages that the test itself left open.
    onTestFinished(() => ending.abort());
    const hostEvents = createEmitter<HostEvent>();
    const reconnects = createEmitter();
    const sources = adaptDesktopSources(host.bridge as DesktopBridge, DEVICE_ID)?.(ACCOUNT);
    if (!sources) throw new Error("This Mac has no sources");
    const conversation = {
      async uploadAttachment(_content: Blob, filename: string) {
        uploads.push(filename);
        // The list is shared by all pages of this Mac, so the numbers run on: if one page uploaded
        // twice, the next page's first upload is `upload-3`.
        return { id: `upload-${uploads.length}` };
      },
      discardAttachment: (id: string) => void discarded.push(id),
    };
    const device = createDeviceSources({
      ...sources,
      wire: createDeviceWireApi(service.api),
      chat: {
        hostEvents,
        connection: createObservableValue("connecting"),
        follow: (_types, callback) => reconnects.subscribe(callback),
        conversation: () => conversation as Partial<Conversation> as Conversation,
      },
      onDiscovery: () => {},
      signal,
      now: Date.now,
    });
    device.start();
    return {
      device,
      deliver: (call: object) => hostEvents.emit({ type: "device_call", payload: { ...call } }),
      reconnect: reconnects.emit,
      end: () => ending.abort(),
    };
  }
}

/** Keeps what it is told, unless it is to refuse it. */
function createSampleService() {
  // Holds only requests that reached the end of the handler with status 200. Those for open calls
  // and contacts return earlier and show up in `tried` alone.
  const requests: PlayedRequest<unknown>[] = [];
  const service = {
    requests,
    /** Of the next answers to calls: a status, or "lost" when the answer arrives and the client never knows. */
    refusals: [] as (number | "lost")[],
    openCalls: [] as object[],
    /** The paths of all requests, whatever became of them. */
    tried: [] as string[],
    /** Nothing while the question gets no answer. */
    takesContacts: true as boolean | undefined,
    /** The statuses of other requests, by their paths. */
    statuses: new Map<string, number>(),
    sent: (path: string) => requests.filter((request) => request.path === path).map(({ body }) => body),
    /** The answers that the service took, by their calls. */
    answers: () => answered,
    api: playApi((request): unknown => {
      const { path, body } = request;
      // Comes before any return, so that refused and lost requests count as tried too.
      service.tried.push(path);
      if (path === "api/v1/me/device-calls?state=open") return { calls: service.openCalls };
      if (path === "api/v1/me/contacts/availability")
        return service.takesContacts === undefined ? 503 : { enabled: service.takesContacts };
      if (path.startsWith("api/v1/me/device-calls/")) {
        // Each answer to a call uses up one refusal. With `[503, "lost"]` the first answer gets
        // 503 and isn't kept, the second is kept although the client sees an error, and the third
        // goes through as usual.
        const refusal = service.refusals.shift();
        if (typeof refusal === "number") return refusal;
        answered.push([path.replace("api/v1/me/device-calls/", ""), body]);
        if (refusal === "lost") return new TypeError("The connection was lost");
      }
      // Answers to calls get here too once no refusal is left, so a status set for their path
      // applies after the answer was already kept.
      const status = service.statuses.get(path) ?? 200;
      if (status === 200) requests.push(request);
      return status;
    }).api,
  };
  const answered: [callId: string, answer: unknown][] = [];
  return service;
}

/**
 * Counts across all tests of a module, so ids don't repeat. A test should read `call_id` from the
 * call instead of expecting a certain number.
 */
let calls = 0;

/** A call of the service that expires in ten minutes. */
export function sampleCall(kind: string, request: object, members: object = {}) {
  // `members` is spread last and can replace any field, such as `expires_at` for a call that has
  // already run out.
  return {
    call_id: `call-${++calls}`,
    device_id: DEVICE_ID,
    thread_id: "lisbon",
    kind,
    request,
    expires_at: new Date(NOW + 10 * 60_000).toISOString(),
    ...members,
  };
}
