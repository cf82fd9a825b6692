import { setMaxListeners } from "node:events";
import { onTestFinished, vi } from "vitest";
import { type ChatEngineNeeds, createChatEngine } from "@/renderer/chat/chat-engine";
import type { MessageAttachment } from "@/renderer/chat/model/attachment";
import { type Draft, EMPTY_DRAFT } from "@/renderer/chat/model/draft";
import { createMemoryStorage } from "@/renderer/chat/testing/memory-storage";
import { createApiClient } from "@/renderer/platform/api/api-client";
import { createAuthenticatedClient } from "@/renderer/platform/api/credentials";
import { createStreamClient } from "@/renderer/platform/api/stream-client";
import { createEmitter } from "@/renderer/platform/state/emitter";
import { createObservableValue } from "@/renderer/platform/state/observable";
import { parseRoute } from "@/stand-ins/service/routes";
import { createSocketlessService } from "@/stand-ins/service/socketless-service";

export type ChatDevice = ReturnType<typeof createChatDevice>;
export type ChatWindow = ReturnType<ChatDevice["createWindow"]>;

export const ROUTES = {
  events: "GET api/v1/chat/events",
  list: "GET api/v1/threads",
  create: "POST api/v1/threads",
  page: "GET api/v1/threads/:thread/messages",
  message: "GET api/v1/threads/:thread/messages/:message",
  send: "POST api/v1/threads/:thread/messages",
  delete: "DELETE api/v1/threads/:thread/messages/:message",
  mark: "PUT api/v1/threads/:thread/read-position",
} as const;

const FRAME_MS = 16;

/** With the fields that tests change. */
type WireAnswer = {
  items: unknown[];
  older_before_id: string;
  last_read_message_id: string;
  unread_count: number;
  [field: string]: unknown;
};

/** One device of the ready account under fake timers: a service, the device's storage, and windows on both. */
export function createChatDevice() {
  vi.useFakeTimers({
    toFake: ["setTimeout", "clearTimeout", "Date", "performance"],
    now: new Date("2026-03-02T10:00:00Z"),
  });
  const service = createSocketlessService();
  // Tests on it count requests and moments, so only those that choose a mood get one.
  service.moods.set(undefined);
  const account = service.accounts.ready;
  const storage = createMemoryStorage(account.id);
  const lifetimes: AbortController[] = [];
  const variations: (ReturnType<typeof parseRoute> & { change: (answer: WireAnswer) => void })[] = [];
  let ids = 0;
  service.chat.setAssistant({ answers: false });
  // Whoever tries again waits the whole time.
  const random = vi.spyOn(Math, "random").mockReturnValue(0);
  onTestFinished(() => {
    random.mockRestore();
    for (const lifetime of lifetimes) lifetime.abort();
    service.stop();
    vi.useRealTimers();
  });

  async function fetchVaried(input: string | URL | Request, init?: RequestInit): Promise<Response> {
    const response = await service.fetch(input, init);
    const path = new URL(String(input)).pathname.slice(1);
    const found = variations.filter(({ method, pattern }) => method === init?.method && pattern.test(path));
    if (found.length === 0) return response;
    const answer = (await response.json()) as WireAnswer;
    for (const { change } of found) change(answer);
    return Response.json(answer);
  }

  /** Its engine isn't started yet. */
  function createWindow(overrides: Partial<ChatEngineNeeds> = {}) {
    const lifetime = new AbortController();
    // Node takes more than ten listeners for a leak, and each of the engine's modules has one.
    setMaxListeners(0, lifetime.signal);
    lifetimes.push(lifetime);
    const connection = { baseUrl: service.address, fetch: fetchVaried };
    const token = async () => service.accounts.issueToken(account);
    const surroundings = {
      online: createObservableValue(true),
      wake: createEmitter(),
      focus: createEmitter(),
      pageHide: createEmitter(),
    };
    const fetchOnline: typeof fetch = async (...request) => {
      if (!surroundings.online.getSnapshot()) throw new TypeError("Failed to fetch");
      return fetchVaried(...request);
    };
    const engine = createChatEngine({
      ...storage.open(lifetime.signal),
      api: createAuthenticatedClient(createApiClient(connection), { getToken: token }),
      // Requests are lost by the service's faults alone.
      stream: createStreamClient({ ...connection, fetch: fetchOnline }),
      token,
      apiBaseUrl: service.address,
      viewerId: account.id,
      surroundings,
      requestFrame(callback) {
        const timer = setTimeout(callback, FRAME_MS);
        return () => clearTimeout(timer);
      },
      random: { uuid: () => `11111111-0000-4000-8000-${String(++ids).padStart(12, "0")}` },
      now: () => Date.now(),
      signal: lifetime.signal,
      ...overrides,
    });
    return {
      engine,
      threads: engine.threads,
      surroundings,
      kill: () => lifetime.abort(),
      /** Opens a conversation as its screen does, and lets it load. */
      async show(threadId: string) {
        const conversation = engine.conversation(threadId);
        const heard = vi.fn();
        const leave = conversation.subscribe(heard);
        await pass();
        return { conversation, heard, leave, now: conversation.getSnapshot };
      },
      async reconnect() {
        surroundings.wake.emit();
        await pass();
      },
    };
  }

  return {
    service,
    storage,
    chat: service.chat,
    ...service.chat.world,
    createWindow,
    async openWindow(overrides?: Partial<ChatEngineNeeds>) {
      const window = createWindow(overrides);
      window.engine.start();
      await pass();
      return window;
    },
    /** From now on, the route answers as another release of the service may. */
    vary: (route: string, change: (answer: WireAnswer) => void) =>
      void variations.push({ ...parseRoute(route), change }),
    requestsTo(route: string) {
      const { method, pattern } = parseRoute(route);
      return service.requests.filter((request) => request.method === method && pattern.test(request.path));
    },
    /** The texts of a thread as the service holds them. */
    textsIn: (thread: string) => service.chat.messages({ thread }).map(textOf),
  };
}

/** Lets that much time go by, and everything happen that takes none. */
export async function pass(ms = 0): Promise<void> {
  await vi.advanceTimersByTimeAsync(ms);
  await vi.advanceTimersByTimeAsync(0);
}

export function draftOf(text: string, attachments: readonly MessageAttachment[] = []): Draft {
  return { ...EMPTY_DRAFT, text, attachments };
}

type WithBlocks = Readonly<{ blocks: readonly Readonly<{ type: string; text?: unknown }>[] }>;

/** Reads the engine's messages and the service's alike, so that they can be compared. */
export function textOf(message: WithBlocks | undefined): string {
  return message?.blocks.map(({ type, text }) => (type === "text" ? text : "")).join("") ?? "";
}

/** What a promise rejects with, caught at once so that time can pass before a test looks. */
export function failureOf(promise: Promise<unknown>): Promise<unknown> {
  return promise.then(
    () => undefined,
    (error: unknown) => error,
  );
}
