/*
 * Renders a compact icon button that saves one attachment: a press runs `save` from `useSaveFile`,
 * and the button shows as loading for as long as `isSaving` holds.
 */
import type { MessageAttachment } from "@/renderer/chat/model/attachment";
import { IconButton } from "@/renderer/design/foundation/buttons/icon-button";
import { SaveIcon } from "@/renderer/design/foundation/icons/icons";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { useSaveFile } from "@/renderer/transcript/media/use-save-file";

export function AttachmentSaveButton({ file }: Readonly<{ file: MessageAttachment }>) {
  const { save, isSaving } = useSaveFile(file);
  return (
    <IconButton label={rendererCopy["common.action.save"]} size="compact" loading={isSaving} onClick={save}>
      <SaveIcon size={14} />
    </IconButton>
  );
}
