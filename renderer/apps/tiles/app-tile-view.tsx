/*
 * Draws a tile by its kind: a plain box while the app is being created, a button with its menu
 * once there is an app, and a button with placeholder art for what remains. In a running tile,
 * `WidgetFace` follows the widget's picture and reports a failure upwards as a `retry`.
 * `RunningTile` keeps that in state and hands it to `TileButton`, where it changes the label and
 * what a press does.
 */
import { type CSSProperties, type ReactNode, useLayoutEffect, useState } from "react";
import { PlaceholderArt } from "@/renderer/apps/art/app-tile-artwork";
import { CreatingTileFace } from "@/renderer/apps/art/creating-tile-face";
import { LiveWidgetFace } from "@/renderer/apps/art/live-widget-face";
import type { LiveApps } from "@/renderer/apps/frame/live-apps";
import { useTileWidgetPicture } from "@/renderer/apps/frame/use-tile-widget-picture";
import type { AppRecord, AppTile } from "@/renderer/apps/records/app-record";
import { appAddress, appTileLabel, isAppChanging } from "@/renderer/apps/records/app-state";
import { CardOutline } from "@/renderer/design/composites/layout/card-outline";
import { SideCardButton } from "@/renderer/design/composites/layout/side-card-button";
import type { SortableHandle } from "@/renderer/design/composites/layout/sortable-item";
import { ContextMenu } from "@/renderer/design/composites/menus/context-menu";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { unlessDoubleClick } from "@/renderer/design/foundation/buttons/unless-double-click";
import { useStableCallback } from "@/renderer/design/foundation/hooks/use-stable-callback";
import { CORNERS } from "@/renderer/design/foundation/tokens/tokens";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { AppMenu, type AppMenuProps } from "./app-menu";
import styles from "./app-tile-view.module.css";
import type { OpenIntent } from "./use-open-intent";

type ButtonProps = Readonly<{
  /** The length of its edge in pixels. */
  side?: number;
  isOpen?: boolean;
  isLifted?: boolean;
  /** Where the tile can be moved in its list. */
  handle?: SortableHandle;
  onOpen(): void;
  /** Loads the app ahead of the press. */
  intent?: OpenIntent;
}>;

export type AppTileViewProps = ButtonProps &
  Omit<AppMenuProps, "app"> &
  Readonly<{
    tile: AppTile;
    /** Without it the tile shows a still picture. */
    live?: LiveApps;
    /** The main colour of the tile's thread. */
    tint?: string;
  }>;

/** One app of a thread, whatever has become of it so far. */
export function AppTileView({ tile, live, tint, ...rest }: AppTileViewProps) {
  if (tile.kind === "creating") {
    // The scale is relative to `CORNERS.side`: a tile half as long gets 0.5, and one without a
    // `side` gets 1.
    const style = { "--tint": tint, "--tile-scale": (rest.side ?? CORNERS.side) / CORNERS.side };
    return (
      <div
        className={styles.creating}
        style={style as CSSProperties}
        data-tinted={tint !== undefined || undefined}
      >
        <CreatingTileFace title={tile.title} />
        <CardOutline width={3} />
      </div>
    );
  }
  if (tile.kind === "app") return <RunningTile {...rest} app={tile.app} live={live} />;
  // There is no app record yet, so the menu's callbacks and `intent` are left behind here and
  // don't reach the button.
  const { side, isOpen, isLifted, handle, onOpen } = rest;
  return (
    <TileButton
      {...{ side, isOpen, isLifted, handle, onOpen }}
      label={rendererCopy["miniapp.status.ready_soon"]}
    >
      <PlaceholderArt />
    </TileButton>
  );
}

type RunningTileProps = ButtonProps & AppMenuProps & Readonly<{ app: AppRecord; live: LiveApps | undefined }>;

/**
 * While the tile is open or lifted, its face gets no `live` and falls back to the still picture.
 */
function RunningTile(props: RunningTileProps) {
  // What is left in `menu` is for `AppMenu`, so a new prop for the button has to be named here or
  // it ends up there.
  const { app, live, side, isOpen, isLifted, handle, onOpen, intent, ...menu } = props;
  const track = useTrackAction();
  // The function sits in an object because React would call a bare function passed to the setter
  // as an updater.
  const [retry, setRetry] = useState<{ run(): void }>();
  return (
    <ContextMenu menu={<AppMenu app={app} {...menu} />}>
      <TileButton
        {...{ side, isOpen, isLifted, handle, onOpen, intent }}
        label={appTileLabel(app, retry !== undefined)}
        onRetry={retry?.run}
        onContextMenu={track("app_menu")}
      >
        <WidgetFace app={app} live={isOpen || isLifted ? undefined : live} onRetryChange={setRetry} />
        {isAppChanging(app) && <CardOutline width={3} />}
      </TileButton>
    </ContextMenu>
  );
}

type WidgetFaceProps = Readonly<{
  app: AppRecord;
  live: LiveApps | undefined;
  /** Hears how to start the widget again, for as long as it has failed. */
  onRetryChange(retry: { run(): void } | undefined): void;
}>;

/** Draws itself anew with every picture of the widget, and the button and the menu around it don't. */
function WidgetFace({ app, live, onRetryChange }: WidgetFaceProps) {
  const widget = useTileWidgetPicture(app.id, appAddress(app), live);
  const hasFailed = widget.phase === "failed";
  // Keeps one identity over the renders, so the effect below runs when the failure begins or ends
  // and not with each new picture.
  const run = useStableCallback(widget.retry);
  // A layout effect, so the label and the action of the button change before the browser paints
  // the failed face.
  useLayoutEffect(() => {
    if (!hasFailed) return;
    onRetryChange({ run });
    // Runs on recovery and on unmount, so the button doesn't keep a retry for a widget that no
    // longer needs it.
    return () => onRetryChange(undefined);
  }, [hasFailed, run, onRetryChange]);
  return <LiveWidgetFace app={app} widget={widget} />;
}

type TileButtonProps = ButtonProps &
  Readonly<{ label: string; onRetry?(): void; onContextMenu?(): void; children: ReactNode }>;

/**
 * With `onRetry` a press only retries, past the double-click guard and without tracking an open.
 * Otherwise it opens the app, and counts as `app_open` only if the tile wasn't open already. The
 * `intent` handlers are left off in both of those cases, as there is nothing to load ahead. The
 * menu's props are spread first, so the ones named here win.
 */
function TileButton(props: TileButtonProps) {
  // The menu around it hands it more than this.
  const {
    side,
    isOpen = false,
    isLifted,
    handle,
    onOpen,
    intent,
    label,
    onRetry,
    children,
    ...button
  } = props;
  const track = useTrackAction();
  return (
    <SideCardButton
      {...button}
      {...(isOpen || onRetry ? undefined : intent)}
      ref={handle?.ref}
      title={label}
      side={side}
      aria-pressed={isOpen}
      aria-describedby={handle?.describedBy}
      className={isLifted ? styles.lifted : undefined}
      onClick={onRetry ?? unlessDoubleClick(isOpen ? onOpen : track("app_open", onOpen))}
    >
      {children}
    </SideCardButton>
  );
}
