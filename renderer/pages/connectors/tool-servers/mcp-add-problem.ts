/*
 * Maps a reason why a tool server wasn't added to the text for the person, and to the place where
 * the form shows it. One table holds both, with a field only where what was typed there is to
 * blame. The field lookup and the alert lookup read that table in opposite ways, so one problem
 * shows up beside its field or as the alert, not as both.
 */
import type { McpRefusalReason } from "@/renderer/connectors/server-connector";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";

/** Why a tool server wasn't added. */
export type McpAddProblem =
  Exclude<McpRefusalReason, "sign_in_unsupported"> | "needs_key" | "not_configured" | "ended" | "failed";

type Field = "url" | "key";

/** Of the computer and of the service alike. */
const MOST_TOOL_SERVERS = 8;

/**
 * The Record type makes a new problem a compile error until it has a text here. Leaving out
 * `field` is what sends a problem to the alert.
 */
const PROBLEMS: Readonly<Record<McpAddProblem, Readonly<{ field?: Field; text: string }>>> = {
  invalid_url: { field: "url", text: rendererCopy["connectors.mcp.add.invalid_url"] },
  on_this_mac: { field: "url", text: rendererCopy["connectors.mcp.add.on_this_mac"] },
  key_refused: { field: "key", text: rendererCopy["connectors.mcp.add.key_refused"] },
  needs_key: { field: "key", text: rendererCopy["connectors.mcp.add.needs_key"] },
  limit: { text: rendererCopy["connectors.mcp.add.limit"]({ count: MOST_TOOL_SERVERS }) },
  unreachable: { text: rendererCopy["connectors.mcp.add.unreachable"] },
  use_connector: { text: rendererCopy["connectors.mcp.add.use_connector"] },
  not_configured: { text: rendererCopy["connectors.mcp.add.not_configured"] },
  ended: { text: rendererCopy["connectors.setup.ended"] },
  failed: { text: rendererCopy["connectors.mcp.add.failed"] },
};

export function mcpAddProblemText(problem: McpAddProblem): string {
  return PROBLEMS[problem].text;
}

export function mcpAddFieldError(problem: McpAddProblem | undefined, field: Field): string | undefined {
  return problem && PROBLEMS[problem].field === field ? PROBLEMS[problem].text : undefined;
}

/** What no field of the form is to blame for. */
export function mcpAddAlert(problem: McpAddProblem | undefined): string | undefined {
  return problem && !PROBLEMS[problem].field ? PROBLEMS[problem].text : undefined;
}
