import { useLayoutEffect } from "react";
import { useOptionalToast } from "@/renderer/design/foundation/notices/toast-provider";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { OnDemand } from "@/renderer/platform/on-demand";
import { typeToNextField } from "@/renderer/platform/typing-ahead";
import { useOnDemand } from "./use-on-demand";

/**
 * The module of something that opens by state, from when it is first open and there. If it doesn't load, a toast says
 * so and `close` puts the state back, so that the next press tries again. With `startsAtField`, what is typed until then goes
 * into its first field.
 */
export function useOpenedOnDemand<Module extends object>(
  piece: OnDemand<Module>,
  isOpen: boolean,
  close: () => void,
  { startsAtField = false } = {},
): Module | undefined {
  const toast = useOptionalToast();
  const module = useOnDemand(piece, isOpen, () => {
    toast?.show({ message: rendererCopy["common.error.generic.desc"], failed: true });
    close();
  });
  const isAwaited = startsAtField && isOpen && !module;
  useLayoutEffect(() => {
    if (!isAwaited) return;
    const hasLoaded = () => piece.getSnapshot() !== undefined;
    const callOff = typeToNextField(hasLoaded);
    return () => {
      if (!hasLoaded()) callOff();
    };
  }, [piece, isAwaited]);
  return module;
}
