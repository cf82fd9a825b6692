/*
 * Draws the small controls around the popped-out window: a bar to drag it by, a button that
 * switches between widget and full app, and a close button. None of them moves, resizes or closes
 * anything itself; each hands the press to a callback or to drag handlers given from outside. The
 * frame at the end joins the bar and the close button around a message, and makes its own drag
 * state.
 */
import type { ReactNode } from "react";
import type { AppWindowMode } from "@/packages/desktop-contract/apps";
import { IconButton } from "@/renderer/design/foundation/buttons/icon-button";
import { unlessDoubleClick } from "@/renderer/design/foundation/buttons/unless-double-click";
import { CloseIcon, CollapseIcon, ExpandIcon } from "@/renderer/design/foundation/icons/icons";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import styles from "./popout.module.css";
import { type OnWindowDrag, useWindowDrag, type WindowDrag } from "./use-window-drag";

/** Stands in for the title bar, which the window hasn't. */
export function WidgetDragHandle({ drag, children }: Readonly<{ drag: WindowDrag; children: ReactNode }>) {
  // The handlers sit on the whole bar, so presses on the children bubble into them as well.
  return (
    <div className={styles.bar} {...drag.handlers}>
      <span aria-hidden className={styles.grip} />
      {children}
    </div>
  );
}

type ToggleProps = Readonly<{ mode: AppWindowMode; onSwitch(mode: AppWindowMode): void }>;

/**
 * Takes the mode now showing and calls back with the opposite one: "widget" gets the expand icon
 * and asks for "app", while "app" gets the collapse icon and asks for "widget".
 */
export function WidgetModeToggle({ mode, onSwitch }: ToggleProps) {
  const isWidget = mode === "widget";
  return (
    <IconButton
      label={rendererCopy[isWidget ? "widget.window.expand" : "widget.window.minimize"]}
      variant="tint"
      size="compact"
      tooltipSide="none"
      onClick={unlessDoubleClick(() => onSwitch(isWidget ? "app" : "widget"))}
    >
      {isWidget ? <ExpandIcon size={15} /> : <CollapseIcon size={15} />}
    </IconButton>
  );
}

export function WidgetCloseButton({ onClose }: Readonly<{ onClose(): void }>) {
  return (
    <IconButton
      label={rendererCopy["widget.window.close"]}
      variant="tint"
      size="compact"
      tooltipSide="none"
      className={styles.close}
      onClick={onClose}
    >
      <CloseIcon size={15} />
    </IconButton>
  );
}

type FrameProps = Readonly<{ onDrag: OnWindowDrag | undefined; onClose(): void; children: ReactNode }>;

/** The window while it has no app to show. */
export function WidgetWindowFrame({ onDrag, onClose, children }: FrameProps) {
  // Without onDrag the handlers still follow the press, but nobody is told of it.
  const drag = useWindowDrag(onDrag);
  return (
    <main className={styles.page}>
      <div className={styles.surface}>
        <div className={styles.message}>{children}</div>
      </div>
      <WidgetDragHandle drag={drag}>
        <WidgetCloseButton onClose={onClose} />
      </WidgetDragHandle>
    </main>
  );
}
