/*
 * Lets somebody edit a row of recipients, with the finished ones as chips and the one being typed
 * in an input. The parent owns the row: keys, pastes, double clicks and blurs work out a new
 * `AddressRow` and hand it to `onChange`, and the field keeps no copy. Typed text becomes a chip
 * through `commitTyping`, on Enter or when the focus leaves, whereas typing and pasted lines go
 * through `typeInto`.
 */
import { type ClipboardEvent, type KeyboardEvent, type MouseEvent, useId, useRef } from "react";
import { isBackspaceBeyondText } from "@/renderer/design/composites/fields/field-keys";
import { CloseIcon } from "@/renderer/design/foundation/icons/icons";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { FOCUS_RINGS } from "@/renderer/design/foundation/styles/style-sets";
import { isComposing } from "@/renderer/platform/localization/is-composing";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import styles from "./email-edit-form.module.css";
import { type AddressRow, commitTyping, isEmailAddress, typeInto } from "./email-fields";

type Props = Readonly<{
  label: string;
  row: AddressRow;
  onChange(row: AddressRow): void;
  disabled: boolean;
}>;

/** Recipients as chips, and after them whoever is being added. */
export function AddressField({ label, row, onChange, disabled }: Props) {
  const id = useId();
  const input = useRef<HTMLInputElement>(null);
  const { addresses, typing } = row;
  const without = (index: number) => addresses.filter((_, each) => each !== index);

  function commit(): void {
    // Blank typing reports nothing, so merely passing through the field doesn't count as a change
    // for the parent.
    if (typing.trim()) onChange(commitTyping(row));
  }

  function handleKey(event: KeyboardEvent<HTMLInputElement>): void {
    const { key, metaKey, ctrlKey, altKey, shiftKey, nativeEvent } = event;
    // While an input method is composing, Enter confirms its suggestion and must not make a chip
    // of half a word. Combinations with a modifier keep their usual meaning.
    if (isComposing(nativeEvent) || metaKey || ctrlKey || altKey || shiftKey) return;
    if (key === "Enter" && typing.trim()) {
      event.preventDefault();
      commit();
    } else if (addresses.length > 0 && isBackspaceBeyondText(event)) {
      // Takes off the last chip and leaves `typing` as it is. With no chips the branch isn't
      // reached, and the key does what it usually does.
      event.preventDefault();
      onChange({ ...row, addresses: addresses.slice(0, -1) });
    }
  }

  /** An input would join the lines of a copied column into one word. */
  function pasteLines(event: ClipboardEvent<HTMLInputElement>): void {
    const text = event.clipboardData.getData("text");
    // Text on a single line is left to the browser and arrives through the input's own change
    // event.
    if (!/[\r\n]/.test(text)) return;
    event.preventDefault();
    // The pasted text replaces the selection, as a normal paste would. Without a reported
    // selection, `start` is all that was typed and `end` is empty, so it goes to the end.
    const { selectionStart, selectionEnd } = event.currentTarget;
    const start = typing.slice(0, selectionStart ?? typing.length);
    const end = typing.slice(selectionEnd ?? typing.length);
    // A run of line breaks with the space around it becomes one comma: “Maya”, an empty line and
    // “Theo” give “Maya, Theo”, not an empty recipient between them.
    onChange(typeInto(row, start + text.replace(/\s*[\r\n]+\s*/g, ", ") + end));
  }

  function edit(index: number): void {
    // What is half typed is committed first, since the chip's address is about to take its place
    // in the input. With the chips Maya and Theo and “Robin” typed, editing Maya should leave Theo
    // and Robin as chips. Filtering by the old index relies on `commitTyping` leaving the existing
    // chips where they are.
    const committed = commitTyping(row).addresses.filter((_, each) => each !== index);
    onChange({ addresses: committed, typing: addresses[index] ?? "" });
    input.current?.focus();
  }

  function focusFromRow(event: MouseEvent): void {
    if (event.target instanceof HTMLElement && event.target.closest("button, input")) return;
    // The default of a press here would take the focus from the input, and the blur would commit a
    // half-typed address. Presses on buttons and on the input itself are let through above.
    event.preventDefault();
    input.current?.focus();
  }

  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: The row only widens the input for the pointer.
    <div className={styles.row} data-field onMouseDown={focusFromRow}>
      <label htmlFor={id} className={styles.label}>
        {label}
      </label>
      <div className={styles.addresses}>
        {addresses.map((address, index) => (
          // biome-ignore lint/a11y/noStaticElementInteractions: A shortcut for the pointer. Keys remove and type anew.
          <span
            // biome-ignore lint/suspicious/noArrayIndexKey: An address may stand there twice.
            key={`${index} ${address}`}
            className={styles.chip}
            data-invalid={!isEmailAddress(address) || undefined}
            onDoubleClick={disabled ? undefined : () => edit(index)}
          >
            <bdi className={styles.address}>{address}</bdi>
            <button
              type="button"
              aria-label={rendererCopy["sharing.remove_recipient"]({ name: address })}
              disabled={disabled}
              className={classNames(styles.remove, FOCUS_RINGS.outside)}
              onClick={() => {
                onChange({ ...row, addresses: without(index) });
                // The pressed button disappears with its chip, so the focus is put in the input
                // instead of being lost.
                input.current?.focus();
              }}
            >
              <CloseIcon size={10} />
            </button>
          </span>
        ))}
        <input
          ref={input}
          id={id}
          className={styles.input}
          inputMode="email"
          dir="ltr"
          autoComplete="off"
          autoCapitalize="none"
          spellCheck={false}
          value={typing}
          disabled={disabled}
          onChange={({ currentTarget }) => onChange(typeInto(row, currentTarget.value))}
          onKeyDown={handleKey}
          onPaste={pasteLines}
          // Whoever looks the address up in another window goes on typing it.
          onBlur={({ target }) => target.ownerDocument.activeElement === target || commit()}
        />
      </div>
    </div>
  );
}
