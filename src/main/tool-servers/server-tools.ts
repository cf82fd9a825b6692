/*
 * Keeps one server's tool catalog and connection, and runs calls against them. Listing and calling
 * both go through `inSession`, which opens a connection for the current token and passes each
 * outcome to `note`, where a refusal marks the token as refused or the server as down. While it is
 * down, a timer keeps trying to list again. `release` has to run whenever another sign-in or none
 * takes over, while a mere refresh keeps the catalog and lets running requests finish.
 */
import type { McpCall, McpCallResult, McpServer } from "@/packages/desktop-contract/local-tool-servers";
import { createLogger } from "@/packages/log/logger";
import { unsupported } from "./call-answers";
import { callTool } from "./call-tool";
import { catalogOf } from "./catalog";
import type { McpCatalog, McpConnection, McpOutcome, McpServerSpec, McpStep, McpToken } from "./records";
import type { ServerToken, TokenNeeds } from "./server-token";

/** What one server lists and runs for the token that lets the client in. */
export type ServerTools = Readonly<{
  /** Lists the tools, unless that was done a short while ago. */
  list(options?: Readonly<{ force: boolean }>): Promise<void>;
  catalog(): McpServer["catalog"];
  /** `told` is what `callTool` remembers for the account. */
  call(call: McpCall, told: Map<string, string>): Promise<McpCallResult>;
  /** Ends everything that runs with the current token, before another takes its place. */
  release(): void;
}>;

const log = createLogger("mcp");
const CATALOG_TTL_MS = 600_000;
const LIST_RETRY_MS = 60_000;

/**
 * `running` holds the requests still under way, so that a replaced connection can wait for them
 * before it closes.
 */
type Session = Readonly<{ token: McpToken; connection: McpConnection; running: Set<Promise<unknown>> }>;

