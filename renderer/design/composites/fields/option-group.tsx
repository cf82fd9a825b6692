/*
 * Wraps rows in a section with an optional heading and description, and tells them through two
 * contexts which layout they are in and which element to render. An ordinary group is a `ul` with
 * `li` rows. A choice is a `div` with a radio group or group role, and its rows become `div`s to
 * match. Ids derived from one `useId` tie the heading and description to what they name.
 */
import { Children, type ReactNode, useId } from "react";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import styles from "./option-group.module.css";
import { RowElementContext, type RowLayout, RowLayoutContext } from "./row-layout";
import { SectionHeading } from "./section-heading";

type Props = Readonly<{
  title?: ReactNode;
  /** Names a choice that has no title. */
  label?: string;
  /** Whether the rows are the options of one choice, or of several. */
  isChoice?: boolean | "multiple";
  layout?: RowLayout;
  description?: ReactNode;
  className?: string;
  children?: ReactNode;
}>;

/** A titled group of rows, as settings are made of. */
export function OptionGroup(props: Props) {
  const { title, label, isChoice = false, layout = "list", description, className, children } = props;
  const id = useId();
  // Undefined without a title, so that no attribute points to an element that isn't there.
  const titleId = title ? `${id}-title` : undefined;
  const descriptionId = description ? `${id}-description` : undefined;
  const List = isChoice ? "div" : "ul";
  // A choice carries the name itself, and the section then goes without, so the name isn't given
  // twice. For an ordinary group this is `false`, and spreading it adds nothing.
  const choice = isChoice && {
    role: isChoice === "multiple" ? "group" : "radiogroup",
    "aria-labelledby": titleId,
    "aria-label": title ? undefined : label,
    "aria-describedby": descriptionId,
  };
  // `Children.toArray` leaves out null and booleans, so a group whose conditional rows are all
  // absent renders no empty list.
  return (
    <section
      className={classNames(styles.group, className)}
      data-layout={layout}
      aria-labelledby={isChoice ? undefined : titleId}
      aria-describedby={descriptionId}
    >
      {title && <SectionHeading id={titleId}>{title}</SectionHeading>}
      {Children.toArray(children).length > 0 && (
        <List {...choice} className={styles.rows}>
          <RowLayoutContext value={layout}>
            <RowElementContext value={isChoice ? "div" : "li"}>{children}</RowElementContext>
          </RowLayoutContext>
        </List>
      )}
      {description && (
        <p id={descriptionId} className={styles.description}>
          {description}
        </p>
      )}
    </section>
  );
}
