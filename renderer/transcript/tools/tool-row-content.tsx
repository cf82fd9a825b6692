import type { ReactNode } from "react";
import type { ToolRow } from "@/renderer/transcript/rows/transcript-row";
import type { TranscriptActions } from "@/renderer/transcript/transcript-actions";
import { ToolInvocationStatus } from "./tool-invocation-status";

type Props = Readonly<{ row: ToolRow; toolCards?: TranscriptActions["toolCards"] }>;

/** The card of the tool's family, or else a line that says how the tool fares. */
export function ToolRowContent({ row, toolCards }: Props): ReactNode {
  const card = toolCards?.registry.render(row, toolCards.context, row.members);
  return card ?? <ToolInvocationStatus invocation={row.invocation} />;
}
