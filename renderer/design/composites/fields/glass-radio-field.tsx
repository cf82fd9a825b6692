/*
 * Draws native radio inputs, visually hidden inside their labels, over a thumb positioned from the
 * index of the chosen value. The caller holds the value: a press only reports through
 * `onValueChange`, and the thumb moves once the new value comes back as a prop. Arrow keys are
 * left to the browser, which chooses as it moves, unless `choosesBySpace` puts a handler on the
 * group that moves the focus alone.
 */
import { type KeyboardEvent, type ReactNode, useId } from "react";
import { inlineDirectionSign } from "@/renderer/design/foundation/hooks/inline-direction-sign";
import { useLastDefined } from "@/renderer/design/foundation/hooks/use-last-defined";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import {
  FOCUS_RINGS,
  GLASS_STYLES,
  VISUALLY_HIDDEN_STYLE,
} from "@/renderer/design/foundation/styles/style-sets";
import type { ChoiceOption } from "./choice-option";
import styles from "./glass-radio-field.module.css";

type Props<Value extends string> = Readonly<{
  label: string;
  /**
   * The values also serve as React keys, so they must be distinct within one field.
   */
  options: readonly (ChoiceOption<Value> & Readonly<{ icon?: ReactNode; disabled?: boolean }>)[];
  value: Value | undefined;
  onValueChange(value: Value): void;
  disabled?: boolean;
  /** Each icon stands above its label. */
  stacked?: boolean;
  /** For a choice that takes effect at once: the arrow keys pass over options, and Space chooses. */
  choosesBySpace?: boolean;
  material?: "field" | "glass";
  className?: string;
}>;

/** A few options side by side in a track, with a thumb that slides to the chosen one. */
export function GlassRadioField<Value extends string>(props: Props<Value>) {
  const { label, options, value, onValueChange, disabled, stacked, choosesBySpace } = props;
  const { material = "field", className } = props;
  // Radios with the same name form one group, so a name of its own keeps two fields on a page from
  // clearing each other.
  const name = useId();
  // This is -1 both for `undefined` and for a value that no option has.
  const chosen = options.findIndex((option) => option.value === value);
  // Without a choice the thumb fades out where it stood.
  const place = useLastDefined(chosen === -1 ? undefined : chosen) ?? 0;
  // The thumb's shift is a percentage of its own width: with three options and the third chosen,
  // place 2 gives 200%, two thumbs along.
  return (
    <div
      role="radiogroup"
      aria-label={label}
      onKeyDown={choosesBySpace ? moveWithoutChoosing : undefined}
      className={classNames(styles.track, material === "glass" && GLASS_STYLES.surface, className)}
      data-material={material}
      data-stacked={stacked || undefined}
    >
      <span
        aria-hidden
        className={styles.thumb}
        style={{
          inlineSize: `calc((100% - 8px) / ${options.length})`,
          translate: `calc(${place * 100}% * var(--inline-sign))`,
          opacity: chosen === -1 ? 0 : 1,
        }}
      />
      {options.map((option) => (
        <label key={option.value} className={classNames(styles.option, FOCUS_RINGS.insideWithin)}>
          <input
            type="radio"
            name={name}
            checked={option.value === value}
            disabled={disabled || option.disabled}
            onChange={() => onValueChange(option.value)}
            className={VISUALLY_HIDDEN_STYLE}
          />
          {option.icon && (
            <span aria-hidden className={styles.icon}>
              {option.icon}
            </span>
          )}
          {option.label}
        </label>
      ))}
    </div>
  );
}

/**
 * Moves the focus among the enabled radios and wraps at both ends. Focusing a radio from script
 * doesn't check it, so `onValueChange` waits for Space or a click.
 */
function moveWithoutChoosing(event: KeyboardEvent<HTMLElement>): void {
  const onwards = inlineDirectionSign(event.currentTarget) > 0 ? "ArrowRight" : "ArrowLeft";
  const isNext = event.key === "ArrowDown" || event.key === onwards;
  if (!isNext && !event.key.startsWith("Arrow")) return;
  // Otherwise the browser would check the radio it moves to.
  event.preventDefault();
  const options = [...event.currentTarget.querySelectorAll<HTMLInputElement>("input:enabled")];
  const place = options.indexOf(event.target as HTMLInputElement) + (isNext ? 1 : -1);
  // With three enabled radios, a step on from the last gives 3 % 3 = 0, the first; a step back
  // from the first gives -1, which `at` reads as the last.
  options.at(place % options.length)?.focus();
}
