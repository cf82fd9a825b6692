/*
 * Joins the chip box to the composer. The draft's text goes down as markdown, and each change in
 * the box comes back through setText. Before the box inserts a paste, the files and the card text
 * in it are handed to the composer, and before it breaks a line, the key is tested for sending.
 * During a dictation the field is inert.
 */
import type { KeyboardEvent } from "react";
import { useComposer, useComposerState } from "@/renderer/composer/composer-context";
import { isDictating } from "@/renderer/composer/dictation/is-dictating";
import { classifyPaste } from "@/renderer/composer/field/classify-paste";
import fieldStyles from "@/renderer/composer/field/composer-field.module.css";
import { pastedFiles } from "@/renderer/composer/paste/clipboard-text";
import { useSendAction } from "@/renderer/composer/use-send-action";
import { textDirectionOf } from "@/renderer/design/foundation/typography/text-direction-of";
import { isComposing } from "@/renderer/platform/localization/is-composing";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { LinkChipTextbox } from "./link-chip-textbox";

/** Takes the place of the composer's plain field where links should read as their names. */
export function LinkChipField() {
  const { state, actions } = useComposer();
  const text = useComposerState((snapshot) => snapshot.text);
  const isCovered = useComposerState(isDictating);
  const send = useSendAction();

  const takeAttachments = (clipboard: DataTransfer, converted: string) => {
    const isEditing = state.getSnapshot().editing !== undefined;
    const paste = classifyPaste({ files: pastedFiles(clipboard), converted }, !isEditing);
    if (paste.files.length > 0 || paste.cardText !== undefined) actions.paste(paste.files, paste.cardText);
    // The card stands for what would have replaced the selection, so the selected text goes too,
    // by a command that Undo can take back.
    if (paste.cardText !== undefined && !document.getSelection()?.isCollapsed) document.execCommand("delete");
    return paste.text === "";
  };

  const sendByKey = (event: KeyboardEvent) => {
    const { key, shiftKey, altKey, metaKey, ctrlKey, repeat, nativeEvent } = event;
    if (key !== "Enter" || shiftKey || altKey || isComposing(nativeEvent)) return;
    // With Enter as the send key, Ctrl or Meta may be held as well; otherwise one of them must be.
    // An Enter that returns here goes on to the box as a line break.
    if (state.getSnapshot().keys.send !== "Enter" && !metaKey && !ctrlKey) return;
    event.preventDefault();
    // Held a little long, the key that saves an edit must not send the draft that comes back.
    if (!repeat) send();
  };

  return (
    <div inert={isCovered} className={fieldStyles.box}>
      <LinkChipTextbox
        value={text}
        onChange={actions.setText}
        onPaste={takeAttachments}
        onKeyDown={sendByKey}
        placeholder={rendererCopy["chat.composer.placeholder"]}
        dir={textDirectionOf(text)}
      />
    </div>
  );
}
