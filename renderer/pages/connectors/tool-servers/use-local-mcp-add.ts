/*
 * Adds a tool server through the bridge to this computer and then starts its connect. The outcome
 * leaves through `onAdded` or `report`, while `adding` covers only the add itself. A missing
 * bridge is thrown, so it ends as "failed" like other errors.
 */
import { useState } from "react";
import { createLogger } from "@/packages/log/logger";
import type { McpBridge } from "@/renderer/device/mcp-bridge";
import type { McpAddProblem } from "./mcp-add-problem";

const log = createLogger("connectors");

type Needs = Readonly<{
  mac: McpBridge | undefined;
  onAdded(id: string): void;
  report(problem: McpAddProblem): void;
}>;

/** Adds a tool server on this computer, and connects it. */
export function useLocalMcpAdd({ mac, onAdded, report }: Needs) {
  const [adding, setAdding] = useState(false);

  async function add(url: string, key: string | null): Promise<void> {
    setAdding(true);
    try {
      if (!mac) throw new Error("Mac MCP servers unavailable");
      const answer = await mac.add({ url, key });
      if (answer.kind === "refused") {
        report(answer.reason === "remote" ? "failed" : answer.reason);
        return;
      }
      const added = mac.getSnapshot().find(({ id }) => id === answer.id);
      // The connect isn't awaited, so the server's page can open while it is still under way.
      if (added?.status === "disconnected") void mac.connect(answer.id);
      onAdded(answer.id);
    } catch (error) {
      log.error("Adding an MCP server failed", { error });
      report("failed");
    } finally {
      setAdding(false);
    }
  }

  return { adding, add };
}
