/*
 * Shows the whole of a pasted text in a tall dialog, with a button in its header that copies it.
 * The caller owns the open state, and the dialog only asks for a change through `onOpenChange`.
 * Body and button are handed the same full string; the pieces that `WholeText` cuts it into serve
 * the drawing alone.
 */
import { Dialog } from "@/renderer/design/composites/dialogs/dialog";
import { DialogBody, DialogHeader } from "@/renderer/design/composites/dialogs/dialog-parts";
import { DoneMark } from "@/renderer/design/composites/status/done-mark";
import { AnalyticsScreen } from "@/renderer/design/foundation/analytics/analytics-screen";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { CopyActionIcon } from "@/renderer/design/foundation/icons/icons";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { useCopyButton } from "@/renderer/transcript/use-copy-button";
import { WholeText } from "./whole-text";

type Props = Readonly<{ text: string; open: boolean; onOpenChange(open: boolean): void }>;

export function PastedTextDialog({ text, open, onOpenChange }: Props) {
  const title = rendererCopy["chat.draft.pasted_text"];
  return (
    <Dialog open={open} onOpenChange={onOpenChange} size="tall">
      <AnalyticsScreen name="PastedText">
        <DialogHeader title={title} action={<CopyButton text={text} />} />
        <DialogBody>
          <WholeText text={text} />
        </DialogBody>
      </AnalyticsScreen>
    </Dialog>
  );
}

function CopyButton({ text }: Readonly<{ text: string }>) {
  // The hook is called here and not in the dialog, so that a change of `isCopied` doesn't draw the
  // long text anew.
  const { isCopied, label, copy, resetProps } = useCopyButton(text);
  return (
    <Button
      variant="secondary"
      size="small"
      leading={isCopied ? <DoneMark size={14} /> : <CopyActionIcon size={14} />}
      onClick={copy}
      {...resetProps}
    >
      {label}
    </Button>
  );
}
