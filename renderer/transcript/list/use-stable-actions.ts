import { useMemo } from "react";
import { useStableCallback } from "@/renderer/design/foundation/hooks/use-stable-callback";
import type { TranscriptActions } from "@/renderer/transcript/transcript-actions";

type Callback = (...args: unknown[]) => unknown;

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

/** A copy whose functions call the latest ones. Its other members must be plain values. */
export function useForwarding<Members extends object | undefined>(members: Members): Members {
  const latest = useStableCallback(
    (name: string) => (members as Record<string, Callback> | undefined)?.[name],
  );
  const shape = JSON.stringify(members, (_, value) => (typeof value === "function" ? "function" : value));
  // biome-ignore lint/correctness/useExhaustiveDependencies: `shape` stands for all of `members` that is kept.
  return useMemo(() => {
    if (!members) return members;
    const forward =
      (name: string) =>
      (...args: unknown[]) =>
        latest(name)?.(...args);
    const entries = Object.entries(members).map(([name, value]) => [
      name,
      typeof value === "function" ? forward(name) : value,
    ]);
    return Object.fromEntries(entries) as Members;
  }, [shape, latest]);
}
