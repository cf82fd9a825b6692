import { useMemo } from "react";
import { useForwarding } from "@/renderer/design/foundation/hooks/use-forwarding";
import type { TranscriptActions } from "@/renderer/transcript/transcript-actions";

/**
 * The screen's actions as one object that changes only with what is on offer, never with a new closure. Every drawn
 * row holds it, and the screen renders for each streamed frame.
 */
export function useStableActions({
  sendActions,
  toolCards,
  ...callbacks
}: TranscriptActions): TranscriptActions {
  const stableCallbacks = useForwarding(callbacks);
  const stableSends = useForwarding(sendActions);
  const context = useForwarding(toolCards?.context);
  const registry = toolCards?.registry;
  const stableCards = useMemo(() => registry && context && { registry, context }, [registry, context]);
  return useMemo(
    () => ({ ...stableCallbacks, sendActions: stableSends, toolCards: stableCards }),
    [stableCallbacks, stableSends, stableCards],
  );
}
