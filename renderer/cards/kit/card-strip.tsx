import type { ReactNode } from "react";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { FOCUS_RINGS, SCROLL_FADE_STYLES } from "@/renderer/design/foundation/styles/style-sets";
import styles from "./card-parts.module.css";

type Props = Readonly<{
  /** Names a strip in which nothing can be pressed. It takes the focus itself then, to scroll by the keys. */
  label?: string;
  children: ReactNode;
}>;

/** Cards or pictures side by side, which scroll where they don't fit. */
export function CardStrip({ label, children }: Props) {
  return (
    <div
      {...(label !== undefined && { role: "group", "aria-label": label, tabIndex: 0 })}
      className={classNames(SCROLL_FADE_STYLES.horizontal, FOCUS_RINGS.inside, styles.strip)}
    >
      {children}
    </div>
  );
}
