import { useParams, useRouteContext } from "@tanstack/react-router";
import { VeskSymbol } from "@/renderer/design/foundation/brand/product-marks";
import { useToastAnchor } from "@/renderer/design/foundation/notices/toast-provider";
import { Text } from "@/renderer/design/foundation/typography/text";
import { useThreadSummary } from "@/renderer/pages/shell/use-thread-summary";
import { useWorkspaceNavigation } from "@/renderer/pages/shell/use-workspace-navigation";
import { useRevealThreadInScope } from "@/renderer/pages/workspaces/use-reveal-thread-in-scope";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { ThreadAvatar } from "@/renderer/transcript/threads/thread-avatar";
import styles from "./thread-page.module.css";
import { useCopyThreadIdCommand, useThreadCommands } from "./use-thread-commands";

/** The open chat: its name and its commands. Its messages can't be shown yet. */
export function ThreadPage() {
  const { session } = useRouteContext({ from: "/_account" });
  const { threadId } = useParams({ from: "/_account/_application/_workspace/threads/$threadId" });
  const summary = useThreadSummary(session, threadId);
  const thread = summary?.thread;
  const takesCommands =
    summary !== undefined && !summary.isBusy && !summary.startedStatus && !thread?.callOnly;
  useThreadCommands(session, thread, takesCommands, useWorkspaceNavigation().leaveIfOpen);
  useCopyThreadIdCommand(threadId);
  useRevealThreadInScope(thread);

  return (
    <div className={styles.page}>
      <header ref={useToastAnchor()} className={styles.header}>
        {summary && (
          <>
            <ThreadAvatar
              thread={summary.thread}
              participants={summary.participants}
              currentUserId={session.account.profileId}
              size={32}
            />
            <h1 className={styles.title} dir="auto">
              {summary.title}
            </h1>
          </>
        )}
      </header>
      <div className={styles.note}>
        <VeskSymbol height={22} />
        <Text tone="tertiary" dir="auto">
          {rendererCopy["chat.unavailable_in_version"]}
        </Text>
      </div>
    </div>
  );
}
