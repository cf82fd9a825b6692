import { type FocusEvent, type KeyboardEvent, type ReactNode, type Ref, useId, useRef } from "react";
import { isEscape, keepComposition } from "@/renderer/design/composites/events/escape-key";
import { IconButton } from "@/renderer/design/foundation/buttons/icon-button";
import { CloseIcon, SearchIcon } from "@/renderer/design/foundation/icons/icons";
import { textDirectionOf } from "@/renderer/design/foundation/typography/text-direction-of";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import styles from "./search-field.module.css";

type FrameLook = Readonly<{
  /** Stands in place of the clear button. */
  trailing?: ReactNode;
  /** The field lies on a surface that a translucent window shines through. */
  overMaterial?: boolean;
}>;

type SearchFieldProps = FrameLook &
  Readonly<{
    /** Its placeholder and its name. */
    label: string;
    value: string;
    onValueChange(text: string): void;
    onFocus?(event: FocusEvent<HTMLInputElement>): void;
    /** Hears every key; an Escape that emptied the field arrives with its default prevented. */
    onKeyDown?(event: KeyboardEvent<HTMLInputElement>): void;
    inputRef?: Ref<HTMLInputElement>;
  }>;

export function SearchField(props: SearchFieldProps) {
  const { label, value, onValueChange, onFocus, onKeyDown, inputRef, ...look } = props;
  const id = useId();
  const isEntering = useRef(false);
  const clear = () => onValueChange("");
  return (
    <SearchFieldFrame id={id} value={value} onClear={clear} {...look}>
      <input
        ref={inputRef}
        id={id}
        type="search"
        autoComplete="off"
        dir={textDirectionOf(value)}
        placeholder={label}
        aria-label={label}
        value={value}
        onChange={(event) => onValueChange(event.target.value)}
        // What was looked for before makes way to what is typed now.
        onMouseDown={({ currentTarget: input }) => {
          isEntering.current = input.ownerDocument.activeElement !== input;
        }}
        onClick={({ currentTarget: input }) => {
          if (isEntering.current && input.selectionStart === input.selectionEnd) input.select();
          isEntering.current = false;
        }}
        onFocus={onFocus}
        onKeyDown={(event) => {
          keepComposition(event);
          if (isEscape(event)) {
            if (value) event.preventDefault();
            clear();
          }
          onKeyDown?.(event);
        }}
      />
    </SearchFieldFrame>
  );
}

type FrameProps = FrameLook &
  Readonly<{
    /** Of the input. */
    id: string;
    value: string;
    onClear(): void;
    children: ReactNode;
  }>;

/** The pill around a search input. */
export function SearchFieldFrame({ id, value, onClear, trailing, overMaterial, children }: FrameProps) {
  return (
    <label className={styles.frame} htmlFor={id} data-over-material={overMaterial || undefined}>
      <SearchIcon />
      {children}
      {trailing ??
        (value !== "" && (
          <IconButton
            label={rendererCopy["common.action.clear"]}
            size="compact"
            // Escape does the same, and Tab leads on to what was found.
            tabIndex={-1}
            onPointerDown={(event) => event.preventDefault()}
            onClick={(event) => {
              onClear();
              event.currentTarget.ownerDocument.getElementById(id)?.focus();
            }}
          >
            <CloseIcon size={14} />
          </IconButton>
        ))}
    </label>
  );
}
