import { rmSync } from "node:fs";
import { rm } from "node:fs/promises";
import { setTimeout as wait } from "node:timers/promises";
import type {
  McpAddResult,
  McpAddServer,
  McpCall,
  McpCallResult,
  McpConnectResult,
  McpServer,
} from "@/packages/desktop-contract/local-tool-servers";
import { createLogger } from "@/packages/log/logger";
import { createMoment, type Listen } from "@/src/main/lifecycle/moment";
import { createTaskQueue } from "@/src/main/tasks/task-queue";
import { unsupported } from "./call-answers";
import { KNOWN_SERVERS } from "./known-servers";
import type { McpServerSpec } from "./records";
import { addedServer, onThisMac, serverName, serverUrl } from "./server-address";
import type { ConsentNeeds } from "./server-consent";
import { entryOf, type McpServerEntry } from "./server-entry";
import { createAddedStore, createTokenStore } from "./server-files";

/** The tool servers on this computer: apps that the client knows, and what the person added. */
export type McpServers = Readonly<{
  servers(): Promise<McpServer[]>;
  connect(id: string): Promise<McpConnectResult>;
  disconnect(id: string): Promise<void>;
  add(server: McpAddServer): Promise<McpAddResult>;
  remove(id: string): Promise<void>;
  call(call: McpCall): Promise<McpCallResult>;
  onChanged: Listen;
  /** Ends what runs for the account, which finds its servers again. */
  endSession(): void;
  /** Ends and removes whatever the account had here. */
  forget(): Promise<void>;
}>;

type Needs = Pick<ConsentNeeds, "cipher" | "openExternal" | "showApp"> &
  Readonly<{
    directory: string;
    version: string;
    fetch?: typeof fetch;
    now?(): number;
    known?: readonly McpServerSpec[];
  }>;

const log = createLogger("mcp");
const MAX_SERVERS = 8;
/** How long the list of servers waits for their answers. */
const ANSWERS_MS = 3000;

