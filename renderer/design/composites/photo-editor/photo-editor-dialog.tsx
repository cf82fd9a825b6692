/*
 * Wraps the crop stage in a dialog whose being open follows from `image` alone. Closing is a
 * request to the owner, who answers by taking the picture away.
 */
import { AlertDialog } from "@/renderer/design/composites/dialogs/alert-dialog";
import { useLastDefined } from "@/renderer/design/foundation/hooks/use-last-defined";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { PhotoCropStage, type PhotoCropStageProps } from "./photo-crop-stage";

type Props = Omit<PhotoCropStageProps, "image"> & Readonly<{ image: HTMLImageElement | undefined }>;

/** Open while there is a picture. It can't be left while saving. */
export function PhotoEditorDialog({ image, ...stage }: Props) {
  // The stage is keyed by the picture's address, so another picture mounts a new stage and
  // inherits no framing or drag.
  const shown = useLastDefined(image);
  return (
    <AlertDialog
      open={image !== undefined}
      onOpenChange={(open) => {
        // A close request during saving is dropped, and `open` stays true.
        if (!open && !stage.saving) stage.onCancel();
      }}
      title={rendererCopy["settings.profile.edit_photo"]}
    >
      {shown && <PhotoCropStage key={shown.src} {...stage} image={shown} />}
    </AlertDialog>
  );
}
