/*
 * Decides whether an app's own window shows the app or a message in its place. The gate reads the
 * host and the session store from the route context and checks its cases in a fixed order: a
 * required update, a session in recovery, then one that isn't ready. Past these it mounts the
 * session providers and the page, which can therefore count on a ready session.
 */
import { useParams, useRouteContext } from "@tanstack/react-router";
import type { ReactNode } from "react";
import { SessionProviders } from "@/renderer/account/session-providers";
import { Notice } from "@/renderer/design/composites/fields/notice";
import { AnalyticsScreen } from "@/renderer/design/foundation/analytics/analytics-screen";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { LoadingMark } from "@/renderer/design/foundation/brand/product-marks";
import { canRetrySession, sessionIssueMessage } from "@/renderer/pages/session/session-issue-message";
import { UpdateNowButton, useUpdateRequired } from "@/renderer/pages/session/update-required-gate";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { useStore } from "@/renderer/platform/state/use-store";
import styles from "./popout.module.css";
import { PoppedOutAppPage } from "./popped-out-app-page";
import { WidgetWindowFrame } from "./widget-chrome";

/**
 * Has to match the path of the popout route, since both the params and the context are looked up
 * by it.
 */
const FROM = "/popout/$threadId/$appId";

/** An app in a window of its own, which lives on without the main one. */
export function PopoutScreen() {
  const { threadId, appId } = useParams({ from: FROM });
  return (
    <AnalyticsScreen name="App" properties={{ thread_id: threadId, app_id: appId }}>
      <PopoutGate />
    </AnalyticsScreen>
  );
}

function PopoutGate() {
  const { threadId, appId } = useParams({ from: FROM });
  const { host, sessions, sessionActions } = useRouteContext({ from: FROM });
  const { appViews, appWindows } = host.windows;
  const { updateRequirement } = host.system;
  const isUpdateRequired = useUpdateRequired(updateRequirement);
  const snapshot = useStore(sessions);
  const track = useTrackAction();
  // The messages and the app page share this handler, so closing is tracked under one name in
  // every state.
  const close = track("close", () => window.close());

  // Gives each message a frame that can be dragged and closed, as there is no app page yet to
  // offer either.
  const say = (message: ReactNode) => (
    <WidgetWindowFrame onDrag={appWindows?.drag} onClose={close}>
      {message}
    </WidgetWindowFrame>
  );
  // Comes before the session's cases, so even a ready session is held back while an update is
  // required.
  if (updateRequirement && isUpdateRequired) {
    return say(
      <>
        {rendererCopy["app.update_required.desc"]}
        <UpdateNowButton requirement={updateRequirement} />
      </>,
    );
  }
  // The retry button appears just for issues that can be retried; the others show their message
  // alone.
  if (snapshot.kind === "recovery") {
    const retry = { label: rendererCopy["common.action.retry"], onClick: sessionActions.retry };
    return say(
      <Notice className={styles.notice} action={canRetrySession(snapshot.issue) ? retry : undefined}>
        {sessionIssueMessage(snapshot.issue)}
      </Notice>,
    );
  }
  // After this check the snapshot is known to be ready, which is what lets the code below read its
  // session.
  if (snapshot.kind !== "ready") {
    return say(<LoadingMark height={32} label={rendererCopy["app.session.loading"]} delayed />);
  }
  return (
    <SessionProviders session={snapshot.session}>
      <PoppedOutAppPage
        session={snapshot.session}
        {...{ threadId, appId, appViews, appWindows }}
        onClose={close}
      />
    </SessionProviders>
  );
}
