/*
 * Builds the copy and save actions for the gallery's current item and keeps how they went. Success
 * and failure are stored under the item's id, so they show only beside the item they belong to,
 * even when the person moves on before an action ends.
 */
import { useState } from "react";
import { createLogger } from "@/packages/log/logger";
import { usePassingState } from "@/renderer/design/foundation/hooks/use-passing-state";
import { useStableCallback } from "@/renderer/design/foundation/hooks/use-stable-callback";
import type { IconComponent } from "@/renderer/design/foundation/icons/icon";
import { CopyActionIcon, SaveIcon } from "@/renderer/design/foundation/icons/icons";
import { useUnseenFailure } from "@/renderer/design/foundation/notices/use-unseen-failure";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { canWritePngToClipboard, copyImageToClipboard } from "./copy-image";
import type { GalleryItem } from "./gallery-request";
import { useMediaLoader } from "./media-contexts";
import { safeFilename } from "./safe-filename";
import { saveMedia } from "./save-media";
import { wholePicture } from "./use-gallery-picture";

const COPIED_FLASH_MS = 1500;

const log = createLogger("media");

type GalleryAction = Readonly<{
  key: "copy" | "save";
  label: string;
  Icon: IconComponent;
  run(): void;
}>;

/** What can be done with the item that shows, and how the latest of it went. */
export function useGalleryActions(item: GalleryItem | undefined) {
  const loader = useMediaLoader();
  const [failedItem, setFailedItem] = useState<string>();
  const [copiedItem, setCopiedItem] = usePassingState<string>(COPIED_FLASH_MS);
  const tellUnseen = useUnseenFailure();
  // Asked when a failure arrives. A plain closure would compare with the item of its own render
  // and never notice that another one shows now.
  const isShown = useStableCallback((id: string) => id === item?.id);

  const actions: GalleryAction[] = [];
  if (item?.url) {
    const { id, url, filename } = item;
    // Clears the last failure before each try, and catches the rejection here, since `run` returns
    // nothing that a caller could wait for.
    const reporting = (perform: () => Promise<void>) => () => {
      setFailedItem(undefined);
      perform().catch((error: unknown) => {
        log.warning("Could not copy or save a picture", { error });
        setFailedItem(id);
        tellUnseen({ detail: safeFilename(filename), error, hasNoPlace: !isShown(id) });
      });
    };
    // Nothing for a video, which therefore can't be copied. For a HEIC picture with previews,
    // copying takes the largest preview, while saving takes the original.
    const picture = wholePicture(item)?.url;
    if (picture && canWritePngToClipboard()) {
      actions.push({
        key: "copy",
        label: rendererCopy["chat.gallery.copy_image"],
        Icon: CopyActionIcon,
        run: reporting(() => copyImageToClipboard(loader, picture).then(() => setCopiedItem(id))),
      });
    }
    actions.push({
      key: "save",
      label: rendererCopy["common.action.save"],
      Icon: SaveIcon,
      run: reporting(() => saveMedia(loader, url, filename)),
    });
  }

  return {
    actions,
    isCopied: item !== undefined && copiedItem === item.id,
    hasFailed: item !== undefined && failedItem === item.id,
    forgetFailure: () => setFailedItem(undefined),
  };
}
