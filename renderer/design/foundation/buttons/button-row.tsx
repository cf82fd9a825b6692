import type { ComponentProps, ReactNode } from "react";
import { currentPlatform } from "@/renderer/design/foundation/current-platform";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import styles from "./button-row.module.css";

type Props = ComponentProps<"div"> &
  Readonly<{
    primary?: ReactNode;
    /** Stands apart, at the start of the row. */
    leading?: ReactNode;
    /** The buttons share the width. */
    fill?: boolean;
  }>;

/** Buttons in the platform's order: the primary first on Windows and last elsewhere, for the Tab key too. */
export function ButtonRow({ primary, leading, fill = false, className, children, ...rest }: Props) {
  const isPrimaryFirst = currentPlatform() === "windows";
  return (
    <div {...rest} data-fill={fill ? "" : undefined} className={classNames(styles.row, className)}>
      {leading && <div className={styles.leading}>{leading}</div>}
      {isPrimaryFirst && primary}
      {children}
      {!isPrimaryFirst && primary}
    </div>
  );
}
