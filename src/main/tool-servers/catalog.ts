/*
 * Reduces a server's listed tools to the fields that are reported, and hashes the result. The hash
 * is taken after filtering and cutting, so a change that isn't reported, as in an output schema,
 * leaves it alone.
 */
import { createHash } from "node:crypto";
import {
  MCP_DESCRIPTION_LIMIT,
  type McpTool,
  mcpToolNameSchema,
} from "@/packages/desktop-contract/local-tool-servers";
import { wellFormed } from "@/src/main/sources/well-formed";
import { cutText } from "./cut-text";
import type { McpCatalog, McpListedTool, McpServerSpec } from "./records";

const TITLE_LIMIT = 128;
const MAX_TOOLS = 300;
const HINTS = ["readOnlyHint", "destructiveHint", "idempotentHint", "openWorldHint"] as const;

/** What the service hears of a server's tools. */
export function catalogOf(
  server: Pick<McpServerSpec, "hidden">,
  listed: readonly McpListedTool[],
): McpCatalog {
  // Filtering comes before the limit, so hidden or badly named tools take no place from others.
  const tools = listed
    .filter(({ name }) => mcpToolNameSchema.safeParse(name).success && !server.hidden(name))
    .slice(0, MAX_TOOLS)
    .map(reportedTool);
  return { hash: createHash("sha256").update(canonical(tools)).digest("hex"), tools };
}

function reportedTool({ name, title, description = "", inputSchema, annotations }: McpListedTool): McpTool {
  const shownTitle = title ?? annotations?.title;
  // A hint of false is kept, since only an absent one is left out.
  const hints = HINTS.filter((hint) => annotations?.[hint] !== undefined);
  return wellFormed({
    name,
    title: shownTitle === undefined ? null : cutText(shownTitle, TITLE_LIMIT),
    description: cutText(description, MCP_DESCRIPTION_LIMIT),
    inputSchema,
    annotations: Object.fromEntries(hints.map((hint) => [hint, annotations?.[hint]])),
  });
}

/** The JSON of a value in one form, however its keys were ordered. */
function canonical(value: unknown): string {
  // Arrays keep their order, so the same tools listed in another order give another hash.
  if (Array.isArray(value)) return `[${value.map(canonical).join(",")}]`;
  if (typeof value !== "object" || value === null) return JSON.stringify(value) ?? "null";
  // Absent fields are dropped, as JSON.stringify does.
  const fields = Object.entries(value)
    .filter(([, field]) => field !== undefined)
    .sort(([one], [other]) => (one < other ? -1 : 1));
  return `{${fields.map(([key, field]) => `${JSON.stringify(key)}:${canonical(field)}`).join(",")}}`;
}
