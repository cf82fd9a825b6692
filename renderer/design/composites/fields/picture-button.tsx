/*
 * Builds one pill of picture, title and optional subtitle, and puts it in a `button` or a plain
 * `span` depending on whether there is an `onClick`.
 */
import type { ComponentProps, ReactNode } from "react";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import {
  FOCUS_RINGS,
  GLASS_STYLES,
  textLineStyles,
  WASH_STYLES,
} from "@/renderer/design/foundation/styles/style-sets";
import styles from "./picture-button.module.css";

/**
 * The native `title` is a tooltip; here the name is taken for the visible text instead.
 */
type Props = Omit<ComponentProps<"button">, "title" | "children"> &
  Readonly<{ picture: ReactNode; title: string; subtitle?: ReactNode }>;

/** A glass pill with a picture and a name. It is a button only when it has an `onClick`. */
export function PictureButton({ picture, title, subtitle, className, ...button }: Props) {
  const pill = classNames(styles.pill, GLASS_STYLES.surface, className);
  const content = (
    <>
      <span className={styles.picture}>{picture}</span>
      <span className={styles.text}>
        <span className={classNames(styles.title, textLineStyles.line)} dir="auto">
          {title}
        </span>
        {subtitle && <span className={classNames(styles.subtitle, textLineStyles.line)}>{subtitle}</span>}
      </span>
    </>
  );
  // Of the remaining button props only `style` reaches the span; a `ref`, `disabled` or ARIA
  // attribute is dropped.
  if (!button.onClick) {
    return (
      <span className={pill} style={button.style}>
        {content}
      </span>
    );
  }
  // `type` comes before the spread, so a caller may pass "submit"; without it, a press inside a
  // form doesn't send the form.
  return (
    <button type="button" {...button} className={classNames(pill, WASH_STYLES.wash, FOCUS_RINGS.outside)}>
      {content}
    </button>
  );
}
