/*
 * Stacks an icon, a title, a text and actions, and leaves out each part that isn't given. Title
 * and text sit in an `output` element, a live region, so screen readers can announce them when
 * they change.
 */
import type { ReactNode } from "react";
import type { IconComponent } from "@/renderer/design/foundation/icons/icon";
import styles from "./title-block.module.css";

type Props = Readonly<{
  icon?: IconComponent;
  title?: ReactNode;
  level?: 1 | 2;
  actions?: ReactNode;
  children?: ReactNode;
}>;

/** The centred heading of an empty or a failed state. */
export function TitleBlock({ icon: Icon, title, level = 2, actions, children }: Props) {
  // The level changes only the tag, and the style stays the same.
  const Title = level === 1 ? "h1" : "h2";
  return (
    <div className={styles.block}>
      {Icon && (
        <div className={styles.disc}>
          <Icon size={22} />
        </div>
      )}
      <output className={styles.words}>
        {title && <Title className={styles.title}>{title}</Title>}
        {children && <div className={styles.text}>{children}</div>}
      </output>
      {actions && <div className={styles.actions}>{actions}</div>}
    </div>
  );
}
