/*
 * Runs the browser sign-in for one server and turns each way it can end into a result value.
 * `connect` starts an attempt, makes sure that the token can be stored, reads the old token and
 * then hands over to `signIn`, which has the granted token saved and held. The attempt in
 * `running` is the shared state: the getters read from it, and `cancel` aborts it without waiting.
 */
import type { McpConnectResult } from "@/packages/desktop-contract/local-tool-servers";
import { createLogger } from "@/packages/log/logger";
import type { Cipher } from "@/src/main/account/system-cipher";
import type { McpServerSpec } from "./records";
import type { ServerToken, TokenNeeds } from "./server-token";
import type { ServerTools } from "./server-tools";
import { isUnreachable } from "./unreachable";

/** Signs the client in to one server. The latest try ends the one before. */
export type ServerConsent = Readonly<{
  connect(): Promise<McpConnectResult>;
  cancel(): void;
  /** For the server's consent page, while it waits for the person. */
  signInCode(): string | null;
  asksInBrowser(): boolean;
}>;

export type ConsentNeeds = TokenNeeds &
  Readonly<{
    cipher: Cipher;
    openExternal(url: string): Promise<void>;
    /** Called when the person comes back from the browser. */
    showApp(): void;
  }>;

type Attempt = { readonly ended: AbortController; signInCode: string | null; asksInBrowser: boolean };

const log = createLogger("mcp");

export function createServerConsent(
  server: McpServerSpec,
  { token, tools }: Readonly<{ token: ServerToken; tools: ServerTools }>,
  { cipher, openExternal, showApp, reach, now, accountSignal, changed }: ConsentNeeds,
): ServerConsent {
  let running: Attempt | undefined;

  // News of an attempt that has been replaced goes into its own object, which the getters no
  // longer read.
  function note(attempt: Attempt, news: Partial<Attempt>): void {
    Object.assign(attempt, news);
    changed();
  }

  // A code is optional: if making one fails, the sign-in goes on without it.
  async function makeCode(): Promise<string | null> {
    try {
      return (await server.signInCode?.()) ?? null;
    } catch (error) {
      log.warning("Could not make a sign-in code for an MCP server", {
        error,
        metadata: { server: server.id },
      });
      return null;
    }
  }

  async function signIn(attempt: Attempt, signal: AbortSignal): Promise<McpConnectResult> {
    const module = await import("./sign-in");
    try {
      const granted = await module.signIn(server.endpoint, {
        ...{ ...reach, signal, now, title: server.title },
        openExternal(url) {
          note(attempt, { asksInBrowser: true });
          return openExternal(url);
        },
        returned() {
          note(attempt, { asksInBrowser: false });
          showApp();
        },
      });
      if (granted === "not_running") return granted;
      // `release` runs only once the new token is saved and held, so a failed or cancelled sign-in
      // leaves running calls alone.
      await token.replace(granted, signal, tools.release);
    } catch (error) {
      // Comes first, so that a cancelled attempt isn't logged as a failure.
      if (signal.aborted) return "failed";
      const { host } = new URL(server.endpoint);
      log.warning("Could not connect an MCP server", { error, metadata: { server: server.id, host } });
      if (error instanceof module.SignInUnsupported) return "sign_in_unsupported";
      return isUnreachable(error) ? "not_running" : "failed";
    }
    return "connected";
  }

  return {
    async connect() {
      const former = running;
      former?.ended.abort();
      const attempt: Attempt = { ended: new AbortController(), signInCode: null, asksInBrowser: false };
      running = attempt;
      if (former) changed();
      const signal = AbortSignal.any([attempt.ended.signal, accountSignal()]);
      try {
        if (!(await cipher.isAvailable())) {
          log.warning("Could not connect an MCP server without secure storage");
          return "failed";
        }
        // If it is aborted during its write, `replace` puts the held token back into the file.
        // With nothing loaded, it would clear the stored one instead.
        await token.load();
        const signInCode = await makeCode();
        // Neither step before this takes the signal, so an end during them shows only here.
        if (signal.aborted) return "failed";
        if (signInCode) note(attempt, { signInCode });
        const result = await signIn(attempt, signal);
        if (result !== "connected") return result;
      } finally {
        // A newer attempt may have taken the place by now, and it must stay.
        if (running === attempt) running = undefined;
      }
      changed();
      // Forced, because `release` drops the catalog but not the time of the last listing, which
      // could hold this one back for a minute.
      await tools.list({ force: true });
      return "connected";
    },
    cancel: () => running?.ended.abort(),
    signInCode: () => running?.signInCode ?? null,
    asksInBrowser: () => running?.asksInBrowser ?? false,
  };
}
