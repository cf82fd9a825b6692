import type { ToolResultBlock, ToolUseBlock } from "@/renderer/chat/model/content-block";
import { isInProgress, type Message } from "@/renderer/chat/model/message";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { ToolInvocation } from "./tool-card";

/** A message's tool uses in order, each once, with the last result that names it. */
export function messageToolInvocations(message: Message): readonly ToolInvocation[] {
  if (!message.blocks.some(({ type }) => type === "toolUse")) return [];
  const uses = new Map<string, ToolUseBlock>();
  const results = new Map<string, ToolResultBlock>();
  for (const block of message.blocks) {
    if (block.type === "toolResult") results.set(block.toolUseId, block);
    else if (block.type === "toolUse" && !uses.has(block.id)) uses.set(block.id, block);
  }
  const unanswered = isInProgress(message) ? "running" : "cancelled";
  return [...uses.values()].map((use) => {
    const result = results.get(use.id);
    return { messageId: message.id, use, result, phase: result?.phase ?? unanswered };
  });
}

/** An answer that broke off in the middle says so as a tool would. Its last words may claim what never happened. */
export function breakOffOf({ id, role, status }: Message): ToolInvocation | undefined {
  if (role !== "assistant" || (status !== "cancelled" && status !== "failed")) return undefined;
  const summary = rendererCopy[`chat.tool.status.${status === "failed" ? "failed" : "stopped"}`];
  return {
    messageId: id,
    use: BREAK_OFF,
    result: { type: "toolResult", toolUseId: BREAK_OFF.id, phase: status, summary },
    phase: status,
  };
}

const BREAK_OFF: ToolUseBlock = {
  ...{ type: "toolUse", id: "end", name: "", kind: "generic", label: "", loadingLabel: "" },
  ...{ display: "card", input: {} },
};

export function isToolRunning({ phase }: ToolInvocation): boolean {
  return phase === "running" || phase === "scheduled";
}

/** One line for what a tool does or did. Nothing when the service gave it no words. */
export function toolStatusText(invocation: ToolInvocation): string | undefined {
  const { use, result, phase } = invocation;
  const doing = use.loadingLabel || use.label;
  if (isToolRunning(invocation)) return runningLabelsOf(invocation).findLast(Boolean) || doing || undefined;
  if (phase === "succeeded") {
    const words = new Set([use.label, result?.summary].filter(Boolean));
    return [...words].join(" · ") || undefined;
  }
  // A label says that the thing was done, which it wasn't.
  const isStopped = phase === "cancelled" || phase === "interrupted";
  const outcome =
    result?.summary || rendererCopy[isStopped ? "chat.tool.status.stopped" : "chat.tool.status.failed"];
  return doing ? `${doing} · ${outcome}` : result?.summary || undefined;
}

/** A label for each thing that the tool is doing now. An activity does several, and not all have one. */
export function runningLabelsOf({ use, phase }: ToolInvocation): (string | undefined)[] {
  if (use.kind !== "activity") return phase === "running" ? [use.loadingLabel] : [];
  return activityItemsOf(use).flatMap((item) => (item.phase === "running" ? [item.label] : []));
}

/** Every label that the tool has shown or may show while it runs. */
export function loadingLabelsOf(use: ToolUseBlock): (string | undefined)[] {
  return [use.loadingLabel, ...activityItemsOf(use).map(({ label }) => label)];
}

function activityItemsOf({ input: { items } }: ToolUseBlock): Readonly<{ phase: unknown; label?: string }>[] {
  return (Array.isArray(items) ? items : []).map((item) => ({
    phase: item?.phase,
    label: typeof item?.loading_label === "string" ? item.loading_label : undefined,
  }));
}
