/*
 * The browser's own details element holds the open state, and React only mirrors it from the
 * toggle event so that the chevron can follow.
 */
import { type CSSProperties, type ReactNode, useState } from "react";
import { ChevronDownIcon } from "@/renderer/design/foundation/icons/icons";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { FOCUS_RINGS } from "@/renderer/design/foundation/styles/style-sets";
import styles from "./card-parts.module.css";

type Props = Readonly<{
  summary: ReactNode;
  style?: CSSProperties;
  summaryStyle?: CSSProperties;
  children: ReactNode;
}>;

/** Its content shows once the person opens it. */
export function Disclosure({ summary, style, summaryStyle, children }: Props) {
  // Starts closed like the element, which gets no `open`. The children are rendered either way, so
  // what they hold survives closing.
  const [isOpen, setOpen] = useState(false);
  return (
    <details style={style} onToggle={({ currentTarget }) => setOpen(currentTarget.open)}>
      <summary className={classNames(styles.summary, FOCUS_RINGS.outside)} style={summaryStyle}>
        {summary}
        <span className={styles.chevron} data-open={isOpen || undefined}>
          <ChevronDownIcon size={14} />
        </span>
      </summary>
      {children}
    </details>
  );
}
