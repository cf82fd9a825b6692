/*
 * Holds the frame of a widget grid: a titled page, labelled groups and the list that sets tiles in
 * columns. The sizer measures the width it is given, turns it into a column count and a tile side,
 * and passes both to its content. The list takes that size as it is, so it belongs inside the
 * sizer's callback.
 */
import {
  type CSSProperties,
  type ReactNode,
  type RefObject,
  useId,
  useLayoutEffect,
  useRef,
  useState,
} from "react";
import { SectionHeading } from "@/renderer/design/composites/fields/section-heading";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { SCROLL_FADE_STYLES, textLineStyles } from "@/renderer/design/foundation/styles/style-sets";
import { watchSize } from "@/renderer/gpu/kit/watch-size";
import styles from "./grid-layout.module.css";
import { GRID_GAP_PX, gridSizeFor, type WidgetGridSize } from "./grid-size";

type SectionProps = Readonly<{
  title: string;
  actions?: ReactNode;
  scroller?: RefObject<HTMLDivElement | null>;
  children: ReactNode;
}>;

/** A page of tiles under its title. */
export function WidgetGridSection({ title, actions, scroller, children }: SectionProps) {
  // Ties the section to its heading, so assistive technology reads the title as the section's
  // name. A generated id stays unique with several sections on the page.
  const titleId = useId();
  return (
    <section aria-labelledby={titleId} className={styles.section}>
      <header className={styles.header}>
        <h1 id={titleId} className={classNames(textLineStyles.line, styles.title)}>
          {title}
        </h1>
        {actions && <div className={styles.actions}>{actions}</div>}
      </header>
      <div ref={scroller} className={classNames(SCROLL_FADE_STYLES.vertical, styles.body)}>
        {children}
      </div>
    </section>
  );
}

/** A group of tiles under a heading of its own. */
export function WidgetGridGroupSection({
  label,
  title = label,
  children,
}: Readonly<{ label: string; title?: ReactNode; children: ReactNode }>) {
  // The label is plain text and names the group for assistive technology, while the visible title
  // may be any node and falls back to the label.
  return (
    <section aria-label={label}>
      <SectionHeading level={2} className={styles.groupTitle}>
        {title}
      </SectionHeading>
      {children}
    </section>
  );
}

/** Draws its content once it knows how much room there is. */
export function WidgetGridSizer({ children }: Readonly<{ children(size: WidgetGridSize): ReactNode }>) {
  const box = useRef<HTMLDivElement>(null);
  const [size, setSize] = useState<WidgetGridSize>();
  // Runs before the browser paints, so the first render without a size isn't seen as an empty
  // flash.
  useLayoutEffect(() => {
    const element = box.current;
    if (!element) return;
    const measure = () => {
      const next = gridSizeFor(element.clientWidth);
      // Returning the held object makes React skip the render. A resize that leaves columns and
      // side alone therefore doesn't redraw the tiles.
      setSize((held) => (held?.columns === next.columns && held.side === next.side ? held : next));
    };
    // Sets the first size at once, without waiting for the watcher to report a change.
    measure();
    return watchSize(element, measure);
  }, []);
  // The box is drawn even without a size, because its own width is what gets measured. Leaving it
  // out until then would mean that the content never appears.
  return (
    <div ref={box} className={styles.sizer}>
      {size && children(size)}
    </div>
  );
}

export function WidgetGridList({
  label,
  size: { columns, side },
  children,
}: Readonly<{ label: string; size: WidgetGridSize; children: ReactNode }>) {
  // Columns have a fixed width, so tiles don't stretch to fill leftover room: 3 columns with a
  // side of 160 give "repeat(3, 160px)". The gap is a shared constant, which keeps it out of the
  // measured size.
  const style = {
    gap: GRID_GAP_PX,
    gridTemplateColumns: `repeat(${columns}, ${side}px)`,
  } satisfies CSSProperties;
  return (
    <ul aria-label={label} className={styles.list} style={style}>
      {children}
    </ul>
  );
}
