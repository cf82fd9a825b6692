/*
 * Lays the window out from parts that its caller has already made. The sidebar comes first, then a
 * column with the banner over the main content, and the overlays last, outside that column. The
 * window's width is read here and goes to the sidebar's provider alone.
 */
import type { ReactNode } from "react";
import { Sidebar } from "@/renderer/design/composites/layout/sidebar";
import { useWindowWidth } from "@/renderer/design/composites/layout/window-metrics";
import type { Preferences } from "@/renderer/platform/settings/preferences";
import styles from "./workspace-frame.module.css";

type Props = Readonly<{
  preference: Preferences["sidebar"];
  sidebar: ReactNode;
  banner: ReactNode;
  content: ReactNode;
  overlays: ReactNode;
}>;

export function WorkspaceFrame({ preference, sidebar, banner, content, overlays }: Props) {
  return (
    <div className={styles.frame} data-workspace>
      <Sidebar.Provider preference={preference} availableWidth={useWindowWidth()}>
        {sidebar}
      </Sidebar.Provider>
      <div className={styles.column}>
        {banner}
        <main className={styles.content}>{content}</main>
      </div>
      {overlays}
    </div>
  );
}
