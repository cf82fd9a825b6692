import { type ReactNode, use } from "react";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { textLineStyles } from "@/renderer/design/foundation/styles/style-sets";
import styles from "./row.module.css";
import { RowElementContext } from "./row-layout";

/** For screens that draw rows of their own in a list card. */
export const rowInsetStyles = { inset: styles.separated } as const;

type ItemProps = Readonly<{ look: "card" | "separated" | "loose"; className?: string; children: ReactNode }>;

/** What sets a row apart from its neighbours. */
export function RowItem({ look, className, children }: ItemProps) {
  const Item = use(RowElementContext);
  return <Item className={classNames(styles.item, styles[look], className)}>{children}</Item>;
}

export function RowLeading({ children }: Readonly<{ children: ReactNode }>) {
  return children ? <span className={styles.leading}>{children}</span> : null;
}

type TextProps = Readonly<{
  title: ReactNode;
  detail?: ReactNode;
  /** Which of the two are cut off at the end of their first line. Plain strings, the client's own words, never are. */
  oneLine: "both" | "title" | "detail" | "neither";
  multiline?: boolean;
  dimmed?: boolean;
  tone?: "default" | "destructive" | "light";
  /** Ids by which a control takes the title as its name and the detail as its description. */
  titleId?: string;
  detailId?: string;
}>;

export function RowText({ title, detail, oneLine, multiline, dimmed, tone, titleId, detailId }: TextProps) {
  const flow = (line: "title" | "detail", text: ReactNode) => {
    if (multiline) return styles.multiline;
    const isCut = typeof text !== "string" && (oneLine === "both" || oneLine === line);
    return isCut ? textLineStyles.line : styles.wrapping;
  };
  return (
    <span className={styles.text} aria-disabled={dimmed || undefined}>
      <span id={titleId} className={classNames(styles.title, flow("title", title))} data-tone={tone}>
        {title}
      </span>
      {detail && (
        <span id={detailId} className={classNames(styles.detail, flow("detail", detail))}>
          {detail}
        </span>
      )}
    </span>
  );
}
