import { useState } from "react";
import type { AppRecord } from "@/renderer/apps/records/app-record";
import { appAddress, appDisplayTitle } from "@/renderer/apps/records/app-state";
import { Notice } from "@/renderer/design/composites/fields/notice";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { isInBrowser } from "@/renderer/platform/in-browser";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { AppScreenshotFace } from "./app-faces";
import styles from "./app-panel-body.module.css";
import { LiveAppFrame } from "./live-app-frame";
import type { LiveApps } from "./live-apps";

export type AppPanelBodyProps = Readonly<{
  app?: AppRecord;
  /** Without it the app shows as its last picture. */
  live?: LiveApps;
  /** Whether the panel has finished its opening motion, so that the app can be laid over it. */
  isSettled: boolean;
  /** Of the corners, in pixels. */
  radius: number;
}>;

/** An open app. It fills whatever holds it. */
export function AppPanelBody({ app, live, isSettled, radius }: AppPanelBodyProps) {
  const [retries, setRetries] = useState(0);
  const frameUrl = app && appAddress(app);
  const face = app && <AppScreenshotFace app={app} />;
  return (
    <div className={styles.fill} style={live && { borderRadius: radius }}>
      {app && live && frameUrl ? (
        <LiveAppFrame
          // Not by its address: a changed app is led to its new version in place.
          key={`${app.id} ${retries}`}
          appId={app.id}
          title={appDisplayTitle(app)}
          onRetry={() => setRetries(retries + 1)}
          {...{ frameUrl, live, isSettled, radius }}
        >
          {face}
        </LiveAppFrame>
      ) : frameUrl && isInBrowser() ? (
        <div className={classNames(styles.fill, styles.column)}>
          <div className={styles.place}>{face}</div>
          <Notice tone="plain" className={styles.update}>
            {rendererCopy["common.desktop_only"]}
          </Notice>
        </div>
      ) : (
        face
      )}
    </div>
  );
}
