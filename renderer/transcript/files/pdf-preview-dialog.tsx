/*
 * Previews a PDF in a dialog that is titled with its filename. A plain PDF can be saved from the
 * header, while a form has no such button: `pdf.blob` is the file as it was loaded, without what
 * was filled in since.
 */
import { AlertDialog } from "@/renderer/design/composites/dialogs/alert-dialog";
import { AnalyticsScreen } from "@/renderer/design/foundation/analytics/analytics-screen";
import { IconButton } from "@/renderer/design/foundation/buttons/icon-button";
import { SaveIcon } from "@/renderer/design/foundation/icons/icons";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { saveBlob } from "@/renderer/transcript/media/save-media";
import { PdfFrame } from "./pdf-frame";
import styles from "./pdf-preview-dialog.module.css";
import type { Pdf } from "./read-pdf";

type Props = Readonly<{
  /**
   * A filled-in form is kept under this id, so it must stay the same for a file from one opening
   * to the next.
   */
  fileId: string;
  filename: string;
  pdf: Pdf;
  /**
   * The frame needs it too: once false, a form is taken out of its place while the dialog is still
   * in the document.
   */
  open: boolean;
  onOpenChange(open: boolean): void;
}>;

export function PdfPreviewDialog({ fileId, filename, pdf, open, onOpenChange }: Props) {
  return (
    <AlertDialog
      open={open}
      onOpenChange={onOpenChange}
      title={filename}
      actions={
        !pdf.isForm && (
          <IconButton
            label={rendererCopy["common.action.save"]}
            variant="tint"
            tooltipSide="bottom"
            onClick={() => saveBlob(pdf.blob, filename)}
          >
            <SaveIcon size={18} />
          </IconButton>
        )
      }
    >
      <AnalyticsScreen name="DocumentPreview">
        <PdfFrame {...{ fileId, pdf, open }} title={filename} className={styles.frame} />
      </AnalyticsScreen>
    </AlertDialog>
  );
}
