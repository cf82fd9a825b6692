import type { AgentInstallResult } from "@/packages/desktop-contract/agent-install";
import type { AgentPreset } from "@/renderer/pages/coding-agents/agent-presets";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";

export type InstallFailure = Exclude<AgentInstallResult, "installed">;

/** What the person does to connect an agent themselves. */
export type AgentSetup = Readonly<{
  /** Absent for an agent that the client doesn't know. */
  preset?: AgentPreset;
  /** Why the client couldn't do it. */
  failure?: InstallFailure;
}>;

export function installFailureText(failure: InstallFailure, { label }: AgentPreset): string {
  return rendererCopy[`settings.agents.preset.${failure}`]({ name: label });
}
