import { useRouteContext } from "@tanstack/react-router";
import { TitleBlock } from "@/renderer/design/composites/dialogs/title-block";
import { CenterBox } from "@/renderer/design/composites/fields/center-box";
import { AnalyticsScreen } from "@/renderer/design/foundation/analytics/analytics-screen";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { ReportIcon } from "@/renderer/design/foundation/icons/icons";
import { useRouteRetry } from "@/renderer/pages/routes/use-route-retry";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { SessionRecoveryError } from "@/renderer/platform/session/session-snapshot";
import { useStore } from "@/renderer/platform/state/use-store";

/** Stands in for one chat, so that the rest of the window goes on working. */
export function ThreadRouteError({ error }: Readonly<{ error: unknown }>) {
  const snapshot = useStore(useRouteContext({ from: "__root__" }).sessions);
  const { retrying, retry } = useRouteRetry();
  // Trouble with the session is for the account's error screen.
  if (error instanceof SessionRecoveryError || snapshot.kind !== "ready") throw error;

  const actions = (
    <Button loading={retrying} onClick={retry}>
      {rendererCopy["common.action.retry"]}
    </Button>
  );
  return (
    <AnalyticsScreen name="ConversationFailure">
      <CenterBox role="alert">
        <TitleBlock icon={ReportIcon} actions={actions}>
          {rendererCopy["common.error.generic.desc"]}
        </TitleBlock>
      </CenterBox>
    </AnalyticsScreen>
  );
}
