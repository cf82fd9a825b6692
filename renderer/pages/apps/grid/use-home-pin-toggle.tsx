import { createLogger } from "@/packages/log/logger";
import type { AppRecord } from "@/renderer/apps/records/app-record";
import { useStableCallback } from "@/renderer/design/foundation/hooks/use-stable-callback";
import { PinIcon, UnpinIcon } from "@/renderer/design/foundation/icons/icons";
import { useToast } from "@/renderer/design/foundation/notices/toast-provider";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";

const log = createLogger("widgets");

/** Puts an app on Home or takes it off, and says what came of it. */
export function useHomePinToggle(
  onPinChange: (app: AppRecord, isPinned: boolean) => Promise<unknown>,
  pinnedIds: ReadonlySet<string>,
): (app: AppRecord) => Promise<void> {
  const toasts = useToast();
  return useStableCallback(async (app: AppRecord) => {
    const isPinned = !pinnedIds.has(app.id);
    try {
      await onPinChange(app, isPinned);
      toasts.show({
        message: rendererCopy[isPinned ? "widget.home.added" : "widget.home.removed"],
        icon: isPinned ? <PinIcon /> : <UnpinIcon />,
      });
    } catch (error) {
      log.warning("Could not update Home", { error });
      toasts.show({ message: rendererCopy["widget.home.failed"], failed: true });
    }
  });
}
