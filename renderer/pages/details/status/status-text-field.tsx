/*
 * Edits a status as one line: an emoji picked in a popover next to a text input. The caller owns
 * both values and gets each change through its callback, so nothing is saved here; only whether
 * the picker is open is local state. Typed text goes through limitStatusText before it reaches
 * onTextChange, and a countdown appears as the limit gets close.
 */
import { type RefObject, useState } from "react";
import { EmojiPickerPopover } from "@/renderer/design/composites/menus/emoji/emoji-picker-popover";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { FOCUS_RINGS } from "@/renderer/design/foundation/styles/style-sets";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { lengthOf, limitStatusText, STATUS_TEXT_LIMIT } from "./limit-status-text";
import styles from "./status.module.css";

type Props = Readonly<{
  emoji: string | undefined;
  onEmojiChange(emoji: string | undefined): void;
  text: string;
  onTextChange(text: string): void;
  field: RefObject<HTMLInputElement | null>;
}>;

/**
 * The counter shows once this many or fewer remain: with 11 left there is none, with 10 left it
 * reads "10".
 */
const COUNTS_FROM = 10;

/** The emoji and the words of a status, in one line. */
export function StatusTextField({ emoji, onEmojiChange, text, onTextChange, field }: Props) {
  const [isPicking, setPicking] = useState(false);
  // Measured with lengthOf rather than text.length, from the same module as the limit. At 0 or
  // below, data-full is set on the counter; above that, undefined leaves the attribute out.
  const remaining = STATUS_TEXT_LIMIT - lengthOf(text);
  return (
    <div className={classNames(styles.field, FOCUS_RINGS.outsideWithin)}>
      <EmojiPickerPopover
        label={rendererCopy["members.status.emoji"]}
        open={isPicking}
        onOpenChange={setPicking}
        value={emoji}
        onValueChange={onEmojiChange}
        align="start"
        trigger={
          <button
            type="button"
            className={classNames(styles.emoji, FOCUS_RINGS.inside)}
            aria-label={
              emoji
                ? `${rendererCopy["members.status.emoji"]} ${emoji}`
                : rendererCopy["members.status.choose_emoji"]
            }
            data-empty={emoji ? undefined : ""}
          >
            {emoji ?? "🙂"}
          </button>
        }
      />
      <input
        ref={field}
        className={styles.text}
        value={text}
        placeholder={rendererCopy["members.status.placeholder"]}
        aria-label={rendererCopy["members.status.text"]}
        autoComplete="off"
        enterKeyHint="done"
        onChange={({ target }) => onTextChange(limitStatusText(target.value))}
      />
      {remaining <= COUNTS_FROM && (
        <span className={styles.counter} data-full={remaining <= 0 || undefined}>
          {remaining}
        </span>
      )}
    </div>
  );
}
