import { useState } from "react";
import { createLogger } from "@/packages/log/logger";
import { useUnseenFailure } from "@/renderer/design/foundation/notices/use-unseen-failure";
import type { AgentPreset } from "@/renderer/pages/coding-agents/agent-presets";
import type { HostContext } from "@/renderer/platform/host/host";
import { type AgentSetup, installFailureText } from "./agent-setup";

const log = createLogger("settings");

type Needs = Readonly<{
  /** Absent where the client can't reach the agents. */
  install: HostContext["system"]["installAgent"];
  mcpUrl: string;
  isConnected(preset: AgentPreset): boolean;
  /** A setup is open, which none may replace. */
  isAsking: boolean;
  askForSetup(setup: AgentSetup): void;
}>;

/** Adds the service's tools to one agent at a time. */
export function useAgentInstall({ install, mcpUrl, isConnected, isAsking, askForSetup }: Needs) {
  const [installing, setInstalling] = useState<AgentPreset>();
  const [added, setAdded] = useState<AgentPreset>();
  const tellUnseen = useUnseenFailure(!isAsking);
  if (added && isConnected(added)) setAdded(undefined);

  async function start(preset: AgentPreset): Promise<void> {
    setAdded(undefined);
    setInstalling(preset);
    const outcome = await install?.({ tool: preset.tool, url: mcpUrl }).catch((error: unknown) => {
      log.error("Adding Vesk to an agent failed", { error, metadata: { tool: preset.tool } });
      return "failed" as const;
    });
    setInstalling(undefined);
    if (outcome === "installed") setAdded(preset);
    else if (!outcome || !tellUnseen({ message: installFailureText(outcome, preset) }))
      askForSetup({ preset, failure: outcome });
  }

  return {
    installing,
    /** It has the service's tools, and hasn't signed in yet. */
    added,
    start,
  };
}
