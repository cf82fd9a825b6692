import type { CSSProperties, ReactNode } from "react";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { textLineStyles } from "@/renderer/design/foundation/styles/style-sets";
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

/** A name or an amount, on one line. */
export function ToolCardHeadline({ children }: Readonly<{ children?: ReactNode }>) {
  return <span className={classNames(textLineStyles.line, styles.headline)}>{children}</span>;
}

/** What the card is about to pass on: an excerpt, a message, a reason. */
export function ToolCardBody({ children, lines, style }: Props) {
  return (
    <span className={styles.body} dir="auto" style={clamped(lines, style)}>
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
