/*
 * Shows the conversation's open app in the shared app panel and reports it to analytics only while
 * it is open. The app id is split off for analytics, and the rest of the panel's state passes
 * straight through.
 */
import { AppPanel } from "@/renderer/apps/panel/app-panel";
import type { OpenAppPanel } from "@/renderer/apps/panel/use-open-app";
import { AnalyticsScreen } from "@/renderer/design/foundation/analytics/analytics-screen";
import type { ThreadApps } from "./use-thread-apps";

type Props = Readonly<{ threadId: string; panel: OpenAppPanel; apps: ThreadApps }>;

/** The open app, as a page beside the conversation. */
export function ConversationAppPanel({
  threadId,
  panel: { appId, ...panel },
  apps: { live, openApp },
}: Props) {
  return (
    <AnalyticsScreen name="App" properties={{ thread_id: threadId, app_id: appId }} isReported={panel.isOpen}>
      <AppPanel {...panel} live={live} onClose={openApp.close} onPopOut={openApp.popOut} />
    </AnalyticsScreen>
  );
}
