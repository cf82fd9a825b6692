import { useEffect } from "react";
import { useHasBeenTrue } from "@/renderer/design/foundation/hooks/use-has-been-true";
import { useStableCallback } from "@/renderer/design/foundation/hooks/use-stable-callback";
import type { OnDemand } from "@/renderer/platform/on-demand";
import { useStore } from "@/renderer/platform/state/use-store";

/** What a component needs of it. */
export type AwaitedPiece<Module> = Pick<OnDemand<Module>, "getSnapshot" | "subscribe" | "load">;

/**
 * The module, from when it is first wanted and there. Whoever stops wanting it, or goes away, no longer hears of a
 * failure. React's `lazy` would hold a press's answer back for a third of a second, as everything that suspends, and
 * keep a failure for good.
 */
export function useOnDemand<Module extends object>(
  piece: AwaitedPiece<Module>,
  isWanted = true,
  onFail?: () => void,
): Module | undefined {
  const module = useStore(piece);
  const hasBeenWanted = useHasBeenTrue(isWanted);
  const tellFailure = useStableCallback(() => onFail?.());
  const isMissing = isWanted && !module;
  useEffect(() => {
    if (!isMissing) return;
    let isLeft = false;
    piece.load().catch(() => {
      if (!isLeft) tellFailure();
    });
    return () => {
      isLeft = true;
    };
  }, [piece, isMissing, tellFailure]);
  return hasBeenWanted ? module : undefined;
}
