import { useState } from "react";
import { useHoldDialogUnsaved } from "@/renderer/design/composites/dialogs/dialog-frame-context";
import {
  DialogBody,
  DialogCloseButton,
  DialogFooter,
  DialogHeader,
} from "@/renderer/design/composites/dialogs/dialog-parts";
import { TextArea } from "@/renderer/design/composites/fields/text-area";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { ReportReason } from "./moderation-api";

type Props = Readonly<{
  reason: ReportReason;
  /** Stands under the text. */
  note: string | undefined;
  error: string | undefined;
  isSending: boolean;
  onEdit(): void;
  onSubmit(text: string): void;
}>;

const MAX_LENGTH = 2000;

/** Asks what happened, for a reason that says too little by itself. */
export function ReportDetailsForm({ reason, note, error, isSending, onEdit, onSubmit }: Props) {
  const track = useTrackAction();
  const [text, setText] = useState("");
  const isBlank = text.trim() === "";
  useHoldDialogUnsaved(!(isBlank || isSending));
  return (
    <>
      <DialogHeader title={rendererCopy["moderation.details.title"]} />
      <DialogBody>
        <TextArea
          label={reason.text}
          size="regular"
          rows={4}
          maxLength={MAX_LENGTH}
          hint={note}
          error={error}
          readOnly={isSending}
          value={text}
          onValueChange={(typed) => {
            onEdit();
            setText(typed);
          }}
        />
      </DialogBody>
      <DialogFooter
        primary={
          <Button
            disabled={isBlank}
            loading={isSending}
            onClick={track("report_details_submit", () => onSubmit(text))}
          >
            {rendererCopy["moderation.action.report"]}
          </Button>
        }
      >
        <DialogCloseButton disabled={isSending}>{rendererCopy["common.action.cancel"]}</DialogCloseButton>
      </DialogFooter>
    </>
  );
}
