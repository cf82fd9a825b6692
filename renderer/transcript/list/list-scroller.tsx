import { Fragment, type ReactNode, type Ref, useCallback, useImperativeHandle, useLayoutEffect } from "react";
import { scrollbarStyles } from "@/renderer/design/composites/fields/scrollbar-styles";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { daysBetween } from "@/renderer/platform/localization/days-between";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { Observable } from "@/renderer/platform/state/observable";
import { useStore } from "@/renderer/platform/state/use-store";
import type { PopRow } from "@/renderer/transcript/motion/use-leaving-bubble-bursts";
import type { RowMotionPlan } from "@/renderer/transcript/motion/use-row-motion";
import { dateLabel } from "@/renderer/transcript/notices/date-label";
import type { TranscriptActions } from "@/renderer/transcript/transcript-actions";
import { OtherDayContext } from "@/renderer/transcript/transcript-contexts";
import type { ListController } from "./list-controller";
import { ListRow } from "./list-row";
import styles from "./transcript-list.module.css";
import { useMessageFocus } from "./use-message-focus";

type Props = Readonly<{
  list: ListController;
  motion: RowMotionPlan;
  onPop: PopRow;
  actions: TranscriptActions;
  now: number;
  insetTop: number;
  insetBottom: Observable<number>;
  /** Above the rows, and under them. */
  head: ReactNode;
  tail: ReactNode;
  focusRef: Ref<() => void>;
  onLeave?(): void;
}>;

/** The drawn rows in reading order, with empty space in the place of all others. */
export function ListScroller({
  list,
  motion,
  onPop,
  actions,
  now,
  insetTop,
  insetBottom,
  head,
  tail,
  focusRef,
  onLeave,
}: Props) {
  const { surface } = list;
  const drawn = useStore(list.drawn);
  const { isPlaced, hasScrolled } = useStore(list.status);
  useLayoutEffect(() => list.didDraw(drawn), [list, drawn]);
  const { focus, onRowFocus, scrollerHandlers, doorProps } = useMessageFocus(
    list,
    drawn,
    motion.motionOf,
    onLeave,
  );
  useImperativeHandle(focusRef, () => focus, [focus]);
  const otherDayOf = useCallback(
    (sentAt: number) => {
      const above = list.geometry.rows().findLast((row) => row.kind === "dateSeparator" && row.at <= sentAt);
      const isOther = above?.kind === "dateSeparator" && daysBetween(above.at, sentAt) !== 0;
      return isOther ? dateLabel(sentAt, now).day : undefined;
    },
    [list, now],
  );

  return (
    <>
      <div
        ref={surface.scrollerRef}
        role="log"
        aria-label={rendererCopy["chat.transcript.label"]}
        aria-live="off"
        aria-busy={!isPlaced}
        // biome-ignore lint/a11y/noNoninteractiveTabindex: it scrolls by its keys.
        tabIndex={0}
        className={classNames(styles.scroller, scrollbarStyles.thin)}
        style={{ scrollPaddingBlockStart: insetTop }}
        {...scrollerHandlers}
      >
        <div ref={surface.canvasRef} className={styles.canvas}>
          <div ref={surface.columnRef} className={styles.column}>
            <div ref={surface.headRef} style={{ paddingBlockStart: insetTop }}>
              {head}
            </div>
            <OtherDayContext value={otherDayOf}>
              {drawn.items.map(({ row, gap }) => (
                <Fragment key={row.key}>
                  {gap > 0 && <div style={{ blockSize: gap }} />}
                  <ListRow
                    list={list}
                    row={row}
                    actions={actions}
                    now={row.kind === "dateSeparator" ? now : 0}
                    isSeen={row.kind === "unreadDivider" && hasScrolled}
                    motion={motion.motionOf(row.key)}
                    replacedKey={motion.replacedOf(row.key)}
                    onSettled={motion.settle}
                    onLeft={motion.leave}
                    onPop={onPop}
                    onFocus={onRowFocus}
                  />
                </Fragment>
              ))}
            </OtherDayContext>
            <div style={{ blockSize: drawn.rest }} />
            <div ref={surface.tailRef} className={styles.tail}>
              {tail}
            </div>
          </div>
        </div>
      </div>
      <FocusRing {...{ insetTop, insetBottom }} />
      <div {...doorProps} className={styles.door} />
    </>
  );
}

/** The scroller's own would lie under the header and the dock. */
function FocusRing({ insetTop, insetBottom }: Pick<Props, "insetTop" | "insetBottom">) {
  const bottom = useStore(insetBottom);
  return <div className={styles.focusRing} style={{ insetBlock: `${insetTop}px ${bottom}px` }} />;
}
