import { useState } from "react";
import { createLogger } from "@/packages/log/logger";
import { awaitRemoteConnect, MCP_CONNECTOR } from "@/renderer/connectors/await-remote-connect";
import type { HostedMcpAddResult } from "@/renderer/connectors/server-connector";
import { isLifetimeAlive, type Lifetime } from "@/renderer/design/foundation/hooks/use-lifetime-controller";
import type { ProviderKey } from "@/renderer/pages/connectors/connector-catalogue";
import type { ServerConnectors } from "@/renderer/pages/connectors/servers/server-connectors";
import { isAbortError, withSignals } from "@/renderer/platform/async/abort";
import type { McpAddProblem } from "./mcp-add-problem";

const log = createLogger("connectors");

/** The server waits for the person to sign in on the service's page. */
export type McpSignIn = Readonly<{ state: string; connectUrl: string; host: string }>;

type Needs = Readonly<{
  hosted: ServerConnectors | undefined;
  connectors: readonly ProviderKey[];
  /** The form's. */
  lifetime: Lifetime;
  /** Without an id where only the list can tell which server it is. */
  onAdded(id?: string): void;
  onConnector(provider: ProviderKey): void;
  report(problem: McpAddProblem | undefined): void;
}>;

/** Adds a tool server that the service reaches for the person, after a sign-in where the server asks for one. */
export function useHostedMcpAdd(needs: Needs) {
  const { hosted, connectors, lifetime, onAdded, onConnector, report } = needs;
  const [adding, setAdding] = useState(false);
  const [signIn, setSignIn] = useState<McpSignIn>();
  const [running, setRunning] = useState<AbortController>();

  async function add(url: string, key: string | null): Promise<void> {
    if (!hosted) return report("not_configured");
    const { api, threadId } = hosted;
    if (threadId === undefined) return report("failed");
    setAdding(true);
    try {
      take(await api.addMcpServer({ threadId, url, apiKey: key }), new URL(url).host);
    } catch (error) {
      if (isAbortError(error)) return;
      log.error("Adding an MCP server failed", { error });
      report("failed");
    } finally {
      setAdding(false);
      // Also after a failure: only the answer may have been lost.
      hosted.refresh();
    }
  }

  function take(answer: HostedMcpAddResult, host: string): void {
    if (answer.kind === "connected") {
      onAdded(answer.connector?.id);
    } else if (answer.kind === "refused") {
      const provider = connectors.find((each) => each === answer.connector);
      if (answer.reason === "use_connector" && provider) onConnector(provider);
      else report(answer.reason === "sign_in_unsupported" ? "needs_key" : answer.reason);
    } else if (isLifetimeAlive(lifetime)) {
      const { state, connectUrl } = answer;
      setSignIn({ state, connectUrl, host });
    } else {
      // Nobody is left to sign in.
      report("ended");
    }
  }

  /** To be called in the person's click. */
  async function openSignIn(): Promise<void> {
    if (!hosted || !signIn) return;
    report(undefined);
    const controller = new AbortController();
    setRunning(controller);
    const page = hosted.reservePage();
    try {
      const answer = await withSignals([controller.signal, lifetime.current.signal], (signal) =>
        awaitRemoteConnect(hosted.api, MCP_CONNECTOR, signIn, page, signal),
      );
      if (answer === "connected") return onAdded();
      setSignIn(undefined);
      report("ended");
    } catch (error) {
      if (isAbortError(error)) return;
      log.error("An MCP server's sign-in failed", { error });
      report("failed");
    } finally {
      page.close();
      setRunning(undefined);
      hosted.refresh();
    }
  }

  return {
    signIn,
    adding,
    signingIn: running !== undefined,
    add,
    openSignIn,
    cancel: () => running?.abort(),
    forget: () => setSignIn(undefined),
  };
}
