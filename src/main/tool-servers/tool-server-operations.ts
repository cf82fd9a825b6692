/*
 * Connects the page's operations to the tool servers, one method for each. Lists, added servers
 * and call results pass through a schema, whose `parse` throws on a mismatch, so the operation
 * fails and the page never gets a malformed value. Connecting, disconnecting and removing return
 * their results as they are.
 */
import {
  mcpAddResultSchema,
  mcpCallResultSchema,
  mcpServersSchema,
} from "@/packages/desktop-contract/local-tool-servers";
import { createOperationRegistrar } from "@/src/main/bridge/operation-registrar";
import type { PageAccess } from "@/src/main/bridge/page-access";
import type { McpServers } from "./tool-servers";

/** Answers come from other programs' servers, so the contract's limits are checked before they leave. */
export function handleMcp(access: PageAccess, mcp: McpServers): void {
  const handle = createOperationRegistrar(access);

  handle("getMcpServers", async () => mcpServersSchema.parse(await mcp.servers()));
  handle("connectMcpServer", (id) => mcp.connect(id));
  handle("disconnectMcpServer", (id) => mcp.disconnect(id));
  handle("addMcpServer", async (server) => mcpAddResultSchema.parse(await mcp.add(server)));
  handle("removeMcpServer", (id) => mcp.remove(id));
  handle("callMcpTool", async (call) => mcpCallResultSchema.parse(await mcp.call(call)));
}
