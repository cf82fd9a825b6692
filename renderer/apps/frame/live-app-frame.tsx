import type { ReactNode } from "react";
import { AppEmailReviewDialog } from "@/renderer/apps/email/app-email-review-dialog";
import { Notice } from "@/renderer/design/composites/fields/notice";
import { Spinner } from "@/renderer/design/composites/fields/spinner";
import { FadeSwap } from "@/renderer/design/foundation/content/fade-swap";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { AppEntry } from "./app-entry";
import type { AppFrameState } from "./app-frame";
import styles from "./app-panel-body.module.css";
import type { LiveApps } from "./live-apps";
import { useLiveAppFrame } from "./use-live-app-frame";

type Props = Readonly<{
  appId: string;
  title: string;
  frameUrl: string;
  live: LiveApps;
  isSettled: boolean;
  radius: number;
  onRetry(): void;
  /** What shows until the app does. */
  children: ReactNode;
}>;

/** The place that the host lays an app over. */
export function LiveAppFrame({ title, onRetry, children, ...options }: Props) {
  const { appId, live } = options;
  const { ref, state, isShowing, snapshot, snapshotRef, review, update, enter } = useLiveAppFrame({
    ...options,
    onRetry,
  });
  const isSeen = state === "ready" && isShowing;
  return (
    <div className={classNames(styles.fill, styles.column)}>
      {state === "ready" && <AppEntry title={title} onEnter={enter} />}
      <div ref={ref} className={styles.place}>
        <div className={styles.face} data-covered={isSeen || snapshot ? "" : undefined}>
          {children}
        </div>
        {snapshot && (
          <img
            key={snapshot}
            ref={snapshotRef}
            src={snapshot}
            alt=""
            draggable={false}
            className={styles.picture}
          />
        )}
        {state !== "ready" && <AppFrameStatusOverlay state={state} onRetry={onRetry} />}
        {review && (
          <AppEmailReviewDialog
            key={review.request.requestId}
            appId={appId}
            request={review.request}
            isWaiting={review.isWaiting}
            email={live.email}
            onAnswer={review.answer}
          />
        )}
      </div>
      {update && (
        <Notice
          tone="plain"
          className={styles.update}
          action={{ label: rendererCopy["miniapp.update.action"], onClick: update }}
        >
          {rendererCopy["miniapp.update.message"]}
        </Notice>
      )}
    </div>
  );
}

function AppFrameStatusOverlay({ state, onRetry }: Readonly<{ state: AppFrameState; onRetry(): void }>) {
  const hasFailed = state === "failed";
  return (
    <FadeSwap id={String(hasFailed)} className={styles.overlay}>
      {hasFailed ? (
        <div className={styles.failure}>
          <Notice action={{ label: rendererCopy["miniapp.action.retry"], onClick: onRetry }}>
            {rendererCopy["miniapp.status.failed"]}
          </Notice>
        </div>
      ) : (
        <span className={styles.spinner}>
          <Spinner label={rendererCopy["miniapp.status.loading"]} />
        </span>
      )}
    </FadeSwap>
  );
}
