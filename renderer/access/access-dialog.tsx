/*
 * Holds the editor for one grant and shows the access panel with it in a compact dialog. The
 * panel's own props pass through unchanged, and the editor's saving state comes back to keep the
 * dialog from being dismissed midway.
 */
import { useEffect } from "react";
import { Dialog } from "@/renderer/design/composites/dialogs/dialog";
import { DialogFill } from "@/renderer/design/composites/dialogs/dialog-parts";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { AccessPanel, type AccessPanelProps } from "./access-panel";
import { useGrantEditor } from "./use-grant-editor";
import { noteOpenPanel } from "./use-offers-thread-access";

type Props = AccessPanelProps & Readonly<{ open: boolean; onOpenChange(open: boolean): void }>;

/** Shows and changes what the assistant may use of the person in one chat. Every change is saved at once. */
export function AccessDialog({ open, onOpenChange, ...panel }: Props) {
  const title = panel.people?.title ?? rendererCopy["thread_settings.access.title"];
  const editor = useGrantEditor(panel.access, panel.save, open, title);
  // A function that noteOpenPanel returns becomes the effect's cleanup, so React runs it when the
  // dialog closes or unmounts.
  useEffect(() => (open ? noteOpenPanel() : undefined), [open]);
  return (
    <Dialog panel size="compact" open={open} onOpenChange={onOpenChange} dismissible={!editor.isSaving}>
      <DialogFill>
        <AccessPanel {...panel} editor={editor} />
      </DialogFill>
    </Dialog>
  );
}
