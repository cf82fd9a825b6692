import type { ComponentProps, ReactNode } from "react";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import styles from "./typography.module.css";

type Props = ComponentProps<"div"> & Readonly<{ intro?: ReactNode; actions?: ReactNode }>;

/** Opens a page of settings or a pane. Its children are the title. */
export function PageHeader({ intro, actions, className, children, ...rest }: Props) {
  return (
    <div {...rest} className={classNames(styles.pageHeader, className)}>
      <h2 className={styles.pageTitle}>{children}</h2>
      {actions && <div className={styles.pageActions}>{actions}</div>}
      {intro && <p className={styles.pageIntro}>{intro}</p>}
    </div>
  );
}
