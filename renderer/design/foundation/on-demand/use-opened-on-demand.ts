import { useOptionalToast } from "@/renderer/design/foundation/notices/toast-provider";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { OnDemand } from "@/renderer/platform/on-demand";
import { useOnDemand } from "./use-on-demand";

/**
 * The module of something that opens by state, from when it is first open and there. If it doesn't load, a toast says
 * so and `close` puts the state back, so that the next press tries again.
 */
export function useOpenedOnDemand<Module extends object>(
  piece: OnDemand<Module>,
  isOpen: boolean,
  close: () => void,
): Module | undefined {
  const toast = useOptionalToast();
  return useOnDemand(piece, isOpen, () => {
    toast?.show({ message: rendererCopy["common.error.generic.desc"], failed: true });
    close();
  });
}
