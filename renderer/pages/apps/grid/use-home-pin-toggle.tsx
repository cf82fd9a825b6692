/*
 * Gives a callback that flips whether an app is on Home and tells the outcome in a toast. The
 * direction follows from the ids passed to the hook. A failure is logged and told here, and the
 * promise still fulfils, so a caller can't learn of it by catching.
 */
import { createLogger } from "@/packages/log/logger";
import type { AppRecord } from "@/renderer/apps/records/app-record";
import { useStableCallback } from "@/renderer/design/foundation/hooks/use-stable-callback";
import { PinIcon } from "@/renderer/design/foundation/icons/icons";
import { useToast } from "@/renderer/design/foundation/notices/toast-provider";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { useMessagePins } from "@/renderer/transcript/pins/message-pins";
import { useUnpinnedToast } from "@/renderer/transcript/pins/use-unpinned-toast";

const log = createLogger("widgets");

/** Puts an app on Home or takes it off, and says what came of it. */
export function useHomePinToggle(pinnedIds: ReadonlySet<string>): (app: AppRecord) => Promise<void> {
  const pins = useMessagePins();
  const toasts = useToast();
  const tellUnpinned = useUnpinnedToast();
  return useStableCallback(async (app: AppRecord) => {
    if (!pins) return;
    try {
      // A way back comes when the app was taken off, and goes to the toast for that. Without one
      // the app counts as added.
      const wayBack = await pins.setPinned({ kind: "app", app }, !pinnedIds.has(app.id), "home");
      if (wayBack) tellUnpinned("home", wayBack);
      else toasts.show({ message: rendererCopy["widget.home.added"], icon: <PinIcon /> });
    } catch (error) {
      log.warning("Could not update Home", { error });
      toasts.show({ message: rendererCopy["widget.home.failed"], failed: true });
    }
  });
}
