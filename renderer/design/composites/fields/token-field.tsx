/*
 * Renders a text input preceded by removable chips. The caller owns both the text and the chips:
 * typing, clearing and removing only report through callbacks, and the next props show the
 * outcome. Keys go through `handleKey`, which gives way to a composition first, then deals with
 * Escape and Backspace, and hands the caller what is left. Presses on the bare box, a chip or the
 * clear button lead the focus back to the input, so that typing can go on.
 */
import {
  type KeyboardEvent,
  type MouseEvent,
  type ReactNode,
  type Ref,
  useId,
  useImperativeHandle,
  useLayoutEffect,
  useRef,
} from "react";
import { keepComposition } from "@/renderer/design/composites/events/escape-key";
import { IconButton } from "@/renderer/design/foundation/buttons/icon-button";
import { CloseIcon, SearchIcon } from "@/renderer/design/foundation/icons/icons";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { FOCUS_RINGS, textLineStyles } from "@/renderer/design/foundation/styles/style-sets";
import { textDirectionOf } from "@/renderer/design/foundation/typography/text-direction-of";
import { isComposing } from "@/renderer/platform/localization/is-composing";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import fieldStyles from "./field.module.css";
import { isBackspaceBeyondText } from "./field-keys";
import { scrollbarStyles } from "./scrollbar-styles";
import styles from "./token-field.module.css";

/**
 * `key` is both the React key and what `onRemoveToken` receives, so it must be unique in the list.
 * `removeLabel` names the button for assistive technology, because pressing a chip removes it.
 */
type FieldToken = Readonly<{ key: string; label: string; removeLabel: string; leading?: ReactNode }>;

type Props = Readonly<{
  /** The accessible name, and the placeholder until there is a token. */
  label: string;
  /** Stands at the start, in place of the search icon. */
  prefix?: ReactNode;
  /**
   * The placeholder once there is a token. Falls back to `label`.
   */
  addPlaceholder?: string;
  tokens: readonly FieldToken[];
  onRemoveToken(key: string): void;
  /**
   * Stops removal by chip and by Backspace. The input itself stays editable.
   */
  tokensDisabled?: boolean;
  value: string;
  onValueChange(text: string): void;
  /** Gets the keys that the field has no use for. */
  onKeyDown?(event: KeyboardEvent<HTMLInputElement>): void;
  inputRef?: Ref<HTMLInputElement | null>;
  className?: string;
}>;

/** A recipients line: those already chosen as chips, then the text that searches for more. */
export function TokenField(props: Props) {
  const {
    label,
    prefix,
    addPlaceholder = label,
    tokens,
    tokensDisabled = false,
    value,
    onValueChange,
  } = props;
  const id = useId();
  const box = useRef<HTMLDivElement>(null);
  const input = useRef<HTMLInputElement>(null);
  // The field needs a ref of its own to move the focus, so the caller's ref is given the same
  // element. No dependencies are needed, as the input stays mounted as long as the field does.
  useImperativeHandle<HTMLInputElement | null, HTMLInputElement | null>(
    props.inputRef,
    () => input.current,
    [],
  );

  // A new chip may push the input out of sight.
  useLayoutEffect(() => {
    // Depends on the count alone, so exchanging one token for another does not scroll.
    if (tokens.length > 0) box.current?.scrollTo({ top: box.current.scrollHeight });
  }, [tokens.length]);

  function handleKey(event: KeyboardEvent<HTMLInputElement>) {
    // Must come first: during a composition Escape and Backspace belong to the input method, and
    // acting on them would clear text or remove a chip.
    if (isComposing(event.nativeEvent)) return keepComposition(event);
    // The chip next to the text. Undefined when there is none or they are disabled, and then
    // Backspace goes to the caller like other keys.
    const removable = tokensDisabled ? undefined : tokens.at(-1);
    // Only text makes Escape the field's own. With an empty value the press goes to the caller and
    // bubbles on, so a second Escape can still close what lies around.
    if (event.key === "Escape" && value !== "") {
      event.preventDefault();
      // A dialog around the field would close on the same press.
      event.stopPropagation();
      onValueChange("");
    } else if (removable && isBackspaceBeyondText(event)) {
      event.preventDefault();
      props.onRemoveToken(removable.key);
    } else {
      props.onKeyDown?.(event);
    }
  }

  function focusFromBox(event: MouseEvent) {
    // Presses on the chips, the label or the input bubble up to here with another target and keep
    // their own behaviour.
    if (event.target !== event.currentTarget) return;
    // The default action of the press would take the focus away from the input again.
    event.preventDefault();
    input.current?.focus();
  }

  /** For the buttons that go away by being pressed. */
  function thenFocusInput(action: () => void) {
    // Without this the focus would be lost together with the pressed button.
    return () => {
      action();
      input.current?.focus();
    };
  }

  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: the box only widens the input for the pointer
    <div
      ref={box}
      className={classNames(fieldStyles.control, styles.box, scrollbarStyles.thin, props.className)}
      onMouseDown={focusFromBox}
    >
      <label htmlFor={id} className={styles.prefix}>
        {prefix ?? <SearchIcon size={16} />}
      </label>
      {tokens.map((token) => (
        <button
          key={token.key}
          type="button"
          aria-label={token.removeLabel}
          disabled={tokensDisabled}
          className={classNames(styles.chip, FOCUS_RINGS.outside)}
          onClick={thenFocusInput(() => props.onRemoveToken(token.key))}
        >
          {token.leading && <span className={styles.leading}>{token.leading}</span>}
          <bdi className={textLineStyles.line}>{token.label}</bdi>
          <CloseIcon size={12} />
        </button>
      ))}
      <span className={styles.entry}>
        <input
          ref={input}
          id={id}
          type="search"
          autoComplete="off"
          spellCheck={false}
          dir={textDirectionOf(value)}
          aria-label={label}
          placeholder={tokens.length > 0 ? addPlaceholder : label}
          value={value}
          onChange={(event) => onValueChange(event.currentTarget.value)}
          onKeyDown={handleKey}
          className={styles.input}
        />
        {value !== "" && (
          <IconButton
            label={rendererCopy["common.action.clear"]}
            size="compact"
            tabIndex={-1}
            onMouseDown={(event) => event.preventDefault()}
            onClick={thenFocusInput(() => onValueChange(""))}
          >
            <CloseIcon size={14} />
          </IconButton>
        )}
      </span>
    </div>
  );
}
