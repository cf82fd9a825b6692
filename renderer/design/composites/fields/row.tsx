import { type AriaAttributes, type MouseEvent, type ReactNode, type Ref, use } from "react";
import { FadeSwap } from "@/renderer/design/foundation/content/fade-swap";
import {
  ChevronDownIcon,
  ChevronForwardIcon,
  ChevronUpIcon,
  ComposeIcon,
} from "@/renderer/design/foundation/icons/icons";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { FOCUS_RINGS } from "@/renderer/design/foundation/styles/style-sets";
import styles from "./row.module.css";
import { isGridLayout, type RowLayout, RowLayoutContext } from "./row-layout";
import { RowItem, RowLeading, RowText } from "./row-parts";
import { Spinner } from "./spinner";

export type RowProps = Readonly<{
  title: ReactNode;
  leading?: ReactNode;
  detail?: ReactNode;
  /** Makes the row a button. */
  onClick?(event: MouseEvent<HTMLButtonElement>): void;
  /** A control at the end of a row that is no button itself. */
  action?: ReactNode;
  /** The row leads to another page. */
  opens?: boolean;
  /** The row adds something. */
  adds?: boolean;
  /** The row shows or hides content. */
  expanded?: boolean;
  /** A value or a badge at the row's end. */
  preview?: ReactNode;
  disabled?: boolean;
  busy?: boolean;
  /** While it is busy the spinner takes the place of `leading`, and not of `preview`. */
  spinsInFront?: boolean;
  tone?: "default" | "destructive";
  /** Title and detail keep their own line breaks. */
  multiline?: boolean;
  "aria-haspopup"?: AriaAttributes["aria-haspopup"];
  className?: string;
  /** Reaches the button. */
  ref?: Ref<HTMLButtonElement>;
}>;

export function Row(props: RowProps) {
  const { onClick, action, disabled, busy = false, expanded, className, ref } = props;
  const layout = use(RowLayoutContext);
  const isTile = layout === "tiles";
  const line = classNames(styles.line, isTile && styles.tile);
  const content = <RowContent {...props} isTile={isTile} />;
  return (
    <RowItem look={lookIn(layout)} className={className}>
      {onClick ? (
        <button
          ref={ref}
          type="button"
          className={classNames(line, styles.pressable, FOCUS_RINGS.inside)}
          // The row that was pressed keeps the focus while it works.
          disabled={disabled && !busy}
          aria-disabled={busy || undefined}
          aria-busy={busy || undefined}
          aria-haspopup={props["aria-haspopup"]}
          aria-expanded={expanded}
          onClick={busy ? undefined : onClick}
        >
          {content}
        </button>
      ) : (
        <div className={line} aria-busy={busy || undefined}>
          {content}
          {action}
        </div>
      )}
    </RowItem>
  );
}

function lookIn(layout: RowLayout) {
  if (layout === "tiles" || isGridLayout(layout)) return "card";
  return layout === "loose" ? "loose" : "separated";
}

function RowContent({ isTile, ...row }: RowProps & Readonly<{ isTile: boolean }>) {
  const { title, detail, multiline, tone, disabled, onClick } = row;
  const inRow = onClick ? "both" : "title";
  const inTile = onClick ? "detail" : "neither";
  return (
    <>
      <RowLeading>{leadingOf(row, isTile)}</RowLeading>
      <RowText
        {...{ title, detail, multiline, tone }}
        oneLine={isTile ? inTile : inRow}
        dimmed={disabled && !onClick}
      />
      {!isTile && <RowTrailing {...row} />}
    </>
  );
}

function leadingOf({ leading, busy, spinsInFront }: RowProps, isTile: boolean): ReactNode {
  if (leading && isTile && busy) return <Spinner size={20} />;
  if (!spinsInFront) return leading;
  return (
    <FadeSwap id={busy ? "busy" : "idle"} style={{ placeItems: "center" }}>
      {busy ? <Spinner size={16} /> : leading}
    </FadeSwap>
  );
}

function RowTrailing({ preview, busy, spinsInFront, ...row }: RowProps) {
  const Indicator = indicatorOf(row);
  return (
    <span className={styles.trailing}>
      {busy && !spinsInFront ? <Spinner size={16} /> : preview}
      {Indicator && <Indicator size={16} />}
    </span>
  );
}

function indicatorOf({ expanded, adds, opens }: RowProps) {
  if (expanded !== undefined) return expanded ? ChevronUpIcon : ChevronDownIcon;
  if (adds) return ComposeIcon;
  return opens ? ChevronForwardIcon : undefined;
}
