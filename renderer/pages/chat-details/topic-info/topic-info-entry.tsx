/*
 * Offers a row that opens the panel on how a chat is tracked, and joins that panel to the
 * account's session and host. The panel itself knows neither: it gets a function that loads by
 * thread and abort signal, and finished diagnostics to place on top.
 */
import { useRouteContext } from "@tanstack/react-router";
import type { Thread } from "@/renderer/chat/model/thread";
import { OptionGroup } from "@/renderer/design/composites/fields/option-group";
import { OpeningRow } from "@/renderer/pages/chat-details/opening-row";
import { SessionIdentifiers } from "@/renderer/pages/settings/developer/session-identifiers";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { TopicInfoPanel } from "./topic-info-panel";

/** Leads administrators to how the assistant keeps track of a chat. */
export function TopicInfoEntry({ thread }: Readonly<{ thread: Thread }>) {
  const { session, host } = useRouteContext({ from: "/_account" });
  // Taken off its object and called bare below, so `topicInfo` must work without `threads` as its
  // `this`.
  const { topicInfo } = session.chat.threads;
  return (
    <OptionGroup>
      <OpeningRow
        title={rendererCopy["topic_info.debug_panel"]}
        detail={rendererCopy["topic_info.admin_only"]}
        action="topic_info"
        screen="TopicInfo"
        page={
          <TopicInfoPanel
            threadId={thread.id}
            load={(signal) => topicInfo(thread.id, signal)}
            diagnostics={
              <SessionIdentifiers
                ids={{ userId: session.account.profileId, thread }}
                readLogs={host.system.readDiagnosticLogs}
              />
            }
          />
        }
      />
    </OptionGroup>
  );
}
