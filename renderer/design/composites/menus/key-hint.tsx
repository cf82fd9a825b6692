import type { CSSProperties, ReactNode } from "react";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import styles from "./key-hint.module.css";

type Props = Readonly<{
  /** Given, the cap is a hint that comes and goes, as while a modifier is held. */
  shown?: boolean;
  className?: string;
  style?: CSSProperties;
  children: ReactNode;
}>;

export function KeyHint({ shown, className, style, children }: Props) {
  return (
    <kbd
      className={classNames(styles.key, className)}
      style={style}
      dir="ltr"
      data-shown={shown}
      aria-hidden={shown === undefined ? undefined : true}
    >
      {children}
    </kbd>
  );
}
