import { type ReactNode, use, useLayoutEffect, useRef } from "react";
import { measureSize } from "./measure-size";
import { fadeInLate, playThrough, unfold } from "./row-animations";
import { BubbleResizeContext, RowBoxContext } from "./row-contexts";
import styles from "./row-motion.module.css";

type Props = Readonly<{ children?: ReactNode }>;

/** Grows in when it joins a row that is already on the screen. Mounted with its row, it is simply there. */
export function LateContent({ children }: Props) {
  const row = use(RowBoxContext);
  const resizeBubble = use(BubbleResizeContext);
  const boxRef = useRef<HTMLDivElement>(null);
  const contentRef = useRef<HTMLDivElement>(null);

  useLayoutEffect(() => {
    const [box, content] = [boxRef.current, contentRef.current];
    if (!box || !content || row?.growth() === undefined) return;
    // A bubble around it goes back to its old size and makes the room itself, which leaves no growth.
    resizeBubble?.();
    const { height } = measureSize(box);
    const growth = Math.min(row.growth() ?? 0, height + gapBeside(box));
    return playThrough([fadeInLate(content), ...(growth >= 1 ? [unfold(box, height - growth)] : [])]);
  }, [row, resizeBubble]);

  return (
    <div ref={boxRef}>
      <div ref={contentRef} className={styles.box}>
        {children}
      </div>
    </div>
  );
}

function gapBeside({ parentElement: parent }: Element): number {
  return parent && parent.childElementCount > 1 ? Number.parseFloat(getComputedStyle(parent).rowGap) || 0 : 0;
}
