import { createLogger } from "@/packages/log/logger";
import { isAbortError } from "@/renderer/platform/async/abort";
import type { HostSharing } from "@/renderer/platform/host/host";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { useToast } from "./toast-provider";

const log = createLogger("sharing");

/** Gives the function that shares a text through the system's menu, where it has one. It never rejects. */
export function useShareText(share: HostSharing["shareText"]): ((text: string) => Promise<void>) | undefined {
  const toasts = useToast();
  if (!share) return undefined;
  return async (text) => {
    try {
      await share(text);
    } catch (error) {
      // The person closed the menu.
      if (isAbortError(error)) return;
      log.warning("Could not share a text", { error });
      toasts.show({ message: rendererCopy["common.error.generic.desc"], failed: true });
    }
  };
}
