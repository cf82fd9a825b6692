import { useState } from "react";
import { AlertDialog } from "@/renderer/design/composites/dialogs/alert-dialog";
import { AnalyticsScreen } from "@/renderer/design/foundation/analytics/analytics-screen";
import { IconButton } from "@/renderer/design/foundation/buttons/icon-button";
import { SaveIcon } from "@/renderer/design/foundation/icons/icons";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { saveBlob } from "@/renderer/transcript/media/save-media";
import { PdfFrame } from "./pdf-frame";
import styles from "./pdf-preview-dialog.module.css";

type Props = Readonly<{
  fileId: string;
  filename: string;
  blob: Blob;
  open: boolean;
  onOpenChange(open: boolean): void;
}>;

export function PdfPreviewDialog({ fileId, filename, blob, open, onOpenChange }: Props) {
  const [isForm, setForm] = useState(false);
  return (
    <AlertDialog
      open={open}
      onOpenChange={onOpenChange}
      title={filename}
      actions={
        !isForm && (
          <IconButton
            label={rendererCopy["common.action.save"]}
            variant="tint"
            tooltipSide="bottom"
            onClick={() => saveBlob(blob, filename)}
          >
            <SaveIcon size={18} />
          </IconButton>
        )
      }
    >
      <AnalyticsScreen name="DocumentPreview">
        <PdfFrame
          {...{ fileId, blob, open }}
          title={filename}
          className={styles.frame}
          onForm={() => setForm(true)}
        />
      </AnalyticsScreen>
    </AlertDialog>
  );
}
