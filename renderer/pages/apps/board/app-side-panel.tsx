/*
 * Lays out the tiles with the side panel next to them and fills that panel with the open app. The
 * app's state comes in whole from the caller; what is kept here is the navigation stack and
 * whether the panel covers the tiles. The panel content gets the stack's host through context, so
 * what the app shows can reach the bar drawn above it.
 */
import { type ReactNode, type Ref, useState } from "react";
import type { LiveApps } from "@/renderer/apps/frame/live-apps";
import { AppPanel } from "@/renderer/apps/panel/app-panel";
import type { OpenApp } from "@/renderer/apps/panel/use-open-app";
import { NavStack } from "@/renderer/design/composites/dialogs/nav-stack";
import { NavStackContext } from "@/renderer/design/composites/dialogs/nav-stack-context";
import { useNavStackModel } from "@/renderer/design/composites/dialogs/use-nav-stack-model";
import { SidePanel } from "@/renderer/design/composites/layout/side-panel";
import { AnalyticsScreen } from "@/renderer/design/foundation/analytics/analytics-screen";
import styles from "./app-side-panel.module.css";

type Props = Readonly<{
  /** What holds the tiles. */
  tiles: Ref<HTMLDivElement>;
  openApp: OpenApp;
  live: LiveApps | undefined;
  children: ReactNode;
}>;

/** The open app, beside the tiles that it was opened from or over them. */
export function AppSidePanel({ tiles, openApp, live, children }: Props) {
  const stack = useNavStackModel({ isColumn: true });
  // Follows the panel's expanded state. While it is true the tiles are inert, so neither focus nor
  // clicks reach what lies underneath.
  const [isCovered, setCovered] = useState(false);
  const { panel, close, popOut, onPanelMoved } = openApp;
  // A panel can be present yet not open. Its content then stays mounted, while the navigation bar
  // isn't shown and the screen isn't reported to analytics.
  const isOpen = panel?.isOpen === true;
  return (
    <div className={styles.area}>
      <div ref={tiles} className={styles.main} inert={isCovered}>
        {children}
      </div>
      <SidePanel isOpen={isOpen} contentTakesFocus onExpandedChange={setCovered} onMoved={onPanelMoved}>
        <div className={styles.column}>
          <NavStack stack={stack} shown={isOpen} closable landmark />
          {panel && (
            <NavStackContext value={stack.host}>
              <AnalyticsScreen
                name="App"
                properties={{ thread_id: panel.app?.threadId, app_id: panel.appId }}
                isReported={isOpen}
              >
                <AppPanel {...panel} live={live} onClose={close} onPopOut={popOut} />
              </AnalyticsScreen>
            </NavStackContext>
          )}
        </div>
      </SidePanel>
    </div>
  );
}
