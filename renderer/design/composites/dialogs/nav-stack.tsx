import { type KeyboardEvent, type ReactNode, use, useLayoutEffect, useSyncExternalStore } from "react";
import { isOwnEscape } from "@/renderer/design/composites/events/escape-key";
import { SidePanelSizingContext } from "@/renderer/design/composites/layout/side-panel-sizing-context";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { BackIcon, CloseIcon } from "@/renderer/design/foundation/icons/icons";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { BarButton } from "./bar-button";
import styles from "./nav-stack.module.css";
import { NavShownContext, NavStackContext, useNavShown } from "./nav-stack-context";
import type { NavStackModel, NavStackView } from "./nav-stack-model";
import { NavViews } from "./nav-views";

type Props = Readonly<{
  stack: NavStackModel;
  shown?: boolean;
  /** The bar's title and actions while no page is open. */
  title?: ReactNode;
  actions?: ReactNode;
  /** Gives the bar a close button even without `onClose`; it then only sends the pages back. */
  closable?: boolean;
  onClose?(): void;
  /** False disables the close button. */
  dismissible?: boolean;
  /** Makes the stack a complementary landmark, named after its top page. */
  landmark?: boolean;
  /** The root view. */
  children?: ReactNode;
}>;

/** Draws a stack: its root view, the pages on top of it, and the bar. */
export function NavStack(props: Props) {
  const { stack, shown = true, title, closable = false, onClose, landmark = false, children } = props;
  const view = useSyncExternalStore(stack.subscribe, stack.getView);
  const top = view.open.at(-1);
  const { overlay } = stack.host;
  const isShown = useNavShown() && shown;
  const hasRoot = children !== undefined && children !== null && children !== false;
  const hasClose = closable || onClose !== undefined;
  const hasRowBar = !overlay && (top !== undefined || title !== undefined || hasClose);

  useLayoutEffect(() => stack.setShown(isShown), [stack, isShown]);
  usePanelSizing(stack, isShown && !overlay && top?.expandable === true);

  function onKeyDown(event: KeyboardEvent) {
    if (isOwnEscape(event) && stack.back()) event.preventDefault();
  }

  const barActions = <BarActions {...props} view={view} hasClose={hasClose} />;
  const root = hasRoot && (
    <NavStackContext value={stack.host}>
      <NavShownContext value={isShown && !top}>{children}</NavShownContext>
    </NavStackContext>
  );

  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: It hears the Escape of the controls inside it.
    <section // Inside one, the bar is no landmark of the page.
      className={styles.stack}
      data-row-bar={hasRowBar || undefined}
      data-dark={top?.dark || undefined}
      {...(landmark && { role: "complementary", "aria-labelledby": top?.nameId })}
      onKeyDown={onKeyDown}
    >
      {hasRowBar && (
        <header className={styles.rowBar}>
          {top && (hasRoot || view.open.length > 1) && (
            <BarButton
              label={rendererCopy["common.action.back"]}
              icon={BackIcon}
              disabled={!top.dismissible}
              onClick={top.pressBack}
              data-nav-back
            />
          )}
          <h2 className={styles.title}>
            {!top && title !== undefined && <span>{title}</span>}
            <span ref={stack.titleSlot} />
          </h2>
          {barActions}
        </header>
      )}
      <NavViews stack={stack} view={view} root={root} />
      {overlay && <div className={styles.floatingBar}>{barActions}</div>}
    </section>
  );
}

/** The side panel around the stack can be resized only while a page that wants the room is on top. */
function usePanelSizing(stack: NavStackModel, isExpandable: boolean): void {
  const panel = use(SidePanelSizingContext);
  const sizing = isExpandable ? panel : undefined;
  const enable = sizing?.enable;
  useLayoutEffect(() => enable?.(), [enable]);
  useLayoutEffect(() => stack.setPanelSizing(sizing), [stack, sizing]);
}

function BarActions(props: Props & Readonly<{ view: NavStackView; hasClose: boolean }>) {
  const { stack, view, actions, hasClose, dismissible = true, onClose } = props;
  const track = useTrackAction();
  return (
    <div className={styles.actions} data-dialog-actions>
      {view.open.length === 0 && actions}
      <div ref={stack.actionsSlot} className={styles.pageActions} />
      {hasClose && (
        <BarButton
          label={rendererCopy["common.action.close"]}
          icon={CloseIcon}
          disabled={!dismissible || view.open.some((page) => !page.dismissible)}
          onClick={track("close", () => stack.closeAll(() => onClose?.()))}
        />
      )}
    </div>
  );
}
