/*
 * Draws a resizable column whose state lives in a model shared through context, so the parts need
 * no props from each other. The provider feeds the model the stored preference and the available
 * width; the frame turns the resulting mode and width into styles. The handle sends pointer drags
 * and key presses back as actions, whose outcome returns to both as new state. Handle and frame
 * must therefore sit under the same provider.
 */
import {
  type CSSProperties,
  type KeyboardEvent,
  type ReactNode,
  useLayoutEffect,
  useMemo,
  useState,
} from "react";
import { inlineDirectionSign } from "@/renderer/design/foundation/hooks/inline-direction-sign";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { SidebarPreference } from "@/renderer/platform/settings/preferences";
import type { ObservableValue } from "@/renderer/platform/state/observable";
import styles from "./sidebar.module.css";
import { createSidebarModel } from "./sidebar-model";
import { SIDEBAR_SIZES } from "./sidebar-rules";
import { useEdgeDrag } from "./use-edge-drag";
import { SidebarContext, useSidebar } from "./use-sidebar";

/** The column at the window's start, which resizes by its edge and collapses to a rail. */
export const Sidebar = { Provider, Frame, Top, Body, Bottom, Handle };

type Content = Readonly<{ children?: ReactNode }>;

type ProviderProps = Content &
  Readonly<{ preference: ObservableValue<SidebarPreference>; availableWidth: number }>;

/**
 * The model is rebuilt only for another preference object. A new value inside the same observable
 * keeps it, and so does a new available width, so a drag isn't lost to a window resize.
 */
function Provider({ preference, availableWidth, children }: ProviderProps) {
  // biome-ignore lint/correctness/useExhaustiveDependencies: later widths are handed over below
  const model = useMemo(() => createSidebarModel({ preference, availableWidth }), [preference]);
  useLayoutEffect(() => model.follow(), [model]);
  // In a layout effect, so the model hears of the new width before the browser paints.
  useLayoutEffect(() => model.setAvailableWidth(availableWidth), [model, availableWidth]);
  return <SidebarContext value={model}>{children}</SidebarContext>;
}

function Frame({ children }: Content) {
  const { mode, width, dragging, instant } = useSidebar().state;
  // A drag moves the edge directly, but for the leap between rail and column, which takes its time.
  const [step, setStep] = useState({ mode, width, isLeap: false });
  // Setting state while rendering makes React run the frame again before its children, and it ends
  // there because the widths then match. The step still holds the previous mode at this point: 310
  // to 96 is a leap and may animate, while 350 to 360 in the same mode follows the pointer
  // directly.
  if (step.width !== width) setStep({ mode, width, isLeap: step.mode !== mode });
  return (
    <aside
      className={styles.frame}
      style={{ inlineSize: width, "--settled-width": `${width}px` } as CSSProperties}
      data-mode={mode}
      data-dragging={dragging || undefined}
      data-settles={(!instant && (!dragging || step.isLeap)) || undefined}
    >
      {children}
    </aside>
  );
}

/**
 * With neither a title bar nor a menu, an inset stands in for their row.
 */
function Top({ titleBar, menu, children }: Content & Readonly<{ titleBar?: ReactNode; menu?: ReactNode }>) {
  return (
    <div className={styles.top}>
      {titleBar || menu ? (
        <div className={styles.titleBar} data-has-menu={menu ? true : undefined}>
          {menu}
          {titleBar}
        </div>
      ) : (
        <div className={styles.inset} />
      )}
      {children}
    </div>
  );
}

function Body({ children }: Content) {
  return (
    <div className={styles.body} data-sidebar-body>
      {children}
    </div>
  );
}

function Bottom({ children }: Content) {
  return <div className={styles.bottom}>{children}</div>;
}

const SIDEBAR_KEY_STEP_PX = 16;

/** Goes into the frame, after the bands. */
function Handle() {
  const { state, actions } = useSidebar();
  const drag = useEdgeDrag({
    width: state.width,
    edge: "end",
    onStart: actions.startDrag,
    onResize: actions.dragTo,
    onEnd: actions.endDrag,
  });

  function resizeByKey(event: KeyboardEvent) {
    const change = { instant: true };
    if (event.key === "Enter" || event.key === " ") {
      actions.toggle(change);
    } else if (event.key === "ArrowLeft" || event.key === "ArrowRight") {
      // Turns the key into growing (+1) or shrinking (-1) along the reading direction, so the
      // arrow that points away from the window's start widens the column.
      const sign = (event.key === "ArrowRight" ? 1 : -1) * inlineDirectionSign(event.currentTarget);
      // The two ends need actions of their own, as a plain step can't cross them by the rules of
      // `resizeSidebarPreference`. From the rail, 96 + 16 = 112 is too little to reopen the
      // column; from a minimum of 300, 284 is not low enough to collapse it and would be clamped
      // back to 300.
      if (sign > 0 && state.mode === "collapsed") actions.expand(change);
      else if (sign < 0 && state.mode === "expanded" && state.width <= SIDEBAR_SIZES.minWidth)
        actions.collapse(change);
      else actions.resizeTo(state.width + sign * SIDEBAR_KEY_STEP_PX, change);
    } else {
      return;
    }
    // Reached only for the keys handled above, so that Space and the arrows don't scroll as well.
    // Others, such as Tab, have returned and keep their default.
    event.preventDefault();
  }

  return (
    // biome-ignore lint/a11y/useSemanticElements: a rule can't hold the line that shows it
    <div
      className={styles.handle}
      role="separator"
      aria-label={rendererCopy["controls.sidebar.resize"]}
      aria-orientation="vertical"
      aria-valuenow={state.width}
      aria-valuemin={SIDEBAR_SIZES.railWidth}
      aria-valuemax={SIDEBAR_SIZES.maxWidth}
      tabIndex={0}
      data-dragging={state.dragging || undefined}
      onKeyDown={resizeByKey}
      {...drag}
    />
  );
}
