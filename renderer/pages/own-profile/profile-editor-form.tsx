/*
 * Frames one profile field, passed in as children, with a dialog header, a form and a footer. The
 * editor that uses it owns the draft and decides through props whether it has changed and may be
 * saved; a submit only leads back to onSave. The frame holds unsaved changes on the surrounding
 * dialog.
 */
import { type ReactNode, type SyntheticEvent, useId } from "react";
import { useHoldDialogUnsaved } from "@/renderer/design/composites/dialogs/dialog-frame-context";
import {
  DialogBody,
  DialogCloseButton,
  DialogFooter,
  DialogHeader,
} from "@/renderer/design/composites/dialogs/dialog-parts";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";

type Props = Readonly<{
  title: string;
  /** Leaving asks first. */
  isChanged: boolean;
  canSave: boolean;
  saving: boolean;
  onSave(): void;
  /** The field. */
  children: ReactNode;
}>;

export function ProfileEditorForm({ title, isChanged, canSave, saving, onSave, children }: Props) {
  const track = useTrackAction();
  // The save button stands in the footer, outside the form element, and submits it only because
  // both carry this id.
  const formId = useId();
  useHoldDialogUnsaved(isChanged);

  function submit(event: SyntheticEvent) {
    // A form with method "dialog" would otherwise close an enclosing dialog element at once,
    // before the save has an answer.
    event.preventDefault();
    // track hands back a function, which is called right away. canSave is asked again here, so a
    // submit that doesn't come from the button is held to the same rule.
    track("save", () => canSave && onSave())();
  }

  return (
    <>
      <DialogHeader title={title} />
      <DialogBody>
        <form method="dialog" id={formId} onSubmit={submit}>
          {children}
        </form>
      </DialogBody>
      <DialogFooter
        primary={
          <Button type="submit" form={formId} disabled={!canSave} loading={saving}>
            {rendererCopy["common.action.save"]}
          </Button>
        }
      >
        <DialogCloseButton disabled={saving} onClick={track("cancel")}>
          {rendererCopy["common.action.cancel"]}
        </DialogCloseButton>
      </DialogFooter>
    </>
  );
}
