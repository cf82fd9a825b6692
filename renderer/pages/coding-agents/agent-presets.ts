import type { AgentInstallRequest } from "@/packages/desktop-contract/agent-install";
import type { BrandId } from "@/renderer/brands/brand-logos";

/** A coding agent that the client knows how to set up. */
export type AgentPreset = Readonly<{ tool: AgentTool; label: string }>;
export type AgentTool = AgentInstallRequest["tool"];

export const AGENT_PRESETS: readonly AgentPreset[] = [
  { tool: "claude", label: "Claude Code" },
  { tool: "codex", label: "Codex" },
];

export const AGENT_BRANDS = { claude: "claude", codex: "openai" } as const satisfies Record<
  AgentTool,
  BrandId
>;

/** Whose agent it is, from what it calls itself. */
export function agentBrand(label: string, client = ""): BrandId | undefined {
  const names = `${client} ${label}`.toLowerCase();
  const preset = AGENT_PRESETS.find(({ tool }) => names.includes(tool));
  return preset && AGENT_BRANDS[preset.tool];
}

// What the person runs in a terminal to add the service's tools to an agent.
export const claudeCodeInstallCommand = (url: string) =>
  `claude mcp add --scope user --transport http vesk ${url}`;
export const codexInstallCommand = (url: string) => `codex mcp add vesk --url ${url}`;
