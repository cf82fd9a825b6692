/*
 * Draws the text of a markdown file in a sheet, with a button that saves the file. `text` and
 * `blob` hold the same content in two forms, so a save writes the bytes as they came and not the
 * decoded text again.
 */
import { Sheet } from "@/renderer/design/composites/dialogs/sheet";
import { AnalyticsScreen } from "@/renderer/design/foundation/analytics/analytics-screen";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { SaveIcon } from "@/renderer/design/foundation/icons/icons";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { saveBlob } from "@/renderer/transcript/media/save-media";
import { MarkdownText } from "@/renderer/transcript/rich-text/markdown-text";

type Props = Readonly<{
  filename: string;
  /** The file as it came, for saving. */
  blob: Blob;
  /**
   * Already read by the caller, so there is no state for loading or failure here.
   */
  text: string;
  open: boolean;
  onOpenChange(open: boolean): void;
}>;

export function TextDocumentSheet({ filename, blob, text, open, onOpenChange }: Props) {
  // `bdi` keeps a right-to-left filename from reordering what stands beside it.
  return (
    <Sheet
      open={open}
      onOpenChange={onOpenChange}
      title={<bdi>{filename}</bdi>}
      closeLabel={rendererCopy["common.action.close"]}
      actions={
        <Button variant="secondary" leading={<SaveIcon />} onClick={() => saveBlob(blob, filename)}>
          {rendererCopy["common.action.save"]}
        </Button>
      }
    >
      <AnalyticsScreen name="DocumentPreview">
        <div>
          <MarkdownText text={text} />
        </div>
      </AnalyticsScreen>
    </Sheet>
  );
}
