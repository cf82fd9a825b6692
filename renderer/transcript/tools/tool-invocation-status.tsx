/*
 * Draws the state of a tool as a glyph and a line of words. The words come from `toolStatusText`,
 * and without them nothing is drawn, not even the glyph. The phase picks the glyph, and a running
 * tool's words shimmer.
 */
import { ShimmerText } from "@/renderer/design/composites/status/shimmer-text";
import { FadeSwap } from "@/renderer/design/foundation/content/fade-swap";
import { AlertIcon, CloseIcon } from "@/renderer/design/foundation/icons/icons";
import { TOOL_ICONS } from "@/renderer/design/foundation/icons/tool-icons";
import { WorkingMark } from "@/renderer/mark/assistant-mark";
import type { ToolInvocation } from "./tool-card";
import styles from "./tool-invocation-status.module.css";
import { isToolRunning, toolStatusText } from "./tool-invocations";

type Props = Readonly<{ invocation: ToolInvocation }>;

const GLYPH_PX = 14;

/** How a tool fares, in one line. Cards show it too, while they have nothing better. */
export function ToolInvocationStatus({ invocation }: Props) {
  const text = toolStatusText(invocation);
  if (text === undefined) return null;
  // Covers scheduled tools, too. Both phases give `FadeSwap` the id "running", as they share a
  // glyph and there is nothing to swap.
  const isRunning = isToolRunning(invocation);
  return (
    <p className={styles.line} data-failed={invocation.phase === "failed" || undefined}>
      <FadeSwap id={isRunning ? "running" : invocation.phase} className={styles.glyph}>
        <ToolPhaseGlyph invocation={invocation} />
      </FadeSwap>
      <bdi>{isRunning ? <ShimmerText tone="tertiary">{text}</ShimmerText> : text}</bdi>
    </p>
  );
}

function ToolPhaseGlyph({ invocation: { phase, use } }: Props) {
  // A phase without a case here would leave the line without a glyph.
  switch (phase) {
    case "running":
    case "scheduled":
      return <WorkingMark size={GLYPH_PX} />;
    case "failed":
    case "unavailable":
      return <AlertIcon size={GLYPH_PX} />;
    case "cancelled":
    case "interrupted":
      return <CloseIcon size={GLYPH_PX} />;
    case "succeeded": {
      // Only a tool that succeeded shows the icon of its kind. The capital lets JSX take the
      // variable for a component.
      const KindIcon = TOOL_ICONS[use.kind];
      return <KindIcon size={GLYPH_PX} />;
    }
  }
}
