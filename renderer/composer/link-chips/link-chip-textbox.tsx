import { type ClipboardEvent, type KeyboardEvent, type MouseEvent, useLayoutEffect, useRef } from "react";
import { clipboardText } from "@/renderer/composer/paste/clipboard-text";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { textOfForm } from "./editable-form";
import styles from "./link-chip-textbox.module.css";
import { fillBox, keepLastLine, textBesideSelection, typeIntoBox } from "./type-into-box";

type Props = Readonly<{
  /** Markdown. */
  value: string;
  onChange(text: string): void;
  /** True when nothing is left to insert. */
  onPaste?(clipboard: DataTransfer, text: string): boolean;
  onKeyDown?(event: KeyboardEvent<HTMLElement>): void;
  placeholder?: string;
  readOnly?: boolean;
  dir?: "ltr" | "rtl";
  className?: string;
}>;

/** A box for markdown that shows links as chips. All other markdown, and all HTML, is text in it. */
export function LinkChipTextbox(props: Props) {
  const { value, onChange, onPaste, onKeyDown, placeholder, readOnly = false, dir, className } = props;
  const ref = useRef<HTMLDivElement>(null);

  useLayoutEffect(() => {
    const box = ref.current;
    // Written anew, what the person types would lose its caret and its history.
    if (box && (!box.hasChildNodes() || textOfForm(box) !== value)) fillBox(box, value);
  }, [value]);

  useLayoutEffect(() => {
    const box = ref.current;
    // React's event of this name doesn't tell what is about to happen.
    box?.addEventListener("beforeinput", keepToText);
    return () => box?.removeEventListener("beforeinput", keepToText);
  }, []);

  const paste = (event: ClipboardEvent<HTMLElement>) => {
    event.preventDefault();
    if (readOnly) return;
    const { clipboardData: clipboard, currentTarget: box } = event;
    const text = clipboardText(clipboard, textBesideSelection(box, "before"));
    if (!onPaste?.(clipboard, text) && text) typeIntoBox(box, text);
  };

  return (
    // biome-ignore lint/a11y/useSemanticElements: a text area holds nothing but characters
    <div
      ref={ref}
      role="textbox"
      aria-label={rendererCopy["chat.composer.field"]}
      aria-multiline
      aria-readonly={readOnly}
      aria-placeholder={placeholder}
      contentEditable={!readOnly}
      tabIndex={0}
      dir={dir}
      data-placeholder={placeholder}
      data-empty={value === "" ? "" : undefined}
      className={classNames(styles.textbox, className)}
      onInput={({ currentTarget: box }) => {
        keepLastLine(box);
        onChange(textOfForm(box));
      }}
      onKeyDown={onKeyDown}
      onPaste={paste}
      onDrop={(event) => event.preventDefault()}
      onMouseDown={selectPressedChip}
      onClick={(event) => event.preventDefault()}
      onAuxClick={(event) => event.preventDefault()}
    />
  );
}

/** There is no bold text here, and the browser breaks a line in a different way beside every chip. */
function keepToText(event: InputEvent): void {
  const { inputType, currentTarget: box } = event;
  const breaksLine = inputType === "insertParagraph" || inputType === "insertLineBreak";
  if (!breaksLine && !inputType.startsWith("format")) return;
  event.preventDefault();
  if (breaksLine && box instanceof HTMLElement) typeIntoBox(box, "\n");
}

/** As a link, it would take the focus out of the text. */
function selectPressedChip(event: MouseEvent<HTMLElement>): void {
  const chip = event.target instanceof Element && event.target.closest("a");
  const selection = document.getSelection();
  if (!chip || !selection) return;
  event.preventDefault();
  event.currentTarget.focus({ preventScroll: true });
  const range = document.createRange();
  range.selectNode(chip);
  if (event.shiftKey) selection.extend(range.endContainer, range.endOffset);
  else
    selection.setBaseAndExtent(range.startContainer, range.startOffset, range.endContainer, range.endOffset);
}
