import { type ReactNode, useEffectEvent, useLayoutEffect, useRef, useState } from "react";
import { watchSize } from "@/renderer/gpu/kit/watch-size";
import { measureSize } from "./measure-size";
import type { RowMotionKind } from "./plan-row-motion";
import { collapse, playThrough, rise, slideOut, unfold } from "./row-animations";
import { type LastDots, RowArrivalContext, type RowBox, RowBoxContext } from "./row-contexts";
import styles from "./row-motion.module.css";

/** The indicator whose place a row takes. `bubble` is for text rows only. */
type ReplacedRow = Readonly<{ height: number; bubble?: LastDots }>;

type Props = Readonly<{
  /** An arrival counts only when the row mounts with it. */
  motion?: RowMotionKind;
  from?: ReplacedRow;
  origin: string;
  scale: number;
  onSettled(): void;
  onLeft(): void;
  /** Asks the list to scroll along by a distance. The row settles when what it returns has. */
  onRide(distance: number): unknown;
  /** Answers whether the leaving row bursts. It then stays until `onBurst` is called. */
  onPop?(content: HTMLElement, onBurst: () => void): boolean;
  children?: ReactNode;
}>;

/** Plays one row's arrival and its leaving. A row that stands still measures nothing. */
export function RowMotion({
  motion,
  from,
  origin,
  scale,
  onSettled,
  onLeft,
  onRide,
  onPop,
  children,
}: Props) {
  const boxRef = useRef<HTMLDivElement>(null);
  const contentRef = useRef<HTMLDivElement>(null);
  const [row] = useState(() => createMountedRow(motion, from, () => contentRef.current));
  const isLeaving = motion === "leaves";

  const settled = useEffectEvent(() => onSettled());
  const left = useEffectEvent(() => onLeft());

  const arrive = useEffectEvent((box: Element, content: Element) => {
    if (row.arrival === "arrives") return playThrough([rise(content, scale), unfold(box)], settled);
    if (row.arrival === "replaces" && !row.replaced) return playThrough([], settled);

    const growth = measureSize(content).height - (row.replaced?.height ?? 0);
    if (row.areDotsClaimed) {
      settled();
      return playThrough(growth >= 0.5 ? slideOut(box, content, growth) : []);
    }
    const animations = row.arrival === "rides" ? [rise(content, scale)] : [];
    return playThrough(animations, settled, growth > 0 ? onRide(growth) : undefined);
  });

  const leave = useEffectEvent((box: Element, content: HTMLElement) => {
    let isBack = false;
    let cancel: (() => void) | undefined;
    const go = (hasBurst: boolean) => {
      if (!isBack) cancel = playThrough(collapse(box, content, hasBurst), left);
    };
    if (!onPop?.(content, () => go(true))) go(false);
    return () => {
      isBack = true;
      cancel?.();
    };
  });

  // The content's own layout effects have run by now, so a bubble has had its chance to claim the dots.
  useLayoutEffect(() => {
    const [box, content] = [boxRef.current, contentRef.current];
    row.dots = undefined;
    if (!box || !content || !row.arrival) return;
    const cancel = arrive(box, content);
    return () => {
      cancel();
      // Scrolled out of the list halfway, it must come back standing still.
      queueMicrotask(() => box.isConnected || settled());
    };
  }, [row]);

  // A row can come back halfway, as when the service refuses a deletion.
  useLayoutEffect(() => {
    const [box, content] = [boxRef.current, contentRef.current];
    if (box && content && isLeaving) return leave(box, content);
  }, [isLeaving]);

  useLayoutEffect(() => {
    if (!contentRef.current) return;
    return watchSize(contentRef.current, ({ height }) => {
      row.paintedHeight = height;
    });
  }, [row]);

  return (
    <div ref={boxRef} className={styles.box} inert={isLeaving}>
      <div ref={contentRef} className={styles.box} style={{ transformOrigin: origin }}>
        <RowArrivalContext value={row.arrival !== undefined}>
          <RowBoxContext value={row}>{children}</RowBoxContext>
        </RowArrivalContext>
      </div>
    </div>
  );
}

type MountedRow = RowBox & {
  readonly arrival: Exclude<RowMotionKind, "leaves"> | undefined;
  readonly replaced: ReplacedRow | undefined;
  dots: LastDots | undefined;
  areDotsClaimed: boolean;
  paintedHeight?: number;
};

function createMountedRow(
  motion: RowMotionKind | undefined,
  from: ReplacedRow | undefined,
  content: () => Element | null,
): MountedRow {
  const replaced = motion === "replaces" ? from : undefined;
  const row: MountedRow = {
    arrival: motion === "leaves" ? undefined : motion,
    replaced,
    dots: replaced?.bubble,
    areDotsClaimed: false,
    offeredDots: () => row.dots,
    claimDots() {
      row.areDotsClaimed = true;
    },
    growth() {
      const element = content();
      if (!element || row.paintedHeight === undefined) return undefined;
      return measureSize(element).height - row.paintedHeight;
    },
  };
  return row;
}
