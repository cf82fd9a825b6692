/*
 * Lets the viewer put together a status from an emoji and a short text. Both values live in the
 * parent and go back through the callbacks; kept here are only whether the picker is open and a
 * ref that lets a second press on the emoji button close it. Typed text passes through
 * limitStatusText before the parent sees it. What is left of the limit sets both the input's
 * maxLength and the counter.
 */
import { type RefObject, useRef, useState } from "react";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { FOCUS_RINGS } from "@/renderer/design/foundation/styles/style-sets";
import { numberFormat } from "@/renderer/platform/localization/formats";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { ReactionEmojiPicker } from "@/renderer/transcript/messages/reaction-emoji-picker";
import { lengthOf, limitStatusText, STATUS_TEXT_LIMIT } from "./limit-status-text";
import styles from "./status.module.css";

type Props = Readonly<{
  emoji: string | undefined;
  onEmojiChange(emoji: string | undefined): void;
  text: string;
  onTextChange(text: string): void;
  field: RefObject<HTMLInputElement | null>;
  readOnly: boolean;
}>;

/**
 * With 10 left the counter appears, with 11 it doesn't yet.
 */
const COUNTS_FROM = 10;

/** The emoji and the words of a status, in one line. */
export function StatusTextField({ emoji, onEmojiChange, text, onTextChange, field, readOnly }: Props) {
  const [isPicking, setPicking] = useState(false);
  const emojiButton = useRef<HTMLButtonElement>(null);
  /** A press on the button is also one outside the picker, and has closed it. */
  const isClosing = useRef(false);
  // Counted by lengthOf and not by text.length, so maxLength is worked out from both: a text of 20
  // code units with 3 left gives 26. That can let in more than fits, and the cutting is left to
  // limitStatusText. With 0 left, maxLength is just the present length.
  const remaining = STATUS_TEXT_LIMIT - lengthOf(text);
  return (
    <div className={classNames(styles.field, FOCUS_RINGS.outsideWithin)}>
      <button
        ref={emojiButton}
        type="button"
        className={classNames(styles.emoji, FOCUS_RINGS.inside)}
        aria-label={
          emoji
            ? `${rendererCopy["members.status.emoji"]} ${emoji}`
            : rendererCopy["members.status.choose_emoji"]
        }
        aria-haspopup="dialog"
        aria-expanded={isPicking}
        data-empty={emoji ? undefined : ""}
        disabled={readOnly}
        onPointerDown={() => {
          // Pointer down comes before click, so isPicking still tells here how things stood before
          // this press. By the time of the click it can be false already.
          isClosing.current = isPicking;
        }}
        onClick={() => {
          if (!isClosing.current) setPicking(true);
          // A click from the keyboard has no pointer down before it, so a true left over from the
          // last press would keep the picker shut.
          isClosing.current = false;
        }}
      >
        {emoji ?? "🙂"}
      </button>
      <ReactionEmojiPicker
        label={rendererCopy["members.status.emoji"]}
        anchor={emojiButton}
        align="start"
        open={isPicking}
        onOpenChange={setPicking}
        value={emoji}
        onValueChange={onEmojiChange}
        finalFocus={emojiButton}
      />
      <input
        ref={field}
        className={styles.text}
        value={text}
        // In a full text, a word that is put in would take as much from its end. An emoji counts two here.
        maxLength={text.length + 2 * remaining}
        readOnly={readOnly}
        placeholder={rendererCopy["members.status.placeholder"]}
        aria-label={rendererCopy["members.status.text"]}
        autoComplete="off"
        enterKeyHint="done"
        onChange={({ target }) => onTextChange(limitStatusText(target.value))}
      />
      {remaining <= COUNTS_FROM && (
        <span className={styles.counter} data-full={remaining <= 0 || undefined}>
          {numberFormat().format(remaining)}
        </span>
      )}
    </div>
  );
}
