import { spawn } from "node:child_process";
import { homedir } from "node:os";
import { join } from "node:path";
import type { AgentInstallRequest, AgentInstallResult } from "@/packages/desktop-contract/agent-install";
import { createLogger } from "@/packages/log/logger";
import { type RunProgram, runProgram } from "@/src/main/sources/run-program";
import { addToClaudeCode } from "./claude-code";
import { addToCodex } from "./codex-configuration";

export type InstallerOptions = Readonly<{
  home: string;
  /** The person's login shell, which knows folders that the client doesn't. */
  shell: string;
  env: NodeJS.ProcessEnv;
  exec: RunProgram;
  /** Starts a program that nobody waits for. */
  launch: typeof spawn;
  /** Where Claude Code's tool usually is. */
  folders: readonly string[];
}>;

const log = createLogger("agent-install");

/** Adds the service's tools to a coding agent on this Mac, for all of the agent's projects. */
export function createAgentInstaller(
  options: Partial<InstallerOptions> = {},
): (request: AgentInstallRequest) => Promise<AgentInstallResult> {
  const { home = homedir(), env = process.env } = options;
  const settled: InstallerOptions = {
    ...{ home, env, exec: runProgram, launch: spawn },
    shell: env.SHELL || "/bin/zsh",
    folders: [
      join(home, ".local/bin"),
      join(home, ".claude/local"),
      ...["/opt/homebrew/bin", "/usr/local/bin"],
    ],
    ...options,
  };

  return async ({ tool, url }) => {
    try {
      if (tool === "claude") return await addToClaudeCode(url, settled);
      await addToCodex(url, settled.home);
      return "installed";
    } catch (error) {
      // Not the error itself: it may quote the agent's configuration.
      const { code } = error as NodeJS.ErrnoException;
      log.warning("Adding Vesk to an agent failed", { metadata: { tool, code } });
      return "failed";
    }
  };
}
