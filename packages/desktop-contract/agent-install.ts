import * as z from "zod/mini";
import { hasCredentials } from "@/packages/app-config/has-credentials";
import { invokeOp } from "./operation";
import { recordSchema, type ValueOf, webUrlSchema } from "./value-schemas";

/** A coding agent stores the address and signs in there. The host also sees to it that it is on its own service. */
function isToolEndpoint(address: string): boolean {
  if (!URL.canParse(address) || /[?#]/.test(address)) return false;
  const url = new URL(address);
  return url.pathname === "/api/v1/mcp" && !hasCredentials(url);
}

export const agentInstallRequestSchema = recordSchema(() => ({
  /** Claude Code or Codex. */
  tool: z.enum(["claude", "codex"]),
  url: webUrlSchema.check(z.refine(isToolEndpoint, { error: "Not a Vesk MCP endpoint." })),
}));
export type AgentInstallRequest = ValueOf<typeof agentInstallRequestSchema>;

/** "missing" when the agent's own command-line tool isn't on this computer. */
const agentInstallResultSchema = z.enum(["installed", "missing", "failed"]);
export type AgentInstallResult = z.infer<typeof agentInstallResultSchema>;

export const agentInstallOperations = {
  /** Adds the service's tool endpoint to a coding agent on this computer. */
  installAgent: invokeOp({
    channel: "duvo:agent-install",
    access: "main",
    capability: "agent-install",
    input: z.tuple([agentInstallRequestSchema]),
    output: agentInstallResultSchema,
  }),
};
