import type { CSSProperties, ReactNode } from "react";
import styles from "./tool-card.module.css";

type Props = Readonly<{
  children?: ReactNode;
  /** Cut after so many. */
  lines?: number;
  style?: CSSProperties;
}>;

export function ToolCardTitle({ children, lines, style }: Props) {
  return (
    <span className={styles.title} style={clamped(lines, style)}>
      {children}
    </span>
  );
}

type TextProps = Props &
  Readonly<{
    tone?: "failure";
    /** For words that aren't the client's own. */
    ownDirection?: boolean;
  }>;

/** What a card says below its title. */
export function ToolCardText({ children, lines, tone, ownDirection, style }: TextProps) {
  return (
    <span
      className={styles.text}
      data-tone={tone}
      dir={ownDirection ? "auto" : undefined}
      style={clamped(lines, style)}
    >
      {children}
    </span>
  );
}

function clamped(lines: number | undefined, style: CSSProperties | undefined): CSSProperties | undefined {
  return lines ? { WebkitLineClamp: lines, ...style } : style;
}
