import type { ToolInvocation } from "@/renderer/transcript/tools/tool-card";

/** One line for what the tool did. */
export function providerSummaryText({ result }: ToolInvocation): string | undefined {
  return result?.summary?.trim() || undefined;
}
