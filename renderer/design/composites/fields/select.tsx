/*
 * Draws a labelled drop-down on top of Base UI's select; the parent holds the chosen value, and
 * only the open state lives here. Both directions go through one lookup in the options: the
 * incoming value is matched before it reaches the library, and a picked value is matched before
 * the parent hears of it. The list is rendered through a portal, inside a shortcut scope that
 * follows the open state.
 */
import { Select as BaseSelect } from "@base-ui/react/select";
import { useState } from "react";
import { POPUP_GAP_PX } from "@/renderer/design/composites/menus/popup-placement";
import { CheckIcon, ChevronDownIcon } from "@/renderer/design/foundation/icons/icons";
import { usePortalContainer } from "@/renderer/design/foundation/overlays/portal-container";
import { ShortcutScope } from "@/renderer/design/foundation/shortcuts/shortcut-scope";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import {
  FOCUS_RINGS,
  POPUP_STYLES,
  SCROLL_FADE_STYLES,
  textLineStyles,
} from "@/renderer/design/foundation/styles/style-sets";
import type { ChoiceOption } from "./choice-option";
import listStyles from "./option-list.module.css";
import styles from "./select.module.css";

type Props<Value extends string> = Readonly<{
  label: string;
  /**
   * Values must be unique: they serve as React keys and as what the lookup goes by.
   */
  options: readonly ChoiceOption<Value>[];
  value?: Value;
  onValueChange(value: Value): void;
  placeholder?: string;
  disabled?: boolean;
  className?: string;
}>;

/** A compact drop-down for a secondary setting in a row or a form. */
export function Select<Value extends string>(props: Props<Value>) {
  const { label, options, value, onValueChange, placeholder, disabled, className } = props;
  const container = usePortalContainer();
  const [open, setOpen] = useState(false);
  // Finds nothing for undefined, null or a value that no option has.
  const optionOf = (wanted?: string | null) => options.find((option) => option.value === wanted);
  const chosen = optionOf(value);

  function choose(next: Value | null) {
    // The library may report null. Taking the value from the option found drops that case and
    // gives the parent a proper `Value`.
    const option = optionOf(next);
    if (option) onValueChange(option.value);
  }

  // `null` rather than undefined keeps the root controlled while nothing is chosen, and brings up
  // the placeholder: with the options "a" and "b", a value of "gone" finds no option and becomes
  // null. `items` lets the trigger show the label that belongs to the value, even before the list
  // was ever opened.
  return (
    <BaseSelect.Root
      items={options}
      value={chosen?.value ?? null}
      onValueChange={choose}
      open={open}
      onOpenChange={setOpen}
      disabled={disabled}
    >
      <BaseSelect.Trigger
        aria-label={label}
        className={classNames(styles.trigger, FOCUS_RINGS.outside, className)}
      >
        <BaseSelect.Value placeholder={placeholder} className={textLineStyles.line} />
        <ChevronDownIcon size={14} />
      </BaseSelect.Trigger>
      <BaseSelect.Portal container={container}>
        <BaseSelect.Positioner
          alignItemWithTrigger={false}
          align="end"
          sideOffset={POPUP_GAP_PX}
          className={POPUP_STYLES.positioner}
        >
          <BaseSelect.Popup className={classNames(POPUP_STYLES.surface, styles.popup)}>
            <ShortcutScope open={open}>
              <BaseSelect.List
                aria-label={label}
                className={classNames(listStyles.list, SCROLL_FADE_STYLES.vertical)}
              >
                {options.map((option) => (
                  <SelectOption key={option.value} {...option} />
                ))}
              </BaseSelect.List>
            </ShortcutScope>
          </BaseSelect.Popup>
        </BaseSelect.Positioner>
      </BaseSelect.Portal>
    </BaseSelect.Root>
  );
}

/**
 * The library renders the tick only while the item is selected; the span around it is there in
 * every row.
 */
function SelectOption({ value, label }: ChoiceOption) {
  return (
    <BaseSelect.Item value={value} className={classNames(POPUP_STYLES.row, FOCUS_RINGS.inside)}>
      <span className={styles.mark}>
        <BaseSelect.ItemIndicator>
          <CheckIcon size={16} />
        </BaseSelect.ItemIndicator>
      </span>
      <BaseSelect.ItemText className={listStyles.text}>{label}</BaseSelect.ItemText>
    </BaseSelect.Item>
  );
}
