import type { CSSProperties, ReactNode } from "react";
import { useAnimatedItems } from "@/renderer/design/foundation/motion/use-animated-items";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import styles from "./fade-swap.module.css";

type Props = Readonly<{
  /** Names the content. Plain text names itself. */
  id?: string | number;
  fade?: boolean;
  className?: string;
  style?: CSSProperties;
  children?: ReactNode;
}>;

/** Cross-fades from the old content to the new in one cell. Under the same `id`, content updates in place. */
export function FadeSwap({ id, fade = true, className, style, children }: Props) {
  const isText = typeof children === "string" || typeof children === "number";
  const layers = useAnimatedItems([{ key: String(id ?? (isText ? children : "")), children }], fade);
  return (
    <span className={classNames(styles.cell, className)} style={style}>
      {layers.map(({ item, isLeaving, props }) => (
        <span
          key={item.key}
          {...props}
          inert={isLeaving}
          aria-hidden={isLeaving || undefined}
          className={styles.layer}
        >
          {item.children}
        </span>
      ))}
    </span>
  );
}