export function createMcpServers({
  directory,
  cipher,
  openExternal,
  showApp,
  version,
  fetch = globalThis.fetch,
  now = Date.now,
  known = KNOWN_SERVERS,
}: Needs): McpServers {
  const { listen, tell: changed } = createMoment();
  let session = startSession();
  const needs: ConsentNeeds = {
    ...{ cipher, openExternal, showApp, now, changed },
    tokens: createTokenStore(directory, cipher),
    reach: { fetch, version },
    accountSignal: () => session.ended.signal,
  };
  const entries = new Map(known.map((server) => [server.id, entryOf(server, needs)]));
  const added = createAddedStore(directory, cipher);
  const persist = createTaskQueue();
  /** The added servers are loaded, and those of an account that signed out are gone. */
  let ready: Promise<void> | undefined;

  const whenReady = () => (ready ??= loadAdded());

  async function loadAdded(): Promise<void> {
    const saved = await added.read().catch((error: unknown) => {
      log.warning("Could not read the MCP servers added on this Mac", { error });
      // The next who needs them tries again, before what is added then replaces them.
      ready = undefined;
      return undefined;
    });
    for (const server of saved ?? []) {
      const url = serverUrl(server.endpoint);
      if (!url || !onThisMac(url) || entries.has(server.id) || entries.size >= MAX_SERVERS) continue;
      entries.set(server.id, entryOf(addedServer(server), needs));
    }
  }

  const saveAdded = () =>
    persist(() => {
      const servers = [...entries.values()]
        .filter(({ server }) => server.added)
        .map(({ server: { id, title, endpoint } }) => ({ id, title, endpoint }));
      return servers.length > 0 ? added.write(servers) : added.clear();
    });

  async function find(id: string): Promise<McpServerEntry> {
    const { signal } = session.ended;
    await whenReady();
    signal.throwIfAborted();
    const entry = entries.get(id);
    if (!entry) throw new Error("Unknown MCP server");
    return entry;
  }

  async function run(call: McpCall, { ended, told }: Session): Promise<McpCallResult> {
    await whenReady();
    const entry = entries.get(call.server);
    return entry && !ended.signal.aborted ? entry.call(call, told) : unsupported("server_unavailable");
  }

  function endSession(): void {
    session.ended.abort();
    session = startSession();
  }

  async function forgetServers(): Promise<void> {
    const held = [...entries.values()];
    for (const { server } of held) if (server.added) entries.delete(server.id);
    // One that fails leaves a file, which then fails below.
    await Promise.allSettled([...held.map((entry) => entry.disconnect()), saveAdded()]);
    try {
      // With the tokens of servers that no list names any more.
      await rm(directory, { recursive: true, force: true });
    } finally {
      changed();
    }
  }

  return {
    async servers() {
      await whenReady();
      const refreshed = Promise.all([...entries.values()].map((entry) => entry.refresh()));
      // One that is silent would hide the others. What it lists later is a change, after which the page asks again.
      await Promise.race([refreshed, wait(ANSWERS_MS, undefined, { ref: false })]);
      return [...entries.values()].map((entry) => entry.shown());
    },
    connect: async (id) => (await find(id)).connect(),
    disconnect: async (id) => (await find(id)).disconnect(),

    async add({ url: address, key }) {
      const { signal } = session.ended;
      await whenReady();
      const url = serverUrl(address);
      if (!url) return refused("invalid_url");
      if (!onThisMac(url)) return refused("remote");
      const existing = () => [...entries.values()].find(({ server }) => server.endpoint === url.href);
      const isFull = () => entries.size >= MAX_SERVERS && !existing();

      const same = existing();
      if (same && key === null) return { kind: "added", id: same.server.id };
      if (isFull()) return refused("limit");
      // Without those that were added before, this one would replace them.
      if (!ready || !(await cipher.isAvailable())) throw new Error("Secure storage is unavailable");
      const tried = key === null ? undefined : await tryKey(url.href, key, needs.reach);
      if (tried?.kind === "refused") return tried;

      signal.throwIfAborted();
      // Others may have been added meanwhile, this one too.
      if (isFull()) return refused("limit");
      let entry = existing();
      const saves: Promise<void>[] = [];
      if (!entry) {
        const name = serverName(url, new Set(entries.keys()));
        entry = entryOf(addedServer({ ...name, endpoint: url.href }), needs);
        entries.set(name.id, entry);
        saves.push(saveAdded(), entry.take(tried?.token));
      } else if (tried) saves.push(entry.take(tried.token));
      try {
        await Promise.all(saves);
      } finally {
        changed();
      }
      await entry.relist();
      return { kind: "added", id: entry.server.id };
    },

    async remove(id) {
      const entry = await find(id);
      if (!entry.server.added) throw new Error("Only a server the person added can be removed");
      await entry.disconnect();
      entries.delete(id);
      try {
        await saveAdded();
      } finally {
        changed();
      }
    },

    call(call) {
      const { answers } = session;
      for (const [id, { deadline }] of answers) if (deadline <= now()) answers.delete(id);
      const kept = answers.get(call.callId);
      if (kept) return kept.answer;
      const answer = run(call, session);
      answers.set(call.callId, { deadline: call.deadline, answer });
      const settle = (result?: McpCallResult) => {
        // A change stays, also when nobody knows what came of it: sent again, it must not run again.
        if (call.readOnly || result?.kind === "unsupported") answers.delete(call.callId);
      };
      answer.then(settle, () => settle());
      return answer;
    },

    onChanged: listen,

    endSession,

    forget() {
      endSession();
      // What nobody has read yet needn't be unsealed to go.
      const forgotten = (ready ?? Promise.resolve()).then(forgetServers);
      // The caller hears of a failure.
      ready = forgotten.catch(() => {});
      // At once: if this run ended first, the next would give them to whoever has signed in.
      rmSync(directory, { recursive: true, force: true });
      return forgotten;
    },
  };
}

/** What ends with the signed-in account. */
type Session = Readonly<{
  ended: AbortController;
  /** By call, so that one that is sent again doesn't run again. */
  answers: Map<string, Readonly<{ deadline: number; answer: Promise<McpCallResult> }>>;
  /** What the service has heard of threads that wait for the person. */
  told: Map<string, string>;
}>;

const startSession = (): Session => ({
  ended: new AbortController(),
  answers: new Map(),
  told: new Map(),
});

type Refusal = Extract<McpAddResult, { kind: "refused" }>;

const refused = (reason: Refusal["reason"]): Refusal => ({ kind: "refused", reason });

const tryKey = async (endpoint: string, key: string, reach: ConsentNeeds["reach"]) =>
  (await import("./sign-in")).keyToken(endpoint, key, reach);
