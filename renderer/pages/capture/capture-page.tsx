/*
 * Renders the quick capture window's page and decides whether the person can write in it yet.
 * CapturePage reads the host's window and the shortcut overrides, and hands the same window and
 * chords to the frame and to what stands inside it. Content then checks for a required update, a
 * session in recovery, one that isn't ready and unfinished onboarding, in that order, and shows
 * the composer only when none of them applies.
 */
import { useRouteContext } from "@tanstack/react-router";
import { useMemo } from "react";
import { SessionProviders } from "@/renderer/account/session-providers";
import { AnalyticsScreen } from "@/renderer/design/foundation/analytics/analytics-screen";
import { canRetrySession, sessionIssueMessage } from "@/renderer/pages/session/session-issue-message";
import { useUpdateRequired } from "@/renderer/pages/session/update-required-gate";
import { effectiveCommandChords } from "@/renderer/pages/window-context/commands/command-chords";
import { chordForCommand } from "@/renderer/pages/window-context/commands/keymap";
import { WORKSPACE_COMMANDS } from "@/renderer/pages/window-context/commands/workspace-commands";
import type { CaptureWindow } from "@/renderer/platform/host/capture";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { useStore } from "@/renderer/platform/state/use-store";
import { CaptureComposer } from "./capture-composer";
import { CaptureFrame } from "./capture-frame";
import type { CaptureKeys } from "./capture-keys";
import { CaptureLoading, CaptureMessage } from "./capture-message";

/** Writes a message from any application, in the small window that the host shows over all others. */
export function CapturePage() {
  const { host, preferences } = useRouteContext({ from: "/capture" });
  // Can be missing, and then the page renders nothing, not even the frame.
  const { captureWindow } = host.windows;
  const { overrides } = useStore(preferences.shortcuts);
  // Stays the same object until the overrides change, so other renders hand the frame and the
  // composer equal props.
  const keys = useMemo((): CaptureKeys => {
    const keymap = effectiveCommandChords(WORKSPACE_COMMANDS, overrides);
    return {
      chooseChat: chordForCommand(keymap, "command-menu"),
      goToChat: chordForCommand(keymap, "go-to-chat"),
    };
  }, [overrides]);

  return (
    captureWindow && (
      <AnalyticsScreen name="QuickCapture">
        <CaptureFrame captureWindow={captureWindow} keys={keys}>
          <Content captureWindow={captureWindow} keys={keys} />
        </CaptureFrame>
      </AnalyticsScreen>
    )
  );
}

/**
 * Subscribes to the session inside the frame, so a change from loading to ready swaps only what
 * the frame holds.
 */
function Content({ captureWindow, keys }: Readonly<{ captureWindow: CaptureWindow; keys: CaptureKeys }>) {
  const { host, preferences, sessions, sessionActions } = useRouteContext({ from: "/capture" });
  const isUpdateRequired = useUpdateRequired(host.system.updateRequirement);
  const snapshot = useStore(sessions);
  const { showApplication } = captureWindow;

  // Comes before the session checks, so a required update shows its message even when the session
  // is ready.
  if (isUpdateRequired) {
    return <CaptureMessage text={rendererCopy["app.update_required.desc"]} onOpen={showApplication} />;
  }
  // An issue that can't be retried passes no `onRetry`, which leaves opening the application as
  // the one action.
  if (snapshot.kind === "recovery") {
    return (
      <CaptureMessage
        text={sessionIssueMessage(snapshot.issue)}
        onRetry={canRetrySession(snapshot.issue) ? sessionActions.retry : undefined}
        onOpen={showApplication}
      />
    );
  }
  // Any other kind counts as still loading. Below this line the snapshot is known to be ready,
  // which makes `gate` and `session` readable.
  if (snapshot.kind !== "ready") return <CaptureLoading />;
  if (snapshot.gate === "onboarding") {
    return <CaptureMessage text={rendererCopy["capture.setup"]} onOpen={showApplication} />;
  }
  return (
    <SessionProviders session={snapshot.session}>
      <CaptureComposer
        session={snapshot.session}
        shortcuts={preferences.shortcuts}
        captureWindow={captureWindow}
        keys={keys}
      />
    </SessionProviders>
  );
}
