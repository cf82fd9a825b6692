import type { CSSProperties, ReactNode } from "react";
import { useAnimatedItems } from "@/renderer/design/foundation/motion/use-animated-items";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { COLORS } from "@/renderer/design/foundation/tokens/tokens";
import styles from "./circles.module.css";
import { CountCircle } from "./count-circle";

export type ClusterCircle = Readonly<{
  key: string;
  side: number;
  /** Its top inline-start corner, in pixels from the square's. */
  x: number;
  y: number;
  /** Shows "+n" in place of content. */
  count?: number;
  content?: ReactNode;
}>;

type Props = Readonly<{
  circles: readonly ClusterCircle[];
  size: number;
  hasDisc?: boolean;
  discColor?: string;
  className?: string;
  style?: CSSProperties;
}>;

/** Circles in a square. Those that stay glide to their new places; the others pop in and out. */
export function CircleCluster({
  circles,
  size,
  hasDisc = false,
  discColor = COLORS.card,
  className,
  style,
}: Props) {
  const present = useAnimatedItems(circles);
  return (
    <span
      aria-hidden="true"
      className={classNames(styles.frame, className)}
      style={{ inlineSize: size, blockSize: size, ...style }}
    >
      <span
        data-shown={hasDisc ? "" : undefined}
        className={styles.disc}
        style={{ backgroundColor: discColor }}
      />
      {present.map(({ item: { key, side, x, y, count, content }, props }) => (
        <span
          key={key}
          {...props}
          className={classNames(styles.circle, styles.moving)}
          style={{ inlineSize: side, blockSize: side, insetInlineStart: x, insetBlockStart: y }}
        >
          {count ? <CountCircle count={count} side={side} /> : content}
        </span>
      ))}
    </span>
  );
}