export function createServerTools(
  server: McpServerSpec,
  token: ServerToken,
  { reach, now, accountSignal, changed }: TokenNeeds,
): ServerTools {
  /** Everything that runs with the current token, and with those that it is refreshed to. */
  let calls = new AbortController();
  let session: Session | undefined;
  let catalog: (McpCatalog & Readonly<{ at: number }>) | undefined;
  let listedAt = Number.NEGATIVE_INFINITY;
  let listing: Promise<void> | undefined;
  /** It has stopped answering. Until it does again, its tools are hidden. */
  let down = false;
  let retry: NodeJS.Timeout | undefined;

  async function list({ force } = { force: false }): Promise<void> {
    if (token.status() !== "connected") return;
    if (!listing) {
      const isFresh = catalog !== undefined && now() - catalog.at < CATALOG_TTL_MS;
      // A catalog listed at 0 s serves until 600 s. Without a fresh one, an unforced listing still
      // waits until 60 s after the last try.
      if (!force && (isFresh || now() - listedAt < LIST_RETRY_MS)) return;
      listedAt = now();
      const run: Promise<void> = listNow(calls.signal).finally(() => {
        // After `release` a newer listing may stand here, which the end of the old one must not
        // erase.
        if (listing === run) listing = undefined;
      });
      listing = run;
    }
    await listing;
  }

  async function listNow(signal: AbortSignal): Promise<void> {
    const listed = await inSession(signal, (connection) => connection.list());
    if (signal.aborted || !listed) return;
    if (listed.kind !== "listed") return stopped();
    // While the server is down its tools are hidden, so even an unchanged hash counts as a change
    // once it answers again.
    const shown = down ? undefined : catalog?.hash;
    catalog = { ...catalogOf(server, listed.tools), at: now() };
    down = false;
    if (catalog.hash !== shown) changed();
  }

  /** Answers nothing once `signal` has ended. */
  async function inSession<Outcome extends Readonly<{ kind: "listed" }> | McpOutcome>(
    signal: AbortSignal,
    work: (connection: McpConnection) => Promise<Outcome>,
  ): Promise<Outcome | undefined> {
    const { createConnection } = await import("./session");
    // Read after the import, during which the token may have changed. From here to the start of
    // the request nothing waits, so session and token match.
    const used = token.current();
    if (signal.aborted || !used) return undefined;
    if (session?.token !== used) {
      closeWhenIdle(session);
      const { accessToken } = used;
      const connection = createConnection({ endpoint: server.endpoint, accessToken, ...reach });
      session = { token: used, connection, running: new Set() };
    }
    const { connection, running } = session;
    const request = work(connection);
    running.add(request);
    const outcome = await request.finally(() => running.delete(request));
    // If the token was refreshed meanwhile, a refusal of the old one says nothing about the new
    // one.
    if (token.current() === used) note(outcome);
    return outcome;
  }

  function note(outcome: Readonly<{ kind: "listed" }> | McpOutcome): void {
    if (outcome.kind !== "refused") return;
    if (outcome.reason === "server_unavailable") stopped();
    else if (token.refuse()) {
      closeWhenIdle(session);
      session = undefined;
      changed();
    }
  }

  function stopped(): void {
    if (token.status() !== "connected") return;
    if (!down) {
      log.info("An MCP server stopped answering", { metadata: { server: server.id } });
      down = true;
      if (catalog) changed();
    }
    // One timer at a time. If the forced listing fails too, it comes back here and sets the next,
    // so tries go on about once a minute. `unref` keeps the timer from holding the process open.
    retry ??= setTimeout(async () => {
      retry = undefined;
      if (!down) return;
      await token.renew();
      await list({ force: true });
    }, LIST_RETRY_MS).unref();
  }

  return {
    list,
    catalog() {
      const status = token.status();
      if (status === "connected" && down) return null;
      // A server that needs a new sign-in still shows its last catalog, or one made from no listed
      // tools if there is none.
      const shown = catalog ?? (status === "needs_reconnect" ? catalogOf(server, []) : undefined);
      return shown ? { hash: shown.hash, tools: shown.tools } : null;
    },
    async call(call, told) {
      // Taken before the first wait, so that a `release` during the renewal or the listing ends
      // this call as well.
      const signal = AbortSignal.any([accountSignal(), calls.signal]);
      await token.renew();
      // Without a catalog, or with the server down, the call tries at once. Otherwise the age of
      // the catalog decides.
      await list({ force: !catalog || down });
      if (signal.aborted || !token.current()) return unsupported("server_unavailable");
      if (token.status() === "needs_reconnect") return unsupported("needs_reconnect");
      if (!catalog || down) return unsupported("server_unavailable");
      if (!catalog.tools.some(({ name }) => name === call.tool)) return unsupported("unknown_tool");
      // A caller that passes null accepts whatever catalog is current.
      if (call.catalogHash !== null && call.catalogHash !== catalog.hash) {
        return unsupported("catalog_changed");
      }
      const step: McpStep = async (tool, args, timeoutMs) => {
        // A long wait can outlast the token that it began with.
        await token.renew();
        const outcome = await inSession(signal, (connection) =>
          connection.call(tool, args, timeoutMs, signal),
        );
        return outcome ?? { kind: "refused", reason: "server_unavailable" };
      };
      const answer = await callTool({ call, server, step, signal, told, now });
      // A call that only reads can be reported as not done once its signal has ended. Any other
      // may have had an effect, so it keeps the answer of `callTool`.
      return signal.aborted && call.readOnly ? unsupported("server_unavailable") : answer;
    },
    release() {
      calls.abort();
      // An ended controller can't be used again, and later calls need one that is still open.
      calls = new AbortController();
      session?.connection.close();
      session = undefined;
      listing = undefined;
      catalog = undefined;
      down = false;
      clearTimeout(retry);
      retry = undefined;
    },
  };
}

/** After a refresh, requests may still run in the session of the token before. */
function closeWhenIdle(session: Session | undefined): void {
  // `allSettled` never rejects, so a failed request doesn't keep the connection from closing.
  if (session) void Promise.allSettled(session.running).then(() => session.connection.close());
}
