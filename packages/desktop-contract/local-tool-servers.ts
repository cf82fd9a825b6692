import * as z from "zod/mini";
import { invokeOp, signalOp } from "./operation";
import { emptyRequestSchema, nothingSchema } from "./shared-records";
import {
  integerSchema,
  listSchema,
  patternSchema,
  recordSchema,
  textSchema,
  type ValueOf,
} from "./value-schemas";

/** The most characters of a tool's description that the service takes. */
export const MCP_DESCRIPTION_LIMIT = 4000;
/**
 * The most bytes of a call's answer, as JSON; its structured part takes at most half. The service counts 256 KiB
 * in a wider way of writing JSON, which grows a dense answer by up to half.
 */
export const MCP_RESULT_LIMIT = 200_000;
const ARGUMENTS_LIMIT = 256_000;

const jsonBytes = (value: unknown): number => new TextEncoder().encode(JSON.stringify(value)).byteLength;

type JsonObject = Readonly<Record<string, unknown>>;

function isJson(value: unknown): boolean {
  if (typeof value === "number") return Number.isFinite(value);
  if (typeof value === "string" || typeof value === "boolean" || value === null) return true;
  return Array.isArray(value) ? value.every(isJson) : isJsonObject(value);
}

function isJsonObject(value: unknown): value is JsonObject {
  return (
    Object.prototype.toString.call(value) === "[object Object]" &&
    Object.values(value as object).every(isJson)
  );
}

/** Checked as a whole instead of copied key by key: none may get lost, whatever its name. */
const jsonObjectSchema = z.custom<JsonObject>(isJsonObject);

export const mcpServerIdSchema = patternSchema(/^[a-z][a-z\d_]{0,31}$/);
export const mcpToolNameSchema = patternSchema(/^[\w.-]{1,128}$/);
/** Names one exact list of tools of one server. */
const catalogHashSchema = patternSchema(/^[\da-f]{64}$/);
const hintSchema = z.optional(z.boolean());

/** A tool as its server lists it, of which the service needs no more than this. */
export const mcpToolSchema = recordSchema(() => ({
  name: mcpToolNameSchema,
  title: z.nullable(textSchema(0, 128)),
  description: textSchema(0, MCP_DESCRIPTION_LIMIT),
  inputSchema: jsonObjectSchema,
  annotations: z.strictObject({
    readOnlyHint: hintSchema,
    destructiveHint: hintSchema,
    idempotentHint: hintSchema,
    openWorldHint: hintSchema,
  }),
}));
export type McpTool = ValueOf<typeof mcpToolSchema>;

const mcpServerSchema = recordSchema(() => ({
  id: mcpServerIdSchema,
  title: textSchema(1, 64),
  /** With its port and path, which tell servers on one computer apart. Null for one that the client knows by itself. */
  host: z.nullable(textSchema(1, 255)),
  /** "needs_reconnect" when the server refused the sign-in that the client holds. */
  status: z.enum(["disconnected", "connected", "needs_reconnect"]),
  /** For the person to compare while they connect, where a server uses one. */
  signInCode: z.nullable(textSchema(1, 64)),
  /** The server's consent page has been opened in the browser, and waits for the person. */
  asksInBrowser: z.boolean(),
  catalog: z.nullable(z.strictObject({ hash: catalogHashSchema, tools: listSchema(mcpToolSchema, 300) })),
}));
export type McpServer = ValueOf<typeof mcpServerSchema>;
export const mcpServersSchema = listSchema(mcpServerSchema, 8);

const mcpAddServerSchema = recordSchema(() => ({
  url: textSchema(1, 2048),
  /** An access key, for a server that wants one instead of a sign-in. */
  key: z.nullable(textSchema(1, 4096)),
}));
export type McpAddServer = ValueOf<typeof mcpAddServerSchema>;

export const mcpAddResultSchema = z.discriminatedUnion("kind", [
  /** Also when the server was there before. */
  recordSchema(() => ({ kind: z.literal("added"), id: mcpServerIdSchema })),
  recordSchema(() => ({
    kind: z.literal("refused"),
    /** "remote" when the address isn't on this computer: such a server is the service's to add. */
    reason: z.enum(["invalid_url", "remote", "limit", "unreachable", "key_refused"]),
  })),
]);
export type McpAddResult = ValueOf<typeof mcpAddResultSchema>;

