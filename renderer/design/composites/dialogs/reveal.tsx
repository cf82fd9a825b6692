import type { CSSProperties, ReactNode } from "react";
import { useCollapse } from "@/renderer/design/foundation/motion/use-collapse";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import styles from "./reveal.module.css";

type Props = Readonly<{
  open: boolean;
  /** Opens in width instead of height. */
  inline?: boolean;
  /** Makes room and fades at once, instead of one after the other. */
  together?: boolean;
  /** The parent's gap in pixels, so that it collapses with the content. */
  gap?: number;
  className?: string;
  style?: CSSProperties;
  children?: ReactNode;
}>;

/** Makes room for its content and fades it in. The content is unmounted once it has closed. */
export function Reveal({
  open,
  inline = false,
  together = false,
  gap = 0,
  className,
  style,
  children,
}: Props) {
  const { held, ...collapseProps } = useCollapse(
    open,
    inline ? "grid-template-columns" : "grid-template-rows",
  );
  return (
    <div
      className={classNames(styles.reveal, className)}
      style={{ [inline ? "marginInlineStart" : "marginBlockStart"]: -gap, ...style }}
      data-open={open || undefined}
      data-inline={inline || undefined}
      data-together={together || undefined}
      inert={!open}
      {...collapseProps}
    >
      <div className={styles.clip}>
        {held && (
          <div style={inline ? { paddingInlineStart: gap } : { paddingBlockStart: gap }}>{children}</div>
        )}
      </div>
    </div>
  );
}
