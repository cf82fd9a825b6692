import { useEffect } from "react";
import { useStableCallback } from "@/renderer/design/foundation/hooks/use-stable-callback";
import { useOpenedOnDemand } from "@/renderer/design/foundation/on-demand/use-opened-on-demand";
import type { OnDemand } from "@/renderer/platform/on-demand";

/** A dialog's module, as `useOpenedOnDemand` gives it. An Escape that comes before the dialog takes the opening back. */
export function useOpenedDialog<Module extends object>(
  piece: OnDemand<Module>,
  isOpen: boolean,
  close: () => void,
): Module | undefined {
  const module = useOpenedOnDemand(piece, isOpen, close);
  const isAwaited = isOpen && !module;
  const takeBack = useStableCallback((event: KeyboardEvent) => {
    if (event.key !== "Escape" || event.isComposing) return;
    // Nothing in the page behind is meant.
    event.preventDefault();
    event.stopPropagation();
    close();
  });
  useEffect(() => {
    if (!isAwaited) return;
    addEventListener("keydown", takeBack, { capture: true });
    return () => removeEventListener("keydown", takeBack, { capture: true });
  }, [isAwaited, takeBack]);
  return module;
}
