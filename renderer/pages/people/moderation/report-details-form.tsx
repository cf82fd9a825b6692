/*
 * Renders the text step of a report. The text lives in local state that starts from the
 * `unfinished` store, and each change goes back there under the "report" kind and the subject's
 * id. Sending and its error belong to the parent: the form calls `onEdit` before it changes the
 * text and hands the untrimmed text to `onSubmit`.
 */
import { useEffect, useState } from "react";
import type { PlaceKind, Unfinished } from "@/renderer/chat/outbox/unfinished";
import { useIsUnsaved } from "@/renderer/composer/use-is-unsaved";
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
  unfinished: Unfinished;
  /** Of what is reported. */
  subjectId: string;
  reason: ReportReason;
  /** Stands under the text. */
  note: string | undefined;
  error: string | undefined;
  isSending: boolean;
  onEdit(): void;
  onSubmit(text: string): void;
}>;

const MAX_LENGTH = 2000;
const REPORT: PlaceKind<string> = { name: "report", fits: (value) => typeof value === "string" };

/** Asks what happened, for a reason that says too little by itself. */
export function ReportDetailsForm(props: Props) {
  const { unfinished, subjectId, reason, note, error, isSending, onEdit, onSubmit } = props;
  const track = useTrackAction();
  const [text, setText] = useKeptText(unfinished, subjectId);
  const isUnsaved = useIsUnsaved(unfinished, () => [{ kind: REPORT, id: subjectId }]);
  const isBlank = text.trim() === "";
  // Text of spaces alone counts as blank and holds nothing. The hold also drops while the report
  // is being sent, so the parent can close the dialog on success without a question about unsaved
  // text.
  useHoldDialogUnsaved(!(isBlank || isSending), true);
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
          error={error ?? (isUnsaved ? rendererCopy["chat.draft.unsaved"] : undefined)}
          readOnly={isSending}
          value={text}
          onValueChange={(typed) => {
            // The dialog passes its mutation's reset here, so an error from the last try goes away
            // with the first key typed after it.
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

/** A quit or a reload closes the form unasked, and leaves the text for the next time. */
function useKeptText(unfinished: Unfinished, id: string) {
  // The store is read once, at mount. Another subject needs a freshly mounted form to get its own
  // text.
  const [text, setText] = useState(() => unfinished.get({ kind: REPORT, id }) ?? "");
  // Empty text is stored as undefined, so clearing the field removes the kept text instead of
  // keeping an empty string.
  useEffect(() => unfinished.set({ kind: REPORT, id }, text || undefined), [unfinished, id, text]);
  // This cleanup runs when React unmounts the form, be it by going back, cancelling or a finished
  // report, and drops the text. A reload ends the page without unmounting, so what the effect
  // above stored stays.
  useEffect(() => () => unfinished.set({ kind: REPORT, id }, undefined), [unfinished, id]);
  return [text, setText] as const;
}
