/*
 * Joins a text field to a popup of suggestions that the caller supplies and filters. The text
 * lives with the caller: typing and picking go out through `onValueChange` and come back as
 * `value`. The one state kept here tells whether the list is whole or narrowed to the text; typing
 * narrows it, and opening it in another way makes it whole again. The frame puts label, hint and
 * error around the control, while the list is portalled elsewhere.
 */
import { Autocomplete } from "@base-ui/react/autocomplete";
import { useState } from "react";
import { CheckIcon, ChevronDownIcon } from "@/renderer/design/foundation/icons/icons";
import { usePortalContainer } from "@/renderer/design/foundation/overlays/portal-container";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { POPUP_STYLES, SCROLL_FADE_STYLES } from "@/renderer/design/foundation/styles/style-sets";
import { isComposing } from "@/renderer/platform/localization/is-composing";
import styles from "./combobox.module.css";
import fieldStyles from "./field.module.css";
import { FieldFrame, type FieldProps } from "./field-frame";
import listStyles from "./option-list.module.css";

export type SuggestionGroup = Readonly<{ label?: string; items: readonly string[] }>;

type SuggestionsProps = Readonly<{
  value: string;
  /** Shown when nothing matches. */
  emptyLabel: string;
  /** For the list, which doesn't inherit from the surface that the field stands on. */
  colorScheme?: "dark";
}>;

type ControlProps = SuggestionsProps &
  Readonly<{
    onValueChange(text: string): void;
    groups: readonly SuggestionGroup[];
    /**
     * Called during a render while the list is narrowed, so it must have no side effects. It may
     * return groups without items.
     */
    matches(text: string): readonly SuggestionGroup[];
    /**
     * Marks the input and isn't derived from `error`, so a caller that has an error passes both.
     */
    invalid?: boolean;
    placeholder?: string;
    autoFocus?: boolean;
    disabled?: boolean;
    autoComplete?: string;
    /** Password managers leave a field with this attribute alone. */
    "data-1p-ignore"?: boolean | string;
  }>;

type Props = FieldProps & ControlProps & Readonly<{ hint?: string }>;

/** A text field with suggestions. What is typed stays the value: a suggestion only fills it in. */
export function Combobox({ label, name, hint, error, className, style, ...control }: Props) {
  return (
    <FieldFrame {...{ label, name, hint, error, className, style }} size="regular">
      <ComboboxControl {...control} />
    </FieldFrame>
  );
}

function ComboboxControl({
  value,
  onValueChange,
  groups,
  matches,
  emptyLabel,
  colorScheme,
  invalid,
  disabled,
  autoComplete = "off",
  ...input
}: ControlProps) {
  // A filled field would otherwise open on little more than its own text: with "Bergen" in it, the
  // list would offer just "Bergen".
  const [showsAll, setShowsAll] = useState(true);
  // For typed text only. A picked suggestion goes straight to `onValueChange`, so a whole list
  // doesn't shrink to the picked item while it closes.
  const type = (text: string) => {
    setShowsAll(false);
    onValueChange(text);
  };
  // The primitive's filter is switched off, so nothing else narrows the list. Dropping the groups
  // without items keeps a heading from standing over nothing, and lets the empty label show when
  // no group is left.
  const shown = (showsAll ? groups : matches(value)).filter((group) => group.items.length > 0);
  return (
    <Autocomplete.Root
      items={shown}
      filter={null}
      value={value}
      onValueChange={(text, { reason }) => (reason === "input-change" ? type : onValueChange)(text)}
      onOpenChange={(open, { reason }) => {
        // Typing opens the list too and must leave it narrowed, hence the look at the reason.
        // Closing changes nothing, so the list doesn't grow on its way out.
        if (open && reason !== "input-change") setShowsAll(true);
      }}
      openOnInputClick
      disabled={disabled}
    >
      <div className={fieldStyles.frame}>
        <Autocomplete.Input
          {...input}
          autoComplete={autoComplete}
          spellCheck={false}
          // The primitive tells of a composition only at its end.
          onInput={({ nativeEvent, currentTarget }) => {
            // Passes on the text while it is still being composed, so that `value` and the
            // suggestions keep up with it. Other input arrives through the root's `onValueChange`
            // and would be reported twice without the check.
            if (isComposing(nativeEvent as InputEvent)) type(currentTarget.value);
          }}
          onKeyDown={(event) => {
            // With the list closed the primitive would empty the field, as if it were a search.
            const empties = event.key === "Escape" && event.currentTarget.ariaExpanded !== "true";
            // Keys of a composition belong to the input method: its Enter takes a candidate and
            // must not pick a suggestion. Only the primitive's handler is held back, so Escape
            // still gets to a dialog around the field.
            if (empties || isComposing(event.nativeEvent)) event.preventBaseUIHandler();
          }}
          aria-invalid={invalid || undefined}
          className={classNames(fieldStyles.control, fieldStyles.regular)}
        />
        <div className={fieldStyles.action}>
          <Autocomplete.Trigger className={styles.trigger}>
            <ChevronDownIcon size={14} />
          </Autocomplete.Trigger>
        </div>
      </div>
      <ComboboxSuggestions {...{ value, emptyLabel, colorScheme }} />
    </Autocomplete.Root>
  );
}

/**
 * Needs `value` only for the check mark, which a typed text gets as well if it equals an item
 * exactly. Items are keyed by their text, so one must not occur twice in a group; groups are keyed
 * by place, since a label is optional.
 */
function ComboboxSuggestions({ value, emptyLabel, colorScheme }: SuggestionsProps) {
  return (
    <Autocomplete.Portal container={usePortalContainer()}>
      <Autocomplete.Backdrop className={POPUP_STYLES.underlay} />
      <Autocomplete.Positioner sideOffset={4} className={POPUP_STYLES.positioner} style={{ colorScheme }}>
        <Autocomplete.Popup className={classNames(POPUP_STYLES.surface, styles.popup)}>
          <Autocomplete.Empty className={listStyles.empty}>{emptyLabel}</Autocomplete.Empty>
          <Autocomplete.List className={classNames(listStyles.list, SCROLL_FADE_STYLES.vertical)}>
            {({ label, items }: SuggestionGroup, place: number) => (
              <Autocomplete.Group key={place} items={items}>
                {label && (
                  <Autocomplete.GroupLabel className={listStyles.heading}>{label}</Autocomplete.GroupLabel>
                )}
                {items.map((item) => (
                  <Autocomplete.Item key={item} value={item} className={POPUP_STYLES.row}>
                    <span className={listStyles.text}>{item}</span>
                    {item === value && <CheckIcon size={14} />}
                  </Autocomplete.Item>
                ))}
              </Autocomplete.Group>
            )}
          </Autocomplete.List>
        </Autocomplete.Popup>
      </Autocomplete.Positioner>
    </Autocomplete.Portal>
  );
}
