import type { McpServer } from "@/packages/desktop-contract/local-tool-servers";
import { createLogger } from "@/packages/log/logger";
import { createTaskQueue } from "@/src/main/tasks/task-queue";
import type { McpReach, McpServerSpec, McpToken } from "./records";
import type { TokenStore } from "./server-files";

/**
 * What lets the client into one server. Changes of its file run one after another, and each writes what is held by
 * then: so the file ends as the last of them left it, whatever happened at the same time.
 */
export type ServerToken = Readonly<{
  current(): McpToken | undefined;
  status(): McpServer["status"];
  load(): Promise<void>;
  /** Holds another token, or none, which `save` puts into the file. */
  hold(token: McpToken | undefined): void;
  save(): Promise<void>;
  /** Saves a token before it is held. Fails if `signal` ends first, and then nothing has changed. */
  replace(token: McpToken, signal: AbortSignal, onHeld: () => void): Promise<void>;
  /** Notes that the server doesn't take the current token. Answers whether that is news. */
  refuse(): boolean;
  /** Refreshes a token that ends soon or was refused, if the server allows it. */
  renew(): Promise<void>;
}>;

export type TokenNeeds = Readonly<{
  tokens: TokenStore;
  reach: McpReach;
  now(): number;
  /** Ends with the account that is signed in now. */
  accountSignal(): AbortSignal;
  changed(): void;
}>;

const log = createLogger("mcp");
const RENEW_MARGIN_MS = 60_000;
/** The list of all servers waits for it. */
const RENEW_TIMEOUT_MS = 30_000;

export function createServerToken(
  { id, endpoint }: McpServerSpec,
  { tokens, reach, now, accountSignal, changed }: TokenNeeds,
): ServerToken {
  let current: McpToken | undefined;
  let loaded = false;
  let loading: Promise<void> | undefined;
  let refused = false;
  let renewing: Promise<void> | undefined;
  /** The token whose refresh the server refused: only a new consent helps. */
  let unrenewable: McpToken | undefined;
  const persist = createTaskQueue();

  const canRenew = (token: McpToken) => token.refreshToken !== undefined && token !== unrenewable;

  function status(): McpServer["status"] {
    if (!current) return "disconnected";
    if (canRenew(current)) return "connected";
    return refused || current.expiresAt <= now() ? "needs_reconnect" : "connected";
  }

  async function read(): Promise<void> {
    try {
      const stored = await tokens.read(id);
      if (!loaded) hold(stored);
    } catch (error) {
      log.warning("Could not read an MCP server's token", { error, metadata: { server: id } });
      // The next who needs it tries again.
      loading = undefined;
    }
  }

  function hold(token: McpToken | undefined): void {
    current = token;
    loaded = true;
    refused = false;
  }

  const writeCurrent = () => (current ? tokens.write(id, current) : tokens.clear(id));
  const save = () => persist(writeCurrent);

  async function refreshToken(token: McpToken): Promise<void> {
    const account = accountSignal();
    const signal = AbortSignal.any([account, AbortSignal.timeout(RENEW_TIMEOUT_MS)]);
    const before = status();
    const { refresh, RefreshRefused } = await import("./sign-in");
    try {
      const fresh = await refresh({ token, endpoint, fetch: reach.fetch, now, signal });
      if (current !== token) return;
      // Before it is saved, since the old one may be spent.
      hold(fresh);
      await save();
    } catch (error) {
      if (account.aborted) return;
      log.warning("Could not refresh an MCP server's token", { error, metadata: { server: id } });
      if (error instanceof RefreshRefused && current === token) unrenewable = token;
    }
    // Only then: a page that hears of a change reads the servers again, which renews what still needs it.
    if (status() !== before) changed();
  }

  return {
    current: () => current,
    status,
    load: () => (loading ??= read()),
    hold,
    save,
    replace: (token, signal, onHeld) =>
      persist(async () => {
        signal.throwIfAborted();
        await tokens.write(id, token);
        if (signal.aborted) await writeCurrent();
        signal.throwIfAborted();
        hold(token);
        onHeld();
      }),
    refuse() {
      const isNews = !refused;
      refused = true;
      return isNews;
    },
    async renew() {
      if (!current || !canRenew(current)) return;
      if (!refused && current.expiresAt > now() + RENEW_MARGIN_MS) return;
      renewing ??= refreshToken(current).finally(() => {
        renewing = undefined;
      });
      await renewing;
    },
  };
}
