import { memo, type RefObject, useRef, useState } from "react";
import { DialogCloseButton } from "@/renderer/design/composites/dialogs/dialog-parts";
import { Sheet } from "@/renderer/design/composites/dialogs/sheet";
import { Notice } from "@/renderer/design/composites/fields/notice";
import { TextArea } from "@/renderer/design/composites/fields/text-area";
import { useOnVisible } from "@/renderer/design/composites/menus/use-on-visible";
import { AnalyticsScreen } from "@/renderer/design/foundation/analytics/analytics-screen";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { useStableCallback } from "@/renderer/design/foundation/hooks/use-stable-callback";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import styles from "./pasted-text-editor.module.css";

type Props = Readonly<{
  /** Absent while it is closed. */
  text?: string;
  /** What had been changed when an earlier editor ended: the new text of each such part, by its index. */
  changes?: Changes;
  onChange?(changes: Changes | undefined): void;
  /** False refuses the text as too long. */
  onSave(text: string): boolean;
  onClose(): void;
}>;

export function PastedTextEditor({ text, changes, onChange, onSave, onClose }: Props) {
  const track = useTrackAction();
  const area = useRef<HTMLTextAreaElement>(null);
  const [given, setGiven] = useState<string>();
  const [edit, setEdit] = useState<Edit>({ saved: [], parts: [], isRefused: false });
  if (text !== given) {
    setGiven(text);
    const saved = text === undefined ? undefined : partsOf(text);
    const parts = saved?.map((part, index) => changes?.get(index) ?? part);
    if (saved && parts) setEdit({ saved, parts, isRefused: false });
  }
  const isChanged = changesIn(edit) !== undefined;
  const isBlank = edit.parts.every((part) => part.trim() === "");

  const change = useStableCallback((index: number, part: string) => {
    const next = { saved: edit.saved, parts: edit.parts.with(index, part), isRefused: false };
    setEdit(next);
    onChange?.(changesIn(next));
  });

  function save(): void {
    if (onSave(edit.parts.join("").trim())) onClose();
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
        <Button disabled={!isChanged || isBlank} onClick={track("save", save)}>
          {rendererCopy["common.action.save"]}
        </Button>
      }
    >
      <AnalyticsScreen name="PastedTextEdit">
        {edit.parts.map((part, index) => (
          <Part
            // biome-ignore lint/suspicious/noArrayIndexKey: a part is known by its place
            key={index}
            index={index}
            text={part}
            area={index === 0 ? area : undefined}
            onChange={change}
          />
        ))}
      </AnalyticsScreen>
    </Sheet>
  );
}

type Changes = ReadonlyMap<number, string>;

type Edit = Readonly<{
  saved: readonly string[];
  parts: readonly string[];
  isRefused: boolean;
}>;

/** Nothing when all is as it was. The other parts of a long text would take a while to store. */
function changesIn({ saved, parts }: Edit): Changes | undefined {
  const changed = parts.flatMap((part, index) => (part === saved[index] ? [] : [[index, part] as const]));
  return changed.length > 0 ? new Map(changed) : undefined;
}

/**
 * The browser goes through all of a text area's text with every key, which takes it a second where there are two
 * million characters. So the longest texts are edited in several areas. Hardly any text needs a second one.
 */
const PART = /.{1,50000}(?:\n|$)|.{1,50000}/gsu;

function partsOf(text: string): readonly string[] {
  // A field knows only one kind of line break, and the difference is no edit.
  return text.replace(/\r\n?/g, "\n").match(PART) ?? [""];
}

type PartProps = Readonly<{
  index: number;
  text: string;
  /** The first one's, which is there at once. */
  area?: RefObject<HTMLTextAreaElement | null>;
  onChange(index: number, text: string): void;
}>;

const Part = memo(function Part({ index, text, area, onChange }: PartProps) {
  // Laying out the texts of all would take seconds.
  const [isFilled, setFilled] = useState(area !== undefined);
  const watched = useOnVisible<HTMLTextAreaElement>(isFilled ? undefined : () => setFilled(true));
  return (
    <TextArea
      ref={area ?? watched}
      label={rendererCopy["chat.composer.pasted_text.edit"]}
      rows={14}
      dir="auto"
      spellCheck={false}
      className={styles.part}
      value={isFilled ? text : ""}
      readOnly={!isFilled}
      onValueChange={(value) => onChange(index, value)}
    />
  );
});
