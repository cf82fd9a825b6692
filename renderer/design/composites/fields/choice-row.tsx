/*
 * Draws one option of a choice as a label around a native radio button or checkbox, with an
 * optional picture, leading part and detail. The surrounding layout decides between a card and a
 * plain row.
 */
import { type ChangeEventHandler, type ReactNode, type Ref, use, useId } from "react";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { FOCUS_RINGS, WASH_STYLES } from "@/renderer/design/foundation/styles/style-sets";
import styles from "./row.module.css";
import { isGridLayout, RowLayoutContext } from "./row-layout";
import { RowItem, RowLeading, RowText } from "./row-parts";

type Props = Readonly<{
  ref?: Ref<HTMLInputElement>;
  /** Radio rows of one name form a group that the arrow keys move through. */
  name?: string;
  /** A checkbox instead of a radio button. */
  multiple?: boolean;
  checked: boolean;
  onChange: ChangeEventHandler<HTMLInputElement>;
  disabled?: boolean;
  leading?: ReactNode;
  label: ReactNode;
  detail?: ReactNode;
  /** A picture of the option, above its name. */
  preview?: ReactNode;
}>;

/**
 * What isn't taken out here goes to the input as it is, so the row keeps no state: a choice shows
 * once the parent passes `checked` back.
 */
export function ChoiceRow({ multiple = false, leading, label, detail, preview, ...input }: Props) {
  const isCard = isGridLayout(use(RowLayoutContext));
  // The label wraps the whole row, so that a press on its text reaches the input, but it would
  // also put the detail into the input's name. These ids name the input by the title alone and
  // leave the detail as its description.
  const titleId = useId();
  const detailId = useId();
  return (
    <RowItem look={isCard ? "card" : "separated"}>
      <label
        className={classNames(
          styles.line,
          styles.choice,
          isCard ? !input.disabled && WASH_STYLES.wash : styles.hoverable,
          FOCUS_RINGS.insideWithin,
        )}
      >
        {preview && (
          <span className={styles.picture} aria-hidden>
            {preview}
          </span>
        )}
        <span className={styles.option}>
          <input
            {...input}
            type={multiple ? "checkbox" : "radio"}
            aria-labelledby={titleId}
            aria-describedby={detail ? detailId : undefined}
          />
          <RowLeading>{leading}</RowLeading>
          <RowText title={label} {...{ detail, titleId, detailId }} oneLine="detail" tone="light" />
        </span>
      </label>
    </RowItem>
  );
}
