import { useEffect, useState } from "react";
import { AlertDialog } from "@/renderer/design/composites/dialogs/alert-dialog";
import { AnalyticsScreen } from "@/renderer/design/foundation/analytics/analytics-screen";
import { IconButton } from "@/renderer/design/foundation/buttons/icon-button";
import { SaveIcon } from "@/renderer/design/foundation/icons/icons";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { saveBlob } from "@/renderer/transcript/media/save-media";
import styles from "./pdf-preview-dialog.module.css";

type Props = Readonly<{ filename: string; blob: Blob; open: boolean; onOpenChange(open: boolean): void }>;

export function PdfPreviewDialog({ filename, blob, open, onOpenChange }: Props) {
  return (
    <AlertDialog
      open={open}
      onOpenChange={onOpenChange}
      title={filename}
      actions={
        <IconButton
          label={rendererCopy["common.action.save"]}
          variant="tint"
          tooltipSide="bottom"
          onClick={() => saveBlob(blob, filename)}
        >
          <SaveIcon size={18} />
        </IconButton>
      }
    >
      <AnalyticsScreen name="DocumentPreview">
        <PdfFrame title={filename} blob={blob} />
      </AnalyticsScreen>
    </AlertDialog>
  );
}

function PdfFrame({ title, blob }: Readonly<{ title: string; blob: Blob }>) {
  const [url, setUrl] = useState<string>();
  useEffect(() => {
    // The frame has the page's origin, and the PDF view doesn't run in a sandbox. This type is what keeps
    // HTML or SVG that calls itself a PDF from running there.
    const pdf = URL.createObjectURL(blob.slice(0, blob.size, "application/pdf"));
    setUrl(pdf);
    return () => URL.revokeObjectURL(pdf);
  }, [blob]);
  return url && <iframe title={title} src={`${url}#toolbar=0`} className={styles.frame} />;
}
