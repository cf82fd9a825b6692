/*
 * Gives one attachment a `save` for a press and a flag for while it runs. Any rejection of
 * `saveMedia` ends here, as a log entry and a toast, so the caller has none to handle.
 */
import { useState } from "react";
import { createLogger } from "@/packages/log/logger";
import type { MessageAttachment } from "@/renderer/chat/model/attachment";
import { useOptionalToast } from "@/renderer/design/foundation/notices/toast-provider";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { useMediaLoader } from "./media-contexts";
import { saveMedia } from "./save-media";

const log = createLogger("media");

/** Saves a file at a press, once however often that comes. A toast tells when it couldn't be loaded. */
export function useSaveFile({ url, downloadUrl = url, filename }: MessageAttachment) {
  const loader = useMediaLoader();
  const toasts = useOptionalToast();
  const [isSaving, setSaving] = useState(false);

  async function save(): Promise<void> {
    // `downloadUrl` has become `url` where it was undefined. With no address at all a press does
    // nothing, and shows no toast.
    if (!downloadUrl || isSaving) return;
    setSaving(true);
    try {
      await saveMedia(loader, downloadUrl, filename);
    } catch (error) {
      log.warning("A file could not be saved", { error });
      // Where no toasts are at hand, the log alone tells of the failure.
      toasts?.show({ message: rendererCopy["common.error.generic.desc"], failed: true });
    } finally {
      setSaving(false);
    }
  }

  return { save, isSaving };
}
