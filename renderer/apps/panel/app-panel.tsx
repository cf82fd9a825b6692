import { useState } from "react";
import { AppArtIcon } from "@/renderer/apps/art/app-icons";
import { AppPanelBody } from "@/renderer/apps/frame/app-panel-body";
import type { LiveApps } from "@/renderer/apps/frame/live-apps";
import type { AppRecord } from "@/renderer/apps/records/app-record";
import {
  appDisplayTitle,
  appSecondaryLine,
  appStatusLabel,
  hasAppFailed,
  isAppChanging,
} from "@/renderer/apps/records/app-state";
import { NavPage } from "@/renderer/design/composites/dialogs/nav-page";
import { MenuItem } from "@/renderer/design/composites/menus/menu-items";
import { ShimmerText } from "@/renderer/design/composites/status/shimmer-text";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { BrowserIcon } from "@/renderer/design/foundation/icons/icons";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { textLineStyles } from "@/renderer/design/foundation/styles/style-sets";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { usePinPlaces } from "@/renderer/transcript/pins/message-pins";
import { PinDestinationItems } from "@/renderer/transcript/pins/pin-items";
import styles from "./app-panel.module.css";
import type { OpenAppPanel } from "./use-open-app";

export type AppPanelProps = Omit<OpenAppPanel, "appId"> &
  Readonly<{
    live: LiveApps | undefined;
    onClose(): void;
    /** Shows it in a window of its own. Absent where the host has none. */
    onPopOut?(app: AppRecord): void;
  }>;

/** As the side panel's card has them. */
const RADIUS_PX = 24;

/** An open app, as a page of the nearest stack. */
export function AppPanel({ app, live, isOpen, isSettled, onClose, onPopOut }: AppPanelProps) {
  // As when the person comes back to a conversation.
  const [wasOpen] = useState(isSettled);
  const track = useTrackAction();
  const target = app && ({ kind: "app", app } as const);
  const canPin = usePinPlaces(target).length > 0;
  return (
    <NavPage
      open={isOpen}
      expandable
      focusesPage
      leavesFocus={wasOpen}
      onBack={onClose}
      label={app ? appDisplayTitle(app) : rendererCopy["chat.block.thread_app.title"]}
      title={app && <Heading app={app} />}
      actions={
        app &&
        (onPopOut || canPin) && (
          <>
            <PinDestinationItems target={target} />
            {onPopOut && (
              <MenuItem icon={<BrowserIcon />} onClick={track("app_pop_out", () => onPopOut(app))}>
                {rendererCopy["widget.show_on_desktop"]}
              </MenuItem>
            )}
          </>
        )
      }
    >
      <div className={styles.body}>
        <AppPanelBody {...{ app, live, isSettled }} radius={RADIUS_PX} />
      </div>
    </NavPage>
  );
}

function Heading({ app }: Readonly<{ app: AppRecord }>) {
  return (
    <span className={styles.title}>
      <AppArtIcon app={app} />
      <span dir="auto" className={textLineStyles.line}>
        {appDisplayTitle(app)}
      </span>
      <AppPanelHeadingStatus app={app} />
    </span>
  );
}

function AppPanelHeadingStatus({ app }: Readonly<{ app: AppRecord }>) {
  const className = classNames(textLineStyles.line, styles.status);
  if (isAppChanging(app)) return <ShimmerText className={className}>{appStatusLabel(app)}</ShimmerText>;
  const line = appSecondaryLine(app);
  return (
    line && (
      <span className={className} data-failed={hasAppFailed(app) || undefined}>
        {line}
      </span>
    )
  );
}
