import { useRef, useState } from "react";
import { DialogCloseButton } from "@/renderer/design/composites/dialogs/dialog-parts";
import { Sheet } from "@/renderer/design/composites/dialogs/sheet";
import { Notice } from "@/renderer/design/composites/fields/notice";
import { TextArea } from "@/renderer/design/composites/fields/text-area";
import { AnalyticsScreen } from "@/renderer/design/foundation/analytics/analytics-screen";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";

type Props = Readonly<{
  /** Absent while it is closed. */
  text?: string;
  /** False refuses the text as too long. */
  onSave(text: string): boolean;
  onClose(): void;
}>;

export function PastedTextEditor({ text, onSave, onClose }: Props) {
  const track = useTrackAction();
  const area = useRef<HTMLTextAreaElement>(null);
  const [given, setGiven] = useState<string>();
  const [edit, setEdit] = useState({ saved: "", value: "", isRefused: false });
  if (text !== given) {
    setGiven(text);
    // A field knows only one kind of line break, and the difference is no edit.
    const saved = text?.replace(/\r\n?/g, "\n");
    if (saved !== undefined) setEdit({ saved, value: saved, isRefused: false });
  }
  const isChanged = edit.value !== edit.saved;

  function save(): void {
    if (onSave(edit.value.trim())) onClose();
    else setEdit({ ...edit, isRefused: true });
  }

  const title = rendererCopy["chat.composer.pasted_text.edit"];
  return (
    <Sheet
      open={text !== undefined}
      onOpenChange={onClose}
      title={title}
      closeLabel={rendererCopy["common.action.close"]}
      initialFocus={area}
      unsaved={isChanged}
      onDiscard={track("unsaved_discard")}
      alert={edit.isRefused && <Notice>{rendererCopy["chat.composer.pasted_text.too_long"]}</Notice>}
      actions={
        <DialogCloseButton onClick={track("cancel")}>
          {rendererCopy["common.action.cancel"]}
        </DialogCloseButton>
      }
      primary={
        <Button disabled={!isChanged || edit.value.trim() === ""} onClick={track("save", save)}>
          {rendererCopy["common.action.save"]}
        </Button>
      }
    >
      <AnalyticsScreen name="PastedTextEdit">
        <TextArea
          ref={area}
          label={title}
          rows={14}
          dir="auto"
          spellCheck={false}
          value={edit.value}
          onValueChange={(value) => setEdit({ ...edit, value, isRefused: false })}
        />
      </AnalyticsScreen>
    </Sheet>
  );
}
