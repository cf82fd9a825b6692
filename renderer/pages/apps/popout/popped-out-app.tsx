/*
 * Shows one app as a card or live, and both at once while the window changes between them. The
 * thread's record store tells which app it is and whether it has left; the mode switch hook tells
 * what to show and gets the elements of the stage, the frame and the card. The card, the bar and
 * the window edges share one drag object. When the app has left its thread, either form gives way
 * to the same notice.
 */
import { useEffect, useState, useSyncExternalStore } from "react";
import type { AppWindowChange, AppWindowMode } from "@/packages/desktop-contract/apps";
import { AppTileIcon } from "@/renderer/apps/art/app-icons";
import { AppPanelBody } from "@/renderer/apps/frame/app-panel-body";
import type { LiveApps } from "@/renderer/apps/frame/live-apps";
import { useTileWidgetPicture } from "@/renderer/apps/frame/use-tile-widget-picture";
import type { AppRecord } from "@/renderer/apps/records/app-record";
import { appAddress, appDisplayTitle, appTileLabel } from "@/renderer/apps/records/app-state";
import type { ThreadAppsStore } from "@/renderer/apps/records/thread-apps-store";
import { currentPlatform } from "@/renderer/design/foundation/current-platform";
import { WidgetsIcon } from "@/renderer/design/foundation/icons/icons";
import { PortalContainerContext } from "@/renderer/design/foundation/overlays/portal-container";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { FOCUS_RINGS } from "@/renderer/design/foundation/styles/style-sets";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import styles from "./popout.module.css";
import { type OnWindowDrag, useWindowDrag, type WindowDrag } from "./use-window-drag";
import { useWindowModeSwitch } from "./use-window-mode-switch";
import { WidgetCloseButton, WidgetDragHandle, WidgetModeToggle } from "./widget-chrome";
import { WindowEdges } from "./window-edges";

type Props = Readonly<{
  apps: Pick<ThreadAppsStore, "subscribe" | "getSnapshot" | "follow">;
  threadId: string;
  appId: string;
  /** Whether the account's list has the app in this thread. Absent while the list loads. */
  isListed: boolean | undefined;
  live: LiveApps | undefined;
  mode: AppWindowMode;
  /** Answers with nothing when the window stays as it is. */
  onModeChange(mode: AppWindowMode): Promise<AppWindowChange | undefined>;
  onSettle(): void;
  onDrag: OnWindowDrag | undefined;
  onClose(): void;
}>;

/** Of the window's corners around the full app, and of the app itself, which lies a little inside. */
const SWITCH_APP_RADIUS = 18;
const APP_FRAME_RADIUS = 12;

/** An app that fills its window, as the widget's card or live. */
export function PoppedOutApp(props: Props) {
  const { live, mode, onModeChange, onSettle, onDrag, onClose } = props;
  const { app, hasLeft, title } = usePoppedOutAppState(props);
  // While switching is set, the frame and the card are both mounted, so one can fade over the
  // other. Afterwards just the one that shown names is left.
  const { shown, switching, switchTo, stage, frame, card } = useWindowModeSwitch({
    ...{ mode, onModeChange, onSettle },
    appRadius: SWITCH_APP_RADIUS,
  });
  const drag = useWindowDrag(onDrag);
  // State and not a ref: the element exists only after the first render, and setting it renders
  // again, so the context above it in the tree gets the container for dialogs.
  const [popups, setPopups] = useState<HTMLElement | null>(null);

  // Without a record the title is empty, and the window keeps the one it had.
  useEffect(() => {
    if (title) document.title = title;
  }, [title]);

  return (
    // A picture or a link that is dragged would leave the window standing.
    <main className={styles.page} onDragStart={(event) => event.preventDefault()}>
      <div ref={stage} className={styles.stage}>
        {(shown === "app" || switching) && (
          <div ref={frame} className={styles.surface} style={{ borderRadius: SWITCH_APP_RADIUS }}>
            <div className={styles.app}>
              <PortalContainerContext value={popups ?? undefined}>
                <PoppedOutAppFrame {...{ app, live, hasLeft }} isSettled={!switching} />
              </PortalContainerContext>
            </div>
          </div>
        )}
        {(shown === "widget" || switching) && (
          <WidgetExpandPreview
            ref={card}
            {...{ app, live, hasLeft, drag }}
            isCovered={switching !== undefined}
            onExpand={() => switchTo("app")}
          />
        )}
        <WidgetDragHandle drag={drag}>
          <WidgetModeToggle mode={switching?.to ?? shown} onSwitch={switchTo} />
          <WidgetCloseButton onClose={onClose} />
        </WidgetDragHandle>
        {/* A dialog dims the app, neither the desktop around it nor the bar that moves the window. */}
        <div ref={setPopups} className={styles.popups} />
        {currentPlatform() === "windows" && shown === "app" && !switching && <WindowEdges drag={drag} />}
      </div>
    </main>
  );
}

