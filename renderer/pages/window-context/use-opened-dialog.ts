import { useEffect, useEffectEvent, useState } from "react";
import { useStableCallback } from "@/renderer/design/foundation/hooks/use-stable-callback";
import { useLateOpening } from "@/renderer/design/foundation/notices/use-late-opening";
import { useOpenedOnDemand } from "@/renderer/design/foundation/on-demand/use-opened-on-demand";
import { useCoversPage } from "@/renderer/design/foundation/overlays/page-covers";
import { isComposing } from "@/renderer/platform/localization/is-composing";
import type { OnDemand } from "@/renderer/platform/on-demand";

/**
 * A dialog's module, as `useOpenedOnDemand` gives it. Until it is there, Escape takes the opening back, and so does
 * going on with something else, which a toast makes up for.
 */
export function useOpenedDialog<Module extends object>(
  piece: OnDemand<Module>,
  isOpen: boolean,
  setOpen: (open: boolean) => void,
  options?: Parameters<typeof useOpenedOnDemand>[3],
): Module | undefined {
  const loaded = useOpenedOnDemand(piece, isOpen, () => setOpen(false), options);
  const [isHeld, setHeld] = useState(false);
  const module = isHeld ? undefined : loaded;

  const beginOpening = useLateOpening();
  const hold = useEffectEvent(() => {
    const openLate = beginOpening();
    setHeld(true);
    return () => {
      setHeld(false);
      let isClosed = false;
      isClosed = !openLate(() => isClosed && setOpen(true));
      if (isClosed) setOpen(false);
    };
  });
  useEffect(() => {
    if (!isOpen || piece.getSnapshot()) return;
    const release = hold();
    let isLeft = false;
    // Of a failure `useOpenedOnDemand` tells.
    piece.load().then(
      () => isLeft || release(),
      () => {},
    );
    return () => {
      isLeft = true;
      setHeld(false);
    };
  }, [piece, isOpen]);

  const isAwaited = isOpen && !module;
  // It makes way for what is asked for next, as it does once it shows.
  useCoversPage(isAwaited, () => setOpen(false));
  const takeBack = useStableCallback((event: KeyboardEvent) => {
    if (event.key !== "Escape" || isComposing(event)) return;
    // Nothing in the page behind is meant.
    event.preventDefault();
    event.stopPropagation();
    setOpen(false);
  });
  useEffect(() => {
    if (!isAwaited) return;
    addEventListener("keydown", takeBack, { capture: true });
    return () => removeEventListener("keydown", takeBack, { capture: true });
  }, [isAwaited, takeBack]);
  return module;
}