const mcpConnectResultSchema = z.enum(["connected", "not_running", "sign_in_unsupported", "failed"]);
export type McpConnectResult = z.infer<typeof mcpConnectResultSchema>;

/** One tool call, as the service's device call carries it. */
export const mcpCallSchema = recordSchema(() => ({
  callId: textSchema(1, 128),
  server: mcpServerIdSchema,
  tool: mcpToolNameSchema,
  arguments: z.custom<JsonObject>(
    (value) => isJsonObject(value) && JSON.stringify(value).length <= ARGUMENTS_LIMIT,
  ),
  /** The catalogue that the service planned the call on. Null takes whichever the server has now. */
  catalogHash: z.nullable(catalogHashSchema),
  /** The tool changes nothing, so the call may be late and its answer may be lost. */
  readOnly: z.boolean(),
  /** Wait until the server's own work settles, needs the person, or runs out of time. */
  longWait: z.boolean(),
  /** In epoch milliseconds. */
  deadline: integerSchema(1),
}));
export type McpCall = ValueOf<typeof mcpCallSchema>;

export const mcpCallResultSchema = z
  .discriminatedUnion("kind", [
    recordSchema(() => ({
      kind: z.literal("unsupported"),
      reason: z.enum([
        "server_unavailable",
        "needs_reconnect",
        "unknown_tool",
        "catalog_changed",
        "expired_before_delivery",
      ]),
    })),
    recordSchema(() => ({
      kind: z.literal("ran"),
      /** The tool reported a failure, or its answer never came. */
      isError: z.boolean(),
      content: listSchema(z.strictObject({ type: z.literal("text"), text: z.string() }), 100),
      structured: z.nullable(
        z.custom<JsonObject>((value) => isJsonObject(value) && jsonBytes(value) <= MCP_RESULT_LIMIT / 2),
      ),
      /** The answer was cut to the limits. */
      truncated: z.boolean(),
      /** The call went out and its answer was lost: what it was to change may have changed. */
      outcome: z.optional(z.literal("unknown")),
      /** How a long wait ended. */
      wait: z.optional(z.enum(["finished", "waiting_on_you", "expired"])),
    })),
  ])
  .check(z.refine((result) => jsonBytes(result) <= MCP_RESULT_LIMIT));
export type McpCallResult = ValueOf<typeof mcpCallResultSchema>;

export const localToolServersOperations = {
  getMcpServers: invokeOp({
    channel: "duvo:mcp-servers",
    access: "main",
    capability: "mcp",
    input: emptyRequestSchema,
    output: mcpServersSchema,
  }),
  /** Signs in through the browser where the server asks for it. */
  connectMcpServer: invokeOp({
    channel: "duvo:mcp-connect",
    access: "main",
    capability: "mcp",
    input: z.tuple([mcpServerIdSchema]),
    output: mcpConnectResultSchema,
  }),
  /** Forgets the server's sign-in too. */
  disconnectMcpServer: invokeOp({
    channel: "duvo:mcp-disconnect",
    access: "main",
    capability: "mcp",
    input: z.tuple([mcpServerIdSchema]),
    output: nothingSchema,
  }),
  addMcpServer: invokeOp({
    channel: "duvo:mcp-add",
    access: "main",
    capability: "mcp",
    input: z.tuple([mcpAddServerSchema]),
    output: mcpAddResultSchema,
  }),
  /** Only a server that the person added can go. */
  removeMcpServer: invokeOp({
    channel: "duvo:mcp-remove",
    access: "main",
    capability: "mcp",
    input: z.tuple([mcpServerIdSchema]),
    output: nothingSchema,
  }),
  callMcpTool: invokeOp({
    channel: "duvo:mcp-call",
    access: "main",
    capability: "mcp",
    input: z.tuple([mcpCallSchema]),
    output: mcpCallResultSchema,
  }),
  /** The list, a status, a sign-in code or a catalogue changed. */
  onMcpServersChanged: signalOp({
    channel: "duvo:mcp-changed",
    access: "main",
    capability: "mcp",
  }),
};