/**
 * Tells a missing record from an app that has left. While the list loads, isListed is undefined,
 * so an app without a record counts as not there yet. Once the list says false, a missing record
 * means that it has left; a record that is still there outweighs the list, unless its id is among
 * the departed.
 */
function usePoppedOutAppState({ apps, threadId, appId, isListed }: Props) {
  // React compares snapshots by identity, so the store has to return the same object until
  // something changes, or this would render without end.
  const snapshot = useSyncExternalStore(apps.subscribe, () => apps.getSnapshot(threadId));
  // The effect returns what follow gives back, so the old thread is let go when the thread changes
  // or the window's page unmounts.
  useEffect(() => apps.follow(threadId), [apps, threadId]);
  const app = snapshot.apps.find(({ id }) => id === appId);
  return {
    app,
    /** Deleted, or moved to another thread. */
    hasLeft: snapshot.departedIds.has(appId) || (isListed === false && !app),
    title: app ? appDisplayTitle(app) : "",
  };
}

type FrameProps = Readonly<{
  app: AppRecord | undefined;
  live: LiveApps | undefined;
  hasLeft: boolean;
  /**
   * False while the window changes its mode.
   */
  isSettled: boolean;
}>;

function PoppedOutAppFrame({ app, live, hasLeft, isSettled }: FrameProps) {
  // The notice replaces the app's body instead of covering it, so the live app is unmounted once
  // it has left.
  if (hasLeft) return <WidgetUnavailable />;
  return <AppPanelBody {...{ app, live, isSettled }} radius={APP_FRAME_RADIUS} />;
}

type PreviewProps = Readonly<{
  ref: React.Ref<HTMLButtonElement>;
  app: AppRecord | undefined;
  live: LiveApps | undefined;
  hasLeft: boolean;
  drag: WindowDrag;
  /** The window is changing its mode, and the card fades over the app. */
  isCovered: boolean;
  onExpand(): void;
}>;

/**
 * A press on the card is checked in order: the click that ends a drag does nothing, a failed
 * widget starts again, and otherwise the window switches to the full app.
 */
function WidgetExpandPreview({ ref, app, live, hasLeft, drag, isCovered, onExpand }: PreviewProps) {
  // Hooks have to run on every render, so this one is called even before there is a record, then
  // without an address.
  const widget = useTileWidgetPicture(app?.id ?? "", app && appAddress(app), live);
  const hasFailed = widget.phase === "failed";
  // Until the record arrives, the button is named by what it does. Once the app has left, the
  // label is dropped, so the notice's own text names the button and is read out.
  const label = app ? appTileLabel(app, hasFailed) : rendererCopy["widget.window.expand"];
  return (
    <button
      ref={ref}
      type="button"
      aria-label={hasLeft ? undefined : label}
      data-covered={isCovered || undefined}
      className={classNames(styles.surface, styles.card, FOCUS_RINGS.inside)}
      {...drag.handlers}
      onClick={() => drag.endedDrag() || (hasFailed ? widget.retry() : onExpand())}
    >
      {hasLeft ? <WidgetUnavailable /> : <AppTileIcon {...{ app, widget }} />}
    </button>
  );
}

/**
 * A span, because the notice also stands inside the card's button, where HTML allows no block
 * elements such as a div.
 */
function WidgetUnavailable() {
  return (
    <span className={styles.unavailable}>
      <WidgetsIcon size={24} />
      {rendererCopy["widget.window.unavailable"]}
    </span>
  );
}
