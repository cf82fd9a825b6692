import type { ComponentProps } from "react";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import styles from "./row-spacing.module.css";
import type { TranscriptRow } from "./transcript-row";

type Props = ComponentProps<"div"> & Readonly<{ /** Without it there is no space. */ row?: TranscriptRow }>;

/** The space around a row, as padding, since a list that measures its rows doesn't see margins. */
export function RowSpacing({ row, className, ...rest }: Props) {
  return (
    <div
      {...rest}
      className={classNames(styles.row, className)}
      data-above={row && spaceAbove(row)}
      data-below={row && spaceBelow(row)}
    />
  );
}

function spaceAbove(row: TranscriptRow): "run" | "inRun" | undefined {
  if (row.kind === "typing") return "run";
  if (!("startsRun" in row)) return row.spaceAbove;
  if (row.belowSeparator) return undefined;
  return row.startsRun ? "run" : "inRun";
}

function spaceBelow(row: TranscriptRow): "text" | undefined {
  return row.kind === "attachments" && row.continues ? "text" : undefined;
}
