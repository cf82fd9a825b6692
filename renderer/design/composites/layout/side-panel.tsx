import { type ReactNode, type TransitionEvent, useRef } from "react";
import { SIDE_PANEL_METRICS } from "@/renderer/design/foundation/tokens/tokens";
import styles from "./side-panel.module.css";
import { SidePanelResizeHandle } from "./side-panel-resize-handle";
import { SidePanelSizingContext } from "./side-panel-sizing-context";
import { useReportedFlag } from "./use-reported-flag";
import { useSidePanelFocus, useSidePanelMorph } from "./use-side-panel-opening";
import { useSidePanelSizing } from "./use-side-panel-sizing";

export type SidePanelProps = Readonly<{
  isOpen: boolean;
  /** A plain column that fills its parent, for narrow layouts. */
  inline?: boolean;
  /** Tiles that stand in the card's place while it is closed, unless they would leave the main area too narrow. */
  list?: ReactNode;
  /** The width that the list keeps, in pixels. */
  listWidth?: number;
  /** The `data-id` of the tile that the card grows out of. */
  itemId?: string;
  /** `top` reserves no column, and lays the list across the top. */
  placement?: "side" | "top";
  /** A solid card instead of glass. */
  opaque?: boolean;
  contentTakesFocus?: boolean;
  /** Whether the card covers the whole area. */
  onExpandedChange?(covers: boolean): void;
  /** Whether the card floats over the main area. */
  onFloatingChange?(floats: boolean): void;
  /** The card has finished moving or resizing. */
  onMoved?(): void;
  /** A press on the scrim. Without it the card never floats. */
  onDismiss?(): void;
  /** The card's content. */
  children?: ReactNode;
}>;

const { margin: MARGIN_PX, contentMinimum: CONTENT_MINIMUM_PX } = SIDE_PANEL_METRICS;

/**
 * A card at the end of a main area: docked beside it, floating over it when that would get too narrow, or
 * covering it. Its parent is the area that both share, a positioned flex row.
 *
 * A drag renders this component alone, and changes widths only through inline styles: a custom property
 * would restyle everything inside the card.
 */
export function SidePanel(props: SidePanelProps) {
  const { isOpen, inline = false, list, listWidth = 0, itemId, placement = "side", children } = props;
  const { opaque, contentTakesFocus = false, onExpandedChange, onFloatingChange, onMoved, onDismiss } = props;
  const root = useRef<HTMLDivElement>(null);
  const layers = {
    list: useRef<HTMLDivElement>(null),
    card: useRef<HTMLDivElement>(null),
    glass: useRef<HTMLDivElement>(null),
    content: useRef<HTMLDivElement>(null),
  };
  const sizing = useSidePanelSizing(root, isOpen && !inline, onExpandedChange);
  const { width, maximum } = sizing;
  const hasCard = children !== undefined && children !== null && children !== false;

  const isColumn = !inline && placement !== "top" && !sizing.covers;
  const floats =
    isColumn && onDismiss !== undefined && sizing.measured && maximum - width < CONTENT_MINIMUM_PX;
  const isDocked = isColumn && isOpen && !floats;
  const hasListRoom =
    !(isColumn && sizing.measured) || maximum + 2 * MARGIN_PX - listWidth >= CONTENT_MINIMUM_PX;
  const shownList = hasListRoom && list;
  const columnWidth = isDocked ? width + 2 * MARGIN_PX : shownList ? listWidth : 0;
  useReportedFlag(floats && isOpen, onFloatingChange);

  const opening = { isOpen, inline, hasCard, itemId, contentTakesFocus };
  useSidePanelFocus(layers, opening);
  useSidePanelMorph(layers, opening);

  function onTransitionEnd({ target, currentTarget, propertyName }: TransitionEvent) {
    if (target === currentTarget && propertyName === "width") onMoved?.();
  }

  return (
    <div
      ref={root}
      className={styles.panel}
      // A width from before the first measurement would be animated away.
      style={isColumn && sizing.measured ? { width: columnWidth } : undefined}
      data-layout={inline ? "inline" : isColumn ? "column" : "overlay"}
      data-docked={isDocked || undefined}
      data-dragging={sizing.dragging || undefined}
      onTransitionEnd={onTransitionEnd}
    >
      <SidePanelSizingContext value={sizing.context}>
        {shownList && (
          <div ref={layers.list} className={styles.list} data-placement={placement} inert={isOpen}>
            {shownList}
          </div>
        )}
        {floats && (
          <div
            className={styles.scrim}
            style={{ width: maximum + 2 * MARGIN_PX }}
            data-open={isOpen || undefined}
            aria-hidden
            // A press that closes nothing leaves the keys where they are.
            onMouseDown={(event) => event.preventDefault()}
            onClick={onDismiss}
          />
        )}
        {hasCard && (
          <div
            ref={layers.card}
            // Whoever writes beside a form of it doesn't mean the chat.
            data-keeps-keys
            className={styles.card}
            style={inline ? undefined : { width }}
            inert={!inline && !isOpen}
          >
            {!inline && (
              <div
                ref={layers.glass}
                className={styles.glass}
                data-opaque={opaque || undefined}
                aria-hidden
              />
            )}
            <div ref={layers.content} className={styles.content}>
              {children}
            </div>
            {sizing.enabled && <SidePanelResizeHandle sizing={sizing} onMoved={onMoved} />}
          </div>
        )}
        {sizing.dragging && <div className={styles.dragShield} />}
      </SidePanelSizingContext>
    </div>
  );
}
